/*
 * Runs secureStorage on hand-made windows, one that refuses access to its storages and one whose
 * storage is full. The real window stays untouched.
 */
import { secureStorage } from './window-storage';

/**
 * Its length can be read, so secureStorage keeps such a storage and merely wraps setItem on the
 * prototype.
 */
class Storage {
  length = 0;
  setItem(): void {
    throw new DOMException('full', 'QuotaExceededError');
  }
}

const denied = () => {
  throw new DOMException('denied', 'SecurityError');
};

it('keeps entries for the window alone where the browser forbids to store them', () => {
  const window = { Storage } as unknown as Window & typeof globalThis;
  for (const name of ['localStorage', 'sessionStorage']) {
    // Has to be configurable, or secureStorage could not put its replacement in place.
    Object.defineProperty(window, name, { get: denied, configurable: true });
  }
  secureStorage(window);
  // Read after the call, since the getters threw before it.
  const { localStorage, sessionStorage } = window;
  localStorage.setItem('language', 'bg');
  localStorage.setItem('theme', '1');
  expect([localStorage.getItem('language'), sessionStorage.getItem('language')]).toEqual(['bg', null]);
  expect([Object.keys(localStorage).join(), localStorage.length, localStorage.key(0)]).toEqual([
    'language,theme',
    2,
    'language',
  ]);
  localStorage.clear();
  expect(localStorage).toHaveLength(0);
});

it('goes on where the storage is full', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const storage = new Storage() as unknown as globalThis.Storage;
  secureStorage({ Storage, localStorage: storage, sessionStorage: storage } as unknown as Window & typeof globalThis);
  expect(() => storage.setItem('language', 'bg')).not.toThrow();
});
