/*
 * Adds and deletes a resource through the page and checks the store after each step. The name
 * already exists at another location, so the test shows that a resource is told apart by its row
 * and not by its name. It runs in both layouts.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { confirm, dialog, press, row } from '../helpers/words';

const open = applicationForTests();

describe('rooms and chairs', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`are added beside one of the same name, and deleted alone (${layout})`, async () => {
      const { page, server, errors } = await open({ layout, user: 'owner', path: '/resources' });
      // Reads the store anew at each call and gives the locations of the undeleted beds, so a
      // wrong deletion shows by name.
      const lashBeds = () =>
        server.store
          .rows('resources')
          .filter(({ attributes }) => attributes['name'] === 'Lash bed' && !attributes['deleted_at'])
          .map((resource) => server.store.linkedOne(resource, 'location')?.attributes['name']);
      await row(page, 'Lash bed').waitFor();
      await press(page, 'New resource');
      await dialog(page).getByLabel('Name').fill('Lash bed');
      await press(dialog(page), 'Create');
      // The first try lacks a location and must be refused with the dialog still open, so that it
      // can be completed.
      await page.getByText('Please correct all form errors').waitFor();
      await dialog(page).getByLabel('Location').selectOption('Old Town');
      await press(dialog(page), 'Create');
      // Both beds match the name, so the row is picked by its location as well.
      await row(page, 'Old Town').filter({ hasText: 'Lash bed' }).click();
      assert.deepEqual(lashBeds().sort(), ['Lake Street', 'Old Town']);

      await press(dialog(page), 'Delete resource');
      await confirm(page);
      await expectEventually(() => Promise.resolve(lashBeds()), ['Lake Street']);
      await row(page, 'Old Town').filter({ hasText: 'Lash bed' }).waitFor({ state: 'detached' });
      assert.deepEqual(errors, []);
    });
  }
});
