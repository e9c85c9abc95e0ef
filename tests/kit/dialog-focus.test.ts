/*
 * Follows the keyboard focus through dialogs in situations where browsers differ or a save fails.
 * Two tests add listeners to the page that imitate a browser which reports no lost focus or gives
 * a pressed button none. The others fill in the form for a new client and check when Escape may
 * close it and where the focus stays after a refusal. Each check waits for the state of the page
 * before the next key, because a key goes to whatever has the focus at that moment.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests } from '../helpers/application';

const open = applicationForTests();

/**
 * Returns only when the first field is there, so that callers can type or press keys at once.
 */
async function openNewClient() {
  const { page } = await open({ path: '/clients', user: 'owner' });
  await page.getByRole('button', { name: 'New client' }).click();
  const form = page.locator('ngb-modal-window');
  await form.getByLabel('First name').waitFor();
  return { page, form };
}

describe('a dialog', () => {
  it('closes with Escape once the pressed button has gone, in browsers that tell nobody', async () => {
    const { page, context } = await open({ path: '/development/kit/dialogs' });
    // An init script runs before the page's own scripts, so this listener comes first on the
    // window and keeps the event from all the others. It takes effect only in documents loaded
    // afterwards, hence the reload.
    await context.addInitScript(() =>
      window.addEventListener('focusout', (event) => event.stopImmediatePropagation(), { capture: true }),
    );
    await page.reload();
    await page.getByRole('button', { name: 'Sliding', exact: true }).click();
    await page.getByRole('button', { name: 'Ask first' }).focus();
    // Removing the focused button leaves the focus on the body, outside the dialog, where Escape
    // would not reach it. The wait below is for the dialog to take the focus back.
    await page.evaluate(() => document.activeElement!.remove());
    // Nobody is quicker than the next picture.
    await page.waitForFunction(() => document.activeElement!.closest('ngb-modal-window'));
    await page.keyboard.press('Escape');
    await page.locator('ngb-modal-window').waitFor({ state: 'detached' });
  });

  it('gives the focus back to the button that opened it, in Safari too', async () => {
    const { page } = await open({ path: '/clients', user: 'owner' });
    const button = page.getByRole('button', { name: 'New client' });
    await button.waitFor();
    // There a press gives the focus to nobody.
    await page.evaluate(() => addEventListener('mousedown', (event) => event.preventDefault(), { capture: true }));
    // The click still arrives, but with the default of mousedown prevented the button never gets
    // the focus from it. The dialog therefore cannot learn from the focus alone who opened it.
    await button.click();
    await page.locator('ngb-modal-window').getByLabel('First name').waitFor();
    await page.locator('ngb-modal-window').getByRole('button', { name: 'Close' }).click();
    // Matches only while this very button has the focus, so it waits for the focus to come back.
    await button.and(page.locator(':focus')).waitFor();
  });

  it('keeps what was typed from Escape, but not from "Close"', async () => {
    const { page, form } = await openNewClient();
    await form.getByLabel('First name').fill('Ana');
    // Nobody is quicker than the next picture.
    await page.evaluate(() => new Promise(requestAnimationFrame));
    await page.keyboard.press('Escape');
    // A dialog that stays gives no sign to wait for, so a wrong closing gets a moment to show.
    await page.waitForTimeout(400);
    assert.equal(await form.getByLabel('First name').inputValue(), 'Ana');
    await form.getByRole('button', { name: 'Close' }).click();
    await form.waitFor({ state: 'detached' });

    // The counterpart: with nothing typed, Escape closes the same form.
    await page.getByRole('button', { name: 'New client' }).click();
    await form.getByLabel('First name').waitFor();
    await page.keyboard.press('Escape');
    await form.waitFor({ state: 'detached' });
  });

  it('tells screen readers of a refused save, and leaves the focus on the button', async () => {
    const { page, form } = await openNewClient();
    // Only the POST is refused. Reading the list goes to the same address and must pass on to the
    // other handlers.
    await page.route('**/clients*', (route) =>
      route.request().method() === 'POST'
        ? route.fulfill({ status: 422, json: { message: 'The phone number is taken.' } })
        : route.fallback(),
    );
    await form.getByLabel('First name').fill('Ana');
    const save = form.getByRole('button', { name: 'Save' });
    // Pressing a key on the button focuses it first, which the last check relies on.
    await save.press('Enter');
    // Found by its role only when nothing hides it from screen readers.
    await page.getByRole('alertdialog').getByText('The phone number is taken.').waitFor();
    // The message must be announced without taking the focus, so that the save can be tried again
    // with the same key.
    assert.equal(await save.evaluate((button) => button === document.activeElement), true);
  });
});
