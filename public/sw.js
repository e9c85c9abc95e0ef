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

// The library shows push messages too, so each would stand there twice: the messaging script alone may hear of them.
const listen = self.addEventListener;
self.addEventListener = (type, ...rest) => type !== 'push' && listen.call(self, type, ...rest);
importScripts('./ngsw-worker.js');
self.addEventListener = listen;
try {
  importScripts('./firebase-messaging-sw.js');
} catch (err) {
  // Without messages the application still has to start.
  console.error(err);
}
