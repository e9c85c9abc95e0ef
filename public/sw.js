// The one service worker of the site: keeps the application for the time without a network and receives push messages.
importScripts('./ngsw-worker.js');
try {
  importScripts('./firebase-messaging-sw.js');
} catch (err) {
  // Without messages the application still has to start.
  console.error(err);
}
