/*
 * Drives the application in a browser and checks that a create whose request or answer got lost
 * ends in one new record, holding what the user changed before he pressed again. Each entry of the
 * table fills in one form and hands back its button. The tests loop over the table, break the
 * first attempt, apply the entry's change and press the same button again. The row count taken
 * before the first press is the yardstick. Two further tests borrow the clients entry, for a
 * request that runs into its timeout and for a lookup that fails as well.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { applicationForTests, type Layout } from '../helpers/application';
import { emptyDay } from '../helpers/days';
import { expectEventually } from '../helpers/expect-eventually';
import { loseAnswer } from '../helpers/lose-answer';
import { refuseLooks } from '../helpers/refuse-looks';

const open = applicationForTests();

interface Form {
  /**
   * Serves twice: as the name of the rows in the store and as the end of the request's address,
   * because the tests build `v1/<type>$` from it. A value that fits only one of the two would
   * leave the request unbroken or the count unchanged.
   */
  type: string;
  /**
   * Each form is tried in one layout only, and the locators in `fill` are written for that one.
   */
  layout: Layout;
  path: string;
  /** Fills in a new record, and gives the button that creates it. */
  fill: (page: Page) => Promise<Locator>;
  /** What the user thinks of before he presses again. */
  change: (page: Page) => Promise<void>;
  /**
   * The value is written as the server stores it, not as it is typed: the discount gets "7" in its
   * field and is expected as "7.00".
   */
  changed: [attribute: string, value: string];
}

/**
 * Accepts a locator too, so that a press can be confined to a dialog. With a string, `exact` keeps
 * "Save" from matching "Save Unpaid", and `first` avoids the error that Playwright raises when a
 * click fits several elements.
 */
const press = (page: Page | Locator, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).first().click();

/**
 * The position of the clients entry matters: the last two tests take it as `forms[1]`, so an entry
 * put before it would change what they try.
 */
const forms: Form[] = [
  {
    type: 'appointments',
    layout: 'phone',
    path: `/calendar?date=${emptyDay}`,
    fill: async (page) => {
      // Clicks at a fixed spot of the employee's column rather than its middle. Which hour that
      // gives is of no importance, since only the note is compared later.
      await page.getByRole('group', { name: /^I. Markov/ }).click({ position: { x: 20, y: 200 } });
      const single = page.getByRole('button', { name: 'Single Service' });
      const client = page.getByRole('button', { name: 'Select client' });
      // The form may first ask for the kind of visit or begin with the client. `isVisible` does
      // not wait, so without this line the check below could run before either button is drawn and
      // skip a question that was still to come.
      await single.or(client).waitFor();
      if (await single.isVisible()) await single.click();
      await client.click();
      await page.getByText('Laura Minkova').click();
      await press(page, 'Select service');
      await page.getByText('Haircut', { exact: true }).click();
      await press(page, 'Submit');
      // The button is handed back only once the price of the haircut has reached the total, so the
      // first press does not meet a half-finished form.
      await page.locator('.total').getByText('€26').waitFor();
      // A locator is looked up anew at each use. That is why the tests can press this one twice
      // and then wait until nothing matches it any more.
      return page.getByRole('button', { name: 'Create', exact: true });
    },
    change: (page) => page.getByLabel('Appointment notes').fill('Ring twice'),
    changed: ['private_note', 'Ring twice'],
  },
  {
    type: 'clients',
    layout: 'desktop',
    path: '/clients',
    fill: async (page) => {
      await press(page, 'New client');
      const dialog = page.getByRole('dialog');
      // There is one already, with an address and a number.
      await dialog.getByLabel('First Name').fill('Laura');
      // A lookup by name alone could take the older client for the lost one. The change would then
      // land on a row before the `before` mark, and the list of added rows would not hold
      // "Petrova".
      await dialog.getByLabel('Last Name').fill('Minkova');
      // This button is called "Save" before anything is created, so waiting for it to go is not
      // satisfied by a mere change of its name, as it can be with "Create".
      return dialog.getByRole('button', { name: 'Save' });
    },
    change: (page) => page.getByLabel('Last Name').fill('Petrova'),
    changed: ['last_name', 'Petrova'],
  },
  {
    type: 'services',
    layout: 'phone',
    path: '/services/list',
    fill: async (page) => {
      await press(page, 'New service');
      // `last` is worked out at each use as well: while the category picker is open, the same
      // variable means whichever dialog then comes last in the page.
      const dialog = page.getByRole('dialog').last();
      await dialog.getByText('Single Service').click();
      await dialog.getByLabel('Service name').fill('Hot scissors');
      await press(dialog, 'Select category');
      await dialog.getByText('Men', { exact: true }).click();
      await press(dialog, 'Save');
      for (const name of ['Lake Street', 'Ivan Markov']) await dialog.getByLabel(name, { exact: true }).click();
      // Typed with a decimal comma on purpose; the tests of the services expect the same entry to
      // be stored as "50.50".
      await dialog.getByLabel('Price / EUR').fill('50,5');
      return dialog.getByRole('button', { name: 'Create' });
    },
    change: (page) => page.getByLabel('Service name').fill('Warm scissors'),
    changed: ['name', 'Warm scissors'],
  },
  {
    type: 'service-categories',
    layout: 'desktop',
    path: '/services/categories',
    fill: async (page) => {
      await press(page, 'New category');
      const dialog = page.getByRole('dialog');
      await dialog.getByLabel('Category name').fill('Beards');
      // The name carries the count, so this button is found only while no service is chosen. After
      // one pick the button that ends the choice reads "Select 1 service".
      await press(dialog, 'Selected services (0)');
      await page.getByText('Haircut & beard', { exact: true }).last().click();
      await press(page, 'Select 1 service');
      return dialog.getByRole('button', { name: 'Create' });
    },
    change: (page) => page.getByLabel('Category description').fill('And moustaches'),
    changed: ['description', 'And moustaches'],
  },
  {
    type: 'resources',
    layout: 'phone',
    path: '/resources',
    fill: async (page) => {
      await press(page, 'New resource');
      const dialog = page.getByRole('dialog');
      // There is one already, at another location.
      await dialog.getByLabel('Name').fill('Lash bed');
      await dialog.getByLabel('Location').selectOption('Old Town');
      return dialog.getByRole('button', { name: 'Create' });
    },
    change: (page) => page.getByLabel('Description').fill('By the window'),
    changed: ['description', 'By the window'],
  },
  {
    type: 'working-hours',
    layout: 'desktop',
    path: `/calendar?date=${emptyDay}`,
    fill: async (page) => {
      await press(page, 'Create new...');
      // A blocked time is stored among the `working-hours`, hence the type of this entry.
      await page.getByText('New Blocked Time').click();
      const dialog = page.getByRole('dialog', { name: 'New blocked time' });
      await dialog.getByLabel('Employee').selectOption('Ivan Markov');
      await dialog.getByLabel('Start time').selectOption('12:00');
      await dialog.getByLabel('End time').selectOption('13:00');
      return dialog.getByRole('button', { name: 'Save' });
    },
    change: (page) => page.getByLabel('Reason').fill('Dentist'),
    changed: ['note', 'Dentist'],
  },
  {
    type: 'payments',
    layout: 'desktop',
    path: `/calendar?date=${emptyDay}`,
    fill: async (page) => {
      await press(page, 'Create new...');
      await page.getByText('New Expense').click();
      await page.getByLabel('Amount (EUR)').fill('12.5');
      // Nothing here picks the way of paying. The form ticks "Cash" by itself, and the press has
      // to wait until it has.
      await page.getByRole('radio', { name: 'Cash', checked: true }).waitFor();
      return page.getByRole('dialog').getByRole('button', { name: 'Create' });
    },
    change: (page) => page.getByLabel('Expense Description').fill('Stamps'),
    changed: ['description', 'Stamps'],
  },
  {
    type: 'discounts',
    layout: 'phone',
    path: '/discounts',
    fill: async (page) => {
      await press(page, 'New discount');
      const dialog = page.getByRole('dialog');
      await dialog.getByLabel('Discount Name').fill('Neighbours');
      await dialog.getByLabel('Amount').fill('5');
      return dialog.getByRole('button', { name: 'Create' });
    },
    change: (page) => page.getByLabel('Amount').fill('7'),
    changed: ['amount', '7.00'],
  },
  {
    type: 'notes',
    layout: 'desktop',
    path: '/clients',
    fill: async (page) => {
      await page.getByText('Laura Minkova').first().click();
      await press(page, 'Add note');
      const dialog = page.getByRole('dialog').last();
      await dialog.getByRole('textbox', { name: 'Note' }).fill('Allergic to ammonia');
      return dialog.getByRole('button', { name: 'Create' });
    },
    change: (page) => page.getByRole('textbox', { name: 'Note' }).fill('Allergic to ammonia and dyes'),
    changed: ['note', 'Allergic to ammonia and dyes'],
  },
];

describe('a form that creates a record', () => {
  for (const { type, layout, path, fill, change, changed } of forms) {
    for (const wasDone of [false, true]) {
      it(`creates one of ${type} when the ${wasDone ? 'answer' : 'request'} was lost, with what was changed since`, async () => {
        const { page, server, context } = await open({ layout, path, user: 'owner' });
        // The store has rows of its own from the start, so the tests compare with this figure and
        // not with zero.
        const before = server.store.rows(type).length;
        // `!wasDone` picks the half that is lost: with true the request never gets to the server,
        // with false the server stores the record and its answer goes missing. The `$` confines
        // this to addresses that end in the type, so those with an id or a query behind it do not
        // match.
        await loseAnswer(context, new RegExp(`v1/${type}$`), !wasDone);
        const create = await fill(page);
        await create.click();
        await page.getByText('No internet connection!').first().waitFor();
        // Makes sure that the loss fell on the intended side: `Number(true)` asks for 1 new row,
        // `Number(false)` for 0. Otherwise both runs might try the same case unnoticed.
        assert.equal(server.store.rows(type).length - before, Number(wasDone));

        await change(page);
        await create.click();
        // Once the record is found the button says "Save" before the change is saved.
        await create.waitFor({ state: 'detached' });
        // Relies on the store listing new rows last: with 12 rows before, `slice(12)` leaves just
        // those that were added.
        const added = () => server.store.rows(type).slice(before);
        // The whole list is compared with a single value, so this checks the number too: a second
        // copy would give two values.
        await expectEventually(
          () => Promise.resolve(added().map(({ attributes }) => attributes[changed[0]])),
          [changed[1]],
        );
      });
    }
  }

  for (const { type, layout, path, fill, change, changed } of forms) {
    it(`asks first when the user may not look for the lost one of ${type}`, async () => {
      const { page, server, context } = await open({ layout, path, user: 'owner' });
      const before = server.store.rows(type).length;
      const create = await fill(page);
      // Comes after `fill`, which still needs lists from the server to choose from, and before the
      // first press, so that every later lookup is refused.
      await refuseLooks(context);
      await loseAnswer(context, new RegExp(`v1/${type}$`), true);
      await create.click();
      await page.getByText('No internet connection!').first().waitFor();
      await change(page);
      await create.click();
      await page.getByText('The last attempt may have arrived.').waitFor();
      // The second press has brought up the question and stored nothing. Only the third press,
      // made with the question in view, creates the record.
      assert.equal(server.store.rows(type).length, before);
      await create.click();
      await create.waitFor({ state: 'detached' });
      const added = server.store.rows(type).slice(before);
      // Needs no polling, unlike the test above: no record is found and then altered here, the one
      // that is created has the changed value already.
      assert.deepEqual(
        added.map(({ attributes }) => attributes[changed[0]]),
        [changed[1]],
      );
    });
  }

  it('gives up waiting for an answer after a minute, and still creates one', async () => {
    const { type, layout, path, fill } = forms[1]!;
    // Starts on a plain script file, because an init script takes effect only at later
    // navigations. The application itself is loaded by `goto` below, with the shorter timeout in
    // place from its first request.
    const { page, server, context } = await open({ layout, path: '/settings.js', user: 'owner' });
    const before = server.store.rows(type).length;
    // In this window requests wait twenty times shorter.
    await context.addInitScript(() => {
      // The native accessor sits on the prototype, so replacing it there reaches every request of
      // the page, whoever makes it.
      const timeout = Object.getOwnPropertyDescriptor(XMLHttpRequest.prototype, 'timeout')!;
      Object.defineProperty(XMLHttpRequest.prototype, 'timeout', {
        ...timeout,
        // A method and not an arrow function, because the native setter has to be called on the
        // request itself. A wait of 60 000 ms becomes 3 000 ms.
        set(this: XMLHttpRequest, wait: number) {
          timeout.set!.call(this, wait / 20);
        },
      });
    });
    await page.goto(path);
    let isFirst = true;
    await context.route(new RegExp(`v1/${type}$`), async (route) => {
      if (!isFirst) return route.continue();
      // Set before the `await`, so that a second request goes through even while the first one is
      // still being fetched.
      isFirst = false;
      // Passes the request on to the server, which creates the record, but gives the page no
      // answer. In the browser it hangs until its timeout ends it.
      await route.fetch();
    });
    const create = await fill(page);
    await create.click();
    await page.getByText('No internet connection!').first().waitFor();
    await create.click();
    await create.waitFor({ state: 'detached' });
    // The first request did arrive, so one row means that the second press made no copy.
    assert.equal(server.store.rows(type).length - before, 1);
  });

  it('sends nothing while it cannot find out what became of the first attempt', async () => {
    const { type, layout, path, fill } = forms[1]!;
    const { page, server, context } = await open({ layout, path, user: 'owner' });
    const before = server.store.rows(type).length;
    await loseAnswer(context, new RegExp(`v1/${type}$`));
    const create = await fill(page);
    await create.click();
    await page.getByText('No internet connection!').first().waitFor();

    await context.setOffline(true);
    // Listened for before the press: offline, the request can fail at once, and an event that has
    // passed is not seen by a later wait.
    const lostLook = page.waitForEvent('requestfailed');
    await create.click();
    await lostLook;
    await context.setOffline(false);
    // The event says that the request has failed, not that the page has dealt with it. Without a
    // pause the next press could come while the last attempt is still being wound up.
    await page.waitForTimeout(100);
    await create.click();
    await create.waitFor({ state: 'detached' });
    assert.equal(server.store.rows(type).length - before, 1);
  });
});
