/*
 * Checks what `createEnvironment` derives from the settings, once with an API address and once
 * with the defaults alone.
 */
import { createEnvironment } from './environment';
import { defaultSettings } from './settings';

describe('environment', () => {
  it('gives the realtime client the API’s own address for permission to join a channel', () => {
    // The final "/" matters, because the endpoint is made by plain joining.
    const { api, pusher } = createEnvironment({ ...defaultSettings, apiUrl: 'https://api.example/' });

    expect(api).toEqual({ url: 'https://api.example/', version: 'v1' });
    expect(pusher.authEndpoint).toBe('https://api.example/broadcasting/auth');
  });

  it('keeps every outside service off until a deployment names it', () => {
    const environment = createEnvironment(defaultSettings);

    expect(environment.sentryEnabled).toBe(false);
    // Five single values and the eight fields of `firebaseConfig` make 13; a new field there
    // changes the count.
    expect([
      environment.pusher.key,
      environment.googleMapsApiKey,
      environment.google_recaptcha_site_key,
      environment.google_login_provider.clientId,
      environment.hotjar_site_id,
      ...Object.values<string>({ ...environment.firebaseConfig }),
    ]).toEqual(Array.from({ length: 13 }, () => ''));
  });
});
