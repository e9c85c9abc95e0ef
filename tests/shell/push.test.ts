/*
 * Delivers push messages to the service worker over a DevTools session and checks the
 * notifications that the browser itself then holds. The page is first sent to an empty address, so
 * the worker has to act with no application page open. The titles are read from the worker's
 * registration, before and after a press on the first notification.
 */
import assert from 'node:assert/strict';
import { it } from 'node:test';
import { defaultSettings } from '../../src/core/environment/settings';
import { applicationForTests } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

/** What the worker's own scope has: the types are those of pages. */
interface Worker {
  registration: ServiceWorkerRegistration;
  clients: { openWindow(url: string): Promise<void> };
}

/**
 * Declared by hand because the page's types lack it; the value exists in the worker's scope, so it
 * can be used only inside `worker.evaluate`.
 */
declare const NotificationEvent: new (type: string, options: { notification: Notification }) => Event;

const open = applicationForTests();

it('shows a push message once while no page is open, and a press opens the application', async () => {
  const accounts = { apiKey: 'key', projectId: 'salon', appId: '1:1:web:1', messagingSenderId: '1' };
  const { page, context, server } = await open({
    settings: { sw: true, firebase: { ...defaultSettings.firebase, ...accounts } },
  });
  await context.grantPermissions(['notifications']);
  await page.waitForFunction(async () => Boolean((await navigator.serviceWorker.ready).active));
  const worker = context.serviceWorkers()[0]!;
  const browser = await context.newCDPSession(page);
  const registrations: string[] = [];
  browser.on('ServiceWorker.workerRegistrationUpdated', (event) =>
    registrations.push(...event.registrations.map(({ registrationId }) => registrationId)),
  );
  await browser.send('ServiceWorker.enable');
  await page.goto('about:blank');
  // The id of the registration arrives as an event, and `deliver` reads the first one without a
  // check.
  await expectEventually(() => Promise.resolve(registrations.length > 0), true);
  const deliver = (title: string) =>
    browser.send('ServiceWorker.deliverPushMessage', {
      origin: new URL(server.siteUrl).origin,
      registrationId: registrations[0]!,
      data: JSON.stringify({ notification: { title }, from: '1', fcmMessageId: title }),
    });
  const shown = () =>
    worker.evaluate(async () => {
      const { registration } = globalThis as unknown as Worker;
      return (await registration.getNotifications()).map(({ title }) => title);
    });

  await deliver('Ana, 10:00');
  await expectEventually(shown, ['Ana, 10:00']);
  // A second showing of the first one would have come by now.
  await deliver('Ivan, 11:00');
  await expectEventually(shown, ['Ana, 10:00', 'Ivan, 11:00']);

  const opened = await worker.evaluate(async () => {
    const { clients, registration } = globalThis as unknown as Worker;
    // The first entry is 'Ana, 10:00', as the list just awaited shows.
    const [notification] = await registration.getNotifications();
    return new Promise<string>((resolve) => {
      // Browsers open windows only for a true press.
      clients.openWindow = (url) => Promise.resolve(resolve(url));
      dispatchEvent(new NotificationEvent('notificationclick', { notification: notification! }));
    });
  });
  assert.equal(opened, server.siteUrl);
  // The press also closes its own notification: of the two titles only the second is left.
  await expectEventually(shown, ['Ivan, 11:00']);
});
