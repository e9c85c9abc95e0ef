/*
 * Takes locations through their whole life in the browser and compares the screen with what the
 * test server has stored. openLocations opens the list, waits for it and adds helpers for reading
 * names, reading stored records and starting a new one. The main test is one long chain, in which
 * each step needs the result of the one before: the location it creates is later changed, moved,
 * deleted and restored. Two shorter tests cover an empty list and an answer that gets lost.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests, type Layout } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { confirm, dialog, list, press, row } from '../helpers/words';

const open = applicationForTests();

async function openLocations(layout: Layout) {
  const application = await open({ layout, user: 'owner', path: '/locations' });
  const { page, server } = application;
  // Without this the first reading of the names could find an empty list.
  await list(page).first().waitFor();
  // Keeps what stands before the first line break or tab: "Harbour\tVarna" gives "Harbour".
  const names = async () => (await list(page).allInnerTexts()).map((text) => text.trim().split(/[\n\t]/)[0]);
  const stored = (name: string) =>
    server.store.rows('locations').filter(({ attributes }) => attributes['name'] === name);
  const add = () => press(page, layout === 'phone' ? 'New location' : 'New Location');
  return { ...application, names, stored, add };
}

describe('the locations of a business', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`are added, changed, moved, deleted and restored (${layout})`, async () => {
      const { page, server, names, stored, add, errors } = await openLocations(layout);
      // The names before any change, against which each later order is built.
      const seeded = await names();
      await add();
      // Sent empty on purpose; the form has to stay open so that the same one can be filled in.
      await press(dialog(page), 'Create');
      await page.getByText('Please enter "Name"').waitFor();
      await dialog(page).getByLabel('Name').fill('Harbour');
      await dialog(page).getByLabel('City').fill('Varna');
      await press(dialog(page), 'Create');
      await expectEventually(names, ['Harbour', ...seeded]);
      const [harbour, ...others] = stored('Harbour');
      // An empty rest proves that only one record was stored, although Create was pressed twice.
      assert.deepEqual([others, harbour!.links['business'], harbour!.attributes['city']], [[], '1', 'Varna']);
      // The form was not given a country, so it has to come from the business.
      assert.equal(harbour!.links['country'], server.store.get('businesses', '1').links['country']);

      await row(page, 'Harbour').click();
      await dialog(page).getByLabel('Phone', { exact: true }).last().fill('52123456');
      // Changes the record on the server while the form is open, as if somebody else had saved it.
      // The form still knows the old value.
      harbour!.attributes['email'] = 'colleague@varnel.test';
      await press(dialog(page), 'Save');
      await dialog(page).waitFor({ state: 'detached' });
      // On desktops the page is made anew by now.
      const place =
        layout === 'phone' ? row(page, 'Harbour').locator(':focus') : page.getByRole('main', { name: 'Locations' });
      await place.and(page.locator(':focus')).waitFor();
      const { phone, email } = harbour!.attributes;
      // The phone is from this form and the email from the other change, so saving must not write
      // back fields the user left alone.
      assert.deepEqual([phone, email], ['52123456', 'colleague@varnel.test']);
      // The phone number was typed without a country and takes that of the location.
      assert.equal(harbour!.links['phoneCountry'], harbour!.links['country']);

      await row(page, 'Harbour').getByRole('button', { name: 'Sort' }).focus();
      await page.keyboard.press('ArrowDown');
      await page.getByText('Successful sorting.').first().waitFor();
      // One press moves the row by one place, from the first to the second.
      await expectEventually(names, [seeded[0], 'Harbour', ...seeded.slice(1)]);

      await row(page, 'Harbour').click();
      await press(dialog(page), 'Delete location');
      await confirm(page);
      await expectEventually(names, seeded);
      // A deleted location is no longer in the normal list, so it has to be found through the
      // filter.
      await press(page, 'Filters');
      await dialog(page).getByText('Only deleted').click();
      await press(dialog(page), 'Apply filters');
      await row(page, 'Harbour').click();
      await press(dialog(page), 'Restore location');
      await confirm(page);
      // Once restored, it no longer fits the filter and leaves this list.
      await row(page, 'Harbour').waitFor({ state: 'detached' });
      assert.equal(harbour!.attributes['deleted_at'], null);
      assert.deepEqual(errors, []);
    });
  }

  it('can all be deleted, and a new one ends the warning', async () => {
    const { page, names, add } = await openLocations('phone');
    // The names are read once, before the first deletion, so the shrinking list does not disturb
    // the loop.
    for (const name of await names()) {
      await row(page, name!).click();
      await press(dialog(page), 'Delete location');
      await confirm(page);
      // The next row is clicked only when this one is gone and the list has settled.
      await row(page, name!).waitFor({ state: 'detached' });
    }
    const missing = page.getByText('Please add at least one location!').first();
    await missing.waitFor();
    await page.getByText('You have no locations added. You need to add a new one.').waitFor();

    await add();
    await dialog(page).getByLabel('Name').fill('Harbour');
    await press(dialog(page), 'Create');
    await missing.waitFor({ state: 'detached' });
  });

  it('is created once although the answer got lost', async () => {
    const { page, context, stored, add } = await openLocations('desktop');
    await add();
    await dialog(page).getByLabel('Name').fill('Harbour');
    await context.route('**/v1/locations', async (route) => {
      // Reading the list uses the same address, so only the request that creates is caught.
      if (route.request().method() !== 'POST') return route.fallback();
      // The server does receive the request and stores the record; the next line then lets the
      // browser see a lost connection.
      await route.fetch();
      await route.abort('internetdisconnected');
    });
    await press(dialog(page), 'Create');
    await page.getByText('No internet connection!').first().waitFor();
    // Removed before the second try, whose answer has to arrive.
    await context.unroute('**/v1/locations');
    await press(dialog(page), 'Create');
    await row(page, 'Harbour').waitFor();
    // The same form was sent twice, and the server must recognise the second as a repetition.
    assert.equal(stored('Harbour').length, 1);
  });
});
