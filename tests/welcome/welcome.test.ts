/*
 * Drives a browser page against a server whose store the tests read directly, so that what the
 * page shows can be held against what was saved. One test takes a fresh registration through the
 * first steps, whose order matters: the appointment at the end picks the service made earlier. The
 * other lets the import of sample data go wrong in two ways before it succeeds.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { loseAnswer } from '../helpers/lose-answer';
import { fillIn } from '../helpers/sign-up';
import { confirm, dialog, press } from '../helpers/words';

const open = applicationForTests();

describe('a new owner', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`is led from the account to the first booking (${layout})`, async () => {
      const { page, server, errors } = await open({ layout, path: '/auth/register' });
      await fillIn(page);
      await press(page, 'Get Started');
      await page.waitForURL('**/welcome');
      const { store } = server;
      // The account just registered is the newest row. It gets English in the store before the
      // page is loaded again, because the labels pressed from here on are English.
      const owner = store.rows('users').at(-1)!;
      store.link(
        owner,
        'language',
        store.rows('languages').find(({ attributes }) => attributes['locale'] === 'en')!.id,
      );
      await page.reload();
      await press(page, 'Start with introduction');
      // The exact match is needed: "Create your first Service" is also the beginning of "Create
      // your first Service Category".
      const step = (name: string) => page.locator('vn-get-started').getByText(name, { exact: true }).click();

      await step('Create your first Service Category');
      await dialog(page).getByLabel('Name').first().fill('Hair');
      await press(dialog(page), 'Create');

      await step('Create your first Service');
      await dialog(page).getByText('Single Service').click();
      await dialog(page).getByLabel('Service name').fill('Haircut');
      await dialog(page).getByLabel('Price / EUR').fill('25');
      await press(dialog(page), 'Create');

      await step('Create your first Client');
      await dialog(page).getByLabel('First Name').fill('Ana');
      await press(dialog(page), layout === 'phone' ? 'Create' : 'Save');

      await step('Update your Work Schedule');
      await dialog(page).getByRole('checkbox', { name: 'Mon' }).waitFor();
      await press(dialog(page), 'Save');
      // Somebody has to work in these hours, or the first calendar is closed all day.
      await press(page.getByRole('alertdialog', { name: 'Set Work Schedule' }), 'Use from location');
      const worker = store.rows('employees').at(-1)!;
      // A start such as "2026-03-02T09:00" is cut to "2026-03", and the set counts each month
      // once, however many shifts it has.
      const months = () =>
        new Set(store.linked(worker, 'workingHours').map(({ attributes }) => String(attributes['start']).slice(0, 7)));
      // This month and the next. The notice of the location's own hours may still be there, and says the same.
      await expectEventually(() => Promise.resolve(months().size), 2);

      await step('Make your first appointment');
      await press(dialog(page), 'Select service');
      await page.getByText('Haircut', { exact: true }).click();
      await press(dialog(page), 'Submit');
      await press(dialog(page), 'Create');
      await page.getByText('100%').waitFor();
      await page.locator('vn-get-started').getByText('Complete', { exact: true }).click();
      await page.waitForURL('**/dashboard');
      assert.deepEqual(errors, []);
    });
  }

  it('may look round with sample data, once it has arrived', async () => {
    const { page, server, context } = await open({ user: 'owner', path: '/welcome' });
    const clients = () => Promise.resolve(server.store.rows('clients').length);
    const before = await clients();
    // The first answer is an error. The page has to stay where it is with its question open, since
    // the import is confirmed again below without being asked for anew.
    await context.route('**/insert-demo-data', (route) => route.fulfill({ status: 500, json: {} }));
    await press(page, 'Import Sample Data');
    await confirm(page);
    await page.locator('[vn-toast-component]').first().waitFor();
    assert.match(page.url(), /welcome$/);
    await context.unroute('**/insert-demo-data');
    // The next answer gets lost, and the examples are there all the same: they must not come twice.
    await loseAnswer(context, '**/insert-demo-data');
    await confirm(page);
    await page.getByText('No internet connection!').waitFor();
    // The count has grown although the page heard nothing of it. The third confirmation must then
    // lead on to the dashboard and leave this number as it is.
    const arrived = await clients();
    assert.ok(arrived > before);
    await confirm(page);
    await page.waitForURL('**/dashboard');
    assert.equal(await clients(), arrived);
  });
});
