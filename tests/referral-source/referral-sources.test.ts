/*
 * Takes the owner through the list of referral sources: adding, renaming, deleting, restoring and
 * sorting them, and saving while somebody else edits. The visible names in their order are
 * compared with the seeded ones, so each step also proves that the other rows kept their places.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests, type Layout } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { confirm, dialog, list, press } from '../helpers/words';

const open = applicationForTests();

async function openSources(layout: Layout) {
  const application = await open({ layout, user: 'owner', path: '/referral-sources' });
  const rows = list(application.page);
  await rows.first().waitFor();
  // names reads the rows anew on each call, so it can be polled until the list has caught up.
  return { ...application, rows, names: async () => (await rows.allInnerTexts()).map((text) => text.trim()) };
}

/**
 * The order matters: it is what the page shows at first, and tests below pick rows by position.
 */
const seeded = ['Wedding fair', 'Приятел', 'Walked by', 'A friend', 'Google', 'Instagram'];

describe('the referral sources', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`are added, renamed, deleted and restored (${layout})`, async () => {
      const { page, rows, names, errors } = await openSources(layout);
      assert.deepEqual(await names(), seeded);
      await press(page, 'New referral source');
      // Submitting without a name has to bring up the message and leave the form open for the next
      // step.
      await press(dialog(page), 'Create');
      await page.getByText('Please enter "Name"').waitFor();
      await dialog(page).getByLabel('Referral name').fill('Radio');
      await dialog(page).getByLabel('Referral name').press('Enter');
      // A new source goes to the top, which is why the first row is the one clicked next.
      await expectEventually(names, ['Radio', ...seeded]);

      await rows.first().click();
      await dialog(page).getByLabel('Referral name').fill('Local radio');
      await press(dialog(page), 'Save');
      await expectEventually(names, ['Local radio', ...seeded]);

      await rows.first().click();
      await press(dialog(page), 'Delete referral source');
      await confirm(page);
      await expectEventually(names, seeded);

      await press(page, 'Filters');
      await dialog(page).getByText('Only deleted').click();
      await press(dialog(page), 'Apply filters');
      // The filter shows the deleted source alone, so the seeded ones must be absent.
      await expectEventually(names, ['Local radio']);
      await rows.first().click();
      await press(dialog(page), 'Restore referral source');
      await confirm(page);
      // Once restored, the source no longer fits the filter and the list becomes empty.
      await page.getByText('No referrals were found.').waitFor();
      await press(page, 'Clear filters');
      await expectEventually(names, ['Local radio', ...seeded]);
      assert.deepEqual(errors, []);
    });

    it(`keep the order into which they were moved (${layout})`, async () => {
      const { page, rows, names } = await openSources(layout);
      await rows.nth(2).getByRole('button', { name: 'Sort' }).focus();
      await page.keyboard.press('ArrowUp');
      await page.getByText('Successful sorting.').first().waitFor();
      // The third row, Walked by, moves up one place and changes with the second. From the fourth
      // on, the seeded order holds.
      const moved = ['Wedding fair', 'Walked by', 'Приятел', ...seeded.slice(3)];
      await expectEventually(names, moved);
      // Reloading shows that the order was stored and not merely rearranged on the page.
      await page.reload();
      await expectEventually(names, moved);
    });
  }

  it('keep what a colleague has changed while the form was open', async () => {
    const { page, server, rows } = await openSources('desktop');
    await rows.nth(3).click();
    await dialog(page).getByLabel('Referral name').fill('A good friend');
    // Found by its old name before the save. The same row is read afterwards, so it must show both
    // changes.
    const source = server.store.rows('referral-sources').find(({ attributes }) => attributes['name'] === 'A friend')!;
    // Changed in the store after the form was opened, so the form still knows the earlier value
    // and must not send it back.
    Object.assign(source.attributes, { active: false });
    await press(dialog(page), 'Save');
    await dialog(page).waitFor({ state: 'detached' });
    const { name, active } = source.attributes;
    assert.deepEqual([name, active], ['A good friend', false]);
  });
});
