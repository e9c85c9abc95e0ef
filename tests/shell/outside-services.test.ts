/*
 * Runs the application in a browser against services outside it: push messages, the notification
 * permission and analytics. The messages are delivered over a DevTools session, straight to the
 * service worker, and the answers are read back from the worker's or the page's own global scope.
 * What the tests' browser cannot do is replaced by small functions, and each of these has to be in
 * place before the step that calls it. Most results come late, so they are waited for rather than
 * read once.
 */
import assert from 'node:assert/strict';
import { it } from 'node:test';
import { defaultSettings } from '../../src/core/environment/settings';
import { applicationForTests, emptyPage } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

/** The worker's own scope, of which the types know only a page's. */
interface Worker {
  clients: { openWindow(url: string): Promise<void>; matchAll(options: object): Promise<unknown[]> };
  shown: string[];
}

declare global {
  /** Calls of the analytics script, each with its arguments. */
  var dataLayer: Iterable<unknown>[] | undefined;
}

const open = applicationForTests();

const accounts = { apiKey: 'key', projectId: 'salon', appId: '1:1:web:1', messagingSenderId: '1' };
/**
 * The four account values are laid over the default firebase settings, so whatever else the
 * defaults hold stays as it is.
 */
const settings = { sw: true, firebase: { ...defaultSettings.firebase, ...accounts } };

it('shows a push message once while no page is open, and a press opens the application', async () => {
  const { page, context, server } = await open({ settings });
  await context.grantPermissions(['notifications']);
  await page.waitForFunction(async () => Boolean((await navigator.serviceWorker.ready).active));
  const worker = context.serviceWorkers()[0]!;
  const browser = await context.newCDPSession(page);
  const registrations: string[] = [];
  // The listener comes before `enable`, so that registrations reported on enabling are not missed.
  browser.on('ServiceWorker.workerRegistrationUpdated', (event) =>
    registrations.push(...event.registrations.map(({ registrationId }) => registrationId)),
  );
  await browser.send('ServiceWorker.enable');
  await page.goto('about:blank');
  await expectEventually(() => Promise.resolve(registrations.length > 0), true);
  // Counted by the worker itself, including windows it does not control; delivery waits until the
  // count is 0, as an open page could change how a message is handled.
  const pages = async () =>
    (await (globalThis as unknown as Worker).clients.matchAll({ type: 'window', includeUncontrolled: true })).length;
  await expectEventually(() => worker.evaluate(pages), 0);
  // The title doubles as the message id, so two deliveries with different titles are two different
  // messages.
  const deliver = (title: string) =>
    browser.send('ServiceWorker.deliverPushMessage', {
      origin: new URL(server.siteUrl).origin,
      registrationId: registrations[0]!,
      data: JSON.stringify({ notification: { title }, from: '1', fcmMessageId: title }),
    });
  // The browser of the tests has nowhere to show them.
  await worker.evaluate(() => {
    // One array under two names: the replaced function pushes to the local one, and later calls
    // read it from the global scope.
    const shown: string[] = ((globalThis as unknown as Worker).shown = []);
    ServiceWorkerRegistration.prototype.showNotification = (title) => Promise.resolve(void shown.push(title));
  });
  const shown = () => worker.evaluate(() => (globalThis as unknown as Worker).shown);

  await deliver('Ana, 10:00');
  await expectEventually(shown, ['Ana, 10:00']);
  // A second showing of the first one would have come by now.
  await deliver('Ivan, 11:00');
  await expectEventually(shown, ['Ana, 10:00', 'Ivan, 11:00']);

  const opened = await worker.evaluate(
    () =>
      new Promise<string>((resolve) => {
        const { clients } = globalThis as unknown as Worker;
        // Opening a window ends the promise with the address, which `evaluate` then hands back to
        // the test.
        clients.openWindow = (url) => Promise.resolve(resolve(url));
        // A plain event lacks these members, so they are added; `Boolean` serves as a function
        // that takes any argument and has no effect.
        const press = { notification: { close: Boolean }, waitUntil: Boolean };
        dispatchEvent(Object.assign(new Event('notificationclick'), press));
      }),
  );
  assert.equal(opened, server.siteUrl);
});

it('asks for messages once notifications are allowed, also after a refusal', async () => {
  const { page, context } = await open({ path: emptyPage, settings });
  // The browser of the tests has no service for messages.
  await page.addInitScript(() => {
    // The assignment is also the error's message, so one expression marks the title and refuses
    // the subscription.
    PushManager.prototype.subscribe = () => Promise.reject(new Error((document.title = 'Asked')));
  });
  // The wait begins before the page is loaded, or the message could pass unheard.
  const refused = page.waitForEvent('console', (message) => message.text().includes('Token is empty'));
  await page.goto('/auth/login');
  await refused;
  // Without a window the browser calls notifications denied, whatever it was told.
  await page.evaluate(() => Object.defineProperty(Notification, 'permission', { value: 'granted' }));
  await context.grantPermissions(['notifications']);
  await expectEventually(() => page.title(), 'Asked');
});

it('tells analytics nothing of what staff search for', async () => {
  const firebase = { ...settings.firebase, measurementId: 'G-1' };
  const { page, context } = await open({ user: 'owner', path: emptyPage, settings: { firebase } });
  await context.route(/google/, (route) => route.abort());
  await page.goto('/clients?keywords=Ana');
  // Without an event in the queue the check for the name below would pass on nothing.
  await page.waitForFunction(() => globalThis.dataLayer?.some(([name]) => name === 'event'));

  // A command may be an arguments object, which JSON would write with numbered keys; spreading
  // makes it a plain list.
  const sent = await page.evaluate(() => JSON.stringify(globalThis.dataLayer!.map((command) => [...command])));
  // The closing quote right after `/clients` proves that `?keywords=Ana` was cut off.
  assert.match(sent, /"page_location":"[^"]+\/clients"/);
  assert.doesNotMatch(sent, /Ana/);
});
