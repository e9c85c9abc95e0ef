/*
 * Drives the page where the online booking of each location is set up, shared and connected with
 * website services. The tests open a dialog from a location's box, often change the server's store
 * behind its back, save, and then compare the stored attributes. This shows that a save writes
 * what the user touched and leaves the rest as others have set it. Changes in the store that play
 * a colleague's part must come after the dialog has opened, since a dialog opened later would
 * simply load them.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import type { StandInServer } from '../../server/server';
import { applicationForTests, type Layout } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { choose, confirm, dialog, press } from '../helpers/words';

const open = applicationForTests();

/**
 * The text match is a partial one, so the name must occur in one box alone for actions on it to be
 * unambiguous.
 */
const box = (page: Page, name: string) => page.locator('vn-location').filter({ hasText: name });

/**
 * Waits for the first box, so the list has been loaded before a test starts to alter the store.
 */
async function openOnlineBookings(layout: Layout, user = 'owner') {
  const application = await open({ layout, user, path: '/client-application' });
  await application.page.locator('vn-location').first().waitFor();
  return application;
}

/**
 * Returns the store's own objects: assigning to them changes what the server answers next, and
 * reading them later shows what the page has saved. A setting is looked up by its key at each
 * call, so an unknown or renamed key ends in a TypeError.
 */
function locationOf({ store }: StandInServer, name: string) {
  const location = store.rows('locations').find(({ attributes }) => attributes['name'] === name)!;
  const setting = (key: string) =>
    store
      .linked(location, 'settings')
      .find(({ attributes }) => attributes['group'] === 'shared_mobile_application' && attributes['key'] === key)!
      .attributes;
  return { location, setting };
}

describe('the online booking of a location', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`is switched on with its rules and recipients, and leaves alone what a colleague changes (${layout})`, async () => {
      const { page, server, errors } = await openOnlineBookings(layout);
      const { location, setting } = locationOf(server, 'Mall');
      const mall = box(page, 'Mall');
      await mall.getByText('Inactive').waitFor();
      await mall.getByRole('button').first().click();
      const form = dialog(page);
      await form.getByLabel('Use Online booking').check();
      await form.getByLabel('When a client can make an appointment').selectOption('No less than 2 hours in advance');
      await form.getByLabel('Hide from public search').check();
      await form.getByLabel('Who receives notification for new appointment?').selectOption('Selected employees');
      const recipients = form.getByRole('list', { name: 'Select employees' });
      await recipients.getByRole('checkbox').first().check();
      // The form was loaded with the former interval and description. Both are replaced now, so a
      // save that sent the whole form back would overwrite them.
      setting('time_slot_interval')['value'] = 60;
      location.attributes['description'] = 'Next to the cinema.';
      await press(form, 'Save');
      // Without the exact match "Inactive" would do as well, since it contains "active" and case
      // is ignored.
      await mall.getByText('Active', { exact: true }).waitFor();

      const value = (key: string) => setting(key)['value'];
      // Two hours are stored as 120 minutes, and hiding from the search is stored inverted, as
      // access set to false. The 60 is the colleague's value, which the form never showed.
      assert.deepEqual(
        ['enabled', 'min_advance_appointment_time', 'access_public_location', 'time_slot_interval'].map(value),
        [true, 120, false, 60],
      );
      assert.equal(value('new_appointment_notification_employee_type'), 'selected');
      assert.equal((value('new_appointment_notification_employees') as number[]).length, 1);
      // The recipients are kept as numeric ids, though the store's own ids need converting with
      // Number.
      assert.equal(typeof (value('new_appointment_notification_employees') as number[])[0], 'number');
      assert.equal(location.attributes['description'], 'Next to the cinema.');
      assert.deepEqual(errors, []);
    });
  }

  it('can be set up where it lacks an address, a point, hours and settings, and one of the recipients has left', async () => {
    const { page, server } = await openOnlineBookings('desktop');
    const { location, setting } = locationOf(server, 'Old Town');
    const left = server.store.rows('employees').find(({ attributes }) => !attributes['active'])!;
    // The one stored recipient is an inactive employee, and the location starts with further gaps:
    // a null setting, a missing one and no address.
    setting('new_client_notification_employees')['value'] = [Number(left.id)];
    setting('access_public_services')['value'] = null;
    // Renaming the key makes the setting missing for the page while its row stays in the store.
    setting('time_slot_interval')['key'] = 'unknown';
    Object.assign(location.attributes, { lat: 0, long: 0, address: null, postcode: null });
    await box(page, 'Old Town').getByRole('button').first().click();
    const form = dialog(page);
    // This first save has to be refused, because address and postcode are empty.
    await press(form, 'Save');
    await page.getByText('Please correct all form errors').first().waitFor();
    await form.getByLabel('Address').fill('5 Old Street');
    await form.getByLabel('Postcode').fill('1301');
    await press(form, 'Save');
    const question = page.getByRole('alertdialog');
    // With the address filled in, the save goes on to ask about the missing work schedule, and the
    // dialog closes after the answer.
    await question.getByText('Set Work Schedule', { exact: true }).waitFor();
    await press(question, 'Use from location');
    await dialog(page).waitFor({ state: 'detached' });

    const { address, lat, long } = location.attributes;
    // A point of 0, 0 does not stop the save and is stored unchanged.
    assert.deepEqual([address, lat, long], ['5 Old Street', 0, 0]);
    // Recipients that nobody touched keep the employee who has left. Only the change made below
    // drops that id.
    assert.deepEqual(setting('new_client_notification_employees')['value'], [Number(left.id)]);
    // The null from above has become a definite false by saving.
    assert.equal(setting('access_public_services')['value'], false);

    await box(page, 'Old Town').getByRole('button').first().click();
    const recipients = form.getByRole('list', { name: 'Who receives notification for new client?' });
    await recipients.getByRole('checkbox').first().check();
    await press(form, 'Save');
    await dialog(page).waitFor({ state: 'detached' });
    const chosen = setting('new_client_notification_employees')['value'] as number[];
    // Ticking one employee stores that one alone, so the length is 1 and not 2.
    assert.deepEqual([chosen.length, chosen.includes(Number(left.id))], [1, false]);
  });

  it('keeps what was typed while the location itself is changed or deleted', async () => {
    const { page, server } = await openOnlineBookings('desktop');
    await box(page, 'Lake Street').getByRole('button').first().click();
    // Found by its title, because a second dialog is about to open over it. The pattern still fits
    // after the location is renamed to "Sea Street".
    const form = page.getByRole('dialog', { name: /^Settings/ });
    await form.getByLabel('Description').fill('By the lake.');
    const recipients = form.getByRole('list', { name: 'Who receives notification for new client?' });
    await recipients.getByRole('checkbox').first().check();
    await form.getByRole('button', { name: /^Address:/ }).click();
    const other = page.getByRole('dialog', { name: 'Edit location' });
    await other.getByLabel('City').fill('Varna');
    await other.getByLabel('Name').fill('Sea Street');
    await press(other, 'Save');
    // The new name in the heading tells that the form has taken over the change, so the fields can
    // be read at once after it.
    await form.getByRole('heading', { name: 'Settings - Sea Street' }).waitFor();
    assert.equal(await form.getByLabel('City').inputValue(), 'Varna');
    assert.equal(await form.getByLabel('Description').inputValue(), 'By the lake.');
    // City came from the other dialog, while description and recipient were typed here and not yet
    // saved. Both kinds must be present together.
    assert.ok(await recipients.getByRole('checkbox').first().isChecked());

    // Meanwhile a colleague deletes it.
    const { attributes } = locationOf(server, 'Sea Street').location;
    // The form is still open, so its save meets a location that is deleted and offers to restore
    // it.
    attributes['deleted_at'] = new Date().toISOString();
    await press(form, 'Save');
    await press(form, 'Restore location');
    await confirm(page);
    // The question hides the dialog below it until the server has answered.
    await page.getByRole('alertdialog', { name: 'Restore location' }).waitFor({ state: 'detached' });
    await dialog(page).waitFor({ state: 'detached' });
    // Restoring also completes the save that was held up: the typed description is stored and the
    // deletion is undone.
    assert.deepEqual([attributes['description'], attributes['deleted_at']], ['By the lake.', null]);
  });

  it('is shared by link, code and picture, also where nothing may be copied', async () => {
    const { page, context, errors } = await openOnlineBookings('desktop');
    // Reading the clipboard back from the page needs this permission in the browser.
    await context.grantPermissions(['clipboard-read', 'clipboard-write']);
    const copied = () => page.evaluate(() => navigator.clipboard.readText());
    await choose(box(page, 'Lake Street'), 'Share');
    await press(dialog(page), 'Copy code');
    await page.getByText('Code copied').waitFor();
    assert.equal(await copied(), 'VARNEL-0001');
    // The dialog has more than one "Copy link" button, so the group picks the one for the
    // business.
    await press(dialog(page).getByRole('group', { name: /^Share the business booking page/ }), 'Copy link');
    await page.getByText('Link copied').waitFor();
    const link = await copied();
    assert.match(link, /\/booking\/businesses\/1$/);
    // The wait is set up before the press and awaited after it, otherwise a quick download could
    // be missed.
    const download = page.waitForEvent('download');
    await press(dialog(page), 'Download PNG');
    assert.equal((await download).suggestedFilename(), 'qr.png');

    // From here on the clipboard API refuses to write. The clipboard still holds the link, so
    // finding the code there again proves that it was copied in another way.
    await page.evaluate(() => {
      navigator.clipboard.writeText = () => Promise.reject(new Error('refused'));
    });
    await press(dialog(page), 'Copy code');
    await expectEventually(copied, 'VARNEL-0001');

    await press(dialog(page).locator('vn-mobile-modal-footer'), 'Close');
    // The old message must be gone, or the count of zero at the end would fail because of it.
    await page.getByText('Link copied').waitFor({ state: 'detached' });
    // Now the second way of copying fails too. What remains is that the link gets selected for the
    // user, and no success may be announced.
    await page.evaluate(() => {
      document.execCommand = () => false;
    });
    await choose(box(page, 'Lake Street'), 'Share');
    await dialog(page).getByRole('button', { name: 'Copy link' }).last().click();
    const chosen = () => page.evaluate(() => getSelection()?.toString());
    await expectEventually(chosen, link);
    assert.equal(await page.getByText('Link copied').count(), 0);
    assert.deepEqual(errors, []);
  });

  it('is connected with the services of the website', async () => {
    const { page, server } = await openOnlineBookings('phone');
    const { location, setting } = locationOf(server, 'Lake Street');
    await choose(box(page, 'Lake Street'), 'Integrations');
    // Both switches are labelled "Enable" and are told apart by position. The locators search anew
    // at each use, so they also serve when the dialog is opened a second time.
    const [google, analytics] = [0, 1].map((place) => dialog(page).getByLabel('Enable').nth(place));
    await google!.check();
    await analytics!.check();
    await dialog(page).getByLabel('Analytics ID').fill('G-12345');
    // Changed while the dialog is open, so the save must leave this one alone.
    setting('facebook_pixel_id')['value'] = '777';
    await press(dialog(page), 'Save');
    await page.getByText('Settings are saved').waitFor();
    const stored = () =>
      ['google_reserve_enabled', 'google_analytics_ga4_id', 'facebook_pixel_id'].map((key) => setting(key)['value']);
    assert.deepEqual(stored(), [true, 'G-12345', '777']);

    await choose(box(page, 'Lake Street'), 'Integrations');
    // The stored value may arrive after the dialog is drawn. Unticking before that could do
    // nothing or be overwritten.
    await expectEventually(() => analytics!.isChecked(), true);
    await analytics!.uncheck();
    // Saving now runs into the deleted location, as with the settings form, and the change has to
    // survive the restoring.
    location.attributes['deleted_at'] = new Date().toISOString();
    await press(dialog(page), 'Save');
    await press(dialog(page), 'Restore location');
    await confirm(page);
    await page.getByRole('alertdialog', { name: 'Restore location' }).waitFor({ state: 'detached' });
    await dialog(page).waitFor({ state: 'detached' });
    // Switching analytics off clears its id to null, while the other two services keep their
    // values.
    assert.deepEqual([...stored(), location.attributes['deleted_at']], [true, null, '777', null]);
  });
});
