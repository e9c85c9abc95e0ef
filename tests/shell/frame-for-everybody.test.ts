/*
 * Uses the frame by keyboard and checks where the focus goes: on a first visit, after a change of
 * page, and when menus and dialogs close. `focused` describes the active element as a tag and a
 * name, in a form that can be polled while the focus is still moving. Two further tests cover a
 * very narrow window and a language menu that has to work without receiving focus.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import { applicationForTests } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

const open = applicationForTests();

/** What a screen reader says of the focused element, as far as it needs no library. */
const focused = (page: Page) => () =>
  page.evaluate(() => {
    const element = document.activeElement!;
    // A label wins over the text, so a `main` labelled "Clients" reads "main Clients". Only a
    // missing label falls back to the text; an empty one would be kept.
    return `${element.tagName.toLowerCase()} ${element.getAttribute('aria-label') ?? element.textContent.trim()}`;
  });

describe('the frame, by keys and by ear', () => {
  it('leaves a first visit at the start of the page, with a way past the menus', async () => {
    const { page } = await open({ user: 'owner', path: '/clients' });
    await page.getByRole('heading', { level: 1, name: 'Clients' }).waitFor();
    // Pressing Tab only after loading has settled also catches a focus that is moved late, away
    // from the start of the page.
    await page.waitForLoadState('networkidle');
    await page.keyboard.press('Tab');
    await expectEventually(focused(page), 'button Skip to content');

    await page.keyboard.press('Enter');
    await expectEventually(focused(page), 'main Clients');
  });

  it('goes on in the content after a change of page, and says its name', async () => {
    const { page } = await open({ user: 'owner', path: '/calendar' });
    await page.locator('app-side-menu').getByRole('link', { name: 'Clients' }).press('Enter');
    await expectEventually(focused(page), 'main Clients');
    // The focus is on `main` itself at this point, so the next stop has to be inside it and not
    // back in the side menu.
    await page.keyboard.press('Tab');
    assert.ok(await page.evaluate(() => document.activeElement!.closest('main')));
  });

  it("does so in the phone's menu too, where the pressed entry goes with its list", async () => {
    const { page } = await open({ user: 'owner', path: '/mobile-navigation', layout: 'phone' });
    const row = page.locator('vn-mobile-table-row').filter({ hasText: 'Settings' }).first();
    // The list with this row disappears on the change of page. Without a deliberate move the focus
    // would fall back to the body.
    await row.getByRole('button').press('Enter');
    await expectEventually(focused(page), 'main Settings');
  });

  it('says of each menu whether it is open, and gives the focus back on Escape', async () => {
    const { page } = await open({ user: 'owner', path: '/calendar' });
    const bar = page.locator('vn-desktop-top-menu');
    for (const name of ['Help center', 'Create new...', 'Nadia Kirova']) {
      // The `expanded` filter makes the announced state part of the search: a button that did not
      // report itself as closed would not be found.
      await bar.getByRole('button', { name, expanded: false }).press('Enter');
      await bar.getByRole('button', { name, expanded: true }).waitFor();
      // Moves on from the button into the menu. Without this step the focus might never have left
      // the button, and the check after Escape would prove little.
      await page.keyboard.press('ArrowDown');
      await page.keyboard.press('Escape');
      const button = bar.getByRole('button', { name, expanded: false });
      assert.ok(await button.evaluate((element) => element === document.activeElement), name);
    }

    const create = bar.getByRole('button', { name: 'Create new...' });
    await create.press('Enter');
    await bar.getByRole('button', { name: 'New expense' }).press('Enter');
    await page.getByRole('dialog').waitFor();
    await page.keyboard.press('Escape');
    // The entry that opened the dialog went away with its menu, so the focus has to return one
    // step further, to the button of the menu.
    await expectEventually(() => create.evaluate((element) => element === document.activeElement), true);
    assert.equal(await page.getByRole('tooltip').count(), 0);
  });

  it('folds its menu on a page zoomed to 400 %, and cuts nothing', async () => {
    const { page } = await open({ user: 'owner', path: '/businesses' });
    await page.getByRole('heading', { level: 1, name: 'Businesses' }).waitFor();
    // A window of 1280 by 1024 at 400 % has 1280 / 4 = 320 by 1024 / 4 = 256 pixels left. With the
    // menu folded to 80, the content gets 320 - 80 = 240.
    await page.setViewportSize({ width: 320, height: 256 });
    await expectEventually(async () => Math.round((await page.locator('main').boundingBox())!.width), 240);

    // Tables scroll by themselves.
    const cut = await page.evaluate(() =>
      [...document.querySelectorAll('app-shell :is(button, h1):not(table *)')]
        .filter((element) => element.getBoundingClientRect().right > innerWidth)
        .map(({ textContent }) => textContent),
    );
    // An element is listed when its right edge lies beyond the window, for example at 330 of 320.
    // Comparing texts makes a failure name the elements that are cut.
    assert.deepEqual(cut, []);
  });
});

describe('the language menu of the sign-in page', () => {
  it('closes and chooses where a pressed button gets no focus', async () => {
    const { page } = await open({ layout: 'phone', path: '/auth/login' });
    // A click by script leaves the focus where it is, as Safari does with every click.
    const press = (name: string) =>
      page.getByRole('button', { name }).evaluate((button: HTMLElement) => button.click());
    const bulgarian = page.getByRole('button', { name: 'Български' });
    await press('English');
    await bulgarian.waitFor();
    // A click outside has to close the menu even though the focus was never in it, so closing
    // cannot depend on losing focus.
    await page.getByRole('heading').click();
    await bulgarian.waitFor({ state: 'detached' });

    await press('English');
    await press('Български');
    await page.getByRole('heading', { name: 'БИЗНЕС' }).waitFor();
  });
});
