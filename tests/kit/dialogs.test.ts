/*
 * Opens the dialogs, sheets and menus of one development page and checks how they take and return
 * the focus, close, and report their result. The page writes the outcome of a dialog or a choice
 * into a status element, which the tests read instead of looking inside the application. Each test
 * starts with openPage, which hands out the locators and small helpers bound to its own page.
 * Buttons are found by their exact names, so a test has to know which layer is on top when a name
 * occurs twice.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Locator } from 'playwright-core';
import { applicationForTests, type Layout } from '../helpers/application';

const open = applicationForTests();

async function openPage(layout: Layout = 'desktop') {
  const { page } = await open({ layout, path: '/development/kit/dialogs' });
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await button('Sliding').waitFor();
  return {
    page,
    button,
    dialogs: page.locator('ngb-modal-window'),
    outcome: (text: string) => page.getByRole('status').getByText(text, { exact: true }).waitFor(),
    // The keys go one by one to whatever has the focus, not to a certain element, as with a real
    // keyboard.
    keys: async (...keys: string[]) => {
      for (const key of keys) await page.keyboard.press(key);
    },
    // Compares the element itself, as another one could have the same name, and waits because the
    // focus may move a little after the dialog has opened or closed.
    hasFocus: async (locator: Locator) => {
      const element = await locator.elementHandle();
      await page.waitForFunction((wanted) => document.activeElement === wanted, element);
    },
  };
}

describe('a dialog', () => {
  it('holds the focus, closes with Escape and gives the focus back to where it was', async () => {
    const { page, button, dialogs, keys, hasFocus } = await openPage();
    // Pressed by key and not clicked, so that the button surely has the focus which must come back
    // to it at the end.
    await button('Sliding').press('Enter');
    await hasFocus(dialogs);
    // Close, options, note, open another, ask first, save, and round again.
    await keys('Tab', 'Tab', 'Tab', 'Tab', 'Tab', 'Tab', 'Tab');
    await hasFocus(button('Close'));
    await button('Open another').press('Enter');

    await page.getByRole('dialog', { name: 'Another dialog' }).waitFor();
    // It loads: nothing but its header can be reached.
    for (let step = 0; step < 5; step++) {
      await keys('Tab');
      // The focus may be on the header or on the dialog itself, but not in the body that is still
      // loading or in the page behind.
      assert.equal(await page.evaluate(() => document.activeElement!.closest('.modal-body, app-root')), null);
    }
    // Each Escape closes one layer and returns the focus one step: first to the button inside the
    // lower dialog, then to the one on the page.
    await keys('Escape');
    await hasFocus(button('Open another'));
    await keys('Escape');
    await hasFocus(button('Sliding'));
  });

  it('asks its own question, and stays when the answer is no', async () => {
    const { page, button, dialogs, outcome } = await openPage('phone');
    await button('Sliding').click();
    // From here on the dialog puts a question before it closes, so "Close" alone no longer ends
    // it.
    await button('Ask first').click();
    await button('Close').click();
    await page.getByRole('alertdialog', { name: 'Leave without saving?' }).waitFor();
    await button('Cancel').click();
    await button('Save').waitFor();
    // The question has gone and the dialog it belongs to is the one left.
    assert.equal(await dialogs.count(), 1);
    await button('Close').click();
    await button('Confirm').click();
    await outcome('dismissed with undefined');
  });

  it('goes with all others when one closes them all, and the page has the focus again', async () => {
    const { button, dialogs, outcome, hasFocus } = await openPage('phone');
    await button('Sliding').press('Enter');
    await button('Open another').click();
    await dialogs.nth(1).waitFor();
    // Both dialogs have "Options"; the last one lies on top and can be reached.
    await button('Options').last().click();
    await button('Close all').click();
    await outcome('dismissed with undefined');
    // The button that opened the upper dialog has gone with the lower one, so the focus has to go
    // back to the page's own button.
    await hasFocus(button('Sliding'));
  });
});

describe('the desktop’s dialog', () => {
  it('keeps its title and its buttons in sight when its content is longer than the window', async () => {
    const { page, button } = await openPage();
    // A low window makes the content longer than the room for it. Scrolling to a late visit would
    // carry the title and the buttons out of sight if they moved along.
    await page.setViewportSize({ width: 1280, height: 500 });
    await button('Desktop frame').click();
    await page.getByText('Visit 12').scrollIntoViewIfNeeded();
    const places = await Promise.all(
      ['Close', 'Delete', 'Save'].map(async (name) => (await button(name).boundingBox())!),
    );
    // Each button must lie wholly inside the window: its upper edge below 0 and its lower edge
    // above 500.
    assert.ok(places.every(({ y, height }) => y > 0 && y + height < 500));
  });
});

describe('the confirmation sheet', () => {
  it('waits for the work of its buttons, and takes keys again after a failure', async () => {
    const { page, button, keys, outcome, dialogs } = await openPage();
    // The wait is set up before the button is pressed, or a quick failure could be logged before
    // anybody listens.
    const failure = page.waitForEvent('console', (message) => message.text().includes('refused'));
    await button('Two actions').press('Enter');
    await button('Now').press('Enter');
    // Pressed while the work is running, so it must not close the sheet. That shows further down,
    // where one dialog is still there after the failure.
    await keys('Escape');
    await failure;
    // The button is disabled during the work. Once it can be pressed again, Escape counts too.
    await page.getByRole('button', { name: 'Now', disabled: false }).waitFor();
    assert.equal(await dialogs.count(), 1);
    await keys('Escape');
    await outcome('dismissed with 1');
  });
});

describe('an action sheet', () => {
  it('closes alone with Escape, not with the dialog that holds it', async () => {
    const { page, button, dialogs, keys, hasFocus } = await openPage('phone');
    await button('Sliding').click();
    await button('Options').press('Enter');
    await button('Close all').waitFor();
    await keys('Escape');
    // The sheet's own going is awaited first, so that the count at the end tells whether the same
    // Escape also took the dialog.
    await page.locator('vn-action-sheet', { hasText: 'Close all' }).waitFor({ state: 'detached' });
    await hasFocus(button('Options'));
    assert.equal(await dialogs.count(), 1);
  });

  it('closes with a tap beside it', async () => {
    const { page, button } = await openPage('phone');
    await button('Sheet of the page').click();
    await button('Save Part-Paid').waitFor();
    // A point near the upper left corner, outside the sheet, touched directly and not through an
    // element.
    await page.touchscreen.tap(20, 100);
    await button('Save Part-Paid').waitFor({ state: 'hidden' });
  });

  it('runs the choice once, and its question gives the focus back to the page', async () => {
    const { button, outcome, hasFocus } = await openPage('phone');
    await button('Action sheet').press('Enter');
    // "Ask" opens a question and the sheet goes away. When the question is answered, neither
    // button pressed last exists any more, so the focus belongs to the one on the page.
    await button('Ask').press('Enter');
    await button('Confirm').press('Enter');
    await outcome('closed with true');
    await hasFocus(button('Action sheet'));

    await button('Sheet of the page').click();
    await button('Save Part-Paid').click();
    await outcome('part-paid');
  });
});

describe('a menu', () => {
  it('opens its sub-menu for the pointer and for a click, towards the middle of the window', async () => {
    const { page, button, outcome } = await openPage();
    const item = (name: string) => page.getByRole('menuitem', { name, exact: true });
    await button('Menu at the pointer').click();
    await item('Copy to').hover();
    await item('Monday').waitFor();
    const [row, subMenu] = [(await item('Copy to').boundingBox())!, (await item('Monday').boundingBox())!];
    // A row that starts at 720 or further right gets its sub-menu on the left, any other row on
    // the right. The test takes the side from where the row really is.
    const isInRightHalf = row.x >= 720;
    assert.equal(subMenu.x < row.x, isInRightHalf);
    // Moving to another entry closes the sub-menu, so the click that follows has to open it anew
    // without the help of an earlier hover.
    await item('Ask').hover();
    await item('Monday').waitFor({ state: 'hidden' });
    await item('Copy to').click();
    await item('Tuesday').click();
    await outcome('Tuesday');
    await page.getByRole('menu').first().waitFor({ state: 'detached' });
  });

  it('keeps its sub-menu for a press that takes the focus away, as in Safari', async () => {
    const { page, button, outcome } = await openPage();
    // Imitates a press that leaves no element with the focus. A menu that closed as soon as it
    // lost the focus would be gone before the click reached "Tuesday".
    await page.evaluate(() =>
      window.addEventListener('mousedown', (event) => {
        event.preventDefault();
        (document.activeElement as HTMLElement).blur();
      }),
    );
    const item = (name: string) => page.getByRole('menuitem', { name, exact: true });
    await button('Menu below').click();
    assert.equal(await button('Menu below').getAttribute('aria-expanded'), 'true');
    await item('Copy to').hover();
    await item('Tuesday').click();
    await outcome('Tuesday');
    await page.getByRole('menu').first().waitFor({ state: 'detached' });
    // The button has to tell screen readers that the menu is closed again, not only let it
    // disappear.
    assert.equal(await button('Menu below').getAttribute('aria-expanded'), 'false');
  });

  it('works with the keyboard alone', async () => {
    const { page, button, keys, outcome, hasFocus } = await openPage();
    await button('Menu below').press('Enter');
    // Keys sent before the menu is there would go to the page.
    await page.getByRole('menu', { exact: true }).first().waitFor();
    // Three steps down lead to "Copy to". Its sub-menu lies on the left here, so the left arrow
    // enters it, and one more step down reaches "Tuesday".
    await keys('ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowLeft', 'ArrowDown', 'Enter');
    await outcome('Tuesday');
    await hasFocus(button('Menu below'));
  });

  it('at the pointer keeps a click beside it from the page', async () => {
    const { page, button, dialogs } = await openPage();
    await button('Menu at the pointer').click();
    await page.getByRole('menu').first().waitFor();
    const place = (await button('Confirmation').boundingBox())!;
    // A plain mouse click at the place of the button. A click through the locator would wait for
    // the button to be uncovered, and being covered is the point here.
    await page.mouse.click(place.x + 5, place.y + 5);
    await page.getByRole('menu').first().waitFor({ state: 'detached' });
    // The click closed the menu and went no further, or the confirmation would be open now.
    assert.equal(await dialogs.count(), 0);
  });
});
