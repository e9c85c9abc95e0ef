/*
 * Checks that a user whose lookups are refused can still save with one press, and that he is asked
 * before a lost save is sent again where a repeat would do it twice. Each road prepares the store,
 * walks up to the last press, saves, and counts in the store what came of it. The test takes that
 * count after the walk and before the next press, and from then on looks at the difference only.
 * Lookups are refused once the walk has ended, so a walk must have loaded everything its save
 * needs.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import type { Store } from '../../server/json-api/store';
import { applicationForTests, emptyPage, type Layout } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { loseAnswer } from '../helpers/lose-answer';
import { refuseLooks } from '../helpers/refuse-looks';
import { act, confirm, dialog, press, row } from '../helpers/words';

const open = applicationForTests();

interface Road {
  title: string;
  layout: Layout;
  /** Where it begins, once the data is as the road needs it. */
  start: (store: Store) => string;
  /** Up to the press that saves. */
  walk: (page: Page) => Promise<void>;
  /**
   * Runs three times when the first attempt is lost: for the lost press, for the one that brings
   * up the question and for the one that goes through. It therefore has to work again from the
   * state that the press before it left behind.
   */
  save: (page: Page) => Promise<void>;
  /**
   * Rows that fit from the start do no harm, because the test subtracts the count it took before
   * the save.
   */
  saved: (store: Store) => number;
  /** Whether a second request would do the same once more: then its user is asked after a lost answer. */
  repeats: boolean;
}

const count = (type: string) => (store: Store) => store.rows(type).length;
/**
 * The status hangs on the row that joins a client to a visit, not on the appointment, and links
 * hold ids as strings.
 */
const withStatus = (status: string) => (store: Store) =>
  store.rows('appointment-clients').filter(({ links }) => links['status'] === status).length;

/** The day of a visit of one client that nobody has sold yet. */
function dayOfVisit(store: Store): string {
  // Takes the first visit that is single, not deleted, and has one client at status "2" without a
  // sale. If the data had none, the address below could not be built and the road would fail at
  // its start.
  const visit = store.rows('appointments').find((appointment) => {
    const clients = store.linked(appointment, 'clients');
    const isPlain = appointment.attributes['appointment_type'] === 'single' && !appointment.attributes['deleted_at'];
    return isPlain && clients.length === 1 && clients[0]!.links['status'] === '2' && !clients[0]!.links['sales'];
  })!;
  return `/calendar?date=${String(visit.attributes['date'])}&appointmentId=${visit.id}`;
}

async function openVisit(page: Page): Promise<void> {
  // The highlighted visit is the one that `appointmentId` names in the address, so this works only
  // on a page opened through `dayOfVisit`.
  await page.locator('button.highlighted').first().click();
  await page.getByRole('button', { name: 'Checkout' }).waitFor();
}

const saveUnpaid = async (page: Page) => {
  // Confined to the sale, since `press` is otherwise given the whole page. The sale is complete
  // only with "Save Unpaid" after it.
  await press(page.locator('app-sale'), 'Save');
  await press(page, 'Save Unpaid');
};

const roads: Road[] = [
  {
    title: 'sells a booking',
    layout: 'desktop',
    start: dayOfVisit,
    walk: async (page) => {
      await openVisit(page);
      await press(page, 'Checkout');
      // Waits for the sale to be drawn with its total, because lookups are refused as soon as the
      // walk returns.
      await page.locator('app-sale dl').getByText('Total', { exact: true }).waitFor();
    },
    save: saveUnpaid,
    saved: count('sales'),
    // It is not sent at all while the visit cannot say whether it is sold already.
    repeats: false,
  },
  {
    title: 'sells something without a booking',
    layout: 'phone',
    start: () => '/calendar',
    walk: async (page) => {
      await press(page, 'Create new...');
      await press(page, 'New Sale');
      const sale = page.locator('app-sale');
      await press(sale, 'Select client');
      await dialog(page).getByText('Petya Ruseva').click();
      await press(sale, 'Add Items for sale');
      await page.locator('app-sales-form').getByText('Service', { exact: true }).click();
      await page.locator('app-search-appointment-service-form').getByText('Haircut', { exact: true }).click();
      await page.getByRole('radio', { name: 'Ivan Markov - 26 EUR' }).press('Space');
      await press(page, 'Submit');
      await sale.locator('dl').getByText('€26').first().waitFor();
    },
    save: saveUnpaid,
    saved: count('sales'),
    repeats: true,
  },
  {
    title: 'moves a booking',
    layout: 'desktop',
    start: dayOfVisit,
    walk: async (page) => {
      await openVisit(page);
      await act(page, 'Edit');
      // The note is the mark by which `saved` recognises the booking afterwards; "Next day" does
      // the moving.
      await page.locator('app-form').getByLabel('Appointment notes').fill('Moved');
      await press(page.locator('app-form'), 'Next day');
    },
    save: async (page) => {
      // The form's own "Save" leads to a second form about the update, and that one has to be
      // saved as well.
      await press(page.locator('app-form'), 'Save');
      await press(page.locator('app-appointment-update-form'), 'Save');
    },
    saved: (store) =>
      store.rows('appointments').filter(({ attributes }) => attributes['private_note'] === 'Moved').length,
    repeats: false,
  },
  {
    title: 'cancels a booking',
    layout: 'phone',
    start: dayOfVisit,
    walk: async (page) => {
      await openVisit(page);
      // Choosing the status is not yet saving it: `confirm` does that, and `saved` then counts one
      // more client at status "7".
      await page.locator('app-view vn-appointment-status-select select').selectOption({ label: 'Cancelled' });
    },
    save: confirm,
    saved: withStatus('7'),
    repeats: false,
  },
  {
    title: 'approves an online booking',
    layout: 'desktop',
    start: () => '/pending-approvals/appointments?appointment_status_id=1',
    // `selectOption` resolves to the chosen values, while a road's walk has to resolve to nothing,
    // hence the `then` at the end.
    walk: (page) =>
      page
        .locator('app-booking-status select')
        .first()
        .selectOption({ label: 'Confirmed' })
        .then(() => undefined),
    save: confirm,
    saved: withStatus('2'),
    repeats: false,
  },
  {
    title: 'pays off a commission',
    layout: 'desktop',
    // Runs before the page is loaded, so the page reads the new balance at its first request.
    // Without a set balance the road would depend on what the data happens to hold for Ivan.
    start: (store) => {
      const ivan = store.rows('employees').find(({ attributes }) => attributes['first_name'] === 'Ivan')!;
      ivan.attributes['commission_balance'] = '10.00';
      return '/commissions/pay';
    },
    walk: async (page) => {
      await press(row(page, 'Ivan Markov'), 'Pay off: Ivan Markov');
      await dialog(page).getByRole('radio', { name: 'Cash', checked: true }).waitFor();
    },
    save: (page) => press(page.locator('app-pay-form'), 'Create'),
    saved: count('commission-payments'),
    repeats: true,
  },
  {
    title: 'empties a till',
    layout: 'phone',
    start: (store) => {
      const till = store.rows('cash-registers').find(({ attributes }) => attributes['name'] === 'Front desk')!;
      Object.assign(till.attributes, { balance: '100.00', initial_amount: '100.00' });
      return '/cash-register';
    },
    walk: async (page) => {
      await row(page, 'Front desk').click();
      // The till holds 100 and 50 stay for the next day, so 50 are left to take out. That is why
      // the button below reads "Withdraw (50.0000 EUR)".
      await dialog(page).getByLabel('Initial amount for next day').fill('50');
      await press(dialog(page), 'Withdraw (50.0000 EUR)');
    },
    save: confirm,
    saved: count('cash-register-logs'),
    repeats: true,
  },
  {
    title: 'answers a review',
    layout: 'phone',
    start: () => '/reviews',
    walk: async (page) => {
      await press(page.locator('vn-client-review-box', { hasText: 'Reply' }).first(), 'Reply');
      // `saved` looks for this very sentence, so the two have to be changed together.
      await dialog(page).getByLabel('Your reply').fill('The next one is on us.');
    },
    save: (page) => press(page.locator('app-reply-form'), 'Post reply'),
    saved: (store) =>
      store.rows('reviews').filter(({ attributes }) => attributes['reply'] === 'The next one is on us.').length,
    repeats: true,
  },
];

describe('a user who may save, but not look', () => {
  for (const { title, layout, start, walk, save, saved, repeats } of roads) {
    it(`${title} at the first press, and is asked before a lost one is repeated`, async () => {
      // Roads that may be repeated without harm skip the lost run, as there is no question to wait
      // for.
      for (const isLost of repeats ? [false, true] : [false]) {
        // `start` needs the store, and the store comes with the opened application. So an empty
        // page is opened first and the road's own address after it.
        const { page, server, context } = await open({ layout, user: 'owner', path: emptyPage });
        const { store } = server;
        await page.goto(start(store));
        await walk(page);
        const before = saved(store);
        const now = () => Promise.resolve(saved(store) - before);
        // Tries two ways for a lookup to fail: a plain refusal with 403, and a server error with
        // 500 when the save is lost too.
        await refuseLooks(context, isLost ? 500 : 403);
        if (isLost) {
          // The part in brackets spares addresses that have "calculate" further on: `/v1/sales`
          // matches, `/v1/sales/calculate` does not.
          await loseAnswer(context, /\/v1\/(?!.*calculate)/, true);
          await save(page);
          await page.getByText('No internet connection!').first().waitFor();
          await save(page);
          await page.getByText('The last attempt may have arrived.').waitFor();
          // Neither the lost press nor the one that brought up the question has stored anything;
          // the save below is the first to count.
          assert.equal(await now(), 0);
        }
        await save(page);
        await expectEventually(now, 1);
        // After a lost answer the list behind loads again, and tells that it does not come.
        const refusals = page.locator('vn-toast-list').getByText('Access Denied');
        // `count` does not wait, so this looks at the page as it is once the save has reached the
        // store: the refused lookups must not have been reported to the user.
        if (!isLost) assert.equal(await refusals.count(), 0);
      }
    });
  }
});
