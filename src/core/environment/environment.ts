/*
 * Builds the application's configuration once, when the module is first loaded: the deployment's
 * settings are laid over the defaults, and the environment record is derived from the result.
 * `varnelSettings` must therefore be on the global scope before that; replacing it later has no
 * effect. The merge is shallow, so a deployment that sets `pusher` or `firebase` replaces the
 * whole default record and must give all its fields.
 */
import { version } from '../../../package.json';
import { defaultSettings, type FirebaseSettings, type PusherSettings, type Settings } from './settings';

declare global {
  /** Put there by `settings.js`. Workers read it too. */
  var varnelSettings: Partial<Settings> | undefined;
}

// The build fills these in: a cached application keeps its own identity beside newer settings.
declare const APP_BUILD: string;
declare const APP_BUILD_DATE: string;

export interface SupportedLanguage {
  key: string;
  name: string;
  flag: string;
}

export interface Environment {
  appVersion: string;
  appBuild: string;
  appBuildDate: string;
  production: boolean;
  sentryEnabled: boolean;
  sw: boolean;
  /**
   * The same value as `appVersion`, from package.json. The version inside `api` is independent of
   * it and fixed to "v1".
   */
  version: string;
  defaultLanguage: string;
  supportedLanguages: readonly SupportedLanguage[];
  api: { url: string; version: string };
  oauth: { grant_type: string; client_id: string; client_secret: string };
  firebaseConfig: FirebaseSettings;
  pusher: PusherSettings & { authEndpoint: string };
  google_login_provider: { clientId: string };
  google_recaptcha_site_key: string;
  googleMapsApiKey: string;
  hotjar_site_id: string;
}

/**
 * Depends on nothing global but the build's constants, so tests can pass settings of their own.
 * `apiUrl` is joined to the endpoint's path without a separator and must bring its own final "/".
 */
export function createEnvironment(settings: Settings): Environment {
  return {
    appVersion: version,
    appBuild: APP_BUILD,
    appBuildDate: APP_BUILD_DATE,
    production: settings.production,
    sentryEnabled: settings.sentryEnabled,
    sw: settings.sw,
    version,
    defaultLanguage: 'en',
    supportedLanguages: [
      { key: 'bg', name: 'Български', flag: '🇧🇬' },
      { key: 'en', name: 'English', flag: '🇬🇧' },
    ],
    api: { url: settings.apiUrl, version: 'v1' },
    oauth: {
      grant_type: 'password',
      client_id: settings.oauthClientId,
      client_secret: settings.oauthClientSecret,
    },
    firebaseConfig: settings.firebase,
    pusher: { ...settings.pusher, authEndpoint: `${settings.apiUrl}broadcasting/auth` },
    google_login_provider: { clientId: settings.googleClientId },
    google_recaptcha_site_key: settings.googleRecaptchaSiteKey,
    googleMapsApiKey: settings.googleMapsApiKey,
    hotjar_site_id: settings.hotjarSiteId,
  };
}

/** The settings that stand beside the environment record: store pages, web sites, accounts of outside services. */
export const settings: Readonly<Settings> = { ...defaultSettings, ...globalThis.varnelSettings };

export const environment: Readonly<Environment> = createEnvironment(settings);
