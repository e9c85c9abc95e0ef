/*
 * Takes services through the browser from creation to sale and compares the result with the
 * server's store. Small helpers work the dialogs, while `stored` and `pricesOf` turn the store's
 * linked rows into plain lists that can be compared whole. Several tests change the store while a
 * form is open, as a colleague would, and expect the save to leave alone what its user did not
 * touch. The last group follows a category from its form to its pictures in both layouts.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import type { StandInServer } from '../../server/server';
import { applicationForTests } from '../helpers/application';
import { emptyDay } from '../helpers/days';
import { expectEventually } from '../helpers/expect-eventually';
import { choose, confirm, dialog, pick, press, row, showsAllColumns } from '../helpers/words';

const open = applicationForTests();

/**
 * The list of services has its own address on the phone. `as const` keeps the layouts as literal
 * types, which `open` needs.
 */
const roads = [
  { layout: 'desktop', path: '/services' },
  { layout: 'phone', path: '/services/list' },
] as const;

/**
 * Leaves the dialog open and unsaved, so that each test can go on filling it in.
 */
async function startService(page: Page, name: string): Promise<void> {
  await press(page, 'New service');
  await dialog(page).getByText('Single Service').click();
  await dialog(page).getByLabel('Service name').fill(name);
}

/** Takes a category, or takes it out again. */
async function pickCategories(page: Page, ...names: string[]): Promise<void> {
  await press(dialog(page), 'Select category');
  for (const name of names) await dialog(page).getByText(name, { exact: true }).click();
  // Ends the choice of categories only; the service itself is saved by a later press.
  await press(dialog(page), 'Save');
}

async function tick(page: Page, ...names: string[]): Promise<void> {
  // A click turns a box over, so a name that is ticked already gets unticked.
  for (const name of names) await dialog(page).getByLabel(name, { exact: true }).click();
}

/** The server's services of a name, as lists and links read. */
function stored({ store }: StandInServer, name: string) {
  // Hands out the store's own row beside the names, so a test can also change the service through
  // it.
  return store
    .rows('services')
    .filter(({ attributes }) => attributes['name'] === name)
    .map((service) => {
      const names = (way: string) => store.linked(service, way).map(({ attributes }) => attributes['name']);
      return { service, categories: names('categories'), locations: names('locations') };
    });
}

/**
 * Gives one entry for each price option: its name, duration, amount and the prices of single
 * employees, as in `['Short', 30, '50.50', [['Ivan', '61.00']]]`. Only the first service of that
 * name is looked at.
 */
function pricesOf({ store }: StandInServer, name: string) {
  const [service] = store.rows('services').filter(({ attributes }) => attributes['name'] === name);
  return store.linked(service!, 'prices').map((price) => {
    // An employee's own price is a price row itself, linked below the option it departs from.
    // Employees without one do not show up here.
    const children = store.linked(price, 'children').map((child) => {
      const [employee] = store.linked(child, 'employee');
      return [employee?.attributes['first_name'], child.attributes['price']];
    });
    const { duration, price: amount, name: variant } = price.attributes;
    return [variant, duration, amount, children];
  });
}

describe('a service', () => {
  for (const { layout, path } of roads) {
    it(`is sold at its employee’s own price, moved, deleted and restored (${layout})`, async () => {
      const { page, server, errors } = await open({ layout, user: 'owner', path });
      await startService(page, 'Hot scissors');
      await pickCategories(page, 'Men');
      await tick(page, 'Lake Street', 'Old Town', 'Ivan Markov', 'Todor Angelov');
      await dialog(page).getByLabel('Price / EUR').fill('50,5');
      await dialog(page).getByLabel('Price option name').fill('Short');
      await press(dialog(page), 'Additional service options');
      // Switched on without choosing a rate, so the service has to be stored without a link to a
      // tax, which is checked below.
      await dialog(page).getByLabel('Change the default tax rate').check();

      await press(dialog(page), 'Additional options');
      await dialog(page).getByText('Lake Street').click();
      await press(dialog(page).getByRole('group', { name: 'Ivan Markov' }), 'Edit option price');
      await dialog(page).getByLabel('Price / EUR').fill('61');
      // Ends Ivan's own price; the "Save" after it ends the options around it.
      await press(dialog(page), 'Save');
      await press(dialog(page), 'Save');
      await press(dialog(page), 'Add price option');
      await dialog(page).getByLabel('Price / EUR').fill('80');
      await dialog(page).getByLabel('Price option name').fill('Long');
      await press(dialog(page), 'Create');
      await dialog(page).getByRole('group', { name: 'Long' }).waitFor();
      // Two quick clicks must not create two services. `others` is compared with zero below for
      // this reason.
      await dialog(page).getByRole('button', { name: 'Create' }).dblclick();
      await row(page, 'Hot scissors').waitFor();

      const [created, ...others] = stored(server, 'Hot scissors');
      assert.equal(others.length, 0);
      assert.deepEqual([created!.categories, created!.locations], [['Men'], ['Lake Street', 'Old Town']]);
      assert.equal(created!.service.links['tax'] ?? null, null);
      const prices = [
        ['Short', 30, '50.50', [['Ivan', '61.00']]],
        ['Long', 30, '80.00', []],
      ];
      assert.deepEqual(pricesOf(server, 'Hot scissors'), prices);

      await row(page, 'Hot scissors').click();
      // The form must have loaded its prices before the store changes below, or it would simply
      // show the colleague's values.
      await dialog(page).getByRole('group', { name: 'Long' }).waitFor();
      // Meanwhile a colleague describes it and raises a price.
      created!.service.attributes['description'] = 'With warm blades';
      // The first price is "Short", which the user leaves alone while he raises "Long" to 85.
      // After his save it has to be 52.00 still, not the 50.50 that his form had loaded.
      server.store.linked(created!.service, 'prices')[0]!.attributes['price'] = '52.00';
      await press(dialog(page).getByRole('group', { name: 'Long' }), 'Edit option price');
      await dialog(page).getByLabel('Price / EUR').fill('85');
      await press(dialog(page), 'Save');
      await dialog(page).getByText('85 EUR').waitFor();
      await page.keyboard.press('Escape');
      // "Men" was chosen before, so naming it again takes it out, and "Hair" alone remains. The
      // tick below removes "Old Town" in the same way.
      await pickCategories(page, 'Men', 'Hair');
      await tick(page, 'Old Town');
      await press(dialog(page), 'Save');
      await dialog(page).waitFor({ state: 'detached' });
      const [moved] = stored(server, 'Hot scissors');
      assert.deepEqual([moved!.categories, moved!.locations], [['Hair'], ['Lake Street']]);
      assert.equal(moved!.service.attributes['description'], 'With warm blades');
      assert.deepEqual(pricesOf(server, 'Hot scissors'), [
        ['Short', 30, '52.00', [['Ivan', '61.00']]],
        ['Long', 30, '85.00', []],
      ]);

      await choose(row(page, 'Hot scissors'), 'Delete service');
      await confirm(page);
      await row(page, 'Hot scissors').waitFor({ state: 'detached' });
      await press(page, 'Filters');
      await dialog(page).getByText('Only deleted').click();
      await press(dialog(page), 'Apply filters');
      await choose(row(page, 'Hot scissors'), 'Restore service');
      await confirm(page);
      // The list is still limited to deleted services, so leaving it is the sign that this one was
      // restored.
      await row(page, 'Hot scissors').waitFor({ state: 'detached' });

      await page.goto(`/calendar?date=${emptyDay}`);
      await page.getByRole('group', { name: /^I. Markov/ }).click({ position: { x: 20, y: 200 } });
      await dialog(page).getByText('Single Service').click();
      await press(page, 'Select service');
      await dialog(page).getByText('Short').click();
      await press(dialog(page), 'Submit');
      // "Short" costs 52 by now, but the visit is in Ivan's column, and his own price of 61 has to
      // win.
      await page.locator('.total').getByText('€61').waitFor();
      assert.deepEqual(errors, []);
    });
  }

  it('is not saved with a price or an extra time that makes no sense, and says what is wrong', async () => {
    const { page, server } = await open({ user: 'owner', path: '/services' });
    await startService(page, 'Hot scissors');
    await press(dialog(page), 'Create');
    await page.getByText('Please select an location(s)').waitFor();
    await pickCategories(page, 'Men');
    await tick(page, 'Lake Street', 'Ivan Markov');
    await press(dialog(page), 'Create');
    await page.getByText('Please enter "Price & Time"').waitFor();
    await dialog(page).getByLabel('Price / EUR').fill('20');
    // An old price equal to the new one is the edge of the rule: 20 against 20 is refused, because
    // it has to be higher.
    await dialog(page).getByLabel('Old price / optional /').fill('20');
    await press(dialog(page), 'Create');
    await page.getByText('The old price must be higher than the basic one').waitFor();
    // Three presses on "Create" so far, and each was turned down before anything reached the
    // store.
    assert.deepEqual(stored(server, 'Hot scissors'), []);

    await dialog(page).getByLabel('Price type').selectOption('Free');
    await press(dialog(page), 'Additional service options');
    await dialog(page).getByRole('switch', { name: 'Resources' }).check();
    // The other one stands at a location that is closed for good: beside it this one would be named with its own.
    await dialog(page).getByLabel('Chair', { exact: true }).waitFor();
    await dialog(page).getByRole('switch', { name: 'Extra time' }).check();
    await dialog(page).getByRole('switch', { name: 'Includes Several Employees' }).check();
    // Folds the section up again, so the fields that are still missing are out of sight. The press
    // on "Create" has to bring them back, which the next lines wait for.
    await press(dialog(page), 'Additional service options');
    await press(dialog(page), 'Create');
    const kind = dialog(page).getByRole('radio', { name: 'Blocked time after' });
    await expectEventually(() => kind.isVisible(), true);
    await kind.check();
    // The service has a duration as well, so the last field of that name is the one for the extra
    // time. The two are told apart below by 30 and 15.
    await dialog(page).getByLabel('Duration').last().fill('15');
    await press(dialog(page), 'Create');
    await dialog(page).getByText('This field is required').waitFor();
    await dialog(page)
      .getByRole('radiogroup', { name: 'Includes Several Employees' })
      .getByRole('radio')
      .first()
      .check();
    await press(dialog(page), 'Create');
    await row(page, 'Hot scissors').waitFor();
    // A free service keeps its one price option, with null for the amount and for the name nobody
    // gave.
    assert.deepEqual(pricesOf(server, 'Hot scissors'), [[null, 30, null, []]]);
    const { extra_time_type, extra_time_duration, employees_at_once } = stored(server, 'Hot scissors')[0]!.service
      .attributes;
    assert.deepEqual([extra_time_type, Number(extra_time_duration)], ['blocked_time_after', 15]);
    assert.match(String(employees_at_once), /^multiple_/);
  });

  it('keeps an employee who has left until somebody changes who performs it', async () => {
    const { page, server } = await open({ user: 'owner', path: '/services' });
    // The cast tells the compiler that there is a first entry; a missing service would fail here
    // at once.
    const [{ service }] = stored(server, 'Cut & blow-dry') as [ReturnType<typeof stored>[number]];
    // Reads the store at each call. The service is linked to performers, and each performer to an
    // employee, hence the two steps.
    const team = () =>
      server.store
        .linked(service, 'employees')
        .flatMap((performer) => server.store.linked(performer, 'employee'))
        .map(({ attributes }) => attributes['first_name']);
    const before = team();
    await row(page, 'Cut & blow-dry').getByRole('img', { name: 'Nadia Kirova' }).waitFor();
    await row(page, 'Cut & blow-dry').click();
    await dialog(page).getByLabel('Service name').fill('Cut and dry');
    await press(dialog(page), 'Save');
    await row(page, 'Cut and dry').waitFor();
    // Georgi is the one who has left. The first value makes sure that he was in the team at all,
    // the second that a mere change of name has not dropped him.
    assert.deepEqual([before.includes('Georgi'), team()], [true, before]);

    await row(page, 'Cut and dry').click();
    // Waits until Mila's box is ticked, which means that the team has loaded. A click before that
    // would take her in instead of out.
    await dialog(page).getByLabel('Mila').and(page.locator(':checked')).waitFor();
    // Meanwhile a colleague moves the service to two categories and takes Martin out of the team.
    const categories = ['Hair', 'Men', 'Colour'].map(
      (name) => server.store.rows('service-categories').find(({ attributes }) => attributes['name'] === name)!.id,
    );
    // The colleague sets "Hair" and "Men", the user then adds "Colour", and all three have to be
    // there at the end, in this order.
    server.store.link(service, 'categories', categories.slice(0, 2));
    // Looks for the row that ties Martin to the service. Removing it takes him off this team,
    // while he stays an employee.
    const martin = server.store.linked(service, 'employees').find((performer) => {
      return server.store.linked(performer, 'employee')[0]!.attributes['first_name'] === 'Martin';
    });
    server.store.remove(martin!);
    await tick(page, 'Mila');
    await pickCategories(page, 'Colour');
    await press(dialog(page), 'Save');
    await dialog(page).waitFor({ state: 'detached' });
    // Three names go, for three reasons: Mila was unticked by the user, Martin was taken out by
    // the colleague, and Georgi drops out because the team was changed this time.
    await expectEventually(
      () => Promise.resolve(team()),
      before.filter((name) => !['Georgi', 'Mila', 'Martin'].includes(String(name))),
    );
    // A link may hold one id or a list of them; `flat` turns both into a list.
    assert.deepEqual([service.links['categories']].flat(), categories);
  });

  it('is kept when a colleague deletes it while its form is open', async () => {
    const { page, server } = await open({ user: 'owner', path: '/services' });
    const [{ service }] = stored(server, 'Gloss treatment') as [ReturnType<typeof stored>[number]];
    // One word of 116 letters without a space, so that it cannot wrap like ordinary text when the
    // width of the list is checked at the end.
    const name = 'Donaudampfschifffahrtsmassage'.repeat(4);
    await row(page, 'Gloss treatment').click();
    await dialog(page).getByRole('group').first().waitFor();
    await dialog(page).getByLabel('Service name').fill(name);
    // Set straight in the store while the form is open, so the page learns of it only when it
    // saves.
    service.attributes['deleted_at'] = new Date().toISOString();
    await press(dialog(page), 'Save');
    await page.getByText('Somebody has deleted this meanwhile.').click();
    await press(dialog(page), 'Restore service');
    await confirm(page);
    await press(dialog(page), 'Save');
    await dialog(page).waitFor({ state: 'detached' });
    // The name typed before the refusal has survived both the restoring and the second save, and
    // the mark of deletion is gone.
    assert.deepEqual([service.attributes['name'], service.attributes['deleted_at']], [name, null]);

    await page.setViewportSize({ width: 1280, height: 720 });
    await row(page, name).waitFor();
    assert.ok(await showsAllColumns(page));
  });
});

describe('a category', () => {
  for (const { layout } of roads) {
    it(`leads from its form to its pictures (${layout})`, async () => {
      const { page, errors } = await open({ layout, user: 'owner', path: '/services/categories' });
      await row(page, 'Men').click();
      // On the phone, pressing the row does not lead to the form directly: the action has to be
      // chosen first.
      if (layout === 'phone') {
        await press(page, "What's your action?");
        await pick(page, 'Edit category');
      }
      await dialog(page).getByLabel('Category name').waitFor();
      await press(dialog(page), 'More');
      await pick(page, layout === 'phone' ? 'Media' : 'Open media');
      await page.getByRole('dialog', { name: 'Media manager' }).waitFor();
      assert.deepEqual(errors, []);

      // The errors were compared before this step, so what the page reports at this address does
      // not count. On the phone the list has to appear here too; on the desktop the page stays
      // where it is.
      if (layout === 'phone') await page.goto('/services/list/999');
      await row(page, 'Men').waitFor();
    });
  }
});
