/*
 * Takes an owner through changing between businesses, adding one, editing it and deleting it, on
 * phones and on desktops. The tests act through the page but compare with the server's store, and
 * some change that store or hold back answers to reach a state that pressing buttons would not
 * give. What differs between the layouts is mostly which control is pressed and where the chosen
 * business is shown.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Locator } from 'playwright-core';
import { applicationForTests, type Application } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { confirm, dialog, press, row } from '../helpers/words';

const open = applicationForTests();

const named = ({ server }: Application, name: string) =>
  server.store.rows('businesses').filter(({ attributes }) => attributes['name'] === name);

/** From now on nothing tells who is signed in. */
const refuseProfile = ({ context }: Application) =>
  context.route(/v1\/users\/me/, (route) => route.fulfill({ status: 500, json: {} }));

/**
 * Options are chosen by position, so their names do not matter here. The label Country can fit
 * more than one field, and the last match is taken. The phone country is left alone, which a test
 * below relies on.
 */
async function fillIn(form: Locator, name: string): Promise<void> {
  await form.getByLabel(/Business name/i).fill(name);
  await form.getByLabel('Business Type').selectOption({ index: 1 });
  await form.getByLabel('Country').last().selectOption({ index: 3 });
  await form.getByLabel('Currency').selectOption({ index: 1 });
}

describe('an owner of several businesses', () => {
  it('changes between them with one press on phones, also to one without a location', async () => {
    const { page } = await open({ layout: 'phone', user: 'owner', path: '/businesses' });
    const chosen = page.locator('vn-mobile-table-row.chosen');
    const changed = page.getByText("You've successfully changed the business.");
    await chosen.filter({ hasText: 'Studio Varnel' }).waitFor();
    await row(page, 'Closed Doors').click();
    await page.getByText("You can't choose this business because it is not active.").waitFor();

    await row(page, 'Bare Walls').click();
    await chosen.filter({ hasText: 'Bare Walls' }).waitFor();
    // The row is already marked as chosen, but no success notice may have come, since this
    // business has no location. For Solo Chair the notice is expected.
    assert.equal(await changed.count(), 0);
    await row(page, 'Solo Chair').click();
    await changed.waitFor();
    // The mark has to move and not be added: exactly one row may carry it in the end.
    await expectEventually(() => chosen.allInnerTexts().then((texts) => texts.length), 1);
    await page.reload();
    // The choice has to outlast the reload.
    await chosen.filter({ hasText: 'Solo Chair' }).waitFor();
  });

  it('changes between them with two presses on desktops', async () => {
    const { page, context } = await open({ user: 'owner', path: '/businesses' });
    const menu = page.locator('app-side-menu .business');
    await menu.getByRole('button', { name: 'Studio Varnel' }).click();
    let answer!: () => void;
    // The promise sets answer at once, which is what the exclamation mark above promises the
    // compiler. Until answer is called, requests for a single business stay held.
    const isAnswered = new Promise<void>((resolve) => (answer = resolve));
    await context.route(/v1\/businesses\/\d/, (route) => isAnswered.then(() => route.continue()));
    await menu.getByRole('button', { name: 'Solo Chair' }).click();
    // The menu closes and shows the new name while the answer is still held back.
    await menu.getByRole('button', { name: 'Solo Chair', expanded: false }).waitFor();
    // It still has the locations and the cashiers of the business before.
    await press(page, 'Create new...');
    await press(page, 'New Expense');
    await dialog(page).getByLabel('Locations').waitFor();
    answer();
    // Nothing here closes the dialog. It has to go by itself once the new business has arrived.
    await dialog(page).waitFor({ state: 'detached' });
  });
});

for (const layout of ['desktop', 'phone'] as const) {
  it(`a business is made once although the application cannot load itself anew (${layout})`, async () => {
    const application = await open({ layout, user: 'owner', path: '/businesses' });
    const { page, server } = application;
    await row(page, 'Solo Chair').waitFor();
    await press(page, 'New business');
    const form = dialog(page);
    // The empty form is sent first, to see that it asks for a name and stays open for the second
    // attempt.
    await press(form, layout === 'phone' ? 'Create' : 'Save');
    await page.getByText('Please enter "Name"').waitFor();
    await fillIn(form, 'Second Chair');
    // The refusal starts only now, because the list needed the profile to open. From here on the
    // application cannot read it again, yet the dialog has to close and the new row has to appear.
    await refuseProfile(application);
    await press(form, layout === 'phone' ? 'Create' : 'Save');
    await form.waitFor({ state: 'detached' });
    await row(page, 'Second Chair').filter({ hasText: 'You are an owner' }).waitFor();
    const [created, ...more] = named(application, 'Second Chair');
    // Further rows of the same name would land in more, so a length of 0 proves a single creation.
    assert.deepEqual([more.length, created!.links['phoneCountry']], [0, null]);
    const settings = server.store.linked(created!, 'settings').map(({ attributes }) => attributes);
    assert.deepEqual(settings.filter(({ key }) => key === 'required_cash_register').length, 1);
  });

  it(`a business that lacks its setting is changed, deleted and left (${layout})`, async () => {
    const application = await open({ layout, user: 'owner', path: '/businesses' });
    const { page, server } = application;
    const [studio] = named(application, 'Studio Varnel');
    const { store } = server;
    const settings = store.linked(studio!, 'settings');
    const others = settings.filter(({ attributes }) => attributes['key'] !== 'required_cash_register');
    // Links the business to its other settings only, so that required_cash_register is missing
    // when the form opens.
    store.link(
      studio!,
      'settings',
      others.map(({ id }) => id),
    );
    // Phones have a button for editing in the row, while desktops open the form by a press on the
    // name.
    const edit = async (name: string) => {
      if (layout === 'phone') await press(row(page, name), 'Edit business');
      else await row(page, name).getByText(name).click();
    };
    await edit('Studio Varnel');
    await dialog(page).getByLabel('City').fill('Plovdiv');
    // The address changes on the server while the form still holds the old one. Saving may send
    // only what was edited: the city becomes Plovdiv and 14 Lake Street stays. Sending the whole
    // form would bring the old address back.
    Object.assign(studio!.attributes, { address: '14 Lake Street' });
    await press(dialog(page), 'Save');
    await dialog(page).waitFor({ state: 'detached' });
    const { city, address, phone } = studio!.attributes;
    assert.deepEqual([city, address, phone], ['Plovdiv', '14 Lake Street', '888123456']);

    await edit('Studio Varnel');
    await press(dialog(page), 'Delete business');
    await confirm(page);
    await row(page, 'Studio Varnel').waitFor({ state: 'detached' });
    // The deleted business was the chosen one. Phones have to mark another row, and desktops have
    // to drop its name from the side menu.
    if (layout === 'phone') await page.locator('vn-mobile-table-row.chosen').waitFor();
    else await page.locator('app-side-menu .business').getByText('Studio Varnel').waitFor({ state: 'detached' });
  });
}
