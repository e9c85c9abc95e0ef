/*
 * Cuts the connection for the list of clients after it has loaded once, and checks that the page
 * goes back to what it still shows. The address, the filters and the search boxes must then fit
 * the old rows. Every request that is cut off is counted, so that a change taken back cannot
 * quietly ask the server again. The last tests reload the page while the connection is cut, so
 * that there are no old rows to keep.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests, type Layout } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

const open = applicationForTests();
/**
 * Matches the list, which is asked for with a query, but not an address that goes on after
 * "clients" with a slash.
 */
const lists = /v1\/clients\?/;

async function openClients(layout: Layout) {
  const application = await open({ layout, user: 'owner', path: '/clients' });
  const { page, context } = application;
  const rows = page.locator(layout === 'phone' ? 'vn-mobile-table-row' : 'tr.item');
  // The first rows must have arrived before the route is set, or there would be nothing to keep.
  await rows.first().waitFor();
  let lost = 0;
  await context.route(lists, (route) => {
    lost++;
    return route.abort('internetdisconnected');
  });
  return {
    ...application,
    rows,
    // Reads the counter anew at each call, which polling needs; a plain number would stay at the
    // value it had when it was handed out.
    lost: () => Promise.resolve(lost),
    address: () => Promise.resolve(new URL(page.url()).search),
  };
}

describe('a list that could not be loaded', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`keeps its rows, and the filters that belong to them (${layout})`, async () => {
      const { page, rows, lost, address } = await openClients(layout);
      const before = await rows.allInnerTexts();
      await page.getByRole('button', { name: 'Filters' }).click();
      await page.getByLabel('Only deleted').click();
      await page.getByRole('button', { name: 'Apply filters' }).click();
      await page.getByText('No internet connection!').first().waitFor();

      await expectEventually(address, '');
      // Exactly one request was lost: the one with the filter. Taking the filter back must not
      // send a second.
      assert.deepEqual([await rows.allInnerTexts(), await lost()], [before, 1]);
      assert.equal(await page.locator('vn-selected-filters vn-tag').count(), 0);
    });
  }

  it('takes back a quick filter without loading once more', async () => {
    const { page, rows, lost, address } = await openClients('desktop');
    const before = await rows.allInnerTexts();
    const groups = page.locator('vn-table-filters select');
    // Index 1 is the first real group, as "All Groups" is the entry the list has to return to.
    await groups.selectOption({ index: 1 });
    await page.getByText('No internet connection!').first().waitFor();
    await expectEventually(address, '');
    await expectEventually(() => groups.locator('option:checked').innerText(), 'All Groups');
    await page.getByPlaceholder('Keywords').fill('Laura');
    // The second lost request is the search. Waiting for it first matters, because the box still
    // holds the typed word until the failure is known.
    await expectEventually(lost, 2);
    await expectEventually(() => page.getByPlaceholder('Keywords').inputValue(), '');
    // The box waits a second for further letters.
    await page.waitForTimeout(1200);
    // Emptying the box is a change as well and could start a search of its own after the delay.
    // The count is therefore taken only when 1.2 seconds have passed, and it is still 2.
    assert.deepEqual([await rows.allInnerTexts(), await lost()], [before, 2]);
  });

  it('takes back the words of a search on phones', async () => {
    const { page, rows, lost } = await openClients('phone');
    const before = await rows.allInnerTexts();
    const words = page.getByPlaceholder('Start typing...');
    await words.fill('Laura');
    await page.getByText('No internet connection!').first().waitFor();
    await expectEventually(() => words.inputValue(), '');
    // The box waits half a second for further letters.
    await page.waitForTimeout(700);
    // 700 milliseconds are longer than the delay of this box, so a search set off by emptying it
    // would have been counted as a second.
    assert.deepEqual([await rows.allInnerTexts(), await lost()], [before, 1]);
  });

  for (const layout of ['desktop', 'phone'] as const) {
    it(`loads again at a press when it has no rows yet (${layout})`, async () => {
      const { page, context, rows } = await openClients(layout);
      // The route belongs to the context and outlives the reload, so this time the very first load
      // fails.
      await page.reload();
      const again = page.getByRole('button', { name: 'Refresh' });
      await again.waitFor();
      // A failed load must not be told as an empty list.
      assert.equal(await page.getByText('You have no clients added').count(), 0);
      // Lifts the block before the press, so that the press alone brings the rows.
      await context.unroute(lists);
      await again.click();
      await rows.first().waitFor();
      assert.equal(await again.count(), 0);
    });
  }
});
