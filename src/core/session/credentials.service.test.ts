/*
 * Signs in twice, the second time with a `localStorage` that keeps nothing new, and reads the
 * token back through a fresh `StorageService`, as after a reload.
 */
import { TestBed } from '@angular/core/testing';
import { StorageService } from '../storage/storage.service';
import { CredentialsService } from './credentials.service';

const ofToken = (access_token: string) => ({ token_type: 'Bearer', access_token });

it('keeps a sign-in through a reload of its window where the device has no room for it', async () => {
  localStorage.clear();
  sessionStorage.clear();
  const credentials = TestBed.inject(CredentialsService);
  // Leaves an older record on the device, which must not win over the newer one.
  await credentials.setCredentials(ofToken('yesterday'));
  const setItem = Reflect.get(Storage.prototype, 'setItem');
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, key, value) {
    // Drops the write without an error, so only the read-back in `setCredentials` can notice it.
    if (this !== localStorage) setItem.call(this, key, value);
  });
  await credentials.setCredentials(ofToken('today'));

  const { access_token } = (await new StorageService().get<{ access_token: string }>('credentials'))!;
  expect(access_token).toBe('today');
});
