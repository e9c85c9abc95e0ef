// Receives push messages while no page of the application is in front.
importScripts('./settings.js');

const { messagingSenderId, measurementId, ...project } = self.varnelSettings.firebase;

if (messagingSenderId) {
  // Before the library's own listener, which opens the page that a message names, and nothing where it names none.
  self.addEventListener('notificationclick', (event) => {
    const { fcmOptions, notification } = event.notification.data?.FCM_MSG ?? {};
    if (fcmOptions?.link || notification?.click_action) return;
    event.stopImmediatePropagation();
    event.notification.close();
    event.waitUntil(showApplication());
  });
  importScripts('./assets/firebase/firebase-app-compat.js', './assets/firebase/firebase-messaging-compat.js');
  firebase.initializeApp({ messagingSenderId, ...project });
  firebase.messaging().onBackgroundMessage((message) => {
    console.log('[firebase-messaging-sw.js] Received background message', message);
  });
}

/** Brings the application to the front, or opens it. */
async function showApplication() {
  const site = new URL('./', self.location.href).href;
  const pages = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  const page = pages.find(({ url }) => url.startsWith(site));
  await (page ? page.focus() : self.clients.openWindow(site));
}
