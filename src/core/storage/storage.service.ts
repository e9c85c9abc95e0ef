import { Injectable } from '@angular/core';
import { Preferences } from '@capacitor/preferences';
import { parse, stringify } from 'flatted';

/**
 * Small values that the device keeps while somebody is signed in. Sign-out empties it; what must survive lies in the
 * browser's local storage directly. The stored form survives shared and circular references.
 */
@Injectable({ providedIn: 'root' })
export class StorageService {
  /** A stored null is a value: only a missing entry gives the default. */
  async get<Value>(key: string, defaultValue: Value, namespace?: string | null): Promise<Value>;
  async get<Value>(key: string, defaultValue?: null, namespace?: string | null): Promise<Value | null>;
  async get(key: string, defaultValue: unknown = null, namespace: string | null = null): Promise<unknown> {
    const { value } = await Preferences.get({ key: this.getKeyByNamespace(key, namespace) });
    return value === null ? defaultValue : (parse(value) as unknown);
  }

  set(key: string, value: unknown, namespace: string | null = null): Promise<void> {
    return Preferences.set({ key: this.getKeyByNamespace(key, namespace), value: stringify(value) });
  }

  remove(key: string, namespace: string | null = null): Promise<void> {
    return Preferences.remove({ key: this.getKeyByNamespace(key, namespace) });
  }

  clear(): Promise<void> {
    return Preferences.clear();
  }

  getKeyByNamespace(key: string, namespace: string | null = null): string {
    return namespace ? `${namespace}_${key}` : key;
  }
}
