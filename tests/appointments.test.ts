/*
 * Books an appointment through the browser and compares what the page shows with the rows that the
 * test server holds. One test counts the taps from a free slot to the saved appointment in two
 * layouts; the other lets two saves fail and expects the third to store a single row. Both start
 * on the same empty day and share the steps of the form, which take the way of clicking as an
 * argument. The rows are counted before the booking, so that whatever follows that count is new.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Locator, Page, Route } from 'playwright-core';
import { applicationForTests, signIn } from './application';

const open = applicationForTests();

/** Long after the last booking of the sample data. */
const emptyDay = new Date(Date.now() + 45 * 86_400_000).toISOString().slice(0, 10);

/**
 * Takes the options of a Playwright click, so that the same steps run with a counting tap or with
 * a plain one.
 */
type Tap = (target: Locator, options?: Parameters<Locator['click']>[0]) => Promise<void>;

const boxes = (page: Page) => page.locator('vn-appointment');
const column = (page: Page) => page.getByRole('group', { name: /^I. Markov/ });
const create = (page: Page) => page.getByRole('button', { name: 'Create', exact: true });

async function openDay(page: Page): Promise<void> {
  await signIn(page);
  await page.goto(`/calendar?date=${emptyDay}`);
  await column(page).waitFor();
}

/** From a free slot to a form that is ready to be saved. */
async function fillForm(page: Page, tap: Tap): Promise<void> {
  await tap(column(page), { position: { x: 20, y: 200 } });
  const single = page.getByRole('button', { name: 'Single Service' });
  const selectClient = page.getByRole('button', { name: 'Select client' });
  await single.or(selectClient).waitFor();
  // The choice of a type does not come up in each set-up. With it the desktop needs 8 taps: slot,
  // type, client button, client, service button, service, Submit and Create. Without it the phone
  // needs 7.
  if (await single.isVisible()) await tap(single);
  await tap(selectClient);
  await tap(page.getByText('Laura Minkova'));
  await tap(page.getByRole('button', { name: 'Select service' }));
  await tap(page.getByText('Haircut', { exact: true }));
  await tap(page.getByRole('button', { name: 'Submit' }));
  // Waits until the service has reached the form, so that Create is not tapped too early.
  await page.locator('.total').getByText('€26').waitFor();
}

describe('booking an appointment', () => {
  for (const { layout, hasClasses, taps } of [
    { layout: 'phone', hasClasses: false, taps: 7 },
    { layout: 'desktop', hasClasses: true, taps: 8 },
  ] as const) {
    it(`takes ${taps} taps from a free slot on a ${layout}, and stands in the calendar at once`, async () => {
      const { page, errors, server } = await open({ layout, path: '/auth/login' });
      // Has to happen before the calendar loads. Active classes bring up the choice of a type,
      // which is the eighth tap.
      for (const { attributes } of server.store.rows('services')) {
        if (attributes['service_type'] === 'class') attributes['active'] = hasClasses;
      }
      await openDay(page);
      const before = server.store.rows('appointments').length;
      let count = 0;
      const tap: Tap = async (target, options) => {
        count++;
        await target.click(options);
      };
      await fillForm(page, tap);
      await tap(create(page));
      await boxes(page).getByText('Laura Minkova').waitFor();

      // A second booking would land in the others, of which there must be 0.
      const [appointment, ...others] = server.store.rows('appointments').slice(before);
      const [client] = server.store.linked(appointment!, 'clients');
      const [service] = server.store.linked(appointment!, 'services');
      assert.deepEqual([count, others.length, appointment!.attributes['date']], [taps, 0, emptyDay]);
      assert.deepEqual([client!.links['status'], service!.attributes['price']], ['1', '26.00']);
      assert.deepEqual(errors, []);
    });
  }

  it('outlives missing lists, a refusal and a lost connection, and is saved once', async () => {
    const { page, context, server } = await open({ path: '/auth/login' });
    await openDay(page);
    const before = server.store.rows('appointments').length;
    // The form waits for none of them.
    await context.route(/v1\/(appointment-statuses|referral-sources|locations)\b/, () => undefined);
    await fillForm(page, (target, options) => target.click(options));
    await page.getByLabel('Appointment notes').fill('Ring twice');

    const attempts = [
      async (route: Route) => {
        // The answer takes a second, so that the impatient tap falls into the time in which the
        // first request is still under way. The header lets a page of another origin read the
        // refusal.
        await new Promise((resolve) => setTimeout(resolve, 1000));
        const headers = { 'access-control-allow-origin': '*' };
        await route.fulfill({ status: 422, headers, json: { errors: { date: ['The salon is closed on this day.'] } } });
      },
      (route: Route) => route.abort('internetdisconnected'),
      (route: Route) => route.continue(),
    ];
    // Counts the saves and picks the answer for the next one: refused, cut off, let through. A
    // fourth would find no answer and throw, and the 3 expected at the end proves that the
    // impatient tap sent nothing.
    let sent = 0;
    await context.route(/v1\/appointments$/, (route) =>
      route.request().method() === 'POST' ? attempts[sent++]!(route) : route.continue(),
    );
    await create(page).click();
    // Somebody impatient taps again.
    await create(page).dispatchEvent('click');
    await page.getByText('The salon is closed on this day.').waitFor();
    await create(page).click();
    await page.getByText('No internet connection!').first().waitFor();
    assert.deepEqual([server.store.rows('appointments').length, await boxes(page).count()], [before, 0]);
    // Neither failure may empty the form, since the last attempt is sent without filling in
    // anything again.
    assert.equal(await page.getByLabel('Appointment notes').inputValue(), 'Ring twice');
    await page.getByText('Laura Minkova').waitFor();

    await create(page).click();
    await boxes(page).getByText('Laura Minkova').waitFor();
    const [appointment, ...others] = server.store.rows('appointments').slice(before);
    const [client] = server.store.linked(appointment!, 'clients');
    assert.deepEqual([sent, others.length, client!.links['status']], [3, 0, '1']);
  });
});
