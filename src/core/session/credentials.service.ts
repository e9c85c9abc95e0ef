import { inject, Injectable } from '@angular/core';
import { Logger } from '../log/logger';
import { StorageService } from '../storage/storage.service';

/** The server's answer to a sign-in, kept whole. */
export interface Credentials {
  token_type: string;
  access_token: string;
}

const storageKey = 'credentials';

/** Holds who is signed in: in memory at once, on the device for the next start. */
@Injectable({ providedIn: 'root' })
export class CredentialsService {
  private readonly logger = new Logger('CredentialsService');
  private readonly storage = inject(StorageService);
  private record: Credentials | null = null;
  private isChanged = false;

  /** Resolves when the stored record has been read; a failed read counts as none. */
  readonly ready = this.restore();

  get credentials(): Credentials | null {
    return this.record;
  }

  isAuthenticated(): boolean {
    return this.record !== null;
  }

  /** Without `remember` the session lasts as long as the browser's window: the next person starts signed out. */
  async setCredentials(record?: Credentials | null, remember = true): Promise<void> {
    this.isChanged = true;
    this.record = record ?? null;
    if (!record) return this.storage.remove(storageKey);
    this.storage.isLasting = remember;
    await this.storage.set(storageKey, record);
    const stored = await this.storage.get<Credentials>(storageKey);
    if (stored?.access_token === record.access_token) return;
    // The device has no room for it, but this window may.
    this.storage.isLasting = false;
    await this.storage.set(storageKey, record);
  }

  /** Whether somebody has signed in since, in another tab of which this one has not heard yet. */
  async isReplaced(): Promise<boolean> {
    const stored = await this.storage.get<Credentials>(storageKey);
    return stored !== null && stored.access_token !== this.record?.access_token;
  }

  private async restore(): Promise<void> {
    try {
      const stored = await this.storage.get<Credentials>(storageKey);
      if (!this.isChanged) this.record = stored;
    } catch (err) {
      this.logger.error('err', err);
    }
  }
}
