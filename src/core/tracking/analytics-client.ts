import { registerPlugin } from '@capacitor/core';
import { getAnalytics, logEvent, setUserProperties } from 'firebase/analytics';
import { firebaseApp } from './firebase';

/** Where analytics go: through the native shell's plugin or straight from the browser. */
export interface AnalyticsClient {
  event(name: string, params: Record<string, unknown>): unknown;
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
    properties: (properties) =>
      Promise.all(
        Object.entries(properties).map(([key, value]) =>
          plugin.setUserProperty({ key, value: value === null ? null : String(value) }),
        ),
      ),
  };
}

export function webClient(): AnalyticsClient {
  const analytics = getAnalytics(firebaseApp());
  return {
    event: (name, params) => logEvent(analytics, name, params),
    properties: (properties) => setUserProperties(analytics, properties),
  };
}
