/*
 * Goes through signing in, a refused booking, a successful one and its editing by key presses,
 * once for each layout, and checks what a screen reader would be told on the way. `goTo` tabs to a
 * control, `press` and `type` act on it, `hear` waits for the focus to land and `hearNews` for
 * text announced without a move. Each step starts where the last one left the focus, so the order
 * cannot be changed. The server's store finally tells what was booked.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { everyPassword } from '../server/passwords';
import { applicationForTests, type Layout } from './helpers/application';
import { emptyDay } from './helpers/days';
import { Ears } from './helpers/ears';

const open = applicationForTests();

describe('by keys and by ear', () => {
  for (const layout of ['desktop', 'phone'] as const satisfies Layout[]) {
    it(`somebody signs in, books, is refused, books again and changes the booking (${layout})`, async () => {
      const { page, server } = await open({ layout, path: '/auth/login' });
      // The store already has bookings, so the new ones are later cut off behind this count.
      const before = server.store.rows('appointments').length;
      const ears = await Ears.of(page);
      // `goTo` fails on a stop without role or name, which includes an empty page, so the form has
      // to stand first.
      await page.getByLabel('Email').waitFor();

      await ears.goTo(/^textbox Email/);
      await ears.type('owner@varnel.test');
      await ears.goTo(/^textbox Password/);
      // Sent with an empty password. The typing below goes wherever the focus is, so it has to be
      // on the invalid field.
      await ears.press('Enter');
      await ears.hear(/^textbox Password.*invalid/);
      await ears.hearNews(/Please correct all form errors/);
      await ears.type(everyPassword);
      await ears.press('Enter');
      await ears.hear(/^main \S/);

      await page.goto(`/calendar?date=${emptyDay}`);
      await page.getByRole('group', { name: /^I. Markov/ }).waitFor();
      await ears.goTo(/^gridcell/);
      await ears.press('Home', 'PageDown', 'PageDown', 'PageDown');
      await ears.press('ArrowRight', 'ArrowRight', 'ArrowRight', 'ArrowRight');
      await ears.hear(/^gridcell \d\d:\d\d, I. Markov/);
      await ears.press('Enter');
      await ears.hear(/^dialog Select type of appointment/);
      await ears.goTo(/^button Single Service/);
      await ears.press('Enter');
      await ears.hear(/^dialog New appointment/);

      await ears.goTo(/^button Select client/);
      await ears.press('Enter');
      await ears.hear(/^textbox Start typing/);
      await ears.type('nobody');
      await ears.hearNews(/No clients were found/);
      // Selects the old text so that typing replaces it; otherwise the search would be for
      // "nobodylaura".
      await ears.press('Control+a');
      await ears.type('laura');
      await page.getByText('Laura Minkova').waitFor();
      // The end anchors tell two buttons apart: this one in the list is said with its pressed
      // state, the one heard after Enter without any.
      await ears.goTo(/^button Laura Minkova \(pressed: false\)$/);
      await ears.press('Enter');
      await ears.hear(/^button Laura Minkova$/);

      await ears.goTo(/^button Select service/);
      await ears.press('Enter');
      await ears.hear(/^textbox Start typing/);
      await page.getByText('Haircut', { exact: true }).waitFor();
      await ears.goTo(/^button Haircut/);
      await ears.press('Enter');
      await ears.hear(/^dialog Haircut/);
      await ears.goTo(/^button Submit/);
      await ears.press('Enter');
      await ears.hear(/^button Select service/);

      const refused = { errors: { date: ['The chair is taken.'] } };
      // Lets the page read the made-up answer if the API has another origin than the site.
      const headers = { 'access-control-allow-origin': '*' };
      const isCreation = /v1\/appointments(\?|$)/;
      await page.route(isCreation, (route) =>
        route.request().method() === 'POST' ? route.fulfill({ status: 422, headers, json: refused }) : route.fallback(),
      );
      await ears.goTo(/^button Create/);
      await ears.press('Enter');
      await ears.hearNews(/The chair is taken\./);
      await ears.hear(/^button Create$/);
      await page.unroute(isCreation);
      // Pressed without moving, which works only because the refusal left the focus on Create.
      await ears.press('Enter');
      await ears.hear(/^gridcell \d\d:\d\d, I. Markov, .*Haircut/);

      await ears.goTo(/^button .*Laura Minkova/);
      await ears.press('Enter');
      await ears.hear(/^dialog Appointment № \d/);
      await ears.goTo(/^combobox Appointment Status = New/);
      // Letters choose in the open list; nothing is asked before the choice.
      await ears.press('ArrowDown');
      await ears.type('conf');
      await ears.press('Enter');
      await ears.hear(/^alertdialog Status change/);
      await ears.goTo(/^button Confirm/);
      await ears.press('Enter');
      await ears.hear(/^combobox Appointment Status = Confirmed/);

      await ears.goTo(/^button Additional/);
      await ears.press('Enter');
      await ears.goTo(/^button Edit/);
      await ears.press('Enter');
      await ears.hear(/^dialog Edit appointment/);
      await ears.goTo(/^textbox Appointment notes/);
      await ears.type('Ring twice');
      await ears.goTo(/^button Save/);
      await ears.press('Enter');
      await ears.hear(/^button Additional/);

      // A single note proves that the refused attempt stored nothing and that editing changed the
      // booking instead of adding one.
      const booked = server.store.rows('appointments').slice(before);
      assert.deepEqual(
        booked.map(({ attributes }) => attributes['private_note']),
        ['Ring twice'],
      );
    });
  }
});
