/*
 * Plays two people working on the same clients: one uses the page while the other's changes are
 * written straight into the store or come from a merge. In the first two tests the form is opened
 * before the store changes, so it works with old data when it is saved, and that order is what
 * they depend on. The checks then ask that neither side's work is lost and that the list and
 * profile catch up by themselves.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { choose, confirm, press, row } from '../helpers/words';

const open = applicationForTests();

describe('a client', () => {
  it('keeps what a colleague has changed while the form was open, and groups that it does not list', async () => {
    const { page, server, errors } = await open({ path: '/clients', user: 'owner' });
    const ana = server.store.rows('clients').find(({ attributes }) => attributes['first_name'] === 'Ana')!;
    // A copy of the groups as they were before either side changes them; the expected result is
    // worked out from it.
    const groups = structuredClone(ana.links['groups']) as string[];
    const groupId = (name: string) =>
      server.store.rows('client-groups').find(({ attributes }) => attributes['name'] === name)!.id;
    await page.getByRole('row', { name: 'Ana Todorova' }).getByRole('button').last().click();
    await page.getByRole('menuitem', { name: 'Edit client' }).click();
    const dialog = page.getByRole('dialog').last();
    await dialog.getByLabel('Last Name').fill('Todorova-Ilieva');
    // Ana belongs to this group, so the click takes her out of it.
    await dialog.getByText('Regulars').click();
    // Written while the form is open, so the form still holds the old phone and groups. Saving
    // those as they stand would undo both changes.
    ana.attributes['phone'] = '0885559999';
    ana.links['groups'] = [...groups, groupId('Brides')];
    await dialog.getByRole('button', { name: 'Save' }).click();
    await dialog.waitFor({ state: 'detached' });

    assert.deepEqual([ana.attributes['last_name'], ana.attributes['phone']], ['Todorova-Ilieva', '0885559999']);
    // Both changes must survive: Regulars is gone by the user's click, Brides is there by the
    // colleague's doing, and all other groups stay. The order of ids carries no meaning, so both
    // lists are sorted before they are compared.
    const expected = [...groups.filter((id) => id !== groupId('Regulars')), groupId('Brides')];
    assert.deepEqual([...ana.links['groups']].sort(), expected.sort());
    assert.deepEqual(errors, []);
  });

  it('whom a colleague has deleted meanwhile keeps what was typed, and can be restored at once', async () => {
    const { page, server, errors } = await open({ layout: 'phone', path: '/clients', user: 'owner' });
    const petya = server.store.rows('clients').find(({ attributes }) => attributes['first_name'] === 'Petya')!;
    await choose(row(page, 'Petya Ruseva'), 'Edit client');
    const form = page.getByRole('dialog').last();
    await form.getByLabel('First Name').fill('Petia');
    // Deleted after the form was opened and filled in, so only the save can find it out.
    petya.attributes['deleted_at'] = new Date().toISOString();
    await press(form, 'Save');
    await page.getByText('Somebody has deleted this meanwhile.').waitFor();
    await press(form, 'Restore client');
    await confirm(page);
    // While any window is open, `first()` finds one. The wait therefore ends only when the form
    // and the question are both closed.
    await page.locator('ngb-modal-window').first().waitFor({ state: 'detached' });
    // The new spelling shows that restoring also saved what was typed before the refusal.
    await row(page, 'Petia Ruseva').waitFor();
    assert.equal(petya.attributes['deleted_at'], null);
    assert.deepEqual(errors, []);
  });

  it('who is merged from the profile of another leaves the list, and the profile shows what has moved', async () => {
    const { page, errors } = await open({ layout: 'phone', path: '/clients', user: 'owner' });
    await page.getByText('Petya Ruseva').click();
    const dialog = page.getByRole('dialog').last();
    await dialog.getByRole('heading', { name: 'Petya Ruseva' }).waitFor();
    await dialog.getByRole('tab', { name: 'Sales' }).click();
    // Either text means that the sales have been loaded. Waiting for it keeps that first request
    // from being taken for the one expected after the merge.
    await dialog.getByText('This client has no sales.').or(dialog.getByText('Ref. Code').first()).waitFor();
    // Listening starts before the merge and is awaited only at the end, since a request sent in
    // between would otherwise be missed.
    const asked = page.waitForRequest((request) => /v1\/sales\?/.test(request.url()));
    await dialog.getByRole('button', { name: "What's your action?" }).click();
    await page.getByRole('button', { name: 'Merge', exact: true }).click();
    await page.getByRole('button', { name: 'Add client to merge' }).click();
    // Several dialogs lie over each other here; the last one is on top.
    await page.getByRole('dialog').last().getByText('Laura Minkova').click();
    await page.getByRole('dialog').last().getByRole('button', { name: 'Save' }).click();
    await page.getByText('Delete this profile after merge').click();
    await page.getByRole('dialog').last().getByRole('button', { name: 'Merge', exact: true }).click();
    await page.getByRole('button', { name: 'Confirm' }).click();

    await asked;
    await expectEventually(() => page.getByText('Laura Minkova').count(), 0);
    assert.deepEqual(errors, []);
  });
});
