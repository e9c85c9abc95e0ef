import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { AsyncSubject, from, map, of, ReplaySubject, switchMap, tap, type Observable } from 'rxjs';
import { AppEventsEnum } from '../core/events/app-events.enum';
import { EventQueueService } from '../core/events/event-queue.service';
import { CurrentLanguage } from '../core/texts/translator';
import { AnswerCache, type Answer } from './cache/answer-cache';
import { nestedIn, type Identifier, type JsonApiDocument, type ResourceObject } from './document';
import { RecordStore } from './record-store';

export interface ReadRequest {
  address: string;
  /** The path of the data service that asks. */
  path: string;
  isList: boolean;
  /** Seconds for which an earlier answer will do. */
  ttl: number;
  /** An answer with only some attributes never stands in for a later one. */
  isSparse: boolean;
}

export interface Reading {
  /** Nothing when this was never asked for before. */
  answer?: Answer;
  /** False for what an earlier request left. */
  loaded: boolean;
}

interface RunningRead {
  moment: number;
  /** When it was asked, in milliseconds. */
  time: number;
  answer: Observable<Answer>;
}

const mediaType = 'application/vnd.api+json';

/** Milliseconds for which a request is worth waiting for by whoever asks the same: its answer may never come. */
const longestShare = 10_000;

/** Milliseconds after which a request counts as lost. Gateways wait no longer either. */
const longestWait = 60_000;

/** Talks to the server and remembers what it said: one store by type and id, one cache of answers by address. */
@Injectable({ providedIn: 'root' })
export class JsonApiClient {
  readonly store = new RecordStore();

  private readonly http = inject(HttpClient);
  private readonly answers = new AnswerCache();
  private readonly language = inject(CurrentLanguage);
  private readonly running = new Map<string, RunningRead>();
  /** Counts requests and changes: whatever has the higher number knows more. */
  private clock = 0;
  private lastChange = 0;
  private lastSignOut = 0;

  constructor() {
    // What the server tells of may have happened after it wrote the answers that are on their way.
    inject(EventQueueService)
      .on([
        AppEventsEnum.DatabaseNotificationsUpdated,
        AppEventsEnum.MarketingCampaignCalculatePrices,
        AppEventsEnum.OnlineAppointmentChanged,
      ])
      .subscribe(() => (this.lastChange = ++this.clock));
  }

  /** Hands over at once what an earlier request left, then the answer. The request goes out at the call. */
  read(request: ReadRequest): Observable<Reading> {
    const { address, ttl, isSparse } = request;
    const held = this.answers.get(address);
    const lifetime = isSparse ? 0 : ttl;
    if (held && this.answers.isFresh(held, lifetime)) return of({ answer: held, loaded: true });

    const readings = new ReplaySubject<Reading>();
    readings.next({ answer: held, loaded: false });
    const mayBeStored = !held && lifetime > 0 && this.answers.isLasting;
    const stored = mayBeStored ? from(this.recall(request)) : of(undefined);
    stored
      .pipe(
        switchMap((answer) => (answer ? of(answer) : this.fetch(request))),
        map((answer) => ({ answer, loaded: true })),
      )
      .subscribe(readings);
    return readings.asObservable();
  }

  send<Body>(method: string, address: string, body?: unknown): Observable<Body> {
    return this.http.request<Body>(method, address, {
      body,
      timeout: carriesFile(body) ? undefined : longestWait,
      headers: { 'Content-Type': mediaType, Accept: mediaType },
    });
  }

  /** After a change on the server: the lists of the path are asked for anew. Gives the change's place in time. */
  markStale(path: string): number {
    this.lastChange = ++this.clock;
    this.answers.markStale(path, this.lastChange);
    return this.lastChange;
  }

  /** After a change of the order: an earlier answer would show the former one until the next has come. */
  forgetOrder(path: string): void {
    this.markStale(path);
    this.answers.forget(path);
  }

  /** Takes a deleted record out of all lists. */
  bury(path: string, identifier: Identifier): void {
    this.store.bury(identifier, this.markStale(path));
    this.answers.forgetNextRun();
  }

  /** Forgets everything, for the next user. Rejects when something may be left on the device. */
  clearCache(): Promise<void> {
    this.lastSignOut = this.lastChange = ++this.clock;
    this.store.clear();
    return this.answers.clear(this.lastSignOut);
  }

  private fetch(request: ReadRequest): Observable<Answer> {
    const { address, path } = request;
    const running = this.running.get(address);
    // What was asked for before a change may still tell the former state.
    const time = Date.now();
    if (running && running.moment > this.lastChange && time - running.time < longestShare) return running.answer;

    const moment = ++this.clock;
    const language = this.language.key();
    const answer = new AsyncSubject<Answer>();
    this.running.set(address, { moment, time, answer });
    const end = () => {
      if (this.running.get(address)?.moment === moment) this.running.delete(address);
    };
    this.send<JsonApiDocument>('GET', address)
      .pipe(
        tap({ next: end, error: end }),
        map((document) => this.accept(request, { document, moment, time, path, language })),
      )
      .subscribe(answer);
    return answer;
  }

  /** Gives the newest answer, which need not be the one that has just come. */
  private accept(request: ReadRequest, answer: Answer): Answer {
    const { address, isList, isSparse } = request;
    if (!isAbout(answer.document, isList)) throw new Error(`"${address}" answered without data`);
    if (answer.moment < this.lastSignOut) return answer;
    const held = this.answers.get(address);
    if (held && held.moment > answer.moment) return held;
    this.store.take(answer.document, answer.moment);
    this.answers.keep(address, answer);
    if (!isSparse) this.answers.keepForNextRun(address, answer);
    return answer;
  }

  private async recall(request: ReadRequest): Promise<Answer | undefined> {
    const { lastSignOut } = this;
    const stored = await this.answers.recall(request.address, request.ttl);
    const isUsable = stored && lastSignOut === this.lastSignOut && isAbout(stored.document, request.isList);
    return isUsable ? this.accept(request, stored) : undefined;
  }
}

/** Sending one takes as long as it takes. */
function carriesFile(body: unknown): boolean {
  const data = (body as { data?: ResourceObject } | undefined)?.data;
  const nested = Object.values(nestedIn(data?.attributes)).flatMap(({ data }) => data ?? []);
  return [data, ...nested].some((resource) => resource?.attributes?.['file_content'] !== undefined);
}

function isAbout(document: JsonApiDocument | null, isList: boolean): boolean {
  return Boolean(document?.data) && Array.isArray(document?.data) === isList;
}
