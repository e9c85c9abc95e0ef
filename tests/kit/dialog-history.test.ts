/*
 * Checks what the browser's back and forward buttons do while dialogs and sheets are open or have
 * been closed. The tests load a page without dialogs and then the one with them, so that there is
 * a known page to go back to. Each press of back returns the last part of the address, which tells
 * a closed dialog from a page that was left. One press may close one dialog, and dialogs closed by
 * their own buttons must not cost any further presses.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests, type Layout } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { dialog, list, press } from '../helpers/words';

const open = applicationForTests();

/** The page with the dialogs, after one with nothing to close. */
async function openPages(layout: Layout) {
  // This first page becomes the entry below the dialogs in the history; arriving at "buttons"
  // proves that back has left the page.
  const { page } = await open({ layout, path: '/development/buttons' });
  await page.goto('/development/kit/dialogs');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await button('Sliding').waitFor();
  const dialogs = page.locator('ngb-modal-window');
  return {
    page,
    button,
    dialogs,
    /** Presses the browser's back button and says where that led. */
    back: async (openDialogs: number) => {
      // Later, so that the answer is not lost with a page that goes.
      await page.evaluate(() => void setTimeout(() => history.back()));
      // With no dialog open, a count of 0 is met before the press has had any effect. The pause
      // that follows is then what gives the page time to change.
      await page.waitForFunction(
        (count) => document.querySelectorAll('ngb-modal-window').length === count,
        openDialogs,
      );
      // Whatever still follows would come now.
      await page.waitForTimeout(200);
      // "/development/buttons" gives "buttons".
      return new URL(page.url()).pathname.split('/').at(-1);
    },
  };
}

describe('the browser’s back button', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`closes one dialog after the other, and then leaves the page (${layout})`, async () => {
      const { button, dialogs, back } = await openPages(layout);
      await button('Sliding').click();
      await button('Open another').click();
      await dialogs.nth(1).waitFor();
      // The three presses run one after the other: two dialogs, then one, then none on the same
      // page, and only the third leaves it.
      assert.deepEqual([await back(1), await back(0), await back(0)], ['dialogs', 'dialogs', 'buttons']);
    });
  }

  it('leaves the page at once when the dialogs were closed by their own buttons, after a reload too', async () => {
    const { page, button, dialogs, back } = await openPages('phone');
    const openAndClose = async () => {
      await button('Sliding').click();
      await button('Open another').click();
      await dialogs.nth(1).waitFor();
      // Both dialogs have a "Close", and the last one belongs to the upper dialog. It must be gone
      // before the lower one is closed, or the name would fit two buttons.
      await button('Close').last().click();
      await dialogs.nth(1).waitFor({ state: 'detached' });
      await button('Close').click();
      await dialogs.waitFor({ state: 'detached' });
    };
    await openAndClose();
    // A second round, because entries left behind in the history would add up and one press would
    // no longer be enough.
    await openAndClose();
    assert.equal(await back(0), 'buttons');

    await page.goForward();
    await button('Sliding').waitFor();
    await openAndClose();
    // A reload drops what the page kept in memory but not the browser's history, so one press has
    // to leave the page from there too.
    await page.reload();
    await button('Sliding').waitFor();
    assert.equal(await back(0), 'buttons');
  });

  it('closes a dialog that was opened after another had closed', async () => {
    const { button, dialogs, back } = await openPages('phone');
    await button('Sliding').click();
    await button('Open another').click();
    await dialogs.nth(1).waitFor();
    await button('Close').last().click();
    await dialogs.nth(1).waitFor({ state: 'detached' });
    // The upper dialog was closed by its button. The first press must still find the lower one,
    // and only the second leaves the page.
    assert.deepEqual([await back(0), await back(0)], ['dialogs', 'buttons']);
  });

  it('closes a sheet first, and takes no dialog along to another page', async () => {
    const { page } = await open({ layout: 'phone', user: 'owner', path: '/clients' });
    const sheet = page.locator('dialog[open]');
    const actions = list(page).first().getByRole('button').last();
    const path = () => Promise.resolve(new URL(page.url()).pathname);
    await actions.click();
    await sheet.waitFor();
    await page.evaluate(() => history.back());
    await sheet.waitFor({ state: 'detached' });
    // The press was used up by the sheet, and the list is still there.
    assert.equal(await path(), '/clients');

    await page.goto('/resources');
    await list(page).first().click();
    await press(dialog(page), 'Close');
    await dialog(page).waitFor({ state: 'detached' });
    // Leaves the page after a dialog was opened and closed on it. Going back from the calendar
    // must lead to the list again, without a dialog.
    await page.getByRole('link', { name: 'Calendar' }).click();
    await expectEventually(path, '/calendar');
    await page.evaluate(() => history.back());
    await expectEventually(path, '/resources');
    await list(page).first().click();
    await dialog(page).waitFor();
    // A new history entry made at this place would drop the entries ahead. The calendar must still
    // be reachable with the dialog open, and the dialog must not come along.
    await page.evaluate(() => history.forward());
    await expectEventually(path, '/calendar');
    await dialog(page).waitFor({ state: 'detached' });
  });

  it('leaves a question alone whose answer is on its way', async () => {
    const { button, back } = await openPages('desktop');
    await button('Two actions').click();
    await button('Now').click();
    // While the work of "Now" is running, back neither closes the question nor leaves the page.
    assert.equal(await back(1), 'dialogs');
    await button('Now').and(button('Now')).waitFor();
    await new Promise((resolve) => setTimeout(resolve, 600));
    // After the pause the same press closes the question, and still does not leave the page.
    assert.equal(await back(0), 'dialogs');
  });
});

it('a dialog that is a page of its own stays in the application, and clear of the create button', async () => {
  const { page } = await open({ layout: 'phone', user: 'owner', path: '/profile' });
  // The create button hangs over the lower end of the page.
  await page.getByRole('button', { name: 'Save', exact: true }).click({ position: { x: 90, y: 35 } });
  await page.waitForURL((url) => url.pathname !== '/profile');
  // The tabs are still on the screen, so the way out led to another page of the application.
  await page.locator('vn-mobile-tabs').waitFor();
});
