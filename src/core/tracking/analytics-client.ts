/*
 * Gives two senders of analytics one shape, so that the caller need not know whether the native
 * plugin or the browser library does the work. Both turn the same calls into their own library's
 * form; the browser one also adds the page address without its query.
 */
import { registerPlugin } from '@capacitor/core';
import { initializeAnalytics, logEvent, setUserProperties } from 'firebase/analytics';
import { firebaseApp } from './firebase';
import { withoutQuery } from './without-query';

/** Where analytics go: through the native shell's plugin or straight from the browser. */
export interface AnalyticsClient {
  event(name: string, params: Record<string, unknown>): unknown;
  /**
   * Only the native client has it, so callers must allow for its absence.
   */
  userId?(id: string): unknown;
  properties(properties: Record<string, unknown>): unknown;
}

interface NativeAnalytics {
  logEvent(options: { name: string; params: Record<string, unknown> }): Promise<void>;
  setUserId(options: { userId: string }): Promise<void>;
  setUserProperty(options: { key: string; value: string | null }): Promise<void>;
}

export function nativeClient(): AnalyticsClient {
  const plugin = registerPlugin<NativeAnalytics>('FirebaseAnalytics');
  return {
    event: (name, params) => plugin.logEvent({ name, params }),
    userId: (userId) => plugin.setUserId({ userId }),
    // The plugin takes one property per call and only text or null; null passes through instead of
    // becoming "null".
    properties: (properties) =>
      Promise.all(
        Object.entries(properties).map(([key, value]) =>
          plugin.setUserProperty({ key, value: value === null ? null : String(value) }),
        ),
      ),
  };
}

export function webClient(): AnalyticsClient {
  // Otherwise the library takes the whole address.
  const page = () => ({ page_location: withoutQuery(location.href) });
  const analytics = initializeAnalytics(firebaseApp(), { config: page() });
  return {
    // The address is read anew for each event, and params of the same name win over it.
    event: (name, params) => logEvent(analytics, name, { ...page(), ...params }),
    properties: (properties) => setUserProperties(analytics, properties),
  };
}
