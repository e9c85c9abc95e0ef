/*
 * Takes the pages for employees through their whole course: adding, editing, permissions, the
 * profile, deletion and return. Each test acts in the browser as a user would and then reads the
 * server's store to see what really arrived. Several tests also change the store while a form is
 * open, as a colleague would, and expect that change to outlast the save. This works because the
 * rows taken from the store are the store's own objects, so later reads of the same variable see
 * what a request has changed.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import type { StandInServer } from '../../server/server';
import { applicationForTests, emptyPage, signIn, type Layout } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { loseAnswer } from '../helpers/lose-answer';
import { choose, confirm, dialog, list, press, row, showsAllColumns } from '../helpers/words';

const open = applicationForTests();
const layouts = ['desktop', 'phone'] as const;

/**
 * Gives every match and not just the first, so that a test can tell when somebody was added twice.
 */
function stored({ store }: StandInServer, firstName: string) {
  return store.rows('employees').filter(({ attributes }) => attributes['first_name'] === firstName);
}

/** Where somebody works and what they do there. */
function workOf({ store }: StandInServer, firstName: string): unknown[] {
  const [employee] = store.rows('employees').filter(({ attributes }) => attributes['first_name'] === firstName);
  // An employee has no direct link to services: the way leads through the assignments, each of
  // which has one. The result is two lists of names, such as [['Old Town'], ['Haircut & beard']].
  const services = store.linked(employee!, 'assignments').flatMap((assignment) => store.linked(assignment, 'service'));
  return [store.linked(employee!, 'locations'), services].map((rows) =>
    rows.map(({ attributes }) => attributes['name']),
  );
}

async function signOut(page: Page, layout: Layout): Promise<void> {
  // The phone reaches the logout by its own address, the desktop by the profile in the top menu.
  // Both then ask where to sign out from.
  if (layout === 'phone') await page.goto('/mobile-navigation?key=logout');
  else {
    await page.locator('vn-desktop-top-menu .profile').click();
    await press(page, 'Logout');
  }
  await press(page, 'From device');
  await page.waitForURL('**/auth/login**');
}

/** Fills in what a new employee needs who can sign in. */
async function fillNew(page: Page, email = 'lora@varnel.test'): Promise<void> {
  await press(page, 'New employee');
  await dialog(page).getByLabel('First Name').fill('Lora');
  await dialog(page).getByLabel('Email').fill(email);
  // A location has to be chosen, since the form refuses to save without one.
  await dialog(page).getByLabel('Lake Street').click();
}

/**
 * Looked up anew each time it is used, so it can be named before the question is on the page.
 */
const question = (page: Page) => page.getByRole('alertdialog', { name: 'Permissions not set' });

const menuEntry = (page: Page, layout: Layout, name: string) =>
  layout === 'phone' ? row(page, name) : page.locator('app-side-menu').getByRole('link', { name, exact: true });

describe('a new employee', () => {
  for (const layout of layouts) {
    it(`signs in, sees every menu entry, and may do nothing until permissions are given (${layout})`, async () => {
      const { page, server, errors } = await open({ layout, user: 'owner', path: '/employees' });
      await press(page, 'New employee');
      // The form complains in two steps: an empty form gets the general message, and only with a
      // first name does the missing location come up.
      await press(dialog(page), 'Save');
      await page.getByText('Please correct all form errors').click();
      await dialog(page).getByLabel('First Name').fill('Lora');
      await press(dialog(page), 'Save');
      await page.getByText('Please select an location(s)').click();
      await dialog(page).getByLabel('Email').fill('lora@varnel.test');
      await dialog(page).getByLabel('Old Town').click();
      await press(dialog(page), 'Selected services (0)');
      await dialog(page).getByText('Haircut & beard').click();
      await press(dialog(page), 'Select 1 service');
      // 1024 bytes that are no real image. Name and type are enough for the form to take it.
      const picture = { name: 'lora.png', mimeType: 'image/png', buffer: Buffer.alloc(1024, 1) };
      await dialog(page).getByLabel('Upload files').setInputFiles(picture);
      await press(dialog(page), 'Save');
      // Closing the question gives no permissions but still ends the form. The second half of the
      // test depends on her having none.
      await press(question(page), 'Close');
      await dialog(page).waitFor({ state: 'detached' });
      await row(page, 'Lora').waitFor();

      const [lora, ...others] = stored(server, 'Lora');
      // The failed tries to save before must have left nobody behind.
      assert.equal(others.length, 0);
      assert.deepEqual(workOf(server, 'Lora'), [['Old Town'], ['Haircut & beard']]);
      assert.equal(server.store.linked(lora!, 'avatar')[0]!.attributes['file_name'], 'lora.png');
      assert.deepEqual(errors, []);

      await signOut(page, layout);
      await signIn(page, 'lora');
      if (layout === 'phone') await page.goto('/mobile-navigation');
      // All employees as one text, taken before the forbidden tries and again after them, so that
      // a change to any field of anybody shows.
      const team = () => JSON.stringify(server.store.rows('employees'));
      const before = team();
      // The entries are there although she has no permissions. The refusal comes only when she
      // uses one.
      for (const entry of ['Clients', 'Reports', 'Wallet', 'Employees']) await menuEntry(page, layout, entry).waitFor();
      await menuEntry(page, layout, 'Employees').click();
      await row(page, 'Ivan Markov').getByText('Ivan Markov').click();
      await page.getByText('You`re not allowed to read employee`s information').click();
      await choose(row(page, 'Ivan Markov'), 'Edit employee');
      await page.getByText('You`re not allowed to edit employee`s information').click();
      // While a sheet slides away no other opens.
      await page.locator('app-root > vn-action-sheet').waitFor({ state: 'detached' });
      await choose(row(page, 'Ivan Markov'), 'Edit Permissions');
      await press(dialog(page), 'Save');
      await page.getByText('This action is unauthorized.').click();
      await press(dialog(page), 'Close');
      await choose(row(page, 'Ivan Markov'), /^Delete/);
      await confirm(page);
      await page.getByText('This action is unauthorized.').click();
      // The refused deletion leaves its question open, and it would stand in the way of the next
      // step.
      await press(page.getByRole('alertdialog'), 'Cancel');
      await press(page, 'New employee');
      // The desktop refuses before the form opens. The phone lets her fill it in and passes on the
      // server's refusal at saving, after which the form must still hold what was typed.
      if (layout === 'desktop') await page.getByText('You`re not allowed to create an employee').click();
      else {
        await dialog(page).getByLabel('First Name').fill('Boris');
        await dialog(page).getByLabel('Old Town').click();
        await press(dialog(page), 'Save');
        await page.getByText('This action is unauthorized.').click();
        assert.equal(await dialog(page).getByLabel('First Name').inputValue(), 'Boris');
      }
      assert.equal(team(), before);
    });
  }
});

describe('the form of an employee', () => {
  for (const layout of layouts) {
    it(`asks again for the permissions that were refused, and never adds somebody twice (${layout})`, async () => {
      const { page, context, server } = await open({ layout, user: 'owner', path: '/employees' });
      // The server adds her, but the page never gets the answer and takes it for a lost
      // connection. Pressing Save again is what could add her twice.
      await loseAnswer(context, /v1\/employees$/);
      await fillNew(page);
      await press(dialog(page), 'Save');
      await page.getByText('No internet connection!').first().click();
      // Changed after the first try, so the second save has to carry it to the employee who
      // already exists.
      await dialog(page).getByLabel('Last Name').fill('Vasileva');

      // The server has her by now; what it refuses next are the permissions.
      const refuse = (url: string) => context.route(url, (route) => route.fulfill({ status: 500, json: {} }));
      await refuse('**/v1/permissions?**');
      await press(dialog(page), 'Save');
      await press(question(page), 'Full');
      // The question goes but the form stays, because the permissions were refused. The title
      // typed next has to be saved by the third try.
      await question(page).waitFor({ state: 'detached' });
      await dialog(page).getByLabel('Employee title (optional)').fill('Trainee');
      await context.unroute('**/v1/permissions?**');
      await press(dialog(page), 'Save');
      await press(question(page), 'Full');
      await page.getByText("You've added full permissions to this employee.").waitFor();
      await dialog(page).waitFor({ state: 'detached' });

      const [lora, ...others] = stored(server, 'Lora');
      const { last_name, title } = lora!.attributes;
      // One Lora alone, with the last name from the second save and the title from the third.
      assert.deepEqual([last_name, title, others], ['Vasileva', 'Trainee', []]);
      // Full means as many permissions as the server knows.
      assert.equal(server.store.linked(lora!, 'permissions').length, server.store.rows('permissions').length);
    });

    it(`sends only what was changed, and the shifts never (${layout})`, async () => {
      const { page, server, errors } = await open({ layout, user: 'owner', path: '/employees' });
      const [ivan] = stored(server, 'Ivan');
      // The figures from before are noted as plain numbers and names, since the row itself changes
      // with the save.
      const shifts = server.store.linked(ivan!, 'workingHours').length;
      const [before, permissions] = [workOf(server, 'Ivan'), server.store.linked(ivan!, 'permissions').length];
      // The locations to choose from come after everything else.
      let release!: () => void;
      // The answer with the locations is held back until release is called, which happens only
      // after Save is pressed. A form that took the missing list for an empty choice would take
      // his locations away.
      const held = new Promise<void>((resolve) => (release = resolve));
      await page.route('**/v1/locations?fields**', async (route) => {
        await held;
        await route.continue();
      });
      await choose(row(page, 'Ivan Markov'), 'Edit employee');
      await press(dialog(page), 'Delete avatar');
      await confirm(page);
      await dialog(page).getByRole('button', { name: 'Delete avatar' }).waitFor({ state: 'detached' });
      // Escape must not close the form, for the next step goes on typing in it.
      await page.keyboard.press('Escape');
      await dialog(page).getByLabel('Last Name').fill('Nikolov');
      // Meanwhile a colleague gives him another number and takes away a permission.
      ivan!.attributes['phone'] = '885559999';
      // The link may hold one id or a list, and flat makes a plain list of either: [7, 8, 9]
      // becomes [[7, 8, 9]], then [7, 8, 9] again, and slice(1) leaves [8, 9]. The new list takes
      // the place of the old one.
      server.store.link(ivan!, 'permissions', [ivan!.links['permissions']!].flat().slice(1));
      await press(dialog(page), 'Save');
      release();
      await dialog(page).waitFor({ state: 'detached' });
      await row(page, 'Ivan Nikolov').waitFor();

      // His phone number is the colleague's, so the form can't have sent back the old one it had
      // loaded.
      assert.deepEqual([ivan!.attributes['phone'], ivan!.links['avatar']], ['885559999', null]);
      assert.deepEqual(workOf(server, 'Ivan'), before);
      assert.equal(server.store.linked(ivan!, 'permissions').length, permissions - 1);
      // Without any shifts to begin with, the next comparison would hold 0 against 0 and prove
      // nothing.
      assert.ok(shifts > 0);
      assert.equal(server.store.linked(ivan!, 'workingHours').length, shifts);
      assert.deepEqual(errors, []);
    });
  }

  it('says that an address is taken or a picture too large, and keeps the rest', async () => {
    const { page, context, server } = await open({ layout: 'phone', user: 'owner', path: '/employees' });
    await fillNew(page, 'ivan.markov@varnel.test');
    const picture = { name: 'lora.png', mimeType: 'image/png', buffer: Buffer.alloc(1024, 1) };
    await dialog(page).getByLabel('Upload files').setInputFiles(picture);
    await press(dialog(page), 'Save');
    await page.getByText('The email has already been taken.').click();
    // An employee may do without an address. Nobody then asks about permissions, so the last save
    // closes the form at once.
    await dialog(page).getByLabel('Email').fill('');
    // Without this header the browser would keep the answer from a page of another origin, and the
    // page would see a broken connection instead of the 413.
    const refusal = { status: 413, json: {}, headers: { 'access-control-allow-origin': '*' } };
    // Only adding is refused. The list is read from the same address and has to go through.
    await context.route(/v1\/employees$/, (route) =>
      route.request().method() === 'POST' ? route.fulfill(refusal) : route.continue(),
    );
    await press(dialog(page), 'Save');
    await page.getByText('Payload Too Large').click();
    await context.unroute(/v1\/employees$/);
    await press(dialog(page), 'Delete avatar');
    await confirm(page);
    await press(dialog(page), 'Save');
    await dialog(page).waitFor({ state: 'detached' });

    const [lora, ...others] = stored(server, 'Lora');
    // The emptied address is stored as null, not as an empty text, and the picture taken out after
    // the refusal isn't sent.
    assert.deepEqual([lora!.attributes['email'], lora!.links['avatar'] ?? null, others], [null, null, []]);
  });

  it('sends a new password by mail until the address is changed', async () => {
    const { page, errors } = await open({ user: 'owner', path: '/employees' });
    await choose(row(page, 'Ivan Markov'), 'Edit employee');
    // Listening starts before the button is pressed, so the request can't slip by.
    const sent = page.waitForRequest('**/send-reset-password');
    await press(dialog(page), 'Reset password');
    await confirm(page);
    await sent;
    await page.getByText('Email was sent').waitFor();
    await dialog(page).getByLabel('Email').fill('ivan@varnel.test');
    // The mail would go to the stored address, so the button goes as soon as another one is typed.
    await dialog(page).getByRole('button', { name: 'Reset password' }).waitFor({ state: 'detached' });
    // Zoomed to 400 %.
    await page.setViewportSize({ width: 360, height: 225 });
    // A window of 1440 by 900 enlarged four times leaves 360 by 225. Save has to be within reach
    // even there.
    await press(dialog(page), 'Save');
    await dialog(page).waitFor({ state: 'detached' });
    assert.deepEqual(errors, []);
  });
});

describe('what an employee may do', () => {
  for (const layout of layouts) {
    it(`is chosen one by one, by kind or as a whole (${layout})`, async () => {
      const { page, server, errors } = await open({ layout, user: 'owner', path: '/employees' });
      const [petya] = stored(server, 'Petya');
      // A function, so that each call reads the names from the store as they are at that moment.
      const held = () => server.store.linked(petya!, 'permissions').map(({ attributes }) => attributes['name']);
      // Tied to the start of the text, so that a group which only mentions clients further on
      // isn't taken.
      const clients = dialog(page)
        .locator('app-permission-group')
        .filter({ hasText: /^Clients/ });
      await row(page, 'Petya Koleva').getByText('Petya Koleva').click();
      await page.getByText('This employee doesn’t have any access set.').waitFor();
      await press(page, 'Custom');
      // On the phone the group has to be unfolded before its single permissions can be reached.
      if (layout === 'phone') await press(clients, 'Clients');
      await clients.getByLabel('Read').click();
      // The box of a whole kind. It stands for each permission in it, which is why the right to
      // delete sales is looked for below.
      await dialog(page).getByLabel('Sales', { exact: true }).first().click();
      // Meanwhile a colleague gives her another number and a permission.
      petya!.attributes['phone'] = '885559999';
      const reviews = server.store
        .rows('permissions')
        .find(({ attributes }) => attributes['name'] === 'v1.reviews.read');
      // The open form was loaded before this and doesn't know of it. Saving must add to what the
      // server has by then, not replace it.
      server.store.link(petya!, 'permissions', [reviews!.id]);
      await press(dialog(page), 'Save');
      await page.getByText('This employee doesn’t have any access set.').waitFor({ state: 'detached' });
      // Read alone was ticked for clients, so the right to delete them must not come along.
      assert.ok(held().includes('v1.clients.read') && !held().includes('v1.clients.delete'));
      assert.ok(held().includes('v1.sales.delete') && held().includes('v1.reviews.read'));
      assert.equal(petya!.attributes['phone'], '885559999');

      await page.getByText(layout === 'phone' ? 'Permissions' : 'Edit Permissions', { exact: true }).click();
      // The reopened form shows the saved choice. Waiting for it also makes sure the permissions
      // have loaded before all of them are selected.
      await clients.getByLabel('Read').and(page.locator(':checked')).waitFor();
      if (layout === 'phone') await press(dialog(page), 'Select All');
      else await dialog(page).getByLabel('Select all').click();
      // Only an owner gives others what he lacks himself. After a refusal the choice is still there.
      const { attributes: studio } = server.store.linkedOne(petya!, 'business')!;
      const [nadia] = stored(server, 'Nadia');
      // Both are noted here: the owner to be put back later, the number of permissions to show
      // that the refused save changed nothing.
      const [owner, before] = [studio['owner_id'], held().length];
      const edit = server.store
        .rows('permissions')
        .find(({ attributes }) => attributes['name'] === 'v1.employees.update');
      // This replaces her whole list, so she is left with one permission, the right to update
      // employees.
      server.store.link(nadia!, 'permissions', [edit!.id]);
      // Compared at this point because the refusal provoked next may itself count as an error of
      // the page.
      assert.deepEqual(errors, []);
      // No longer the owner's business, so granting everything is refused. The object belongs to
      // the store, and the change holds at once.
      studio['owner_id'] = 0;
      await press(dialog(page), 'Save');
      await page.getByText('This action is unauthorized.').click();
      assert.equal(held().length, before);
      studio['owner_id'] = owner;
      // Nothing is ticked again in between: the choice that was refused is saved as it stands.
      await press(dialog(page), 'Save');
      await dialog(page).waitFor({ state: 'detached' });
      assert.equal(held().length, server.store.rows('permissions').length);
    });
  }
});

describe('the profile of an employee', () => {
  it('changes services and locations alone, leads to the shifts, and ends with a deletion (phone)', async () => {
    const { page, server, errors } = await open({ layout: 'phone', user: 'owner', path: '/employees' });
    const [ivan] = stored(server, 'Ivan');
    await row(page, 'Ivan Markov').getByText('Ivan Markov').click();
    await row(page, 'active services').click();
    await dialog(page).getByText('Haircut', { exact: true }).click();
    // Meanwhile a colleague gives him another number and a service.
    ivan!.attributes['phone'] = '885559999';
    const manicure = server.store.rows('services').find(({ attributes }) => attributes['name'] === 'Manicure');
    // An assignment made behind the open dialog. The dialog's own choice doesn't contain it, and
    // it must survive the save.
    server.store.add('service-employees', {}, { employee: ivan!.id, service: manicure!.id });
    // Any number will do, since only the services that are stored in the end matter.
    await dialog(page)
      .getByRole('button', { name: /^Select \d/ })
      .click();
    await row(page, '1 active location').click();
    await dialog(page).getByText('Old Town', { exact: true }).click();
    await press(dialog(page), 'Save');
    await row(page, '2 active locations').waitFor();
    const [locations, services] = workOf(server, 'Ivan') as string[][];
    assert.deepEqual(locations, ['Lake Street', 'Old Town']);
    // Manicure came from the colleague and stays, Haircut was unticked and goes, and more than one
    // service in all shows that the others weren't lost.
    assert.ok(services!.includes('Manicure') && services!.length > 1 && !services!.includes('Haircut'));
    assert.equal(ivan!.attributes['phone'], '885559999');

    const others = server.store.linked(ivan!, 'assignments').filter(({ links }) => links['service'] !== manicure!.id);
    // Leaves Manicure as the only service, so that the next steps can take away the last one.
    for (const assignment of others) server.store.remove(assignment);
    // The store was changed directly, and the page learns of it only by loading again.
    await page.reload();
    await row(page, '1 active service').click();
    await dialog(page).getByText('Manicure', { exact: true }).click();
    // Choosing nothing is allowed here, and it has to empty the stored list too.
    await dialog(page)
      .getByRole('button', { name: /^Select 0/ })
      .click();
    await row(page, 'There are no active services').waitFor();
    assert.deepEqual(workOf(server, 'Ivan')[1], []);

    await row(page, 'Work Schedule').click();
    await page.getByRole('group', { name: 'Ivan Markov', exact: true }).waitFor();
    assert.equal(await page.getByRole('group', { name: 'Todor Angelov', exact: true }).count(), 0);
    await press(dialog(page), 'Close');

    await press(page, "What's your action?");
    await press(page, 'Delete');
    await confirm(page);
    await page.waitForURL('**/employees');
    // Again somebody else is awaited first, so that the missing row means a deletion and not a
    // list that is still loading.
    await row(page, 'Todor Angelov').waitFor();
    assert.equal(await row(page, 'Ivan Markov').count(), 0);
    assert.deepEqual(errors, []);
  });

  it('of nobody leads back to the list', async () => {
    const { page } = await open({ user: 'owner', path: '/employees/view/9999' });
    await page.getByText('Employee not found').waitFor();
    await page.waitForURL('**/employees');
  });
});

describe('the list of employees', () => {
  for (const layout of layouts) {
    it(`is sorted by hand, filtered, and brings back who was deleted (${layout})`, async () => {
      const { page, server, errors } = await open({ layout, user: 'owner', path: '/employees' });
      // Reads the names as they stand in the page at each call, so the check below can ask until
      // the order is right.
      const names = () => list(page).locator('.name').allInnerTexts();
      await row(page, 'Nadia Kirova').waitFor();
      // The handle takes arrow keys. One press down moves Nadia from the first place to the
      // second, and Elena moves up.
      await row(page, 'Nadia Kirova').getByRole('button', { name: /^Sort/ }).press('ArrowDown');
      await page.getByText('Successful sorting.').waitFor();
      // After loading again the order can only come from the server.
      await page.reload();
      await expectEventually(
        async () => (await names()).slice(0, 2).map((name) => name.trim()),
        ['Elena Todorova', 'Nadia Kirova'],
      );

      await press(page, 'Filters');
      await dialog(page).getByText('Only deleted').click();
      await press(dialog(page), 'Apply filters');
      await choose(row(page, 'Stefan Genov'), /^Restore/);
      await confirm(page);
      // Once restored he no longer fits the filter for deleted employees, so he leaves this list
      // and must turn up in the ordinary one.
      await row(page, 'Stefan Genov').waitFor({ state: 'detached' });
      // A missing field and a null one both mean that he isn't deleted.
      assert.equal(stored(server, 'Stefan')[0]!.attributes['deleted_at'] ?? null, null);
      await press(page, 'Clear filters');
      await row(page, 'Stefan Genov').waitFor();
      assert.deepEqual(errors, []);
    });
  }

  it('leads to the shifts of one employee, and offers the owner no permissions', async () => {
    const { page, server } = await open({ user: 'owner', path: emptyPage });
    const [ivan] = stored(server, 'Ivan');
    // 72 letters without a break before the @, and the last name below is 72 letters long too.
    // Both are set before the list is loaded, to see whether its columns still fit into 1280
    // pixels.
    const email = `${'wolfeschlegelsteinhausen'.repeat(3)}@varnel.test`;
    Object.assign(ivan!.attributes, { email, last_name: 'Christodoulopoulos'.repeat(4) });
    await page.setViewportSize({ width: 1280, height: 720 });
    await page.goto('/employees');
    await row(page, email).waitFor();
    assert.ok(await showsAllColumns(page));
    await row(page, 'Nadia Kirova').getByRole('button').last().click();
    // An entry known to be in the menu is awaited first. Counting in a menu that hasn't opened yet
    // would give 0 as well.
    await page.getByRole('menuitem', { name: 'Work Schedule' }).waitFor();
    assert.equal(await page.getByRole('menuitem', { name: 'Edit Permissions' }).count(), 0);
    await page.getByRole('menuitem', { name: 'Work Schedule' }).click();
    await page.getByRole('group', { name: 'Nadia Kirova', exact: true }).waitFor();
    assert.equal(await page.getByRole('group', { name: 'Ivan Markov', exact: true }).count(), 0);

    await page.locator('vn-form-select-location select').selectOption('Mall');
    await page.getByText("This employee doesn't work in this location.").waitFor();
    // In a location where she doesn't work there are no shifts of hers to copy, and the button has
    // to say so by being disabled.
    assert.ok(await page.getByRole('button', { name: 'Copy', exact: true }).isDisabled());
  });
});
