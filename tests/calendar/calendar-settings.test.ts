/*
 * Walks through the settings dialog on both layouts: pick two employees, apply, switch to
 * resources, apply, reload. The columns of the grid are read after a step to see whether it has
 * taken effect, and errors gathered on the way must be none.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

const open = applicationForTests();

describe('the settings of the calendar', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`choose columns and view on a ${layout}, and take effect at once`, async () => {
      const { page, errors } = await open({ layout, user: 'owner' });
      const columns = () => page.locator('vn-calendar-grid .column-head').allInnerTexts();
      // More than two columns have to be there first; otherwise the two left after picking two
      // employees would prove nothing.
      await expectEventually(async () => (await columns()).length > 2, true);
      const all = (await columns()).length;

      const settings = page.getByRole('dialog', { name: 'Settings' });
      const openSettings = () => page.getByRole('button', { name: 'Settings', exact: true }).last().click();
      await openSettings();
      await settings.getByText('Filter by Employees - all').click();
      const picker = page.getByRole('dialog', { name: 'Employees list' });
      await picker.getByText('Ivan Markov').click();
      await picker.getByText('Mila').click();
      await picker.getByRole('button', { name: 'Save' }).click();
      await settings.getByText('Filter by Employees - (2 selected)').waitFor();
      // Nothing has happened to the calendar yet.
      assert.equal((await columns()).length, all);
      await settings.getByRole('button', { name: 'Apply settings' }).click();
      await expectEventually(async () => (await columns()).length, 2);

      await openSettings();
      await settings.getByText('Resources', { exact: true }).click();
      // The employees picked before do not carry over: resources have a selection of their own,
      // which starts at 0.
      await settings.getByText('Filter by Resources - (0 selected)').waitFor();
      await settings.getByRole('button', { name: 'Apply settings' }).click();
      await expectEventually(async () => (await columns()).some((name) => name.includes('Chair')), true);

      // The columns of resources must come back after a reload, so the choice was kept and not
      // just applied.
      await page.reload();
      await expectEventually(async () => (await columns()).some((name) => name.includes('Chair')), true);
      assert.deepEqual(errors, []);
    });
  }
});
