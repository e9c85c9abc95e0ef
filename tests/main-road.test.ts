/*
 * Takes one booking through its life in a browser: made in a free slot, given to another employee,
 * cancelled, deleted and restored, with the server's rows compared along the way. The first suite
 * walks this road once per layout over a working connection, the second on a phone with a service
 * worker while letFailTwice makes the changes fail. Both start from openDay, whose booked() tells
 * new rows from those that were there before, and share fillForm and moveToAnother. The steps
 * depend on their order, since each works on what the one before it left on the screen.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { BrowserContext, Page } from 'playwright-core';
import { applicationForTests, type Layout } from './helpers/application';
import { emptyDay } from './helpers/days';
import { expectEventually } from './helpers/expect-eventually';
import { act, confirm, press } from './helpers/words';

const open = applicationForTests();

const boxes = (page: Page) => page.locator('vn-appointment');
const columnOf = (page: Page, name: RegExp) => page.getByRole('group', { name });

/** An empty day of the calendar, and what the server is asked to change. */
async function openDay(layout: Layout, { withMovement = false, sw = false } = {}) {
  const path = `/calendar?date=${emptyDay}`;
  const application = await open({ layout, user: 'owner', withMovement, path, settings: { sw } });
  const { page, server } = application;
  // The controller is null until a worker has taken the page over. The reload after that makes the
  // page start under the worker instead of being joined by it halfway.
  if (sw) {
    await page.waitForFunction(() => navigator.serviceWorker.controller);
    await page.reload();
  }
  await columnOf(page, /^I. Markov/).waitFor();
  // Counted before a test changes anything. With 40 rows here, slice(40) is empty until a booking
  // is stored, and then gives that booking alone. This relies on new rows being added at the end.
  const before = server.store.rows('appointments').length;
  return { ...application, booked: () => server.store.rows('appointments').slice(before) };
}

/**
 * Stops before 'Create', so that one test can press it once and the other can insist on it. The
 * total at the end shows that the chosen service has reached the form.
 */
async function fillForm(page: Page): Promise<void> {
  await columnOf(page, /^I. Markov/).click({ position: { x: 20, y: 200 } });
  await page.getByRole('button', { name: 'Single Service' }).click();
  await press(page, 'Select client');
  await page.getByText('Laura Minkova').click();
  await press(page, 'Select service');
  await page.getByText('Haircut', { exact: true }).click();
  await press(page, 'Submit');
  await page.locator('.total').getByText('€26').waitFor();
}

/** Opens the booking in its form and gives its service to somebody else. */
async function moveToAnother(page: Page, name: string): Promise<void> {
  await act(page, 'Edit');
  await press(page, 'Haircut');
  await page.getByRole('checkbox', { name: new RegExp(`^${name}`) }).click();
  await press(page, 'Submit');
  // The form underneath has a button to press next, so the inner form has to be gone first.
  await page.locator('app-search-appointment-service-form').waitFor({ state: 'detached' });
}

/** Refuses the first change of each kind, late, and loses the second. Gives the number of attempts. */
async function letFailTwice(context: BrowserContext): Promise<Record<string, number>> {
  const attempts: Record<string, number> = {};
  // The pattern ends right after the optional number, so an address with a query or a longer path
  // is not caught here.
  await context.route(/v1\/(appointments|appointment-clients)(\/\d+)?$/, async (route) => {
    const request = route.request();
    // A PATCH to /v1/appointments/12 becomes 'PATCH appointments': the number is dropped, and
    // changes to different rows share one count.
    const name = `${request.method()} ${request.url().split('/v1/')[1]!.split('/')[0]!}`;
    // Reads and preflight requests pass uncounted. Otherwise they would fail as well and add keys
    // that the final comparison of the counts does not expect.
    if (/^(GET|OPTIONS)/.test(name)) return route.continue();
    attempts[name] = (attempts[name] ?? 0) + 1;
    // The count has already been raised: 1 goes on to the late refusal below, 2 loses the
    // connection, and 3 or more reaches the server.
    if (attempts[name] > 2) return route.continue();
    if (attempts[name] === 2) return route.abort('internetdisconnected');
    await new Promise((resolve) => setTimeout(resolve, 500));
    // Without this header a page from another origin could not read the answer, and would see a
    // network failure instead of the 422 with its message.
    const headers = { 'access-control-allow-origin': '*' };
    return route.fulfill({ status: 422, headers, json: { errors: { date: [`${name} is not possible now.`] } } });
  });
  return attempts;
}

describe('the road of a booking', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`leads from a free slot to the box, the view, the form and back (${layout})`, async () => {
      // Once with everything that slides: all other tests wait for no movement.
      const { page, errors, booked, server } = await openDay(layout, { withMovement: layout === 'phone' });
      await fillForm(page);
      await press(page, 'Create');
      await columnOf(page, /^I. Markov/)
        .locator('vn-appointment')
        .getByText('Laura Minkova')
        .click();

      await moveToAnother(page, 'Todor');
      await press(page, 'Save');
      // The change takes two presses: the first Save leads to this second form, and its own Save
      // sends the change.
      await press(page.locator('app-appointment-update-form'), 'Save');
      await page.locator('app-form').waitFor({ state: 'detached' });
      const view = page.locator('app-view');
      await view.getByText('Todor').waitFor();

      await view.locator('vn-appointment-status-select select').selectOption({ label: 'Cancelled' });
      await confirm(page);
      const [appointment] = booked();
      // The status belongs to the link between the appointment and its client, not to the
      // appointment, so it is read from there.
      const [client] = server.store.linked(appointment!, 'clients');
      await expectEventually(() => Promise.resolve(client!.links['status']), '7');

      await act(page, 'Edit');
      await press(page.locator('app-form'), 'Delete appointment');
      await confirm(page);
      await view.getByText('The appointment is deleted').waitFor();
      await act(page, 'Restore');
      await confirm(page);
      // Counts the running animations of the newest notice's progress bar: 1 on the phone, where
      // movement was asked for, and 0 on the desktop. This proves that the setting of openDay
      // takes effect.
      const moving = await page
        .locator('.toast-progress')
        .last()
        .evaluate((bar) => bar.getAnimations().length);
      assert.equal(moving, layout === 'phone' ? 1 : 0);
      await view.waitFor({ state: 'detached' });
      await columnOf(page, /^T. /).locator('vn-appointment.is-faded').getByText('Laura Minkova').waitFor();
      // Moving, deleting and restoring have to keep the one row. A restore that made a new booking
      // would give 2.
      assert.equal(booked().length, 1);
      assert.deepEqual(errors, []);
    });
  }

  // Real sites have the service worker, which all requests could pass through.
  it('is travelled in a storm: late answers, a refusal and a lost connection at every step', async () => {
    const { page, context, booked, server } = await openDay('phone', { sw: true });
    const form = page.locator('app-form');
    const view = page.locator('app-view');
    const changes = await letFailTwice(context);
    /** Does the same until it succeeds, and looks at what is left after every failure. */
    const insist = async (name: string, attempt: () => Promise<void>, check: () => Promise<void>) => {
      await attempt();
      await page.getByText(`${name} is not possible now.`).waitFor();
      await check();
      await attempt();
      await page.getByText('No internet connection!').first().waitFor();
      await check();
      // The notice is clicked so that the next call does not take it for its own.
      await page.getByText('No internet connection!').first().click();
      await attempt();
    };

    await fillForm(page);
    await page.getByLabel('Appointment notes').fill('Ring twice');
    await insist(
      'POST appointments',
      () => press(page, 'Create'),
      async () => {
        assert.equal(await page.getByLabel('Appointment notes').inputValue(), 'Ring twice');
        // Neither the server nor the calendar may hold the booking yet: a box drawn ahead of the
        // answer would be found here.
        assert.deepEqual([booked().length, await boxes(page).count()], [0, 0]);
      },
    );
    await columnOf(page, /^I. Markov/)
      .locator('vn-appointment')
      .click();

    await moveToAnother(page, 'Todor');
    await insist(
      'PATCH appointments',
      async () => {
        await form.getByRole('button', { name: 'Save' }).first().click();
        await press(page.locator('app-appointment-update-form'), 'Save');
      },
      async () => {
        await form.getByText('Todor').waitFor();
        assert.equal(await columnOf(page, /^T. /).locator('vn-appointment').count(), 0);
      },
    );
    await form.waitFor({ state: 'detached' });
    await view.getByText('Todor').waitFor();

    const status = view.locator('vn-appointment-status-select select');
    await insist(
      'PATCH appointment-clients',
      async () => {
        await status.selectOption({ label: 'Cancelled' });
        await confirm(page);
      },
      () => expectEventually(async () => (await status.locator('option:checked').innerText()).trim(), 'New'),
    );
    const [client] = server.store.linked(booked()[0]!, 'clients');
    await expectEventually(() => Promise.resolve(client!.links['status']), '7');

    await act(page, 'Edit');
    await press(form, 'Delete appointment');
    // Only the confirmation is repeated, not the press on 'Delete appointment', so the question
    // has to be there again after a failure.
    await insist(
      'DELETE appointments',
      () => confirm(page),
      async () => assert.ok(await form.isVisible()),
    );
    await view.getByText('The appointment is deleted').waitFor();
    await boxes(page).waitFor({ state: 'detached' });

    await act(page, 'Restore');
    await confirm(page);
    await view.waitFor({ state: 'detached' });
    await columnOf(page, /^T. /).locator('vn-appointment.is-faded').waitFor();
    assert.equal(booked().length, 1);
    // Three attempts each, two failed and one successful, so nothing was repeated behind the
    // user's back. The fourth PATCH of an appointment is the restore.
    assert.deepEqual(changes, {
      'POST appointments': 3,
      'PATCH appointments': 4,
      'PATCH appointment-clients': 3,
      'DELETE appointments': 3,
    });
  });
});
