/*
 * Checks message templates and the channels of a business by working the page as an owner and then
 * reading the server's store. One template is written in full with a preview, another is saved
 * again after its answer was lost, and channels are switched in both layouts. The store has the
 * last word on what was saved, and it is polled where the page shows no end of the saving.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { StandInServer } from '../../server/server';
import { applicationForTests } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { dialog, press, row } from '../helpers/words';

const open = applicationForTests();

/** In the salon in Sofia. The server keeps an hour of UTC. */
function greetingHour({ store }: StandInServer): number {
  // An absent setting ends up as NaN, which equals no hour, so the check that polls this would
  // fail and not pass by chance.
  const setting = store.rows('settings').find(({ attributes }) => attributes['key'] === 'send_at_utc');
  // The hour is set on today's date so that summer time counts: 11 in Sofia is 9 UTC in winter and
  // 8 in summer.
  const sent = new Date().setUTCHours(Number(setting?.attributes['value']));
  // With h23 midnight reads as 0 and not as 24.
  return Number(new Date(sent).toLocaleString('en', { timeZone: 'Europe/Sofia', hour: 'numeric', hourCycle: 'h23' }));
}

describe('the words of a message', () => {
  it('are written with variables, looked at and saved', async () => {
    const path = '/notification-templates';
    // The browser's zone is New York, yet the chosen hour has to mean the one in Sofia. Going by
    // the browser's clock would be off by six or seven hours.
    const { page, server, errors } = await open({ user: 'owner', path, timezoneId: 'America/New_York' });
    const before = server.store.rows('notification-templates').length;
    await row(page, 'Birthday wish').locator('b').click();
    await dialog(page).getByLabel('Select an hour to send the birthday notification').selectOption("11 o'clock");
    await expectEventually(() => Promise.resolve(greetingHour(server)), 11);
    await dialog(page).getByRole('button', { name: '+ Add new template' }).nth(1).click();
    const form = page.locator('app-notification-form');
    await form.getByLabel('Subject').fill('Happy birthday, !');
    // Puts the cursor before the exclamation mark. The variable has to go in at the cursor and not
    // at the end, which turns 'Happy birthday, !' into 'Happy birthday, :client_first_name!'.
    await form.getByLabel('Subject').press('ArrowLeft');
    await press(form, ':client_first_name');
    await form.getByLabel('Greeting').fill('Dear ');
    // On the way to the variables the tab key passes a switch.
    await form.getByLabel('Activate the template').focus();
    // The focus has moved from the greeting to the switch by now, so the form must remember which
    // text field was last in use for the variable to land after 'Dear '.
    await form.getByRole('button', { name: ':client_first_name', exact: true }).press('Enter');
    await form.getByLabel('Description').fill('A free haircut waits for you today.');
    await press(form, 'Test and Preview');
    await dialog(page).getByText('A free haircut waits for you today.').waitFor();
    // Looking at a preview must not store a template.
    assert.equal(server.store.rows('notification-templates').length, before);
    await press(dialog(page), 'Close');

    await press(form, 'Save');
    await form.waitFor({ state: 'detached' });
    const saved = server.store.rows('notification-templates').at(-1)!;
    const { active, settings } = saved.attributes as { active: boolean; settings: Record<string, string> };
    // The switch had the focus but was never pressed, so the template is saved as inactive.
    assert.deepEqual(
      [active, settings['subject'], settings['greeting']],
      [false, 'Happy birthday, :client_first_name!', 'Dear :client_first_name'],
    );
    await row(page, 'All languages').last().waitFor();
    assert.deepEqual(errors, []);
  });

  it('are stored once although the answer got lost', async () => {
    const { page, context, server } = await open({ user: 'owner', path: '/notification-templates' });
    const before = server.store.rows('notification-templates').length;
    await row(page, 'Birthday wish').locator('b').click();
    await dialog(page).getByRole('button', { name: '+ Add new template' }).first().click();
    const form = page.locator('app-notification-form');
    await form.getByLabel('Title').fill('Happy birthday!');
    await form.getByLabel('Description').fill('A free haircut waits for you today.');
    // The pattern ends with the address, so requests with an id or a query behind it are not
    // caught.
    const templates = /v1\/notification-templates$/;
    await context.route(templates, async (route) => {
      // The fetch lets the server carry out the save, and the abort then keeps its answer from the
      // page. The page reports a failure although the row is already there.
      await route.fetch();
      await route.abort();
    });
    await press(form, 'Save');
    await page.getByText('No internet connection!').waitFor();
    await context.unroute(templates);
    await press(form, 'Save');
    await form.waitFor({ state: 'detached' });
    // The server has received the save twice by now, but may hold only one row more.
    assert.equal(server.store.rows('notification-templates').length, before + 1);
  });
});

describe('the channels of a business', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`keep both of two quick ticks, and what a colleague has switched off meanwhile (${layout})`, async () => {
      const path = layout === 'phone' ? '/notifications/global-notifications' : '/notification-templates';
      const { page, server, errors } = await open({ layout, user: 'owner', path });
      const business = server.store.rows('businesses').find(({ id }) => id === '1')!;
      // Reads the links anew on each call and sorts them, so that the checks don't depend on their
      // order.
      const channels = () =>
        server.store
          .linked(business, 'notificationChannels')
          .map(({ attributes }) => String(attributes['name']))
          .sort();
      assert.deepEqual(channels(), ['fcm', 'mail', 'sms']);
      const boxes = ['Email', 'Push'].map((name) => page.getByRole('checkbox', { name: new RegExp(`^${name}`) }));
      // A ticked box shows that the page has loaded the channels, sms among them, before the store
      // changes behind its back.
      await boxes[1]!.and(page.locator(':checked')).waitFor();
      const others = server.store
        .linked(business, 'notificationChannels')
        .filter((row) => row.attributes['name'] !== 'sms');
      // Only the store loses sms here. If the page sent its whole old list with a save, sms would
      // come back and the final list would not be empty.
      server.store.link(
        business,
        'notificationChannels',
        others.map(({ id }) => id),
      );
      // Nobody is as quick as the page, which is made anew after the first save.
      const [email, push] = await Promise.all(boxes.map((box) => box.elementHandle()));
      // Both clicks happen within one call in the page, so no answer to the first can arrive
      // before the second. Each takes one channel away, and a save that ignored the other would
      // leave mail or fcm behind.
      await page.evaluate((pressed) => pressed.forEach((box) => (box as HTMLElement).click()), [email, push]);
      await expectEventually(() => Promise.resolve(channels()), []);
      assert.deepEqual(errors, []);
    });
  }
});
