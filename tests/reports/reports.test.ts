/*
 * Checks the charts and tables of the reports together with their filters, history, menu and
 * export. Expected figures are added up from the rows of the test server, not taken from the page.
 * Small readers fetch the sums, the points and the query of the address again at each call, so
 * they can be polled while answers are still on their way. The period, the address and the history
 * are closely tied here: several tests choose a month, go back or forward and expect the figures
 * to follow the address.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import { addDays } from '../../server/json-api/time';
import { applicationForTests, emptyPage } from '../helpers/application';
import { today } from '../helpers/days';
import { expectEventually } from '../helpers/expect-eventually';
import { holdAnswer } from '../helpers/hold-answer';
import { confirm, dialog, list, press } from '../helpers/words';

const open = applicationForTests();

const notFound = 'No reports were found.';

/** The sums below the chart, in their order. */
const sums = (page: Page) => page.locator('app-report-chart strong').allInnerTexts();

/** What stands under the chart, as screen readers find it. */
const points = (page: Page) => page.locator('vn-chart tbody th').allTextContents();

/**
 * The points exist once an answer has been drawn, so tests wait for them before they read sums or
 * change filters.
 */
const drawn = (page: Page) => expectEventually(async () => (await points(page)).length > 0, true);

/**
 * Returns a function, which can be polled as it stands or called once as address(page)(). Decoding
 * turns %5B and %5D into brackets, so expectations can be written plainly.
 */
const address = (page: Page) => () => Promise.resolve(decodeURIComponent(new URL(page.url()).search));

/** "2026-11", and the number of its days. */
function lastMonth(): [name: string, days: number] {
  // Going back by the number of the day gives the last day of the month before: 2026-12-02 minus 2
  // days is 2026-11-30, which yields "2026-11" and 30.
  const end = addDays(today, -Number(today.slice(8)));
  return [end.slice(0, 7), Number(end.slice(8))];
}

async function chooseLastMonth(page: Page): Promise<void> {
  // The name is matched by its beginning, since a count of the active filters may follow it, as in
  // "Filters 1".
  await page.getByRole('button', { name: /^Filters/ }).click();
  await dialog(page).getByLabel('Date range').first().selectOption({ label: 'Last month' });
  await press(dialog(page), 'Apply filters');
}

describe('payments by date', () => {
  it('agree with the payments themselves, lead to those of a day, and are there again on the way back', async () => {
    const { page, server, errors } = await open({ user: 'owner', path: '/reports/list' });
    const [month, days] = lastMonth();
    // Deleted payments and those of other businesses are left out. The first ten characters of the
    // time are the day, so a month can be matched as the beginning of a text.
    const payments = server.store
      .rows('payments')
      .filter(({ attributes, links }) => links['business'] === '1' && !attributes['deleted_at'])
      .map(({ attributes }) => ({ day: String(attributes['paid_at']).slice(0, 10), amount: attributes['amount'] }))
      .filter(({ day }) => day.startsWith(month));
    // Both helpers end in toFixed(2), so amounts are compared as texts and errors of floating
    // point vanish: 0.1 + 0.2 becomes "0.30".
    const add = (some: typeof payments) => some.reduce((sum, { amount }) => sum + Number(amount), 0).toFixed(2);
    const toNumber = (text = '') => Number(text.replace(/[^\d.-]/g, '')).toFixed(2);

    await page.getByRole('link', { name: 'Payments by date' }).click();
    await drawn(page);
    // Remembers how the report opened by itself, for the comparison after the way back at the end.
    const [opened, openedSums] = [await address(page)(), await sums(page)];
    await chooseLastMonth(page);
    // The first sum is the number of payments, the second their amount. Once the count has
    // changed, the amount can be read without waiting.
    await expectEventually(async () => (await sums(page))[0], String(payments.length));
    assert.equal(toNumber((await sums(page))[1]), add(payments));

    await press(page, 'Switch to table view');
    // The pressed button is replaced by its counterpart, and the focus must move there, or users
    // of the keyboard would lose their place.
    await page.getByRole('button', { name: 'Switch to chart view' }).and(page.locator(':focus')).waitFor();
    const [, count, amount] = (await list(page).first().innerText()).split(/\s*\t\s*/);
    // Days written as year, month and day sort correctly as text, so the last one is the newest,
    // which the table shows in its first row.
    const newest = payments
      .map(({ day }) => day)
      .sort()
      .at(-1)!;
    const ofDay = payments.filter(({ day }) => day === newest);
    assert.deepEqual([count, toNumber(amount)], [String(ofDay.length), add(ofDay)]);

    await list(page).first().click();
    await page.getByRole('heading', { name: 'Last payments' }).waitFor();
    await expectEventually(() => list(page).count(), ofDay.length);
    // The current entry of the menu leads to the same list without the day, hence a total of at
    // least three digits. Going back must then bring the filtered list again.
    await page.locator('vn-reports-wrapper nav [aria-current=page]').click();
    await page.getByText(/out of \d{3}/).waitFor();
    await page.goBack();
    await expectEventually(() => list(page).count(), ofDay.length);
    await page.goBack();
    await expectEventually(async () => (await sums(page))[0], String(payments.length));
    // The address has to name both ends of the chosen month, as the figures are found again from
    // there.
    assert.equal(await address(page)(), `?filter[date_from]=${month}-01&filter[date_to]=${month}-${days}`);

    // The days that the report had set itself were no step of their own.
    await page.goBack();
    await expectEventually(address(page), opened);
    await expectEventually(() => sums(page), openedSums);
    await page.goBack();
    await page.getByRole('link', { name: 'Payments by date' }).waitFor();
    assert.deepEqual(errors, []);
  });

  it('show the newest answer, whichever comes last', async () => {
    const { page, context } = await open({ user: 'owner', path: '/reports/payments/by-date' });
    await drawn(page);
    // The promise is resolved from outside, so the test decides when the request for last month
    // may go on.
    let release!: () => void;
    const held = new Promise<void>((resolve) => (release = resolve));
    const [month, days] = lastMonth();
    // Matches just the requests that name the first day of last month. The page may have given up
    // the request by the time it is released, and continuing it then fails, which must not fail
    // the test.
    await context.route(`**/reports/payments/by-date?**${month}-01**`, async (route) => {
      await held;
      await route.continue().catch(() => undefined);
    });
    await chooseLastMonth(page);
    await expectEventually(address(page), `?filter[date_from]=${month}-01&filter[date_to]=${month}-${days}`);
    // A second choice is made while the first is still unanswered. Its sums are kept as the newest
    // before the held request is let go.
    await press(page, 'Date range');
    await expectEventually(async () => Number((await sums(page))[2]) > 60, true);
    const newest = await sums(page);
    release();
    // Gives the late answer time to arrive; a comparison made at once would pass even if that
    // answer replaced the sums a moment later.
    await page.waitForLoadState('networkidle');
    assert.deepEqual(await sums(page), newest);

    await press(page, 'Switch to table view');
    // The second word of the row "Total" is its first figure; a row without figures gives an empty
    // text, which stands for a sum not known yet.
    const total = async () => (await page.getByRole('row', { name: /^Total/ }).innerText()).split(/\s+/)[1] ?? '';
    await expectEventually(total, newest[0]);
    // This time the answer is held back until the returned function is called, so the state in
    // between can be looked at.
    const answer = await holdAnswer(page, /reports\/payments\/by-date/);
    await chooseLastMonth(page);
    // Neither the old sum nor none.
    await expectEventually(total, '');
    answer();
    await expectEventually(async () => Number(await total()) > 0, true);
  });

  it('say so when a period has none, and find them again without it', async () => {
    // The address mixes a date before the bookings with a parameter that is no filter and the id
    // of another business. Only the date may count, which is why one filter is expected further
    // down.
    const { page, errors } = await open({
      layout: 'phone',
      user: 'owner',
      path: '/reports/appointments/by-staff?date_to=2001-01-01&colour=blue&business_id=2',
    });
    await expectEventually(() => sums(page), ['0', '€0']);
    await press(page, 'Switch to table view');
    await page.getByText(notFound).waitFor();
    assert.equal(await page.getByRole('button', { name: 'Filters 1' }).count(), 1);
    await press(page, 'Clear filters');
    await list(page).first().waitFor();
    // Clearing has to empty the whole query, including the parameters that were not counted.
    await expectEventually(address(page), '');
    assert.deepEqual(errors, []);
  });
});

describe('reports', () => {
  it('end with the day of the business, wherever the device is', async () => {
    // The fixed time below is 17:30 on 1 December in New York but already 2 December in Sofia, so
    // a period built from the clock of the device would end a day early.
    const { page } = await open({ user: 'owner', path: emptyPage, timezoneId: 'America/New_York' });
    // Half past midnight in Sofia.
    await page.clock.setFixedTime('2026-12-01T22:30:00Z');
    await page.goto('/reports/payments/by-date');
    // The end is the day in Sofia, and the start lies 28 days before it: 2 December minus 28 days
    // is 4 November.
    await expectEventually(address(page), '?filter[date_from]=2026-11-04&filter[date_to]=2026-12-02');
  });

  it('let go of the filters of a business when another one is chosen', async () => {
    const { page, errors } = await open({ user: 'owner', path: '/reports/appointments/by-date?employee_id=3' });
    await drawn(page);
    await chooseLastMonth(page);
    // Leaves an entry ahead in the history that belongs to the first business; the test returns to
    // it after the change.
    await page.goBack();
    const menu = page.locator('app-side-menu');
    await menu.getByRole('button', { name: 'Studio Varnel' }).click();
    await menu.getByRole('button', { name: 'Chain of Salons' }).click();
    // The pattern allows the two dates and nothing else, so a leftover employee would fail it. The
    // count above zero shows that the new business really got an answer with data.
    const showsPeriodAlone = async () => {
      await expectEventually(
        async () => /^\?filter\[date_from\]=[\d-]+&filter\[date_to\]=[\d-]+$/.test(await address(page)()),
        true,
      );
      await expectEventually(async () => Number((await sums(page))[0]) > 0, true);
    };
    await showsPeriodAlone();
    // There the address still names the former business's employee.
    await page.goForward();
    await showsPeriodAlone();
    assert.deepEqual(errors, []);
  });

  it('show names as they are, whatever stands in them', async () => {
    // Starts at an address that is not a report, so that the name is changed before the report
    // asks for it.
    const { page, server, errors } = await open({ user: 'owner', path: '/settings.js' });
    const name = '<img src=x onerror=alert(1)>';
    server.store.rows('employees').find(({ attributes }) => attributes['first_name'] === 'Todor')!.attributes[
      'first_name'
    ] = name;
    await page.goto('/reports/appointments/by-staff');
    await expectEventually(async () => (await points(page)).some((point) => point.startsWith(name)), true);
    // Hovering brings up whatever the chart shows under the pointer, where a name could be put in
    // as markup too. An img element in the chart would mean that the name was parsed instead of
    // shown.
    await page.locator('vn-chart canvas').hover();
    assert.equal(await page.locator('vn-chart img').count(), 0);
    assert.deepEqual(errors, []);
  });

  it('become a file with the filters of the page, once the user has agreed', async () => {
    const { page } = await open({ user: 'owner', path: '/reports/clients/by-month' });
    await drawn(page);
    await press(page, 'Generate report');
    // Waits from before the confirmation, and accepts the brackets of the parameter in plain or
    // encoded form.
    const request = page.waitForRequest(/type\]=excel|type%5D=excel/);
    await confirm(page);
    await page.getByText('Data export requested').waitFor();
    // A set drops repeated parameters, so the comparison is about which filters are sent and not
    // how often.
    const parameters = [...new URL((await request).url()).searchParams.keys()];
    assert.deepEqual(
      parameters.sort(),
      ['business_id', 'date_from', 'date_to', 'type'].map((key) => `filter[${key}]`),
    );
  });

  it('keep their menu folded', async () => {
    const { page } = await open({ user: 'owner', path: '/reports/commissions/by-staff' });
    const link = page.getByRole('link', { name: 'By month' }).first();
    await link.waitFor();
    const menu = page.locator('vn-reports-wrapper nav');
    const current = menu.locator('[aria-current=page]');
    assert.equal(await current.innerText(), 'By employees');
    // Far down in the menu, and yet to be seen.
    await expectEventually(async () => (await current.boundingBox())!.y < 850, true);
    const fold = menu.getByRole('button', { name: 'Menu' });
    await fold.click();
    await link.waitFor({ state: 'hidden' });
    // Folding must outlast a reload, so it cannot live in the memory of the page alone.
    await page.reload();
    await link.waitFor({ state: 'hidden' });
    await fold.click();
    await link.click();
    await page.getByRole('heading', { name: 'Appointments by month' }).waitFor();
  });

  it('are reached past their menu: by keys, and in a window that is zoomed to 400 %', async () => {
    const { page } = await open({ user: 'owner', path: '/reports/commissions/by-staff' });
    await drawn(page);
    // After the skip the next Tab has to land inside the report, not on the first link of the
    // menu.
    await page.getByRole('button', { name: 'Skip to content' }).last().press('Enter');
    await page.keyboard.press('Tab');
    await page.locator('app-report-page :focus').waitFor();

    // A quarter of 1440 by 900, which is the room that a zoom to 400 % leaves.
    await page.setViewportSize({ width: 360, height: 225 });
    const link = page.getByRole('link', { name: 'By month' }).first();
    await link.waitFor({ state: 'hidden' });
    await page.locator('vn-reports-wrapper nav').getByRole('button', { name: 'Menu' }).click();
    await link.click();
    await page.getByRole('heading', { name: 'Appointments by month' }).waitFor();
    // In the small window the menu closes again after a choice, since it would hide the report.
    // Back at full size it is open without a press, so this closing is not kept as a wish of the
    // user.
    await link.waitFor({ state: 'hidden' });
    await page.setViewportSize({ width: 1440, height: 900 });
    await link.waitFor();
  });
});
