/*
 * Runs one long scenario against each settings page in the table, on desktop and on phone, and a
 * separate one about a record that changes on the server while its form is open. The table
 * supplies the address, labels and messages in which the pages differ. `openSettings` returns
 * functions that read the list afresh at each call, so that `expectEventually` can poll them. The
 * steps of the scenario build on each other: the record that is added is the one later renamed,
 * deleted, restored and, where possible, sorted around.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests, type Layout } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { confirm, dialog, list, press } from '../helpers/words';

/** What the pages call their records. New ones come first in every list. */
interface SettingsPage {
  path: string;
  addTitle: string;
  nameLabel: string;
  thing: string;
  notFound: string;
  /**
   * Where this is missing, the sorting step is skipped and the test's title does not mention it.
   */
  sortable?: boolean;
  /** The number that a new one needs too. */
  numberLabel?: string;
}

const pages: SettingsPage[] = [
  {
    path: '/referral-sources',
    addTitle: 'New referral source',
    nameLabel: 'Referral name',
    thing: 'referral source',
    notFound: 'No referrals were found.',
    sortable: true,
  },
  {
    path: '/payment-methods',
    addTitle: 'New payment method',
    nameLabel: 'Payment Method Name',
    thing: 'payment method',
    notFound: 'No payment methods were found.',
    sortable: true,
  },
  {
    path: '/payment-categories',
    addTitle: 'New expenses type',
    nameLabel: 'Expenses Type Name',
    thing: 'expense type',
    notFound: 'No expense types were found.',
    sortable: true,
  },
  {
    path: '/taxes',
    addTitle: 'New tax',
    nameLabel: 'Tax Name',
    thing: 'tax',
    notFound: 'No taxes were found.',
  },
  {
    path: '/discounts',
    addTitle: 'New discount',
    nameLabel: 'Discount Name',
    numberLabel: 'Amount',
    thing: 'discount',
    notFound: 'No discounts were found.',
  },
];

const open = applicationForTests();

/**
 * Returns only when a first row is visible, so a page that starts with an empty list would time
 * out here.
 */
async function openSettings(layout: Layout, path: string) {
  const application = await open({ layout, user: 'owner', path });
  const rows = list(application.page);
  await rows.first().waitFor();
  // A row's text begins with the name, and other cells follow after a tab or line break:
  // "Radio\n12" gives "Radio". Trimming comes first, as a leading break would otherwise yield an
  // empty name.
  const names = async () => (await rows.allInnerTexts()).map((text) => text.trim().split(/[\n\t]/)[0]);
  return { ...application, rows, names, first: async () => (await names())[0] };
}

for (const { path, addTitle, nameLabel, thing, notFound, numberLabel, sortable } of pages) {
  describe(`the page ${path}`, () => {
    for (const layout of ['desktop', 'phone'] as const) {
      it(`adds, renames, deletes, restores${sortable ? ' and sorts' : ''} (${layout})`, async () => {
        const { page, rows, names, first, errors } = await openSettings(layout, path);
        // Remembered because new records go on top: once the added one is deleted, this name has
        // to be first again.
        const seeded = await first();
        await press(page, addTitle);
        // A single space has to be refused like an empty name. The dialog stays open after that,
        // and the next steps fill in the same form.
        await dialog(page).getByLabel(nameLabel).fill(' ');
        await press(dialog(page), 'Create');
        await page.getByText('Please enter "Name"').waitFor();
        if (numberLabel) await dialog(page).getByLabel(numberLabel).fill('12');
        await dialog(page).getByLabel(nameLabel).fill('Radio');
        await dialog(page).getByLabel(nameLabel).press('Enter');
        await expectEventually(first, 'Radio');

        await rows.first().click();
        await dialog(page).getByLabel(nameLabel).fill('Local radio');
        await press(dialog(page), 'Save');
        await expectEventually(first, 'Local radio');

        await rows.first().click();
        await press(dialog(page), `Delete ${thing}`);
        await confirm(page);
        await expectEventually(first, seeded);

        await press(page, 'Filters');
        await dialog(page).getByText('Only deleted').click();
        await press(dialog(page), 'Apply filters');
        // The comparison is with the whole list, so it also needs seeds without any deleted
        // record.
        await expectEventually(names, ['Local radio']);
        await rows.first().click();
        await press(dialog(page), `Restore ${thing}`);
        await confirm(page);
        // The restored record no longer fits the filter, which leaves the list empty until the
        // filters are cleared.
        await page.getByText(notFound).waitFor();
        await press(page, 'Clear filters');
        await expectEventually(first, 'Local radio');

        if (sortable) {
          const [top, second, third, ...others] = await names();
          // The index counts from zero, so this is the third row. One step up turns [Local radio,
          // A, B, C] into [Local radio, B, A, C]; the list needs at least three rows.
          await rows.nth(2).getByRole('button', { name: 'Sort' }).focus();
          await page.keyboard.press('ArrowUp');
          await page.getByText('Successful sorting.').first().waitFor();
          const moved = [top, third, second, ...others];
          await expectEventually(names, moved);
          // The order has to survive a fresh load and not just stand on the page where it was
          // made.
          await page.reload();
          await expectEventually(names, moved);
        }
        assert.deepEqual(errors, []);
      });
    }
  });
}

it('a form keeps what a colleague has changed while it was open, and tells when he has deleted it', async () => {
  const { page, server, rows } = await openSettings('desktop', '/referral-sources');
  await rows.filter({ hasText: 'A friend' }).click();
  await dialog(page).getByLabel('Referral name').fill('A good friend');
  const source = server.store.rows('referral-sources').find(({ attributes }) => attributes['name'] === 'A friend')!;
  // Changed directly in the store, so the open form does not know of it. A save that sent the
  // form's older value along would overwrite it.
  Object.assign(source.attributes, { active: false });
  await press(dialog(page), 'Save');
  await dialog(page).waitFor({ state: 'detached' });
  // Read from the object found earlier, which relies on the store changing its records in place.
  const { name, active } = source.attributes;
  assert.deepEqual([name, active], ['A good friend', false]);

  await rows.filter({ hasText: 'A good friend' }).click();
  await dialog(page).getByLabel('Referral name').fill('An old friend');
  source.attributes['deleted_at'] = new Date().toISOString();
  await press(dialog(page), 'Save');
  await page.getByText('Somebody has deleted this meanwhile.').waitFor();
  await press(dialog(page), 'Restore referral source');
  await confirm(page);
  // The name typed before the refused save has to arrive together with the restoring.
  await rows.filter({ hasText: 'An old friend' }).waitFor();
  await expectEventually(() => Promise.resolve(source.attributes['deleted_at']), null);
});
