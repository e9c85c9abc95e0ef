import { Logger } from '../log/logger';

const logger = new Logger('Storage');

/** Keeps its entries as properties, as the browser's own does: some look there for the keys. */
class MemoryStorage {
  [key: string]: unknown;

  get length(): number {
    return Object.keys(this).length;
  }

  key(index: number): string | null {
    return Object.keys(this)[index] ?? null;
  }

  getItem(key: string): string | null {
    return Object.hasOwn(this, key) ? String(this[key]) : null;
  }

  setItem(key: string, value: string): void {
    this[key] = String(value);
  }

  removeItem(key: string): void {
    delete this[key];
  }

  clear(): void {
    for (const key of Object.keys(this)) delete this[key];
  }
}

/**
 * Whoever forbids the browser to store anything gets the application for this window alone. Where the storage is full,
 * what is new is not kept, and the application goes on.
 */
export function secureStorage(window: Window & typeof globalThis): void {
  for (const name of ['localStorage', 'sessionStorage'] as const) {
    try {
      void window[name].length;
    } catch {
      Object.defineProperty(window, name, { value: new MemoryStorage(), configurable: true });
    }
  }
  const { prototype } = window.Storage;
  const keep = Reflect.get(prototype, 'setItem');
  prototype.setItem = function (key, value) {
    try {
      keep.call(this, key, value);
    } catch (err) {
      logger.error('err', err);
    }
  };
}
