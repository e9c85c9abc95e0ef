/*
 * Plays two people at once: the page edits a record while the test alters the same record straight
 * in the server's store, and afterwards both changes have to stand. This holds only in the given
 * order: the page loads its data, then the store is changed, then the page saves. The last group
 * closes a dialog while its request is held back, then lets it go on or breaks its answer, and
 * expects the new client in the list either way.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Route } from 'playwright-core';
import { applicationForTests } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

const open = applicationForTests();

describe('two people at one record', () => {
  it('keep what each of them did to a booking, its deletion too', async () => {
    // The calendar's address depends on a booking picked from the store, so the application is
    // opened on a plain file first.
    const { page, server } = await open({ user: 'owner', path: '/settings.js' });
    const { store } = server;
    const booking = store.rows('appointments').find((row) => {
      const [client] = store.linked(row, 'clients');
      const isSingle = row.attributes['appointment_type'] === 'single' && !row.attributes['deleted_at'];
      return isSingle && row.links['location'] === '1' && client?.links['status'] === '2';
    })!;
    await page.goto(`/calendar?date=${String(booking.attributes['date'])}&appointmentId=${booking.id}`);
    await page.locator('button.highlighted').first().click();
    await page.getByRole('button', { name: 'Additional' }).click();
    await page.getByRole('dialog', { name: "What's your action?" }).getByRole('button', { name: 'Edit' }).click();
    const notes = page.locator('app-form textarea');
    await notes.fill('Call before noon');

    const [client] = store.linked(booking, 'clients');
    const [service] = store.linked(booking, 'services');
    client!.links['status'] = '9';
    // Changes the hour and leaves the rest: "T14:30" becomes "T07:30".
    service!.attributes['start_at'] = String(service!.attributes['start_at']).replace(/T\d\d/, 'T07');
    booking.attributes['deleted_at'] = '2026-01-05T10:00:00Z';
    // Copied as plain values after the colleague's change. If the save sent the old start along,
    // the comparison at the end would show it.
    const services = store.linked(booking, 'services').map(({ id, attributes }) => [id, attributes['start_at']]);

    await page.locator('app-form').getByRole('button', { name: 'Save' }).click();
    await notes.waitFor({ state: 'detached' });
    // Looks at the rows picked at the beginning, which relies on the server changing its rows in
    // place instead of replacing them.
    assert.deepEqual(
      [booking.attributes['private_note'], booking.attributes['deleted_at'], client!.links['status']],
      ['Call before noon', '2026-01-05T10:00:00Z', '9'],
    );
    assert.deepEqual(
      store.linked(booking, 'services').map(({ id, attributes }) => [id, attributes['start_at']]),
      services,
    );
  });

  it('keep what each of them changed of a client', async () => {
    const { page, server } = await open({ user: 'owner', path: '/clients' });
    const laura = server.store.rows('clients').find(({ attributes }) => attributes['first_name'] === 'Laura')!;
    await page.locator('tr.item', { hasText: 'Laura Minkova' }).getByRole('button', { name: 'More' }).last().click();
    await page.getByText('Edit client', { exact: true }).filter({ visible: true }).click();
    const dialog = page.getByRole('dialog');
    await dialog.getByLabel('Last Name').fill('Petrova');
    // Comes after the dialog was filled from the old values. A save that sent all fields, and not
    // just the last name, would overwrite this address.
    Object.assign(laura.attributes, { email: 'laura@new.example', trusted: true });
    await dialog.getByRole('button', { name: 'Save' }).click();
    await dialog.waitFor({ state: 'detached' });
    const { last_name, email, trusted } = laura.attributes;
    assert.deepEqual([last_name, email, trusted], ['Petrova', 'laura@new.example', true]);
  });
});

describe('a dialog that is closed before its save has ended', () => {
  for (const end of ['answered', 'lost'] as const) {
    it(`leaves a list that shows what became of it (${end})`, async () => {
      const { page, context } = await open({ user: 'owner', path: '/clients' });
      const held: Route[] = [];
      // Holds back only the POST that creates the client; the list is read from an address that
      // may look the same and has to go on. `void` drops the number that `push` returns.
      await context.route(/v1\/clients$/, (route) =>
        route.request().method() === 'POST' ? void held.push(route) : route.continue(),
      );
      await page.getByRole('button', { name: 'New client' }).first().click();
      const dialog = page.getByRole('dialog');
      await dialog.getByLabel('First Name').fill('Zornitsa');
      await dialog.getByRole('button', { name: 'Save' }).click();
      // The dialog may be closed only when the request is really under way, otherwise this would
      // try a save that was never sent.
      await expectEventually(() => Promise.resolve(held.length), 1);
      await dialog.getByRole('button', { name: 'Close' }).click();
      await dialog.waitFor({ state: 'detached' });

      // `fetch` carries the request to the server, so the client is created, and the abort then
      // makes the page see a broken connection.
      if (end === 'lost') await held[0]!.fetch();
      await (end === 'lost' ? held[0]!.abort('connectionreset') : held[0]!.continue());
      await page.locator('tr.item', { hasText: 'Zornitsa' }).waitFor();
    });
  }
});
