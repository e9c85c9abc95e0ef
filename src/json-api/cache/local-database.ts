import { Injectable } from '@angular/core';
import { Logger } from '../../core/log/logger';
import type { JsonApiDocument } from '../document';

export interface StoredAnswer {
  document: JsonApiDocument;
  /** When it was asked for, in milliseconds. */
  time: number;
  /** The path of the data service that asked. */
  path: string;
  /** In which the server was asked. */
  language: string;
}

const databaseName = 'records';
const storeName = 'answers';
/** The row that tells whose answers these are. No address is empty. */
const ownerKey = '';
/** Milliseconds. Nothing is asked for with a longer time to live. */
const longestLife = 24 * 60 * 60 * 1000;
/** Milliseconds. A database that is slower than the server is of no use. */
const patience = 1000;

/**
 * Answers in the browser's own database. It only saves requests: whatever goes wrong with it, the caller hears that
 * nothing is stored, and a broken database is thrown away and built anew.
 *
 * All tabs share it. After a sign-out in one of them the rows are somebody else's: the other tabs, which may still hold
 * answers for the former user, neither read nor write any more.
 */
@Injectable({ providedIn: 'root' })
export class LocalDatabase {
  readonly isAvailable = typeof indexedDB !== 'undefined';

  private readonly logger = new Logger('LocalDatabase');
  private opened?: Promise<IDBDatabase>;
  private connection?: IDBDatabase;
  private owner?: string;
  private failures = 0;

  async read(address: string): Promise<StoredAnswer | undefined> {
    const row = await this.use('readonly', (answers) => settled<unknown>(answers.get(address)));
    return isAnswer(row) ? row : undefined;
  }

  async write(address: string, answer: StoredAnswer): Promise<void> {
    await this.use('readwrite', (answers) => settled(answers.put(answer, address)));
  }

  async removePath(path: string): Promise<void> {
    await this.use('readwrite', (answers) => remove(answers, answers.index('path').getAllKeys(path)));
  }

  async removeAll(): Promise<void> {
    await this.use('readwrite', (answers) => remove(answers, answers.index('path').getAllKeys()));
  }

  /** Empties it for the next user. Rejects when something may be left. */
  async clear(): Promise<void> {
    if (!this.isAvailable) return;
    this.owner = newOwner();
    await inTime(this.handOver().catch(() => this.destroy()));
  }

  private async use<Result>(
    mode: IDBTransactionMode,
    work: (answers: IDBObjectStore) => Promise<Result>,
  ): Promise<Result | undefined> {
    if (!this.isAvailable || this.failures > 1) return undefined;
    try {
      return await inTime(this.run(mode, work));
    } catch (err) {
      this.logger.warn('Building the local database anew', err);
      this.failures++;
      this.destroy().catch((err: unknown) => this.logger.warn('err', err));
      return undefined;
    }
  }

  private async run<Result>(
    mode: IDBTransactionMode,
    work: (answers: IDBObjectStore) => Promise<Result>,
  ): Promise<Result | undefined> {
    const database = await this.open();
    const answers = database.transaction(storeName, mode).objectStore(storeName);
    const owner = await settled<unknown>(answers.get(ownerKey));
    return owner === this.owner ? work(answers) : undefined;
  }

  private open(): Promise<IDBDatabase> {
    if (this.opened) return this.opened;
    const request = indexedDB.open(databaseName, 1);
    request.onupgradeneeded = () => {
      const answers = request.result.createObjectStore(storeName);
      for (const name of ['path', 'time']) answers.createIndex(name, name);
    };
    this.opened = settled(request).then((database) => this.prepare(database));
    return this.opened;
  }

  private async prepare(database: IDBDatabase): Promise<IDBDatabase> {
    this.connection = database;
    // Another tab throws the database away, or the browser does.
    database.onversionchange = database.onclose = () => this.disconnect();
    const answers = database.transaction(storeName, 'readwrite').objectStore(storeName);
    const owner = (await settled<unknown>(answers.get(ownerKey))) as string | undefined;
    this.owner ??= owner ?? newOwner();
    if (owner === undefined) await settled(answers.put(this.owner, ownerKey));
    await remove(answers, answers.index('time').getAllKeys(IDBKeyRange.upperBound(Date.now() - longestLife)));
    return database;
  }

  private async handOver(): Promise<void> {
    const transaction = (await this.open()).transaction(storeName, 'readwrite');
    const answers = transaction.objectStore(storeName);
    answers.clear();
    answers.put(this.owner, ownerKey);
    await new Promise((resolve, reject) => {
      transaction.oncomplete = resolve;
      transaction.onabort = () => reject(transaction.error ?? new Error('The transaction was given up'));
    });
  }

  private disconnect(): void {
    this.connection?.close();
    this.connection = this.opened = undefined;
  }

  private async destroy(): Promise<void> {
    this.disconnect();
    await settled(indexedDB.deleteDatabase(databaseName));
  }
}

function settled<Result>(request: IDBRequest<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error ?? new Error('The request failed'));
  });
}

function inTime<Result>(work: Promise<Result>): Promise<Result> {
  return Promise.race([
    work,
    new Promise<never>((_, reject) => setTimeout(() => reject(new Error('No answer in time')), patience)),
  ]);
}

async function remove(answers: IDBObjectStore, keys: IDBRequest<IDBValidKey[]>): Promise<void> {
  for (const key of await settled(keys)) answers.delete(key);
}

function isAnswer(row: unknown): row is StoredAnswer {
  return typeof row === 'object' && row !== null && 'document' in row && 'time' in row && 'path' in row;
}

function newOwner(): string {
  return `${Date.now()} ${Math.random()}`;
}
