/**
 * What a deployment chooses. `settings.js` puts such a record on the global scope before the application starts, so
 * one build serves every site. An empty value switches its service off.
 */
export interface Settings {
  production: boolean;
  sentryEnabled: boolean;
  /** The service worker and its update checks. */
  sw: boolean;
  /** Absolute, ends with "/". */
  apiUrl: string;
  oauthClientId: string;
  oauthClientSecret: string;
  firebase: FirebaseSettings;
  pusher: PusherSettings;
  googleClientId: string;
  googleRecaptchaSiteKey: string;
  googleMapsApiKey: string;
  hotjarSiteId: string;
  sentryDsn: string;
  /** Origins whose requests are traced, besides "localhost". */
  sentryTracedOrigins: string[];
  facebookPixelId: string;
  liveChatKey: string;
  appStoreUrl: string;
  googlePlayUrl: string;
  /** The end of the web host's name, with its leading dot: a deep link's route begins after it. */
  webHostSuffix: string;
  websiteUrl: string;
  helpUrl: string;
  communityUrl: string;
  /** In both ":language" stands for the user's language. */
  termsUrl: string;
  privacyUrl: string;
  instagramUrl: string;
  facebookUrl: string;
  linkedinUrl: string;
}

export interface FirebaseSettings {
  apiKey: string;
  authDomain: string;
  databaseURL: string;
  projectId: string;
  storageBucket: string;
  messagingSenderId: string;
  appId: string;
  measurementId: string;
}

export interface PusherSettings {
  key: string;
  cluster: string;
  /** Only for a realtime server of one's own. */
  host: string;
  port: number;
}

export const defaultSettings: Settings = {
  production: false,
  sentryEnabled: false,
  sw: false,
  apiUrl: '',
  oauthClientId: '1',
  oauthClientSecret: '',
  firebase: {
    apiKey: '',
    authDomain: '',
    databaseURL: '',
    projectId: '',
    storageBucket: '',
    messagingSenderId: '',
    appId: '',
    measurementId: '',
  },
  pusher: { key: '', cluster: 'eu', host: '', port: 0 },
  googleClientId: '',
  googleRecaptchaSiteKey: '',
  googleMapsApiKey: '',
  hotjarSiteId: '',
  sentryDsn: '',
  sentryTracedOrigins: [],
  facebookPixelId: '',
  liveChatKey: '',
  appStoreUrl: '',
  googlePlayUrl: '',
  webHostSuffix: '',
  websiteUrl: '',
  helpUrl: '',
  communityUrl: '',
  termsUrl: '',
  privacyUrl: '',
  instagramUrl: '',
  facebookUrl: '',
  linkedinUrl: '',
};
