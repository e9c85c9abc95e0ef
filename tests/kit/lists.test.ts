/*
 * Tests how lists are sorted by hand and how they load more rows while scrolling. The sorting test
 * runs in both layouts and moves rows through drag, which picks mouse or touch by what the window
 * supports, and then with the arrow keys. The loading tests count rows: a page holds 15, so index
 * 14 proves the first page and index 29 the second. Where nothing may happen, a fixed pause comes
 * before the count, since there is no event to wait for.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { applicationForTests } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

const open = applicationForTests();
const path = '/development/kit/filters';
/**
 * Without exact, Playwright would also accept names that merely contain the text.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

describe('lists', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`take a row to another place by its handle (${layout})`, async () => {
      const { page, errors } = await open({ layout, path });
      const rows = page
        .locator(layout === 'desktop' ? 'vn-table' : 'vn-mobile-table')
        .first()
        .locator(layout === 'desktop' ? 'tr.item' : 'vn-mobile-table-row');
      const names = async (count: number) => {
        const texts = await rows.allInnerTexts();
        return texts.slice(0, count).map((text) => /\w+ [A-Z]\w+/.exec(text)?.[0]);
      };
      const handle = (index: number) => rows.nth(index).getByRole('button', { name: 'Sort' });
      await rows.nth(3).waitFor();
      const [first, second, third] = (await names(3)) as [string, string, string];

      // The third row goes to the place of the first, and the other two move down by one.
      await drag(handle(2), handle(0));
      await expectEventually(() => names(3), [third, first, second]);
      // Saving takes a moment, in which nothing else can be moved.
      await drag(handle(0), handle(2));
      assert.deepEqual(await names(3), [third, first, second]);
      // The keyboard move below would be ignored too if saving were still going on.
      await page.waitForTimeout(700);

      await handle(0).focus();
      // The row on top changes places with the next one: third, first, second becomes first,
      // third, second. The focus has to travel with the row, hence the check on the second handle.
      await page.keyboard.press('ArrowDown');
      await expectEventually(() => names(3), [first, third, second]);
      assert.ok(await handle(1).evaluate((button) => button === document.activeElement));
      assert.deepEqual(errors, []);
    });
  }

  it('grow as the thumb comes to their end, also after a page that failed', async () => {
    const { page } = await open({ layout: 'phone', path });
    const rows = page.locator('.pages vn-mobile-table-row');
    await rows.nth(14).waitFor();
    assert.equal(await rows.count(), 15);

    await page.getByRole('button', { name: 'Fail once' }).click();
    // Reaching the end asks for the second page, and that request is the one that fails.
    await page.locator('.infinity').evaluate((content) => content.scrollTo(0, content.scrollHeight));
    await page.waitForTimeout(700);
    assert.equal(await rows.count(), 15);
    await page.mouse.move(200, 400);
    // A small turn of the wheel at the end is enough to ask again for the page that failed.
    await page.mouse.wheel(0, 10);
    await rows.nth(29).waitFor();

    while ((await rows.count()) < 100) {
      const before = await rows.count();
      await page.mouse.wheel(0, 20_000);
      // With 15 rows before, index 15 is the first new one. Waiting for it keeps each round from
      // scrolling again before the last page has come.
      await rows.nth(before).waitFor();
    }
    // At the end of the data, more scrolling must not add rows.
    await page.mouse.wheel(0, 1000);
    await page.waitForTimeout(700);
    assert.equal(await rows.count(), 100);
  });

  it('go on by themselves while they do not fill a tall window', async () => {
    const { page } = await open({ layout: 'phone', path });
    // Nothing scrolls in this test, so the second page can only come because the first leaves
    // room.
    await page.setViewportSize({ width: 1000, height: 3000 });

    await page.locator('.pages vn-mobile-table-row').nth(29).waitFor();
  });

  it("ask for one page in a dialog beside a phone's keyboard, and for the next at its end", async () => {
    const { page } = await open({ layout: 'phone', path: '/calendar', user: 'owner' });
    await button(page, 'Create new...').click();
    await button(page, 'New Sale').click();
    // As the native shell tells it.
    await page.evaluate(() => document.body.classList.add('keyboard'));
    await button(page, 'Select client').click();
    const rows = page.locator('app-search-client-modal vn-mobile-table-row');
    await rows.nth(14).waitFor();
    // Fifteen rows are there already; the pause gives an unwanted second page the time to show up.
    await page.waitForTimeout(700);
    assert.equal(await rows.count(), 15);
    await page.mouse.move(200, 400);
    await page.mouse.wheel(0, 20_000);
    await rows.nth(29).waitFor();
  });
});

/** With the mouse, or with a thumb where the window has a touch screen. */
async function drag(from: Locator, to: Locator): Promise<void> {
  const page = from.page();
  // Both boxes are measured before the first move, because rows may shift during the drag.
  const [start, end] = [(await from.boundingBox())!, (await to.boundingBox())!];
  const x = start.x + 10;
  // From a handle at 100 to one at 20 the pointer goes through 110, 115, 125, 50 and 30: small
  // steps to start the drag, then the way to the target.
  const path = [10, 15, 25].map((distance) => start.y + distance).concat(end.y + 30, end.y + 10);

  if (!(await page.evaluate(() => navigator.maxTouchPoints))) {
    await page.mouse.move(x, path[0]!);
    await page.mouse.down();
    for (const y of path) await page.mouse.move(x, y, { steps: 3 });
    return page.mouse.up();
  }
  // Playwright's own touchscreen can only tap, so the drag is sent through the DevTools protocol,
  // which ties this branch to Chromium.
  const devTools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    devTools.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', { x, y: path[0]! });
  for (const y of path) await touch('touchMove', { x, y });
  // The protocol wants an empty list of points when the last finger is lifted.
  await touch('touchEnd');
}
