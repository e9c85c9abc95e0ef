import { getMessaging, getToken, isSupported, onMessage, type Messaging } from 'firebase/messaging';
import { Observable } from 'rxjs';
import { environment } from '../environment/environment';
import { firebaseApp } from '../tracking/firebase';
import type { PushMessage } from './fcm.service';

/** Asks for the permission to notify; rejects where the browser knows no messages. Who says no may allow them later. */
export async function requestPermission(): Promise<void> {
  if (!(await isSupported())) throw new Error('Not supported.');
  await Notification.requestPermission();
}

/** The device's token, and again whenever the permission changes; empty while there is none. */
export function tokens(): Observable<string> {
  return new Observable((subscriber) => {
    const messaging = getMessaging(firebaseApp());
    const deliver = () => {
      readToken(messaging).then(
        (token) => subscriber.next(token),
        (err: unknown) => subscriber.error(err),
      );
    };
    deliver();
    let status: PermissionStatus | undefined;
    void navigator.permissions?.query({ name: 'notifications' }).then((permission) => {
      status = permission;
      if (!subscriber.closed) permission.addEventListener('change', deliver);
    });
    return () => status?.removeEventListener('change', deliver);
  });
}

/** Messages that arrive while a page is in front. */
export function foregroundMessages(): Observable<PushMessage> {
  return new Observable((subscriber) =>
    onMessage(getMessaging(firebaseApp()), ({ notification, data }) =>
      subscriber.next({ notification: { title: notification?.title, body: notification?.body }, data }),
    ),
  );
}

async function readToken(messaging: Messaging): Promise<string> {
  if (Notification.permission !== 'granted') return '';
  // The site's one worker receives the messages; without it the library registers one of its own.
  const serviceWorkerRegistration = environment.sw ? await navigator.serviceWorker.ready : undefined;
  return getToken(messaging, { serviceWorkerRegistration });
}
