import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import { applicationForTests } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { dialog, list, press } from '../helpers/words';

const open = applicationForTests();

/** The sums below the chart, in their order. */
const sums = (page: Page) => page.locator('app-report-chart strong').allInnerTexts();

/** Such as "2026-11". */
function lastMonth(): string {
  const day = new Date();
  day.setDate(0);
  return `${day.getFullYear()}-${String(day.getMonth() + 1).padStart(2, '0')}`;
}

describe('payments by date', () => {
  it('agree with the payments themselves, as a chart and as a table', async () => {
    const { page, server, errors } = await open({ user: 'owner', path: '/reports/payments/by-date' });
    const month = lastMonth();
    const payments = server.store
      .rows('payments')
      .filter(({ attributes, links }) => links['business'] === '1' && !attributes['deleted_at'])
      .map(({ attributes }) => ({
        day: String(attributes['paid_at']).slice(0, 10),
        amount: Number(attributes['amount']),
      }))
      .filter(({ day }) => day.startsWith(month));
    const add = (some: typeof payments) => some.reduce((sum, { amount }) => sum + amount, 0).toFixed(2);
    const toNumber = (text: string) => Number(text.replace(/[^\d.-]/g, '')).toFixed(2);

    await expectEventually(async () => (await sums(page))[2], '29');
    await press(page, 'Filters 2');
    await dialog(page).getByLabel('Date range').first().selectOption({ label: 'Last month' });
    await press(dialog(page), 'Apply filters');
    await expectEventually(async () => (await sums(page))[0], String(payments.length));
    assert.equal(toNumber((await sums(page))[1]!), add(payments));

    await press(page, 'Switch to table view');
    const [, count, amount] = (await list(page).first().innerText()).split(/\s*\t\s*/);
    const newest = payments
      .map(({ day }) => day)
      .sort()
      .at(-1);
    const ofDay = payments.filter(({ day }) => day === newest);
    assert.deepEqual([count, toNumber(amount!)], [String(ofDay.length), add(ofDay)]);
    assert.deepEqual(errors, []);
  });
});
