import { Injectable } from '@angular/core';
import { Preferences } from '@capacitor/preferences';
import { parse, stringify } from 'flatted';

/** Begins the keys of what ends with the browser's window. */
const windowPrefix = 'window.';
/** Begins the keys in which windows of one browser differ. */
const ownPrefix = 'own.';

/**
 * Small values that the device keeps while somebody is signed in. Sign-out empties it; what must survive lies in the
 * browser's local storage directly. The stored form survives shared and circular references.
 */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private staysOnDevice = windowKeys(windowPrefix).length === 0;

  /** False without "Keep me logged in": whatever is kept then ends with the browser's window. */
  get isLasting(): boolean {
    return this.staysOnDevice;
  }

  set isLasting(isLasting: boolean) {
    this.staysOnDevice = isLasting;
    if (isLasting) clearWindow(windowPrefix);
  }

  /** A stored null is a value: only a missing entry gives the default. */
  async get<Value>(key: string, defaultValue: Value, namespace?: string | null): Promise<Value>;
  async get<Value>(key: string, defaultValue?: null, namespace?: string | null): Promise<Value | null>;
  async get(key: string, defaultValue: unknown = null, namespace: string | null = null): Promise<unknown> {
    const place = this.getKeyByNamespace(key, namespace);
    const value = this.isLasting
      ? (await Preferences.get({ key: place })).value
      : sessionStorage.getItem(windowPrefix + place);
    return value === null ? defaultValue : (parse(value) as unknown);
  }

  async set(key: string, value: unknown, namespace: string | null = null): Promise<void> {
    const place = this.getKeyByNamespace(key, namespace);
    if (this.isLasting) await Preferences.set({ key: place, value: stringify(value) });
    else sessionStorage.setItem(windowPrefix + place, stringify(value));
  }

  async remove(key: string, namespace: string | null = null): Promise<void> {
    const place = this.getKeyByNamespace(key, namespace);
    if (this.isLasting) await Preferences.remove({ key: place });
    else sessionStorage.removeItem(windowPrefix + place);
  }

  /** For this window and its reloads: what another window of the browser keeps under the key is its own. */
  setOwn(key: string, value: string): void {
    sessionStorage.setItem(ownPrefix + key, value);
  }

  getOwn(key: string): string | null {
    return sessionStorage.getItem(ownPrefix + key);
  }

  /** Nothing is left of what this window has kept for itself. */
  forgetWindow(): void {
    this.isLasting = true;
    clearWindow(ownPrefix);
  }

  clear(): Promise<void> {
    clearWindow(windowPrefix);
    clearWindow(ownPrefix);
    return Preferences.clear();
  }

  getKeyByNamespace(key: string, namespace: string | null = null): string {
    return namespace ? `${namespace}_${key}` : key;
  }
}

function windowKeys(prefix: string): string[] {
  return Object.keys(sessionStorage).filter((key) => key.startsWith(prefix));
}

function clearWindow(prefix: string): void {
  for (const key of windowKeys(prefix)) sessionStorage.removeItem(key);
}
