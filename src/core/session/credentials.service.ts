import { inject, Injectable } from '@angular/core';
import { parse, stringify } from 'flatted';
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

  /** Without `remember` the record lasts as long as the browser's window: the next person starts signed out. */
  async setCredentials(record?: Credentials | null, remember = true): Promise<void> {
    this.isChanged = true;
    this.record = record ?? null;
    sessionStorage.removeItem(storageKey);
    if (record && !remember) sessionStorage.setItem(storageKey, stringify(record));
    await (record && remember ? this.storage.set(storageKey, record) : this.storage.remove(storageKey));
  }

  private async restore(): Promise<void> {
    try {
      const text = sessionStorage.getItem(storageKey);
      const stored = text ? (parse(text) as Credentials) : await this.storage.get<Credentials>(storageKey);
      if (!this.isChanged) this.record = stored;
    } catch (err) {
      this.logger.error('err', err);
    }
  }
}
