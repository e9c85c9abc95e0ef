// The one service worker of the site: keeps the application for the time without a network and receives push messages.

// The library answers a lost connection with a 504 of its own, which reads as a fault of the server. So it never sees
// requests to the server or to other hosts: this listener comes first.
self.addEventListener('fetch', (event) => {
  const site = self.registration.scope;
  const server = self.varnelSettings?.apiUrl;
  const { url } = event.request;
  const isForServer = server && server !== site && url.startsWith(server);
  if (isForServer || !url.startsWith(site)) event.stopImmediatePropagation();
});

importScripts('./ngsw-worker.js');
try {
  importScripts('./firebase-messaging-sw.js');
} catch (err) {
  // Without messages the application still has to start.
  console.error(err);
}
