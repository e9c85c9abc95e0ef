/*
 * Drives the client screens in a browser against a server whose store the tests read and change
 * directly. Most tests start with `openClients`, act through the page, and then compare what the
 * page shows with the records in the store. Layout changes the captions of some buttons and
 * fields, so the shared flows run once for desktop and once for phone. Records found through
 * `stored` are live: what the application saves shows up in them, which is why values needed for a
 * comparison are taken before the form is used.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests, emptyPage, type ApplicationOptions } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { choose, confirm, dialog, list, press, row } from '../helpers/words';

const open = applicationForTests();
const layouts = ['desktop', 'phone'] as const;

/** What tests do with the list in either layout. */
async function openClients(options: ApplicationOptions = {}) {
  // The caller's options are spread last, so they win over the defaults. A test can sign in as
  // `stylist` or open `/clients?filter[has_user]=1` and still get everything that is returned
  // here.
  const application = await open({ user: 'owner', path: '/clients', ...options });
  const { page } = application;
  const rows = list(page);
  // The list is filled after the page has opened. Without this wait a test could count or read
  // names while there are no rows yet.
  await rows.first().waitFor();
  return {
    ...application,
    rows,
    // A function and not a value: `expectEventually` calls it again and again until the list has
    // settled.
    names: () => rows.locator('.name').allInnerTexts(),
    // The search field has another placeholder on phones. With no layout given, the desktop one is
    // looked for.
    search: (text: string) =>
      page.getByPlaceholder(options.layout === 'phone' ? 'Start typing...' : 'Keywords').fill(text),
  };
}

/**
 * Finds the first client with this first name as it is now, so a renamed client must be looked up
 * by the new name. The `!` hides a miss from the compiler: with no match the caller gets
 * `undefined` and fails when it reads a property of it.
 */
function stored({ server }: { server: Awaited<ReturnType<typeof open>>['server'] }, firstName: string) {
  return server.store.rows('clients').find(({ attributes }) => attributes['first_name'] === firstName)!;
}

describe('the list of clients', () => {
  for (const layout of layouts) {
    it(`finds a client by a piece of the name or the number (${layout})`, async () => {
      const { search, names, errors } = await openClients({ layout });
      await search('odorov');
      await expectEventually(names, ['Ana Todorova']);
      // `fill` replaces the earlier text, so these digits are searched for on their own and must
      // lead to Laura only.
      await search('50104');
      await expectEventually(names, ['Laura Minkova']);
      assert.deepEqual(errors, []);
    });

    it(`adds, edits, deletes and restores a client (${layout})`, async () => {
      const application = await openClients({ layout });
      const { page, rows, search, names, errors } = application;
      const isPhone = layout === 'phone';
      // Both the caption and the number of matching buttons can differ by layout, hence the
      // condition and `first()`.
      await page
        .getByRole('button', { name: isPhone ? 'Add new client' : 'New client' })
        .first()
        .click();
      await dialog(page).getByLabel('First Name').fill('Ana');
      await dialog(page).getByLabel('Last Name').fill('Todorova');
      await press(dialog(page), isPhone ? 'Create' : 'Save');
      // The form is gone only once the save has gone through. Searching earlier could ask for the
      // list before the new client is in it.
      await dialog(page).waitFor({ state: 'detached' });

      // Two clients of one name, the new one first.
      await search('Todorova');
      await expectEventually(names, ['Ana Todorova', 'Ana Todorova']);
      // Both rows carry the same name, so only the position tells them apart. The new first name
      // then makes the row unique, and the later steps can find it by its text.
      await choose(rows.first(), 'Edit client');
      await dialog(page).getByLabel('First Name').fill('Diana');
      await press(dialog(page), 'Save');
      await page.getByText('Diana Todorova').waitFor();

      await choose(row(page, 'Diana Todorova'), 'Delete client');
      await confirm(page);
      // Notices lie over the buttons of the header.
      await page.getByText('The client was deleted.').click();
      await expectEventually(names, ['Ana Todorova']);

      await page.getByRole('button', { name: 'Filters' }).click();
      // Deleted clients are not in the usual list, so the filter is what makes Diana's row
      // available for restoring.
      await dialog(page).getByLabel('Only deleted').click();
      await press(dialog(page), 'Apply filters');
      await choose(row(page, 'Diana Todorova'), 'Restore client');
      await confirm(page);
      await page.getByText('The client was restored.').waitFor();
      // A client who is not deleted may have `null` here or no such attribute. `?? null` makes
      // both equal, while a date left behind fails.
      assert.equal(stored(application, 'Diana').attributes['deleted_at'] ?? null, null);
      assert.deepEqual(errors, []);
    });
  }
});

describe('a client who was changed in the profile', () => {
  for (const layout of layouts) {
    it(`stands changed in the list once the profile is closed (${layout})`, async () => {
      const { page, rows, names, errors } = await openClients({ layout });
      await rows.getByText('Laura Minkova').click();
      await dialog(page).getByRole('button', { name: 'Edit client' }).click();
      await dialog(page).getByLabel('Last Name').fill('Nikolova');
      await press(dialog(page), 'Save');
      await page.getByRole('heading', { name: 'Laura Nikolova' }).waitFor();
      await press(dialog(page), 'Close');
      // Positions 2 to 4, counted from zero, are compared and not just the one name. This shows
      // that Laura was changed in her place, between Petya and Geri, and that the list was neither
      // reordered nor left with the old name.
      await expectEventually(
        async () => (await names()).slice(2, 5),
        ['Petya Ruseva', 'Laura Nikolova', 'Geri Vasova'],
      );
      assert.deepEqual(errors, []);
    });
  }
});

describe('the table of clients', () => {
  it('sorts, turns pages and becomes cards, and keeps its place after a change', async () => {
    const { page, names, rows, errors, server } = await openClients();
    // The ten clients go straight into the store after the list was loaded. They make the list
    // long enough for a third page, and the sorting below makes the page ask for it again.
    for (let number = 0; number < 10; number++) {
      const business = server.store.rows('businesses')[0]!.id;
      server.store.add('clients', { first_name: 'Zora', last_name: String(number), active: true }, { business });
    }
    await page.getByRole('button', { name: 'Names' }).click();
    await expectEventually(async () => (await names())[0], 'Alexandra Konstantinova-Bogdanova');
    // `exact` keeps the page number from matching other buttons that have a 2 somewhere in their
    // name.
    await page.getByRole('button', { name: '2', exact: true }).click();
    await page.getByRole('button', { name: '3', exact: true }).click();
    // Text filters match pieces. The last names run from 0 to 9, so `Zora 1` means one client;
    // with an eleventh there would be a `Zora 10` that matches too.
    await rows.filter({ hasText: 'Zora 1' }).first().waitFor();
    await choose(row(page, 'Zora 1'), 'Delete client');
    await confirm(page);
    await rows.filter({ hasText: 'Zora 1' }).waitFor({ state: 'detached' });
    // The deletion reloads the list, and the third page must still be the current one afterwards.
    await page.locator('[aria-current=page]', { hasText: '3' }).waitFor();

    await row(page, 'Zora 2').getByRole('button').last().click();
    await page.getByRole('menu').waitFor();
    // Going back must close the open menu and not leave the list: the next step still looks for a
    // button of the same page.
    await page.evaluate(() => history.back());
    await page.getByRole('menu').waitFor({ state: 'detached' });

    await page.getByRole('button', { name: 'Show clients as cards' }).click();
    const card = page.locator('app-client-card').filter({ hasText: 'Zora 2' });
    const saves: string[] = [];
    // The listener is set before the presses so that no request escapes it. What the arrow
    // function returns is ignored; the `&&` only serves as a condition.
    page.on('request', (request) => request.method() === 'PATCH' && saves.push(request.url()));
    // Two quick presses must count as one. If each were sent, `saves` would hold two addresses.
    await card.getByRole('button', { name: 'Favorites' }).dblclick();
    await page.getByText('The client was added to favourites.').waitFor();
    await card.getByRole('button', { name: 'Favorites', pressed: true }).waitFor();
    assert.equal(saves.length, 1);
    // A press on the card itself opens the profile, as the step further down relies on. A press on
    // the button within the card must not do that as well.
    assert.equal(await page.getByRole('dialog').count(), 0);
    assert.deepEqual(errors, []);

    // The session ends as somebody is looked at.
    await page.route(/\/v1\//, (route) =>
      route.fulfill({ status: 401, json: {}, headers: { 'access-control-allow-origin': '*' } }),
    );
    await card.getByText('Zora 2').click();
    await page.getByText('Your session has ended.').waitFor();
    // Checked after the notice about the session has appeared, when the refusal has been handled.
    // A 401 must not be told as a missing client.
    assert.equal(await page.getByText('Client not found').count(), 0);
  });
});

/** Runs in the page: the pictures of a camera take a while. */
function readSlowly(): void {
  // `extends FileReader` is evaluated before the assignment, so the new class builds on the
  // browser's own reader and not on itself. The function is sent to the page as text and may
  // therefore use nothing from this module.
  window.FileReader = class extends FileReader {
    override readAsDataURL(file: Blob): void {
      // The arrow function keeps `this` and `super` of the method, so the real read starts on the
      // same reader one second later.
      setTimeout(() => super.readAsDataURL(file), 1000);
    }
  };
}

describe('the client form', () => {
  for (const layout of layouts) {
    it(`keeps what it does not show, and takes a large picture with the first press (${layout})`, async () => {
      const application = await openClients({ layout });
      const { page, server, errors } = application;
      const laura = stored(application, 'Laura');
      // `laura` is the record that the save will change. A deep copy keeps the links as they were,
      // including any lists among them.
      const before = structuredClone({ ...laura.links });
      await choose(row(page, 'Laura Minkova'), 'Edit client');
      await dialog(page).getByLabel('Last Name').fill('Nikolova');
      // Must come before the file is chosen, since only readers made after the replacement are
      // slow.
      await page.evaluate(readSlowly);
      // 1024 * 1024 bytes, one mebibyte, all of the same value. It is no real picture; only its
      // name, type and size matter here.
      const picture = { name: 'laura.png', mimeType: 'image/png', buffer: Buffer.alloc(1024 * 1024, 1) };
      await dialog(page).getByLabel('Upload files').setInputFiles(picture);
      // The press can come while the slow read is still running. The form has to wait for the
      // picture, as no second press follows.
      await press(dialog(page), 'Save');
      await dialog(page).waitFor({ state: 'detached' });

      // The avatar is taken out of both sides, so all other links must be equal while the avatar
      // itself must differ. A link that the form does not show and drops on saving would fail
      // here.
      const { avatar, ...links } = laura.links;
      const { avatar: none, ...linksBefore } = before;
      assert.deepEqual(links, linksBefore);
      assert.notEqual(avatar, none);
      assert.equal(laura.attributes['last_name'], 'Nikolova');
      assert.equal(server.store.rows('media').at(-1)!.attributes['file_name'], 'laura.png');
      assert.deepEqual(errors, []);
    });

    it(`shows no contacts to whoever may not see them, and leaves them alone (${layout})`, async () => {
      const application = await openClients({ layout, user: 'stylist' });
      const { page } = application;
      const ana = stored(application, 'Ana');
      // The real values come from the store, because the page must not show them to this user.
      const { phone, email } = ana.attributes;
      const { groups } = ana.links;
      assert.equal(await page.getByText(String(phone)).count(), 0);
      await choose(row(page, 'Ana Todorova'), 'Edit client');
      const address = dialog(page).getByRole('textbox', { name: 'Email' });
      // The address exists in the store, yet the field is empty and locked, so its value does not
      // reach the form either.
      assert.deepEqual([await address.isDisabled(), await address.inputValue()], [true, '']);
      assert.equal(await dialog(page).getByLabel('Phone', { exact: true }).inputValue(), '');
      await dialog(page).getByLabel('Last Name').fill('Petrova');
      await press(dialog(page), 'Save');
      await dialog(page).waitFor({ state: 'detached' });

      // The form held blanks for phone and email. Had it sent them along with the last name, the
      // stored values would be gone.
      assert.deepEqual([ana.attributes['phone'], ana.attributes['email'], ana.links['groups']], [phone, email, groups]);
      assert.equal(ana.attributes['last_name'], 'Petrova');
    });

    it(`says what the server refuses, and saves what was typed once it is right (${layout})`, async () => {
      const application = await openClients({ layout });
      const { page, context } = application;
      // Only changes are refused. `fallback` passes other methods on, so the form can still load
      // the client that it is to show.
      await context.route('**/v1/clients/*', (route) =>
        route.request().method() === 'PATCH'
          ? route.fulfill({
              status: 422,
              headers: { 'access-control-allow-origin': '*' },
              json: { errors: [{ title: 'phone', detail: 'This number belongs to somebody else.' }] },
            })
          : route.fallback(),
      );
      await choose(row(page, 'Petya Ruseva'), 'Edit client');
      await dialog(page).getByLabel('Last Name').fill('Ilieva');
      await press(dialog(page), 'Save');
      // The click waits for the message first. The form must then still be open with the typed
      // name in it.
      await page.getByText('This number belongs to somebody else.').click();
      assert.equal(await dialog(page).getByLabel('Last Name').inputValue(), 'Ilieva');

      await context.unroute('**/v1/clients/*');
      // Nothing is typed again: Enter sends what the refused attempt left in the form.
      await dialog(page).getByLabel('Last Name').press('Enter');
      await page.getByText('Petya Ilieva').waitFor();
    });
  }

  it('takes a picture away', async () => {
    const application = await openClients({});
    const { page, server, errors } = application;
    const laura = stored(application, 'Laura');
    const portrait = server.store.rows('media').find(({ attributes }) => attributes['collection_name'] === 'avatar')!;
    // The list was loaded before this link was made. The button for deleting the picture can
    // therefore appear only if the form works with newer data than the list had.
    server.store.link(laura, 'avatar', portrait.id);
    await choose(row(page, 'Laura Minkova'), 'Edit client');
    await dialog(page).getByRole('button', { name: 'Delete avatar' }).click();
    await confirm(page);
    await press(dialog(page), 'Save');
    await dialog(page).waitFor({ state: 'detached' });

    // The link must be emptied by the save, not merely hidden in the form.
    assert.equal(laura.links['avatar'], null);
    assert.deepEqual(errors, []);
  });

  it('opens from every page', async () => {
    // Uses `open` directly, since `openClients` would wait for rows of the client list. The form
    // is reached from the calendar instead.
    const { page, server, errors } = await open({ layout: 'phone', user: 'owner', path: '/calendar' });
    await page.locator('vn-mobile-tabs .create').click();
    await page.getByText('New Client').click();
    // Pressed with an empty form on purpose: it must complain and stay open, so that the next
    // steps can fill it in.
    await dialog(page).getByRole('button', { name: 'Create' }).click();
    await page.getByText('Please correct all form errors').click();
    await dialog(page).getByLabel('First Name').fill('Vera');
    await dialog(page).getByLabel('Phone').last().fill('888 123');
    // Pressed too long, the key makes no second client.
    await page.keyboard.down('Enter');
    // A second `down` without an `up` between them reaches the page as a repeated key, as when a
    // finger rests on it.
    await page.keyboard.down('Enter');
    await dialog(page).waitFor({ state: 'detached' });
    assert.equal(server.store.rows('clients').filter((row) => row.attributes['first_name'] === 'Vera').length, 1);

    const { attributes, links } = server.store.rows('clients').at(-1)!;
    // The number is typed as `888 123` and stored without the space. The country was never chosen,
    // so `BG` comes from the form's own preset.
    assert.deepEqual([attributes['first_name'], attributes['phone']], ['Vera', '888123']);
    assert.equal(server.store.get('countries', String(links['phoneCountry'])).attributes['iso'], 'BG');
    assert.deepEqual(errors, []);
  });

  it('takes over the details of the online account, its country and its picture', async () => {
    const application = await openClients({ path: '/clients?filter[has_user]=1' });
    const { page, server } = application;
    await choose(row(page, 'Peter Hadley'), 'Edit client');
    // This brings the details of the account into the form only. The notice asks for a save, and
    // without the one below the store would keep the old ones.
    await press(dialog(page), 'Restore');
    await confirm(page);
    await page.getByText('You must save to reflect the changes.').waitFor();
    await press(dialog(page), 'Save');
    await dialog(page).waitFor({ state: 'detached' });

    const peter = stored(application, 'Peter');
    const country = server.store.get('countries', String(peter.links['phoneCountry']));
    // The number is stored without its country code, and the country is a link of its own. Both
    // have to be taken over, or the number would be read with the wrong code.
    assert.deepEqual([peter.attributes['phone'], country.attributes['iso']], ['7700900123', 'GB']);
    // Exactly one picture in the filtered table: the list must show the new one without being
    // opened again.
    await expectEventually(() => page.locator('tr.item img').count(), 1);
  });

  it('lists all groups on phones and takes them over when its dialog is saved', async () => {
    const application = await openClients({ layout: 'phone' });
    const { page, server } = application;
    await choose(row(page, 'Kalina Boneva'), 'Edit client');
    await press(dialog(page), 'Additional information');
    await dialog(page).getByLabel('Новодошли').tap();
    await dialog(page).getByRole('checkbox', { name: 'SMS' }).tap();
    // The first press closes the dialog with the additional information and hands its values to
    // the form beneath. The second one saves the client.
    await press(dialog(page), 'Save');
    await press(dialog(page), 'Save');
    await dialog(page).waitFor({ state: 'detached' });

    const { links } = stored(application, 'Kalina');
    // A link may hold one id or a list. `[ids].flat()` makes a list of both: `'3'` becomes
    // `['3']`, and `['3', '5']` stays as it is.
    const namesOf = (type: string, ids: unknown) =>
      [ids].flat().map((id) => server.store.get(type, String(id)).attributes['name']);
    // `Colour club` was not touched and must remain beside the new group. The tap on SMS turns the
    // channel off, so it is found among the disabled ones.
    assert.deepEqual(namesOf('client-groups', links['groups']), ['Colour club', 'Новодошли']);
    assert.deepEqual(namesOf('notification-channels', links['disabledNotificationChannels']), ['sms']);
  });
});

/** A native shell that has nothing but an address book. */
const shellWithContacts = `
  const contacts = [
    { name: { given: 'Vera', family: 'Stoeva' }, phones: [{ number: '+44 7700 900-456' }], note: 'Met at the fair' },
    { name: { family: 'Nobody' } },
    { name: { given: 'Plumber' }, phones: [{ number: '0888 555 000' }] },
    { phones: [{ number: '0888 555 111' }] },
    {},
  ];
  const answers = { requestPermissions: { contacts: 'granted' }, getContacts: { contacts } };
  window.CapacitorCustomPlatform = { name: 'test' };
  window.Capacitor = {
    isNativePlatform: () => true,
    PluginHeaders: [{ name: 'Contacts', methods: Object.keys(answers).map((name) => ({ name, rtype: 'promise' })) }],
    nativePromise: async (plugin, method) => answers[method],
  };
`;

describe('contacts of the phone', () => {
  it('become clients, as many as the user picks', async () => {
    // An init script works from the next navigation on. Starting on the empty page lets the shell
    // be in place before the application loads for the first time.
    const application = await open({ layout: 'phone', user: 'owner', path: emptyPage });
    const { page, server } = application;
    await page.addInitScript({ content: shellWithContacts });
    await page.goto('/clients');
    await page.getByRole('button', { name: "What's your action?" }).click();
    await page.getByText('Import contacts').click();
    await dialog(page).getByText('Vera Stoeva').click();
    await dialog(page).getByText('Nobody').click();
    await dialog(page).getByText('0888 555 111').click();
    // Of the last contact nothing is known.
    assert.equal(await dialog(page).locator('vn-mobile-table-row').count(), 4);
    // Counted before the import, so that `slice` below yields just the new clients, in the order
    // they were added.
    const clients = server.store.rows('clients').length;
    // A double press must not import twice; the empty `others` proves it, and also that the
    // plumber, who was not picked, stays out.
    await dialog(page).getByRole('button', { name: 'Import contacts' }).dblclick();
    await page.getByText('The import was successful!').waitFor();

    const [vera, nobody, nameless, ...others] = server.store.rows('clients').slice(clients);
    // `+44 7700 900-456` loses its country code, space and hyphen and becomes `7700900456`. The
    // missing number of Nobody is no obstacle.
    assert.deepEqual([vera!.attributes['phone'], nobody!.attributes['last_name']], ['7700900456', 'Nobody']);
    // A contact without a name gets its number as first name, written as in the address book.
    assert.deepEqual([nameless!.attributes['first_name'], others], ['0888 555 111', []]);
    await page.getByText('+44 7700900456').waitFor();
  });
});
