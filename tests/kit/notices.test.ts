/*
 * Tests that notices never stand in the way of what the user is doing: forms, questions, lists and
 * sheets. Most checks ask which element lies at a point of the screen, because an element can be
 * visible to Playwright and still be covered. Others compare vertical positions from before,
 * during and after a notice. Failures are provoked by empty forms or by routes that abort
 * requests, and some observers have to start before the action they observe.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Locator } from 'playwright-core';
import { applicationForTests, emptyPage, type Layout } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { dialog, list, press } from '../helpers/words';

const open = applicationForTests();

const notices = '[vn-toast-component]';

/** Whether a press in its middle meets the element. */
const isFree = (element: Locator) => () =>
  element.evaluate((target) => {
    // Outside the window elementFromPoint gives null, and contains(null) is false, so an element
    // scrolled out of view does not count as free.
    const { left, top, width, height } = target.getBoundingClientRect();
    return target.contains(document.elementFromPoint(left + width / 2, top + height / 2));
  });

describe('notices', () => {
  for (const layout of ['desktop', 'phone'] as const satisfies Layout[]) {
    it(`cover nothing of a refused form, and go with its next change (${layout})`, async () => {
      const { page } = await open({ layout, user: 'owner', path: '/resources' });
      // A small phone leaves the least room between the notice and the form.
      if (layout === 'phone') await page.setViewportSize({ width: 360, height: 640 });
      await press(page, 'New resource');
      const form = dialog(page);
      await press(form, 'Create');
      await page.locator(notices).waitFor();
      const name = form.getByLabel('Name');
      const button = (text: string) => form.getByRole('button', { name: text, exact: true });
      // isFree returns a function, so that expectEventually can measure anew on each attempt.
      for (const part of [button('Close'), name, button('Create')]) await expectEventually(isFree(part), true);

      // The change alone has to remove the notice; nothing closes it by hand.
      await name.fill('Dryer');
      await page.locator(notices).waitFor({ state: 'detached' });
      await form.getByLabel('Location').selectOption({ index: 1 });
      await press(form, 'Create');
      await form.waitFor({ state: 'detached' });
      assert.equal(await page.locator(notices).count(), 0);
    });
  }

  it("leave the buttons below a phone's form within reach while they come and go", async () => {
    const { page } = await open({ layout: 'phone', user: 'owner', path: '/resources' });
    await press(page, 'New resource');
    const form = dialog(page);
    const create = form.getByRole('button', { name: 'Create', exact: true });
    const field = form.getByLabel('Name');
    // Rounded, so that fractions of a pixel do not count as a move.
    const top = async () => Math.round((await field.boundingBox())!.y);
    const before = await top();
    await create.click();
    await expectEventually(async () => (await top()) > before, true);
    // The fields move up again while the finger is on its way to the button.
    const misses = create.evaluate(async (button) => {
      // Measured once, on purpose of the check: the point stays where a finger would already be
      // aiming, even if the button moves away from it.
      const { left, top, width, height } = button.getBoundingClientRect();
      const end = performance.now() + 2000;
      let count = 0;
      while (performance.now() < end) {
        // One look per frame also finds a cover that lasts only a moment.
        await new Promise(requestAnimationFrame);
        if (!button.contains(document.elementFromPoint(left + width / 2, top + height / 2))) count++;
      }
      return count;
    });
    // The promise above is not awaited yet, so the page is counting misses while this change makes
    // the notice go.
    await field.fill('Dryer');
    assert.equal(await misses, 0);
    assert.equal(await top(), before);
  });

  it('move a question, which takes no press for a moment then', async () => {
    const { page, context } = await open({ layout: 'phone', user: 'owner', path: '/resources' });
    await list(page).first().click();
    await press(dialog(page), 'Delete resource');
    // Deleting now fails, which brings the notice that moves the question.
    await context.route('**/v1/resources/*', (route) => route.abort());
    const answer = page.getByRole('alertdialog').getByRole('button', { name: 'Confirm' });
    // Started before the click and awaited after it, so that the very first frame after the move
    // is seen. Started later, it could take the new place for the old one.
    const isFreeOnceMoved = answer.evaluate(async (button) => {
      const { top } = button.getBoundingClientRect();
      // This loop ends only when the button moves; if it stays in place, the evaluation never
      // settles.
      while (button.getBoundingClientRect().top === top) await new Promise(requestAnimationFrame);
      const { left, width, height, top: newTop } = button.getBoundingClientRect();
      return button.contains(document.elementFromPoint(left + width / 2, newTop + height / 2));
    });
    await answer.click();
    // Right after the move the press must not reach the button, so that nobody confirms by
    // accident; the next line waits until it can be pressed again.
    assert.equal(await isFreeOnceMoved, false);
    await expectEventually(isFree(answer), true);
  });

  it('push a list down, which comes back only once the pointer rests', async () => {
    const { page } = await open({ user: 'owner', path: '/resources' });
    const first = list(page).first();
    await first.waitFor();
    const top = async () => Math.round((await first.boundingBox())!.y);
    // The resting place, with no notice shown, to which the list has to return in the end.
    const before = await top();
    await first.getByRole('button').first().press('ArrowDown');
    await page.locator(notices).waitFor();
    await expectEventually(async () => (await top()) > before, true);
    await expectEventually(isFree(first), true);

    await page.mouse.move(600, 500);
    await page.locator(notices).click();
    // Clicking put the pointer on the notice; this moves it once more, so it is not at rest when
    // the position is read.
    await page.mouse.move(600, 501);
    // Read at once, without retries: the list must still be down here, and only the next line
    // gives it time to come back.
    assert.ok((await top()) > before);
    await expectEventually(top, before);
  });

  it('come to the front of an open sheet', async () => {
    const { page, context } = await open({ layout: 'phone', user: 'owner', path: emptyPage });
    let refuse = () => undefined as void;
    // The executor runs at once, so refuse is the real resolver before any route can wait for it.
    const isRefused = new Promise<void>((resolve) => (refuse = resolve));
    // Requests for the list hang until refuse is called, which lets the sheet open before the
    // failure is reported.
    await context.route('**/v1/resources?**', (route) => isRefused.then(() => route.abort()));
    await page.goto('/resources');
    await press(page, 'Create new...');
    await page.getByRole('dialog').getByText('New Sale').waitFor();
    refuse();
    // An open popover stands in the browser's top layer, where it can lie above a modal dialog
    // that was opened earlier.
    await page.locator('vn-toast-list:popover-open').getByText('No internet connection!').waitFor();

    await press(page.getByRole('dialog'), 'Close');
    // A normal click also proves that the notice can be reached after the sheet has closed.
    await page.locator(notices).click();
    await page.locator(notices).waitFor({ state: 'detached' });
  });
});
