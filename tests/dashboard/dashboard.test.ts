/*
 * Drives the dashboard in a browser against the test server and compares where the tiles stand on
 * the page with the settings the server has stored. The first test moves, resizes and hides tiles,
 * then looks for the same places after a change of width, a reload and a second sign-in. The other
 * two spoil settings, figures or answers and watch what the page makes of it. Whatever must affect
 * the first load, such as routes, changed rows and the counter of saves, has to be set up before
 * the page goes to /dashboard.
 */
import assert from 'node:assert/strict';
import { it } from 'node:test';
import type { Page, ViewportSize } from 'playwright-core';
import { today } from '../../server/json-api/time';
import { applicationForTests, emptyPage, signIn, type Application } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { confirm, dialog, press } from '../helpers/words';

const open = applicationForTests();

/** A window, and one with fewer columns. */
const widths = { desktop: [1440, 800], phone: [700, 390] };

const tile = (page: Page, text: string) => page.locator('.tile').filter({ hasText: text });

/** Where each tile stands, as the style sheet names it. */
const placesOf = (page: Page) =>
  page.locator('.tile').evaluateAll((tiles) => {
    // Pairs the id of each tile's face with its grid area, which reads row / column / row span /
    // column span: '2 / 1 / span 1 / span 1' is the second row, first column.
    const places = tiles.map((element): [string, string] => [
      element.querySelector('.face')!.id,
      element.style.gridArea,
    ]);
    // Sorted, because one check below compares two results as JSON text, where the order of the
    // keys counts. The order of the elements in the page then makes no difference.
    return Object.fromEntries<string | undefined>(places.sort());
  });

const tileSettings = ({ server }: Application, group: string) => {
  const owner = server.store.rows('users').find(({ attributes }) => attributes['email'] === 'owner@varnel.test')!;
  return server.store.linked(owner, 'settings').filter(({ attributes }) => attributes['group'] === group);
};

/** Counts the saves of the user's settings. */
function countSaves(page: Page): () => number {
  let count = 0;
  page.on('request', (request) => {
    // Counts a save when it is sent, whatever the answer. The listener sees nothing that was sent
    // before it was added, so call this before the page loads.
    if (request.method() === 'PATCH' && request.url().includes('v1/users/me')) count++;
  });
  return () => count;
}

for (const layout of ['desktop', 'phone'] as const) {
  it(`the dashboard stays as its user has arranged it, wherever he signs in (${layout})`, async () => {
    const application = await open({ layout, user: 'owner', path: '/dashboard' });
    const { page, server, context, errors } = application;
    // Both sizes are 900 high, so only the width changes: for the phone, wide is 700 and narrow
    // 390.
    const [wide, narrow] = widths[layout].map((width) => ({ width, height: 900 })) as [ViewportSize, ViewportSize];
    await page.setViewportSize(wide);
    await tile(page, 'Need help?').waitFor();
    const first = await placesOf(page);
    await press(page, 'Arrange tiles');

    await press(tile(page, 'Image storage'), 'Hide tile');
    await tile(page, 'Image storage').getByRole('button', { name: 'Show tile' }).waitFor();
    const height = tile(page, 'Upcoming visits').getByRole('button', { name: 'Change height' });
    await height.focus();
    await page.keyboard.press('ArrowDown');
    await expectEventually(async () => /span 4/.test((await placesOf(page))['upcoming_appointments_list']!), true);
    const handle = tile(page, 'birthday').getByRole('button', { name: 'Move tile' });
    await handle.focus();
    await page.keyboard.press('ArrowLeft');
    await expectEventually(() => placesOf(page).then((places) => places['birthdays_count']), '1 / 1 / span 1 / span 1');
    // It keeps the focus, for the next step.
    await page.keyboard.press('ArrowDown');
    await expectEventually(() => placesOf(page).then((places) => places['birthdays_count']), '2 / 1 / span 1 / span 1');
    // Its name tells screen readers where it has gone.
    await tile(page, 'birthday').getByRole('button', { name: 'Move tile: 2, 1' }).and(page.locator(':focus')).waitFor();

    const payments = tile(page, 'Daily payments');
    // Both boxes are measured before the button goes down, while the tiles still stand still. The
    // drag ends 10 pixels lower within its handle than it began, and the button is released only
    // once a target is shown.
    const from = (await payments.getByRole('button', { name: 'Move tile' }).boundingBox())!;
    const to = (await tile(page, 'Wallet balance').getByRole('button', { name: 'Move tile' }).boundingBox())!;
    await page.mouse.move(from.x + 20, from.y + 20);
    await page.mouse.down();
    await page.mouse.move(to.x + 20, to.y + 30, { steps: 4 });
    await page.locator('.target').waitFor();
    await page.mouse.up();
    await press(page, 'Stop arranging');
    // While tiles are being arranged a hidden one stays, with a button to show it again. It leaves
    // the page only when arranging stops.
    await tile(page, 'Image storage').waitFor({ state: 'detached' });
    const arranged = await placesOf(page);
    assert.notDeepEqual(arranged, first);
    assert.match(arranged['upcoming_appointments_list']!, /span 4 \/ span 2$/);

    // Each layout has its own group of settings, so an arrangement made on the phone is looked for
    // among the phone's settings alone.
    const group = layout === 'phone' ? 'dashboard_mobile' : 'dashboard_desktop';
    const stored = () => tileSettings(application, group).map(({ attributes }) => attributes['value']);
    const swapped = tileSettings(application, group).find(
      ({ attributes }) => attributes['key'] === 'payments_total_sum',
    );
    // The value may still be null before the save arrives, which gives undefined here, so the
    // check below goes on asking.
    const column = () => (swapped!.attributes['value'] as { x: number } | null)?.x;
    // The page counts columns from 1 and the setting from 0. From '3 / 2 / span 1 / span 1' the
    // split takes 2, and the stored x has to become 1.
    const shownColumn = Number(arranged['payments_total_sum']!.split(' / ')[1]);
    await expectEventually(() => Promise.resolve(column()), shownColumn - 1);
    // A copy, since the store may go on changing the very same objects. Without it the last
    // comparison could hold a value against itself.
    const kept = structuredClone(stored());
    await page.setViewportSize(narrow);
    // Waits for the opposite of equal: the narrow window must first lay the tiles out in another
    // way, or the return to the wide one would prove nothing.
    await expectEventually(async () => JSON.stringify(await placesOf(page)) === JSON.stringify(arranged), false);
    await page.setViewportSize(wide);
    await expectEventually(() => placesOf(page), arranged);

    await page.reload();
    await tile(page, 'Need help?').waitFor();
    assert.deepEqual(await placesOf(page), arranged);
    // A new context shares no cookies or storage with the first, so the arrangement can only come
    // from the server.
    const elsewhere = await context.browser()!.newContext({ viewport: wide, baseURL: server.siteUrl });
    const other = await elsewhere.newPage();
    await other.goto('/dashboard');
    await signIn(other);
    await other.goto('/dashboard');
    await tile(other, 'Need help?').waitFor();
    assert.deepEqual(await placesOf(other), arranged);
    await elsewhere.close();
    // Neither the narrow window, the reload nor the second sign-in may have saved other places.
    assert.deepEqual(stored(), kept);

    const visits = tile(page, 'Upcoming visits').locator('.visit');
    const next = await visits.first().innerText();
    await visits.first().click();
    const states = dialog(page).locator('vn-appointment-status-select select');
    // all() takes the fields that are there at that moment and doesn't wait, so the first one is
    // awaited before the loop.
    await states.first().waitFor();
    for (const state of await states.all()) {
      await state.selectOption({ label: 'Cancelled' });
      await confirm(page);
      await page.getByRole('alertdialog').waitFor({ state: 'detached' });
    }
    await expectEventually(async () => (await visits.first().innerText()) !== next, true);
    assert.deepEqual(errors, []);
  });
}

it('quick moves go out together; a tile without its setting or its figures leaves the others alone', async () => {
  const application = await open({ user: 'owner', path: emptyPage });
  const { page, server, context } = application;
  const settings = tileSettings(application, 'dashboard_desktop');
  // The row is taken out of the store but remains in the settings array, which was read earlier
  // and serves again below to find the wallet.
  const lost = settings.find(({ attributes }) => attributes['key'] === 'new_clients_count')!;
  server.store.remove(lost);
  // The server's real answer is fetched and then altered: one figure is missing, one list is empty
  // and one value is null. The rest stays as it came.
  await context.route(/v1\/dashboard$/, async (route) => {
    const answer = await route.fetch();
    const { data } = (await answer.json()) as { data: Record<string, unknown> };
    delete data['birthdays_count'];
    await route.fulfill({
      response: answer,
      json: { data: { ...data, payments_by_method_list: {}, business_storage: null } },
    });
  });
  const saves = countSaves(page);
  await page.goto('/dashboard');
  await tile(page, '0 clients').waitFor();
  await tile(page, '0.00%').waitFor();
  await tile(page, 'Payments by method').locator('.nothing').waitFor();
  // Where the tiles stood first is kept too.
  await expectEventually(() => Promise.resolve(saves()), 1);

  await press(page, 'Arrange tiles');
  // This is the tile whose setting was removed. It must be movable all the same.
  await tile(page, 'New Clients').getByRole('button', { name: 'Move tile' }).focus();
  for (const key of ['ArrowUp', 'ArrowRight', 'ArrowRight']) await page.keyboard.press(key);
  const { new_clients_count: place } = await placesOf(page);
  assert.equal(place, '1 / 3 / span 1 / span 1');
  const wallet = settings.find(({ attributes }) => attributes['key'] === 'wallet_balance')!;
  // No key touched the wallet, yet its stored place changes too. Waiting for it also makes sure
  // that the save has reached the server before the saves are counted.
  await expectEventually(() => Promise.resolve((wallet.attributes['value'] as { y: number }).y), 1);
  // One save for the first places and one for the three key presses together. A save for each
  // press would make it 4.
  assert.equal(saves(), 2);
});

it('what fails can be tried again, and a refused change goes back', async () => {
  const { page, context, server } = await open({ user: 'owner', path: emptyPage });
  // Refuses a single request. The route is then used up, so the next try reaches the server.
  const refuse = (address: RegExp) =>
    context.route(address, (route) => route.fulfill({ status: 500, json: {} }), { times: 1 });
  await refuse(/v1\/dashboard$/);
  const answerToSave = () => page.waitForResponse((response) => response.request().method() === 'PATCH');
  // Listens from before the page loads, and is awaited before the refusal of a save is set up.
  // Otherwise the first save of the places could use up that refusal, or be taken for the refused
  // one.
  const firstPlaces = answerToSave();
  const { store } = server;
  // 180 letters without a space, so there is nowhere to break the line between words.
  for (const service of store.rows('services')) service.attributes['name'] = 'Permanent'.repeat(20);
  for (const wallet of store.rows('wallets')) wallet.attributes['balance'] = '12345678.90';
  // One of them has another day than the whole world's clock now.
  const timezone = new Date().getUTCHours() < 11 ? 'Pacific/Pago_Pago' : 'Pacific/Kiritimati';
  // Pago Pago is 11 hours behind UTC: at 09:00 UTC it is still 22:00 of the day before. Kiritimati
  // is 14 hours ahead: at 11:00 UTC it is already 01:00 of the next day.
  for (const business of store.rows('businesses')) business.attributes['timezone'] = timezone;
  await page.goto('/dashboard');
  await press(page.locator('vn-load-again'), 'Refresh');
  await tile(page, 'Have birthdays today').waitFor();
  // Nothing runs out of its tile.
  for (const text of ['Upcoming visits', '12,345,678.9']) {
    // A part counts as cut off when its content is more than one pixel wider than itself, which
    // leaves room for rounding: 201 in 200 passes, 202 doesn't. Inline elements have a clientWidth
    // of 0 and would be reported wrongly. The class names tell which part failed.
    const cut = tile(page, text)
      .locator('*')
      .evaluateAll((parts: Element[]) =>
        parts
          .filter((part) => part.scrollWidth > part.clientWidth + 1 && getComputedStyle(part).display !== 'inline')
          .map(({ className }) => className),
      );
    assert.deepEqual(await cut, []);
  }

  await firstPlaces;
  await press(page, 'Arrange tiles');
  await refuse(/v1\/users\/me/);
  const refused = answerToSave();
  await press(tile(page, 'Have birthdays today'), 'Hide tile');
  assert.equal((await refused).status(), 500);
  // The button offers to hide the tile again, so the page has taken the refused change back.
  await tile(page, 'Have birthdays today').getByRole('button', { name: 'Hide tile' }).waitFor();

  await press(page, 'Stop arranging');
  await tile(page, 'Have birthdays today').click();
  // The link must carry the day in the business's time zone. From a date such as 2026-03-08,
  // slice(5) leaves 03-08, without the year.
  await page.waitForURL(`**/clients?**birthdate=${today(timezone).slice(5)}**`);
});
