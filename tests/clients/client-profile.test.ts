/*
 * Follows clients through their profile, groups, merging, deletion and restoring, and checks what
 * a stylist is not shown. Actions run through the page, and where the screen alone proves too
 * little the server's store is read too. Most checks of absence are polled, because a dialog or
 * row goes away some time after the press.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import { applicationForTests, type Layout } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { choose, confirm, dialog, list, pick, press } from '../helpers/words';

const open = applicationForTests();

describe('the clients of a salon', () => {
  // Waits for a known client, so the list is filled before a test acts on it.
  const openClients = async (layout: Layout, user = 'owner') => {
    const application = await open({ layout, user, path: '/clients' });
    await application.page.getByText('Laura Minkova').first().waitFor();
    return application;
  };
  // The heading inside the dialog confirms that the profile of this very client has opened, as the
  // name also stands in the list behind.
  const openProfile = async (page: Page, name: string) => {
    await page.getByText(name).first().click();
    await dialog(page).getByRole('heading', { name }).waitFor();
    return dialog(page);
  };

  for (const layout of ['desktop', 'phone'] as const) {
    it(`have a profile with notes, visits and sales (${layout})`, async () => {
      const { page, errors, server } = await openClients(layout);
      const profile = await openProfile(page, 'Laura Minkova');
      await profile.getByText('Sensitive scalp, patch test done in May').waitFor();
      await profile.getByText('Confirmed').first().waitFor();

      await press(profile, 'Add note');
      // The tags are part of the text. The note is looked for with them below, which fails if they
      // are rendered as markup.
      await dialog(page).getByRole('textbox', { name: 'Note' }).fill('<b>Allergic</b> to nickel');
      await dialog(page).getByRole('switch', { name: 'Important' }).click();
      await press(dialog(page), 'Create');
      await profile.getByText('<b>Allergic</b> to nickel').click();

      await press(dialog(page), 'Edit note');
      await press(dialog(page), 'Delete note');
      await confirm(page);
      // Deleting closes the note and its form together, and the profile is the one dialog left.
      await expectEventually(() => page.getByRole('dialog').count(), 1);
      await expectEventually(() => profile.getByText('Allergic').count(), 0);

      await press(profile, 'Favorites');
      await page.getByText('The client was added to favourites.').waitFor();
      assert.equal(await profile.getByRole('button', { name: 'Favorites' }).getAttribute('aria-pressed'), 'true');
      // Phones have sales and appointments on tabs of their own, so these are opened here.
      if (layout === 'phone') {
        await profile.getByRole('tab', { name: 'Sales' }).click();
        await profile.getByText('Ref. Code').first().waitFor();
      }
      const laura = server.store.rows('clients').find(({ attributes }) => attributes['last_name'] === 'Minkova')!;
      assert.ok(laura.attributes['favorite']);
      if (layout === 'phone') {
        await profile.getByRole('tab', { name: 'Appointments' }).click();
        const visits = dialog(page).getByRole('tabpanel', { name: 'Appointments' });
        await visits.getByRole('button', { name: 'Laura Minkova', exact: true }).first().click();
        // The second window lies over the profile. "See more" then has to close both before the
        // report is shown, or they would cover it.
        await expectEventually(() => page.locator('ngb-modal-window').count(), 2);
        await press(visits, 'See more');
        await expectEventually(() => page.locator('ngb-modal-window').count(), 0);
        await page.waitForURL(`**/reports/appointments/list?*client_id*=${laura.id}`);
      } else {
        // The address carries just an id, so the name in the filters shows that the client was
        // looked up.
        await page.goto(`/reports/sales/list?client_id=${laura.id}`);
        await page.locator('vn-selected-filters').getByText('Laura Minkova').waitFor();
      }
      assert.deepEqual(errors, []);
    });

    it(`are gathered in groups, more than a page holds (${layout})`, async () => {
      const { page, errors, server } = await openClients(layout);
      if (layout === 'phone') await press(page, "What's your action?");
      await press(page, 'Manage groups');
      const groups = dialog(page);
      // The text has 68 characters and is filled up with 12 more to 80. Ending in "x" also avoids
      // a trailing space that might be trimmed.
      const name = 'Mothers with children who come on the first Saturday of every month '.padEnd(80, 'x');
      await press(groups, 'New client group');
      await dialog(page).getByRole('textbox', { name: 'Group name' }).fill(name);
      // Pressed too long, the key makes no second group.
      await page.keyboard.down('Enter');
      // As the key was not released in between, Playwright sends this press as a repeat.
      await page.keyboard.down('Enter');
      await groups.getByText(name).waitFor();
      assert.equal(
        server.store.rows('client-groups').filter(({ attributes }) => attributes['name'] === name).length,
        1,
      );

      // The wheel acts on what lies under the pointer, so the pointer must be over the list first.
      // Scrolling down then brings the groups that were not on the first page.
      await groups.getByText('Gift cards').hover();
      await page.mouse.wheel(0, 5000);
      await groups.getByText('Winter 2023').waitFor();
      await groups.getByText(name).click();
      await press(dialog(page), 'Delete group');
      await confirm(page);
      await expectEventually(() => groups.getByText(name).count(), 0);
      assert.deepEqual(errors, []);
    });

    it(`become one when somebody stands there twice (${layout})`, async () => {
      const { page, errors, server } = await openClients(layout);
      // The phone starts with an empty merge, so both clients are picked. The desktop starts from
      // Laura's own row, and only Georgi has to be added.
      if (layout === 'phone') {
        await press(page, "What's your action?");
        await press(page, 'Merge client profiles');
      } else {
        await choose(list(page).filter({ hasText: 'Laura Minkova' }), 'Merge client');
      }
      await press(dialog(page), 'Add client to merge');
      if (layout === 'phone') await dialog(page).getByText('Laura Minkova').click();
      await dialog(page).getByText('Georgi Nedev').click();
      await press(dialog(page), 'Save');
      await page.getByText('Delete this profile after merge').click();
      await press(dialog(page), 'Merge');
      await confirm(page);
      await page.getByText('Successfully merged clients.').waitFor();

      // A deleted client stays in the store with a date in deleted_at, so it can still be found
      // and searched for leftovers.
      const merged = server.store.rows('clients').find(({ attributes }) => attributes['last_name'] === 'Nedev')!;
      assert.ok(merged.attributes['deleted_at']);
      // Visits, sales and notes must all have moved away from the merged client. A single one left
      // behind would appear in this list.
      const left = ['visits', 'sales', 'notes'].flatMap((name) => server.store.linked(merged, name));
      assert.deepEqual(left, []);
      assert.deepEqual(errors, []);
    });
  }

  it('leave the list when they are deleted, and come back', async () => {
    const { page, errors } = await openClients('phone');
    // Deleting and restoring take the same path: the sheet of the profile, the entry, then the
    // confirmation.
    const act = async (action: string) => {
      await press(dialog(page), "What's your action?");
      await pick(page, action);
      await confirm(page);
    };
    await openProfile(page, 'Laura Minkova');
    await act('Delete');
    await expectEventually(() => page.getByText('Laura Minkova').count(), 0);

    // The usual list leaves deleted clients out, so this filter is needed to reach her again.
    await page.goto('/clients?filter[only_trashed]=1');
    await openProfile(page, 'Laura Minkova');
    await page.getByText('The client is deleted').waitFor();
    await act('Restore');
    // The profile stays open after restoring and merely loses its notice.
    await expectEventually(() => page.getByText('The client is deleted').count(), 0);

    // The edit form offers deletion as well. Here the profile stays open and shows the notice,
    // unlike on the way from a booking below.
    await press(dialog(page), 'Edit client');
    await press(dialog(page), 'Delete client');
    await confirm(page);
    await page.getByText('The client is deleted').waitFor();

    // On the way from a booking the list would lie below its dialogs.
    await page.goto('/calendar');
    await page.locator('vn-appointment').first().click();
    await page
      .getByRole('button', { name: /^View profile/ })
      .first()
      .click();
    await press(dialog(page), 'Edit client');
    await press(dialog(page), 'Delete client');
    await confirm(page);
    // Deleting from a booking leads to the client list, and none of the windows opened on the way
    // may remain.
    await page.waitForURL('**/clients');
    await expectEventually(() => page.locator('ngb-modal-window').count(), 0);
    assert.deepEqual(errors, []);
  });

  it('keep their numbers and addresses from those who may not see them', async () => {
    const { page } = await openClients('phone', 'stylist');
    const profile = await openProfile(page, 'Laura Minkova');
    // Waits for a harmless detail first. The counts below do not wait, so on an empty profile they
    // would be 0 without proving anything.
    await profile.getByText('Female').waitFor();
    assert.equal(await profile.getByText(/885550104|laura.minkova@/).count(), 0);
    // A number or address could also be given away by a link to call or write, so no link may be
    // there at all.
    assert.equal(await profile.getByRole('link').count(), 0);
  });
});
