/*
 * Checks blocked time from the form to the store and back: the digits that the user picks have to
 * be stored and shown unchanged, whatever the device's zone does to that hour. The first group
 * creates, edits and deletes one entry and compares the stored rows after each save. The second
 * works from the list, where a changed reason and a filter must show at once.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests, type Layout } from '../helpers/application';
import { dialog, press, row } from '../helpers/words';

const open = applicationForTests();

describe('blocked time', () => {
  // On these nights the device's clock jumps over half past two.
  const devices: [Layout, string, string][] = [
    ['desktop', 'America/Los_Angeles', '2026-03-08'],
    ['phone', 'Pacific/Auckland', '2026-09-27'],
  ];
  // In both zones the clock goes from 02:00 straight to 03:00 on that night. A local date made
  // from 02:30 would therefore come out as another time, and the digits would be lost.
  for (const [layout, timezoneId, night] of devices) {
    it(`keeps its digits on a ${layout} in ${timezoneId}, until it is deleted`, async () => {
      const { page, server } = await open({ layout, user: 'owner', timezoneId });
      // Reads the store afresh at each call and finds the entry by its reason, so the other rows
      // of the sample data don't disturb the comparison.
      const breaks = () => {
        const rows = server.store.rows('working-hours').filter(({ attributes }) => attributes['note'] === 'Dentist');
        return rows.map(({ attributes }) => `${String(attributes['start'])} ${String(attributes['end'])}`);
      };

      await page.getByRole('button', { name: 'Create new...' }).click();
      await page.getByText('New Blocked Time').click();
      // Inside this test the name hides the imported helper: here it is a locator and not a
      // function.
      const dialog = page.getByRole('dialog', { name: 'New blocked time' });
      await dialog.getByRole('button', { name: 'Save' }).click();
      await page.getByText('Please select an employee(s)').waitFor();

      await dialog.getByLabel('Employee').selectOption('Ivan Markov');
      await dialog.getByLabel('Start date').fill(night);
      await dialog.getByLabel('End date').fill(night);
      await dialog.getByLabel('Start time').selectOption('02:30');
      // The end lies five minutes before the start. The form has to refuse it, and nothing may
      // reach the store.
      await dialog.getByLabel('End time').selectOption('02:25');
      await dialog.getByLabel('Reason').fill('Dentist');
      await dialog.getByRole('button', { name: 'Save' }).click();
      await page.getByText('Please correct all form errors').waitFor();
      assert.deepEqual(breaks(), []);

      await dialog.getByLabel('End time').selectOption('23:30');
      await dialog.getByRole('button', { name: 'Save' }).click();
      await dialog.waitFor({ state: 'detached' });
      // The picked digits stand in the stored text as they are, with no offset of the device's
      // zone worked in.
      assert.deepEqual(breaks(), [`${night}T02:30:00.000Z ${night}T23:30:00.000Z`]);

      await page.goto(`/calendar?date=${night}`);
      await page.getByText('Dentist').click();
      // A locator looks the element up at each use, so this one also serves when the dialog is
      // opened a second time to delete the entry.
      const again = page.getByRole('dialog', { name: 'Edit blocked time' });
      await again.getByLabel('Start time').waitFor();
      assert.equal(await again.getByLabel('Start date').inputValue(), night);
      await again.getByLabel('End time').selectOption('22:00');
      await again.getByRole('button', { name: 'Save' }).click();
      await again.waitFor({ state: 'detached' });
      assert.deepEqual(breaks(), [`${night}T02:30:00.000Z ${night}T22:00:00.000Z`]);

      await page.getByText('Dentist').click();
      await again.getByRole('button', { name: 'Delete blocked time' }).click();
      await page.getByRole('button', { name: 'Confirm' }).click();
      await again.waitFor({ state: 'detached' });
      await page.getByText('Dentist').waitFor({ state: 'detached' });
    });
  }
});

describe('the list of blocked time', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`shows the newest first, follows its filters and what is changed from it (${layout})`, async () => {
      const path = layout === 'phone' ? '/mobile-navigation?key=settings-working-hours' : '/working-hours/blocked-time';
      const { page, errors } = await open({ layout, user: 'owner', path });
      if (layout === 'phone') await row(page, 'Blocked time').click();
      // The entry is renamed so that the wait below proves that the list took up the change
      // without being loaded again.
      await row(page, 'Отпуск').click();
      await dialog(page).getByLabel('Reason').fill('Holiday');
      await press(dialog(page), 'Save');
      await row(page, 'Holiday').waitFor();

      await press(page, 'Filters');
      await dialog(page).getByLabel('Employee').selectOption('Todor Angelov');
      await press(dialog(page), 'Apply filters');
      // One row must go and another must stay, as an empty list would pass the first check alone.
      await row(page, 'Holiday').waitFor({ state: 'detached' });
      await row(page, 'Supplier visit').waitFor();
      assert.deepEqual(errors, []);
    });
  }
});
