import { inject } from '@angular/core';
import { StorageService } from '../../core/storage/storage.service';
import { CurrentLanguage } from '../../core/texts/translator';
import type { JsonApiDocument } from '../document';
import { LocalDatabase } from './local-database';

export interface Answer {
  document: JsonApiDocument;
  /** The request's place in the order of all requests; 0 for one of an earlier run of the application. */
  moment: number;
  /** When it was asked for, in milliseconds. */
  time: number;
  /** The path of the data service that asked. */
  path: string;
  /** In which the server was asked: countries and the like have names in each. */
  language: string;
}

/** Enough for going back and forth between screens; a day's worth of calendars would fill a phone's memory. */
const mostAnswers = 100;

/** The newest answer of each address: in memory and, for the next run, in the local database. */
export class AnswerCache {
  private readonly answers = new Map<string, Answer>();
  private readonly staleSince = new Map<string, number>();
  private readonly database = inject(LocalDatabase);
  private readonly storage = inject(StorageService);
  private readonly current = inject(CurrentLanguage);
  private lastChange = 0;

  /** Whether answers are kept for the next run. A session that ends with its window leaves none. */
  get isLasting(): boolean {
    return this.database.isAvailable && this.storage.isLasting;
  }

  get(address: string): Answer | undefined {
    return this.answers.get(address);
  }

  /** The answer that an earlier run left, if it is young enough. */
  async recall(address: string, ttl: number): Promise<Answer | undefined> {
    const stored = await this.database.read(address);
    const answer = stored && { ...stored, moment: 0 };
    return answer && this.isFresh(answer, ttl) ? answer : undefined;
  }

  keep(address: string, answer: Answer): void {
    this.answers.delete(address);
    this.answers.set(address, answer);
    const [oldest] = this.answers.keys();
    if (this.answers.size > mostAnswers) this.answers.delete(oldest!);
  }

  /** Once the screen has been drawn, since the copying takes as long as the parsing did. */
  keepForNextRun(address: string, answer: Answer): void {
    if (!this.isLasting) return;
    setTimeout(() => {
      const { document, time, path, language, moment } = answer;
      if (moment > this.lastChange) void this.database.write(address, { document, time, path, language });
    }, 300);
  }

  isFresh({ path, moment, time, language }: Answer, ttl: number): boolean {
    if (language !== this.current.key()) return false;
    const age = Date.now() - time;
    return age >= 0 && age < ttl * 1000 && moment >= (this.staleSince.get(path) ?? 0);
  }

  /** A save may change which lists a record belongs to, so the path's lists are asked for anew. */
  markStale(path: string, moment: number): void {
    this.staleSince.set(path, moment);
    this.lastChange = moment;
    void this.database.removePath(path);
  }

  forget(path: string): void {
    for (const [address, answer] of this.answers) if (answer.path === path) this.answers.delete(address);
  }

  /** Any stored answer may hold a record that is gone now. In memory nobody finds it. */
  forgetNextRun(): void {
    void this.database.removeAll();
  }

  /** Rejects when something may be left on the device. */
  clear(moment: number): Promise<void> {
    this.answers.clear();
    this.lastChange = moment;
    return this.database.clear();
  }
}
