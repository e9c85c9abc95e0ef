/*
 * Turns the environment variables of a deployment into the settings of the application, and these
 * into a script for the browser. A table gives each variable a small function that writes its
 * value into a settings object. `settingsFrom` applies the table to a fresh copy of the defaults,
 * and `settingsScript` writes the result as an assignment to a global.
 */
import { defaultSettings, type Settings } from '../src/core/environment/settings';

/**
 * Changes the settings it is given; what the arrow functions return is ignored.
 */
type Read = (value: string, settings: Settings) => void;

/**
 * Any other value means off, an empty one too: `Yes` is on, `0` and `enabled` are off.
 */
const isOn = (value: string) => ['1', 'true', 'on', 'yes'].includes(value.toLowerCase());

/** The environment variables of a deployment, each with its place in the settings. */
const variables: Record<string, Read> = {
  // Leaves exactly one slash at the end, however many were given: `/api` and `/api//` both become
  // `/api/`.
  VARNEL_API_URL: (value, settings) => (settings.apiUrl = value.replace(/\/*$/, '/')),
  VARNEL_PRODUCTION: (value, settings) => (settings.production = isOn(value)),
  VARNEL_SERVICE_WORKER: (value, settings) => (settings.sw = isOn(value)),
  VARNEL_OAUTH_CLIENT_ID: (value, settings) => (settings.oauthClientId = value),
  VARNEL_OAUTH_CLIENT_SECRET: (value, settings) => (settings.oauthClientSecret = value),
  VARNEL_PUSHER_KEY: (value, settings) => (settings.pusher.key = value),
  VARNEL_PUSHER_CLUSTER: (value, settings) => (settings.pusher.cluster = value),
  VARNEL_PUSHER_HOST: (value, settings) => (settings.pusher.host = value),
  // The environment holds only text, while the settings keep the port as a number.
  VARNEL_PUSHER_PORT: (value, settings) => (settings.pusher.port = Number(value)),
  VARNEL_FIREBASE_API_KEY: (value, settings) => (settings.firebase.apiKey = value),
  VARNEL_FIREBASE_AUTH_DOMAIN: (value, settings) => (settings.firebase.authDomain = value),
  VARNEL_FIREBASE_DATABASE_URL: (value, settings) => (settings.firebase.databaseURL = value),
  VARNEL_FIREBASE_PROJECT_ID: (value, settings) => (settings.firebase.projectId = value),
  VARNEL_FIREBASE_STORAGE_BUCKET: (value, settings) => (settings.firebase.storageBucket = value),
  VARNEL_FIREBASE_MESSAGING_SENDER_ID: (value, settings) => (settings.firebase.messagingSenderId = value),
  VARNEL_FIREBASE_APP_ID: (value, settings) => (settings.firebase.appId = value),
  VARNEL_FIREBASE_MEASUREMENT_ID: (value, settings) => (settings.firebase.measurementId = value),
  VARNEL_GOOGLE_CLIENT_ID: (value, settings) => (settings.googleClientId = value),
  VARNEL_GOOGLE_RECAPTCHA_SITE_KEY: (value, settings) => (settings.googleRecaptchaSiteKey = value),
  VARNEL_GOOGLE_MAPS_API_KEY: (value, settings) => (settings.googleMapsApiKey = value),
  VARNEL_HOTJAR_SITE_ID: (value, settings) => (settings.hotjarSiteId = value),
  VARNEL_FACEBOOK_PIXEL_ID: (value, settings) => (settings.facebookPixelId = value),
  VARNEL_LIVE_CHAT_KEY: (value, settings) => (settings.liveChatKey = value),
  // Reporting has no switch of its own here: an address turns it on, and a variable that is set
  // but empty turns it off. Without the variable both settings keep their defaults.
  VARNEL_SENTRY_DSN: (value, settings) => {
    settings.sentryDsn = value;
    settings.sentryEnabled = value !== '';
  },
  // Commas, spaces and line breaks all separate: `one, two,` gives two entries, as the filter
  // drops the empty piece after the last comma.
  VARNEL_SENTRY_TRACED_ORIGINS: (value, settings) =>
    (settings.sentryTracedOrigins = value.split(/[\s,]+/).filter(Boolean)),
  VARNEL_APP_STORE_URL: (value, settings) => (settings.appStoreUrl = value),
  VARNEL_GOOGLE_PLAY_URL: (value, settings) => (settings.googlePlayUrl = value),
  VARNEL_WEB_HOST_SUFFIX: (value, settings) => (settings.webHostSuffix = value),
  VARNEL_WEBSITE_URL: (value, settings) => (settings.websiteUrl = value),
  VARNEL_HELP_URL: (value, settings) => (settings.helpUrl = value),
  VARNEL_COMMUNITY_URL: (value, settings) => (settings.communityUrl = value),
  VARNEL_TERMS_URL: (value, settings) => (settings.termsUrl = value),
  VARNEL_PRIVACY_URL: (value, settings) => (settings.privacyUrl = value),
  VARNEL_INSTAGRAM_URL: (value, settings) => (settings.instagramUrl = value),
  VARNEL_FACEBOOK_URL: (value, settings) => (settings.facebookUrl = value),
  VARNEL_LINKEDIN_URL: (value, settings) => (settings.linkedinUrl = value),
};

/** A real site is in production and works without a network unless told otherwise. */
export function settingsFrom(env: Record<string, string | undefined>): Settings {
  // The spread alone would share the nested `pusher` and `firebase` objects, and the functions
  // above would then write into the defaults themselves. Production and the service worker are set
  // before the variables are read, so that these can still turn them off.
  const settings = structuredClone({ ...defaultSettings, production: true, sw: true });
  for (const [name, read] of Object.entries(variables)) {
    const value = env[name];
    // Only an absent variable keeps the default; an empty one is passed on and replaces it. Values
    // are trimmed here, so the functions need not do so.
    if (value !== undefined) read(value.trim(), settings);
  }
  return settings;
}

/** The text of `settings.js`. */
export function settingsScript(settings: Settings): string {
  // JSON can stand as a JavaScript expression, so quotes and line breaks in a value are escaped
  // and the script stays valid.
  return `globalThis.varnelSettings = ${JSON.stringify(settings)};\n`;
}
