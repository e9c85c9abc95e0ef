import { getApp, getApps, initializeApp, type FirebaseApp } from 'firebase/app';
import { environment } from '../environment/environment';

/** The one cloud project of the page, shared by analytics and push messages. */
export function firebaseApp(): FirebaseApp {
  return getApps().length ? getApp() : initializeApp(environment.firebaseConfig);
}
