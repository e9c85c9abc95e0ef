/*
 * Ticks boxes in the notification settings dialog and compares them with the value stored for the
 * owner. By holding back or refusing the saves, it shows that quick ticks add up, that a refused
 * tick is undone, and that the stored state survives a reload. The steps build on each other, so
 * each expected value depends on the ticks before it.
 */
import assert from 'node:assert/strict';
import { it } from 'node:test';
import type { Page } from 'playwright-core';
import type { StandInServer } from '../../server/server';
import { applicationForTests, type Layout } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { dialog, press, row } from '../helpers/words';

const open = applicationForTests();

async function openSettings(page: Page, layout: Layout): Promise<void> {
  if (layout === 'phone') {
    await row(page, 'Notifications settings').click();
  } else {
    await page.locator('vn-desktop-top-menu .profile').click();
    await press(page, 'Notifications settings');
  }
  await dialog(page).getByText('Notifications about commissions').waitFor();
}

/**
 * Finds the setting once but reads its value on each call, so the returned function can be polled
 * while saves arrive.
 */
const stored = ({ store }: StandInServer) => {
  const owner = store.rows('users').find(({ attributes }) => attributes['email'] === 'owner@varnel.test')!;
  const setting = store.linked(owner, 'settings').find(({ attributes }) => attributes['group'] === 'notifications')!;
  return () => Promise.resolve(setting.attributes['value']);
};

for (const layout of ['desktop', 'phone'] as const) {
  it(`where the user hears of events is kept with each tick; a refused one goes back (${layout})`, async () => {
    const path = layout === 'phone' ? '/mobile-navigation' : '/calendar';
    const { page, context, server } = await open({ layout, user: 'owner', path });
    const value = stored(server);
    assert.deepEqual(await value(), { database: true, fcm: true, mail: false });
    await openSettings(page, layout);
    const box = (name: string) => dialog(page).getByRole('checkbox', { name });
    const ticks = () => Promise.all(['In App', 'Push', 'mail'].map((name) => box(name).isChecked()));
    assert.deepEqual(await ticks(), [true, true, false]);

    // The dialog is opened again before the server has answered: the next tick sends those before along.
    const saves = `${server.apiUrl}v1/users/**`;
    // The saves wait on this promise until release is called, which keeps the server unanswered
    // while the dialog is closed and reopened.
    let release = (): void => undefined;
    const released = new Promise<void>((resolve) => (release = resolve));
    await context.route(saves, (route) => released.then(() => route.continue()));
    await box('Push').press('Space');
    await box('mail').press('Space');
    await press(dialog(page), 'Close');
    await openSettings(page, layout);
    // The reopened dialog shows the unsaved ticks: Push off and mail on, though the store still
    // has the old value.
    await expectEventually(ticks, [true, false, true]);
    await box('In App').press('Space');
    release();
    // All three ticks have to arrive. Had the last save started from the stored value, fcm would
    // still be true and mail false.
    await expectEventually(value, { database: false, fcm: false, mail: true });
    await box('In App').press('Space');
    await expectEventually(value, { database: true, fcm: false, mail: true });
    await context.unroute(saves);

    const refuse = { status: 500, json: {} };
    await context.route(saves, (route) =>
      route.request().method() === 'PATCH' ? route.fulfill(refuse) : route.continue(),
    );
    const refusal = page.waitForResponse((answer) => answer.status() === 500);
    await box('In App').press('Space');
    // Without this wait the next check could pass before the tick had changed at all, since it
    // expects the state from before the press.
    await refusal;
    await expectEventually(ticks, [true, false, true]);
    await context.unroute(saves);

    // The next tick brings nothing along of the refused one, and a new start shows what is stored.
    await box('Push').press('Space');
    // Only fcm changes. If the refused tick had been kept, database would be false here.
    await expectEventually(value, { database: true, fcm: true, mail: true });
    await page.reload();
    await openSettings(page, layout);
    assert.deepEqual(await ticks(), [true, true, true]);
  });
}
