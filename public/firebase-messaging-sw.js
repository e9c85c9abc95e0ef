// Receives push messages while no page of the application is in front.
importScripts('./settings.js');

const { messagingSenderId, measurementId, ...project } = self.varnelSettings.firebase;

if (messagingSenderId) {
  importScripts('./assets/firebase/firebase-app-compat.js', './assets/firebase/firebase-messaging-compat.js');
  firebase.initializeApp({ messagingSenderId, ...project });
  firebase.messaging().onBackgroundMessage((message) => {
    console.log('[firebase-messaging-sw.js] Received background message', message);
  });
}
