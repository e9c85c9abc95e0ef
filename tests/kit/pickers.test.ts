/*
 * Tests the inputs that attach pictures and choose records, on one development page whose output
 * element shows the resulting values. openPage starts on an empty page, so that a test can set its
 * routes before show loads the pickers and sends their requests. Several tests hold an answer back
 * or refuse it, to fix an order of events that would otherwise depend on luck. They then check
 * both the visible state and the stored value.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Route } from 'playwright-core';
import { applicationForTests, emptyPage, type Layout } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

const open = applicationForTests();

async function openPage(layout: Layout = 'desktop') {
  const application = await open({ layout, user: 'owner', path: emptyPage });
  const { page } = application;
  return {
    ...application,
    show: () => page.goto('/development/pickers'),
    // The last match, as a button of the same name may also stand earlier in the page.
    button: (name: string) => page.getByRole('button', { name, exact: true }).last(),
    dialog: page.getByRole('dialog'),
    // Matches a part of the text, so a test names only the value it cares about.
    holds: (text: string) => page.locator('output', { hasText: text }).waitFor(),
  };
}

describe('the pictures of a record', () => {
  it('are listed although the last of several uploads was refused', async () => {
    const { page, context, show } = await openPage();
    let refuse!: () => void;
    const refused = new Promise<void>((resolve) => (refuse = resolve));
    await context.route('**/v1/media', async (route) => {
      // The file name is part of the upload's body; uploads of the other two files go on to the
      // server unchanged.
      if (!route.request().postData()?.includes('"refused.png"')) return route.continue();
      // Held until the test has seen the other two finish, which makes the refusal the last
      // answer.
      await refused;
      return route.fulfill({ status: 422, json: { errors: [{ detail: 'Too dark' }] } });
    });
    await show();
    const manager = page.locator('vn-media-manager');
    const files = ['a.png', 'refused.png', 'b.png'].map((name) => ({
      name,
      mimeType: 'image/png',
      buffer: Buffer.from(name),
    }));
    await manager.locator('input[type=file]').setInputFiles(files);

    // Three were sent and two are done, so one is left.
    await manager.getByText('Uploading 1 files').waitFor();
    refuse();
    await manager.getByText('Recent uploaded 2 files').waitFor();
    // A second picture can only be deleted if both accepted uploads are listed.
    await manager.getByRole('button', { name: 'Delete media 2', exact: true }).waitFor();
  });
});

describe('the choice of records', () => {
  it('stays with what the user chose when the record from the address comes late', async () => {
    const { page, context, show, dialog, holds } = await openPage();
    const late: Route[] = [];
    // The route is kept without an answer, so the request hangs until the test lets it go on.
    await context.route('**/v1/clients/2?**', (route) => void late.push(route));
    await show();
    // What other lists know of the client shows at once.
    await page.locator('vn-form-search-client').first().getByRole('listitem').click();
    await dialog.getByText('Laura Minkova').click();
    await holds('"client":"4"');
    // Listening starts before the request is released, or a quick answer could be missed.
    const answered = page.waitForResponse(/clients\/2\?/);
    await late[0]!.continue();
    await answered;

    // Gives the page time to apply the late record; checking at once would pass even if client 2
    // replaced client 4 a moment later.
    await page.waitForTimeout(300);
    await holds('"client":"4"');
  });

  it('works with the keyboard alone, and tells what is chosen', async () => {
    const { page, show, button, dialog, holds } = await openPage();
    await show();
    await button('Select clients').press('Enter');
    // The focus has to be in the search field without any click.
    await dialog.getByRole('textbox').and(page.locator(':focus')).waitFor();
    const rows = dialog.getByRole('listitem').getByRole('button');
    await rows.nth(2).press('Space');
    await rows.nth(0).press('Enter');
    await expectEventually(() => dialog.getByRole('button', { pressed: true }).count(), 2);
    // Space chose the third row and Enter the first; the second Space takes the third back, so
    // only client 1 is left to save.
    await rows.nth(2).press('Space');
    assert.equal(await dialog.getByRole('button', { name: 'Laura Minkova', exact: true }).count(), 1);
    await button('Save').press('Enter');

    await holds('"clients":[{"resource":"1"}]');
    await button('Ana Todorova').waitFor();
    // After saving, the focus has to return to the button that opened the dialog.
    await page.waitForFunction(() => document.activeElement?.textContent?.trim() === 'Select clients');
  });

  it('shows the phone numbers of clients to those alone who may see them', async () => {
    for (const user of ['owner', 'stylist']) {
      const { page } = await open({ path: '/development/pickers', user });
      await page.getByRole('button', { name: 'Select clients' }).click();
      const rows = page.getByRole('dialog').getByRole('listitem');
      // Six rows must be there first, or the stylist's check would pass on an empty list.
      await rows.nth(5).waitFor();
      assert.equal(
        (await rows.allInnerTexts()).some((text) => text.includes('+359')),
        user === 'owner',
        user,
      );
    }
  });

  for (const layout of ['desktop', 'phone'] as const) {
    it(`of services goes on after a search that failed (${layout})`, async () => {
      const { context, show, dialog, button, page } = await openPage(layout);
      await show();
      await page.getByRole('button', { name: /Selected services/ }).click();
      const services = dialog.getByRole('listitem');
      await services.nth(10).waitFor();
      // The unfiltered count, to which the list is compared after the failed search.
      const all = await services.count();
      // It is not offered any more.
      assert.equal(await services.filter({ hasText: 'Perm' }).count(), 0);
      await context.route('**/v1/services?**', (route) => route.abort('internetdisconnected'));
      const failed = page.waitForEvent('requestfailed');
      await dialog.getByRole('textbox').fill('Perm');
      await failed;

      await page.getByText('No internet connection!').waitFor();
      // A failed search must not be told as one without results.
      assert.equal(await dialog.getByText('No service found').count(), 0);
      // The earlier services stay in place, so the user can still choose.
      await expectEventually(() => services.count(), all);
      await context.unroute('**/v1/services?**');
      await dialog.getByRole('textbox').fill('Gloss');
      // The next search works without reopening the dialog and leaves exactly one service.
      await expectEventually(() => services.count(), 1);
      await services.first().click();
      await button('Select 1 service').click();
      await page.getByText('Selected services (1)').waitFor();
    });
  }
});
