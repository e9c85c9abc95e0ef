import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests, signIn, type ApplicationOptions } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

const open = applicationForTests();

async function openSources(options: ApplicationOptions) {
  const application = await open({ path: '/referral-sources', ...options });
  const { page } = application;
  await signIn(page);
  const rows = page.locator(options.layout === 'phone' ? 'vn-mobile-table-row' : 'tr.item');
  await rows.first().waitFor();
  const dialog = page.getByRole('dialog').last();
  return {
    ...application,
    rows,
    dialog,
    names: async () => (await rows.allInnerTexts()).map((text) => text.trim()),
    press: (name: string | RegExp) => page.getByRole('button', { name }).first().click(),
    confirm: () => page.getByRole('alertdialog').getByRole('button', { name: 'Confirm' }).click(),
  };
}

const seeded = ['Wedding fair', 'Приятел', 'Walked by', 'A friend', 'Google', 'Instagram'];

describe('the referral sources', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`are added, renamed, deleted and restored (${layout})`, async () => {
      const { page, rows, dialog, names, press, confirm, errors } = await openSources({ layout });
      assert.deepEqual(await names(), seeded);
      await press('New referral source');
      await dialog.getByRole('button', { name: 'Create' }).click();
      await page.getByText('Please enter "Name"').waitFor();
      await dialog.getByLabel('Referral name').fill('Radio');
      await dialog.getByLabel('Referral name').press('Enter');
      await expectEventually(names, ['Radio', ...seeded]);

      await rows.first().click();
      await dialog.getByLabel('Referral name').fill('Local radio');
      await dialog.getByRole('button', { name: 'Save' }).click();
      await expectEventually(names, ['Local radio', ...seeded]);

      await rows.first().click();
      await dialog.getByRole('button', { name: 'Delete referral source' }).click();
      await confirm();
      await expectEventually(names, seeded);

      await press(/^Filters/);
      await dialog.getByText('Only deleted').click();
      await dialog.getByRole('button', { name: 'Apply filters' }).click();
      await expectEventually(names, ['Local radio']);
      await rows.first().click();
      await dialog.getByRole('button', { name: 'Restore referral source' }).click();
      await confirm();
      await page.getByText('No referrals were found.').waitFor();
      await press('Clear filters');
      await expectEventually(names, ['Local radio', ...seeded]);
      assert.deepEqual(errors, []);
    });

    it(`keep the order into which they were moved (${layout})`, async () => {
      const { page, rows, names } = await openSources({ layout });
      await rows.nth(2).getByRole('button', { name: 'Sort' }).focus();
      await page.keyboard.press('ArrowUp');
      await page.getByText('Successful sorting.').first().waitFor();
      const moved = ['Wedding fair', 'Walked by', 'Приятел', ...seeded.slice(3)];
      await expectEventually(names, moved);
      await page.reload();
      await expectEventually(names, moved);
    });
  }

  it('keep what a colleague has changed while the form was open', async () => {
    const { server, rows, dialog } = await openSources({ layout: 'desktop' });
    await rows.nth(3).click();
    await dialog.getByLabel('Referral name').fill('A good friend');
    const source = server.store.rows('referral-sources').find(({ attributes }) => attributes['name'] === 'A friend')!;
    Object.assign(source.attributes, { active: false });
    await dialog.getByRole('button', { name: 'Save' }).click();
    await dialog.waitFor({ state: 'detached' });
    const { name, active } = source.attributes;
    assert.deepEqual([name, active], ['A good friend', false]);
  });
});
