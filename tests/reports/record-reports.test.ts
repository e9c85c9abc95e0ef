/*
 * Drives the lists behind the reports in a browser and holds what they show against the rows of
 * the test server. Opening the application gives a test both the page and the server, whose store
 * can be changed and read directly. Where a test needs special rows, it starts on an empty page,
 * changes the store and then visits the list, because a list that is already loaded would not know
 * of the change. After a click the same rows are often read again, which shows what was really
 * saved and not merely drawn.
 */
import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import { addDays } from '../../server/json-api/time';
import { applicationForTests, emptyPage } from '../helpers/application';
import { today } from '../helpers/days';
import { expectEventually } from '../helpers/expect-eventually';
import { confirm, dialog, list, press, row } from '../helpers/words';

const open = applicationForTests();

/**
 * Drops everything but digits, points and minus signs, so "€1,015.10" becomes 1015.10 and then
 * 101510. Rounding is needed because 1.15 * 100 is 114.99999999999999 in floating point; whole
 * cents can then be added up and compared exactly.
 */
const toCents = (text: string) => Math.round(Number(text.replace(/[^\d.-]/g, '')) * 100);
const numbersOf = (page: Page) => list(page).locator('td:first-child').allInnerTexts();

describe('the list of payments', () => {
  it('adds up to the figure of the day that leads there, over all its pages', async () => {
    const { page, server, errors } = await open({ user: 'owner', path: emptyPage });
    const { store } = server;
    const own = store.rows('payments').filter(({ links }) => links['business'] === '1');
    const day = addDays(today, -1);
    // More than two pages full.
    for (const [place, payment] of own.slice(-32).entries()) {
      // Places 0, 5, 10 and so on get -7.35, the others 10.10 plus their place, so place 1 gets
      // 11.10. Negative amounts and cents in the mix would reveal a sum that loses signs or
      // rounds.
      const amount = (place % 5 ? 10.1 + place : -7.35).toFixed(2);
      // The payments become undeleted, since a deleted one would be missing from the figures. Noon
      // in UTC is still the same calendar day in Sofia.
      Object.assign(payment.attributes, { paid_at: `${day}T12:00:00.000Z`, amount, deleted_at: null });
    }
    await page.goto('/reports/payments/by-date');
    await press(page, 'Switch to table view');
    // The row begins with the day without a leading zero: "07" becomes 7. The space after the
    // number keeps day 1 from matching a row of day 12.
    const startsWithDay = new RegExp(`^\\s*${Number(day.slice(8))} `);
    const ofDay = list(page).filter({ hasText: startsWithDay }).first();
    await ofDay.waitFor();
    // The inner text of a table row has tabs between its cells, so the split gives the date, the
    // count and the amount.
    const [, count, amount] = (await ofDay.innerText()).split(/\s*\t\s*/);
    await ofDay.click();
    await page.waitForURL('**/reports/payments/list?**');

    // Collects the numbers of the payments met so far. Its size ends the loop below, so a payment
    // that never appears makes the test fail by timeout instead of passing with a smaller sum.
    const seen = new Set<string>();
    let sum = 0;
    for (let number = 1; seen.size < Number(count); number++) {
      if (number > 1) await page.locator('vn-table-pager').getByText(String(number), { exact: true }).click();
      // Waits until no row of the pages before is left; otherwise the old page could be read twice
      // and its amounts added again. A table that is empty for a moment passes this as well, hence
      // the wait for a first row that follows.
      await expectEventually(async () => (await numbersOf(page)).some((text) => seen.has(text)), false);
      await list(page).first().waitFor();
      for (const text of await numbersOf(page)) seen.add(text);
      const amounts = await list(page).locator('app-payment-amount vn-currency-converter').allInnerTexts();
      sum += amounts.reduce((all, text) => all + toCents(text), 0);
    }
    assert.deepEqual([seen.size, sum], [Number(count), toCents(amount!)]);
    // With 30 rows or fewer the walk through the pages would prove less than the title promises,
    // even if both figures agreed.
    assert.ok(seen.size > 30);
    assert.deepEqual(errors, []);
  });

  it('is printed whole', async () => {
    const { page } = await open({ user: 'owner', path: '/reports/payments/list' });
    await list(page).first().waitFor();
    await page.setViewportSize({ width: 794, height: 1123 });
    await page.emulateMedia({ media: 'print' });
    const room = await list(page)
      .last()
      .evaluate((last) => {
        const { right, bottom } = last.getBoundingClientRect();
        const paper = document.documentElement;
        // Distances from the last row to the right and lower edges of the document. A document 794
        // wide with a row that ends at 800 gives -6, which means that the row is cut off on paper.
        return { aside: paper.clientWidth - right, below: paper.scrollHeight - bottom };
      });
    assert.ok(room.aside >= 0 && room.below >= 0, JSON.stringify(room));
  });

  it('opens the sale that was paid, or the expense', async () => {
    const { page } = await open({ user: 'owner', path: '/reports/payments/list?payment_type=income' });
    await list(page).first().click();
    await page.getByRole('dialog', { name: /Sale/ }).waitFor();
    await page.goto('/reports/payments/list?payment_type=expenses');
    await list(page).first().click();
    const expense = page.getByRole('dialog', { name: 'Edit expense' });
    await expense.getByLabel('Expense Description').fill('Two boxes of gloves');
    await press(expense, 'Save');
    // The table may shorten the description to its first 16 characters, so either form will do.
    // Without first() a page that shows both would break the strict matching of Playwright.
    await row(page, 'Two boxes of gloves').or(row(page, 'Two boxes of glo...')).first().waitFor();
  });
});

describe('the list of appointments', () => {
  it('shows the variant of a service that another report counts, on every page', async () => {
    const { page, server } = await open({ user: 'owner', path: '/reports/appointments/by-service' });
    const most = list(page).first();
    // Name and count are taken from the report before the click, as the expectation for the list
    // that it opens.
    const [name, count] = (await most.innerText()).split(/\s*\t\s*/);
    await most.click();
    await page.waitForURL('**/reports/appointments/list?service_price_id=*');
    const total = page.getByText(`out of ${count}`);
    await total.waitFor();
    await page.locator('vn-table-pager').getByText('2', { exact: true }).click();
    // One distinct value in the third column means that the whole page is about one variant. The
    // size alone does not tell which one, so the name is compared next.
    await expectEventually(async () => new Set(await list(page).locator('td:nth-child(3)').allInnerTexts()).size, 1);
    assert.equal(await list(page).first().locator('td:nth-child(3)').innerText(), name);
    await total.waitFor();

    await press(page, 'Filters');
    await dialog(page).getByLabel('Employee').selectOption('Ivan Markov');
    await press(dialog(page), 'Apply filters');
    const ivan = server.store.rows('employees').find(({ attributes }) => attributes['last_name'] === 'Markov')!;
    // The expected total is counted in the store: bookings linked to this employee whose
    // appointment is not deleted. It is not narrowed to the variant chosen before, so applying the
    // dialog is expected to leave that one behind.
    const his = server.store
      .rows('appointment-services')
      .filter((booked) => server.store.linked(booked, 'employees').includes(ivan))
      .filter((booked) => !server.store.linkedOne(booked, 'appointment')?.attributes['deleted_at']);
    await page.getByText(`out of ${his.length}`).waitFor();
  });

  it('holds the rest of what a client’s profile shows', async () => {
    const { page } = await open({ layout: 'phone', user: 'owner', path: '/reports/clients/last-visits' });
    // A button with at least one letter in any script is taken, which passes over buttons that
    // hold only an icon or digits.
    const client = list(page).first().getByRole('button').filter({ hasText: /\p{L}/u }).first();
    const name = (await client.innerText()).trim();
    await client.click();
    await press(dialog(page), 'See more');
    await page.waitForURL('**/reports/appointments/list?client_id=*');
    // The profile has to be gone after the change of page; a dialog left open would cover the
    // list.
    await dialog(page).waitFor({ state: 'detached' });
    await expectEventually(async () => {
      const rows = await list(page).allInnerTexts();
      // Requires at least five rows and the client's name in every one. Without the minimum an
      // empty list would pass, because every() is true for no rows.
      return rows.length > 4 && rows.every((text) => text.includes(name));
    }, true);
  });
});

for (const layout of ['desktop', 'phone'] as const) {
  it(`a deleted sale comes back from the list of sales (${layout})`, async () => {
    const { page, server } = await open({ layout, user: 'owner', path: emptyPage });
    const [sale] = server.store.rows('sales').filter(({ links }) => links['business'] === '1');
    // The sale is marked as deleted directly in the store, before the list is visited, so the page
    // meets it as a server would send it.
    sale!.attributes['deleted_at'] = new Date().toISOString();
    await page.goto('/reports/sales/list');
    await list(page).first().waitFor();
    await page.getByRole('button', { name: /^Filters/ }).click();
    await dialog(page).getByText('Only deleted').click();
    await press(dialog(page), 'Apply filters');
    const deleted = row(page, String(sale!.attributes['local_id']));
    // The filter must leave one row in total, which relies on the store having no other deleted
    // sale that this list shows.
    await expectEventually(() => list(page).count(), 1);
    await deleted.click();
    await press(dialog(page), 'Restore sale');
    await confirm(page);
    // The list is still filtered by deleted sales, so the restored one has to leave it and nothing
    // remains.
    await page.getByText('No reports were found.').waitFor();
    assert.equal(sale!.attributes['deleted_at'], null);
    await press(page, 'Clear filters');
    // Index 5 is the sixth row: the ordinary sales are back once the filter is off.
    await list(page).nth(5).waitFor();
  });
}

it('a report becomes a file: the bell tells of it, and it can be downloaded', async () => {
  const { page, server } = await open({ user: 'owner', path: emptyPage });
  // Notifications without a read_at get one, while those that have one keep it. The new export is
  // then the one unread notification that the test adds.
  for (const { attributes } of server.store.rows('notifications')) attributes['read_at'] ??= new Date().toISOString();
  // The listener is set up before the visit, since a socket opened while the page loads would
  // otherwise be missed.
  const joined = page.waitForEvent('websocket', (socket) => socket.url().includes('/app/'));
  await page.goto('/reports/clients/last-visits?employee_id=3');
  const socket = await joined;
  // A notification is pushed to subscribers, so the export must not be asked for until the
  // subscription is confirmed.
  await socket.waitForEvent('framereceived', ({ payload }) => String(payload).includes('subscription_succeeded'));
  const client = (await list(page).first().locator('td').first().innerText()).trim();

  const bell = page.locator('vn-desktop-top-menu').getByRole('button', { name: /^Notifications/ });
  // A bell without a number reads as 0, because Number('') is 0.
  const count = async () => Number((await bell.innerText()).trim());
  const before = await count();

  await press(page, 'Generate report');
  await confirm(page);
  await page.getByText('The export of data will be generated in a few minutes').waitFor();
  await expectEventually(count, before + 1);

  await page.goto('/reports/download');
  // Waiting starts before the press, or a quick download could begin unnoticed.
  const file = page.waitForEvent('download');
  await press(list(page).first(), 'Download');
  const saved = await file;
  assert.equal(saved.suggestedFilename(), 'clients-last-visits.csv');
  const [first = '', last = ''] = client.split(' ');
  // The first line of the file holds the headings, so the second is the first client. First and
  // last name are looked for separately, as they may stand in different columns.
  const [, newest] = (await readFile(await saved.path(), 'utf8')).split('\n');
  assert.ok(newest!.includes(first) && newest!.includes(last), newest);
});

it('a commission can be left out of the payouts, and counts again when that fails', async () => {
  const { page, server, context } = await open({ user: 'owner', path: '/reports/commissions/list?employee_id=3' });
  const martin = server.store.get('employees', '3');
  // Reads the balance from the stored row at each call. The promise is there because
  // expectEventually is given functions that return one.
  const waiting = () => Promise.resolve(Number(martin.attributes['commission_balance']));
  const before = await waiting();
  const newest = list(page).first();
  await press(newest, 'Exclude for payout');
  // The new name alone is not enough: the button must also be enabled again before the balance is
  // read, so that the change is through.
  await newest.getByRole('button', { name: 'Include for payout', disabled: false }).waitFor();
  assert.ok((await waiting()) < before);

  // Aborted requests look like a lost connection to the page. The button must then still offer to
  // include the commission, and a second try must bring back the exact balance.
  await context.route(/v1\/commission-logs\//, (route) => route.abort());
  await press(newest, 'Include for payout');
  await page.getByText('No internet connection!').first().waitFor();
  await newest.getByRole('button', { name: 'Include for payout' }).waitFor();
  await context.unroute(/v1\/commission-logs\//);
  await press(newest, 'Include for payout');
  await expectEventually(waiting, before);
  // Presses on the button inside a row must not count as clicks on the row, which would open a
  // dialog.
  assert.equal(await dialog(page).count(), 0);
});

it('a deleted payout is paid no more, and looks so where a server still sends it', async () => {
  const { page, server, context } = await open({ user: 'owner', path: '/reports/commissions/paid' });
  const payout = row(page, '1231');
  await payout.click();
  await press(dialog(page), 'Delete expense');
  await confirm(page);
  await payout.waitFor({ state: 'detached' });
  await list(page).first().waitFor();

  const payment = server.store.rows('payments').find(({ attributes }) => attributes['local_id'] === 1229)!;
  // Lets the real answer through but marks one included payment as deleted, so the page gets a row
  // that the server itself would not mark. Status and headers stay those of the real response.
  await context.route(/v1\/commission-payments/, async (route) => {
    const response = await route.fetch();
    const json = (await response.json()) as { included: { type: string; id: string; attributes: object }[] };
    const sent = json.included.find(({ type, id }) => type === 'payments' && id === payment.id)!;
    Object.assign(sent.attributes, { deleted_at: '2026-01-01T10:00:00.000Z' });
    await route.fulfill({ response, json });
  });
  await page.reload();
  await page.locator('.deleted').filter({ hasText: '1229' }).waitFor();
  // Exactly one marked element shows that the mark does not spill over to the other payouts.
  assert.equal(await page.locator('.deleted').count(), 1);
});

for (const layout of ['desktop', 'phone'] as const) {
  it(`the list of notifications keeps numbers and addresses from those who may not see them (${layout})`, async () => {
    const { page } = await open({ layout, user: 'stylist', path: '/reports/notifications/list' });
    // A row has to be there first; an empty list would hold no addresses either and prove nothing.
    await row(page, 'Silvia Raeva').first().waitFor();
    assert.doesNotMatch((await list(page).allInnerTexts()).join(), /@|\d{7}/);
  });
}

it('the list of notifications searches by one text, wherever it comes from', async () => {
  const { page } = await open({ layout: 'phone', user: 'owner', path: '/reports/notifications/list?keywords=Silvia' });
  const box = page.getByRole('textbox', { name: 'Search by name or appointment' });
  // Text in the box, whether more than one row is shown, and the query of the address are compared
  // together, so the three cannot drift apart unnoticed. In the query %5B and %5D are the encoded
  // square brackets.
  const shown = async () => [await box.inputValue(), (await list(page).count()) > 1, new URL(page.url()).search];
  await expectEventually(shown, ['Silvia', false, '?keywords=Silvia']);
  await box.fill('zz');
  await page.getByText('No notifications were found.').waitFor();
  await expectEventually(shown, ['zz', false, '?filter%5Bkeywords%5D=zz']);
  await press(page, 'Clear filters');
  await expectEventually(shown, ['', true, '']);
  // Clearing was a step in the history, so going back has to restore the search in the box as well
  // as in the address.
  await page.goBack();
  await expectEventually(shown, ['zz', false, '?filter%5Bkeywords%5D=zz']);
});
