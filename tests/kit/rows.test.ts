/*
 * Tests how rows open, change places and fit their table, mostly in both layouts. Opening and
 * sorting are judged by where the focus ends, since a keyboard user would otherwise lose the
 * place. The width test hands findBrokenWords to the browser, which measures the words as they are
 * laid out. That function therefore has to stand on its own and can use nothing from this module.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

const open = applicationForTests();

describe('the rows of a list', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`open by a button that says whose they are, and get the focus back (${layout})`, async () => {
      const { page, errors } = await open({ layout, path: '/clients', user: 'owner' });
      const row = page.getByRole('button', { name: 'Laura Minkova', exact: true });
      const hasFocus = () => row.evaluate((button) => button === document.activeElement);
      // The same round is made twice, by key and by a click on the text, and both have to give the
      // focus back to the row's button.
      for (const openRow of [() => row.press('Enter'), () => page.getByText('Laura Minkova').first().click()]) {
        await openRow();
        await page.getByRole('dialog').getByText('Sensitive scalp').waitFor();
        await page.keyboard.press('Escape');
        await page.getByRole('dialog').waitFor({ state: 'detached' });
        // Asked repeatedly, as the focus may return a little after the dialog is gone.
        await expectEventually(hasFocus, true);
      }
      assert.deepEqual(errors, []);
    });

    it(`change places with two clicks on their handles (${layout})`, async () => {
      const { page, errors } = await open({ layout, path: '/referral-sources', user: 'owner' });
      const rows = page.locator(layout === 'phone' ? 'vn-mobile-table-row' : 'tr.item');
      const names = async () => (await rows.allInnerTexts()).map((text) => text.trim()).slice(0, 4);
      // Each handle carries the name of its row, so it can be found again after the order has
      // changed.
      const handle = (name: string) => page.getByRole('button', { name: `Sort ${name}`, exact: true });
      // A click by script leaves the focus where it is, as Safari does with every click.
      await handle('A friend').dispatchEvent('click');
      assert.equal(await handle('A friend').getAttribute('aria-pressed'), 'true');
      // Escape has to let go of the row although the focus is not on its handle.
      await page.keyboard.press('Escape');
      assert.equal(await handle('A friend').getAttribute('aria-pressed'), 'false');

      // The first click picks the row up, the second tells where it goes. The names below show the
      // new order, and the focus must stay with the row that moved.
      await handle('A friend').click();
      await handle('Приятел').click();
      await page.getByText('Successful sorting.').first().waitFor();
      await expectEventually(names, ['Wedding fair', 'A friend', 'Приятел', 'Walked by']);
      assert.ok(await handle('A friend').evaluate((button) => button === document.activeElement));
      // Clicks on a handle must not open the row as well.
      assert.equal(await page.getByRole('dialog').count(), 0);
      assert.deepEqual(errors, []);
    });
  }

  it('tell a screen reader when there are none', async () => {
    const { page } = await open({ path: '/clients', user: 'owner' });
    await page.getByText('Laura Minkova').first().waitFor();
    // In this filter :scope means the status element itself, so only a status that is a
    // vn-not-found remains.
    const notice = page.getByRole('status').filter({ has: page.locator(':scope:is(vn-not-found)') });
    // The empty region has to exist beforehand, because screen readers announce changes inside a
    // live region more reliably than a region that appears with its text.
    assert.equal(await notice.innerText(), '');
    await page.getByPlaceholder('Keywords').fill('nobody');
    await notice.getByText('No clients were found.').waitFor();
  });

  for (const language of ['en', 'bg'] as const) {
    it(`never break inside a word on a small desktop (${language})`, async () => {
      const { page } = await open({ path: '/clients?filter[active]=1&sort=first_name', user: 'owner', language });
      await page.getByText('Ana Todorova').first().waitFor();
      // The page stays open and is measured again at each width; the width is also the message of
      // a failure.
      for (const width of [1220, 1280, 1366]) {
        await page.setViewportSize({ width, height: 720 });
        assert.deepEqual(await page.locator('vn-table table').evaluate(findBrokenWords), [], `${width}`);
        assert.ok(
          await page.locator('vn-table .frame').evaluate((frame) => frame.scrollWidth <= frame.clientWidth),
          `${width}`,
        );
      }
    });
  }
});

/** Words that stand on two lines. Hyphens, dots and "@" may end a line. */
function findBrokenWords(table: Element): string[] {
  const texts = document.createTreeWalker(table, NodeFilter.SHOW_TEXT);
  const broken: string[] = [];
  while (texts.nextNode()) {
    const node = texts.currentNode as Text;
    // Words are split where a line may end: "walk-in" is checked as "walk" and "in", so a break
    // after the hyphen is no fault.
    for (const { 0: word, index } of node.data.matchAll(/[^\s.@-]+/g)) {
      const range = document.createRange();
      range.setStart(node, index);
      range.setEnd(node, index + word.length);
      // A range has a box for each line it touches. Tops of 10 and 28 make a set of two, so the
      // word is broken; a hidden word has no boxes and is passed over.
      if (new Set(Array.from(range.getClientRects(), ({ top }) => top)).size > 1) broken.push(word);
    }
  }
  return broken;
}
