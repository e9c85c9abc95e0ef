import { ask } from './guarding';
import { inject } from '@angular/core';
import { filter, map, throwError, type Observable } from 'rxjs';
import { registerService } from './data-services';
import type { Attributes, JsonApiDocument, ResourceObject } from './document';
import { JsonApiClient, type Reading } from './json-api-client';
import type { JsonApiRecord } from './json-api-record';
import { RecordChanges, type RecordChange } from './record-changes';
import { RecordGraph } from './record-graph';
import type { Page, RecordList } from './record-list';
import { isMadeFrom } from './saving/is-made-from';
import { RecordSaver } from './saving/record-saver';
import { toMany } from './relationships';
import { addressOf, type ListQuery, type RecordQuery } from './request';
import { freeze } from './values';

/** Reads and saves the records of one type. Creating it registers the type: from then on answers give its class. */
export abstract class JsonApiService<Model extends JsonApiRecord = JsonApiRecord> {
  /** Where the requests go. */
  path: string;
  /** Seconds for which a list may be handed out again without a request. */
  collections_ttl = 0;
  /** For rows whose ids mean something within one answer only. */
  belongsToAnswer = false;
  /** The attributes that the class declares, with their defaults. */
  readonly declared: Attributes;
  /** Names of attributes and relationships of which a form sends all when its user changed one. */
  readonly together: readonly (readonly string[])[] = [];
  /** What this device changed on the server: lists and profiles follow it. */
  readonly changes: Observable<RecordChange>;

  protected readonly client = inject(JsonApiClient);
  private readonly saver = inject(RecordSaver);
  private readonly allChanges = inject(RecordChanges);

  constructor(
    readonly type: string,
    readonly resource: new () => Model,
  ) {
    this.path = type;
    this.changes = this.allChanges.pipe(filter((change) => change.type === type));
    this.declared = new resource().attributes;
    // All records read the same defaults: give them a new list or map instead of changing this one.
    Object.values(this.declared).forEach(freeze);
    this.register();
  }

  register(): void {
    registerService(this);
  }

  /** An unsaved record. It reads with the declared defaults, but a save sends only what was set. */
  new(): Model {
    const record = new this.resource();
    record.type = this.type;
    record.attributes = Object.create(this.declared) as Attributes;
    return record;
  }

  /** A stored record of which nothing is known: a save sends only what is set from here on. */
  partOf(id: string): Model {
    return Object.assign(this.new(), { id, isNew: false, loaded: true });
  }

  /**
   * Hands over at once what an earlier answer left, not loaded, and then the server's answer. Only that last list counts:
   * a failure comes without one.
   */
  all(query: ListQuery = {}): Observable<RecordList<Model>> {
    return this.read(query).pipe(map((reading) => this.toList(reading, query.page?.number ?? 1)));
  }

  /** Hands over at once what is known of the record, not loaded, and then the server's answer. */
  get(id: string, query: RecordQuery = {}): Observable<Model> {
    if (!id) return throwError(() => new Error(`"${this.type}" cannot be read without an id`));
    return this.read(query, id).pipe(map((reading) => this.toRecord(reading, id)));
  }

  /** With `before`, the request of the freshly filled form, only what its user has changed since goes out. */
  save(record: Model, before?: ResourceObject): Observable<JsonApiDocument> {
    return this.saver.save(record, { path: this.path, together: this.together, before });
  }

  /**
   * Up to which id others of the type are older than this one, which is about to be sent for the first time. Nothing when
   * the server does not tell.
   */
  async newestBefore(record: Model): Promise<number | undefined> {
    if (this.isOftenAlike?.() && this.newestLike && !(await ask(() => this.newestLike!(record)))) return undefined;
    return this.client.store.newestId(this.type);
  }

  /**
   * Looks for the record that a save has created although its answer got lost. Ids up to `newestId` are older.
   * `mayHaveArrived` when nobody can tell: the server does not, or a new one may be what a colleague has made of it.
   */
  async lookForCreated(record: Model, newestId?: number): Promise<{ found?: Model; mayHaveArrived: boolean }> {
    if (!this.newestLike) return { mayHaveArrived: false };
    if (newestId === undefined) return { mayHaveArrived: true };
    const sent = record.toRequest();
    const list = await ask(() => this.newestLike!(record));
    if (!list) return { mayHaveArrived: true };
    const newer = list.data.filter(({ id }) => Number(id) > newestId);
    const found = newer.find((other) => isMadeFrom(sent, other));
    return { found, mayHaveArrived: !found && newer.some((other) => this.mayBecome?.(record, other)) };
  }

  delete(record: Model): Observable<void> {
    return this.saver.delete(record, this.path);
  }

  /** After a change that went past the data services: their lists are asked for anew. */
  markStale(): void {
    this.client.markStale(this.path);
    this.allChanges.next({ type: this.type, id: '', kind: 'unknown' });
  }

  /**
   * The newest records among which one like this would be, as a list of the application asks for them. Forms look there
   * before they repeat a save whose answer got lost.
   */
  protected newestLike?(record: Model): Observable<{ data: readonly Model[] }>;

  /** Regulars buy the same again and again: an older one must not be taken for the one whose answer got lost. */
  protected isOftenAlike?(): boolean;

  /** Whether a colleague may have made `found` of the record whose answer got lost. Then the user is asked. */
  protected mayBecome?(record: Model, found: Model): boolean;

  private read(query: ListQuery, id?: string): Observable<Reading> {
    const isList = id === undefined;
    const isSparse = query.fields !== undefined;
    const ttl = query.ttl ?? (isList ? this.collections_ttl : 0);
    return this.client.read({ address: addressOf(this.path, query, id), path: this.path, isList, isSparse, ttl });
  }

  private toList({ answer, loaded }: Reading, number: number): RecordList<Model> {
    const list = toMany<Model>();
    list.loaded = loaded;
    list.is_loading = !loaded;
    list.meta = answer?.document.meta ?? {};
    list.page = toPage(list.meta.page, number);
    if (answer) {
      list.data = new RecordGraph(this.client.store, answer.moment).read(answer.document) as Model[];
      list.built = true;
    }
    return list;
  }

  private toRecord({ answer, loaded }: Reading, id: string): Model {
    const graph = new RecordGraph(this.client.store, answer?.moment ?? Infinity);
    const [found] = answer ? graph.read(answer.document) : [];
    const record = found ?? graph.recall({ type: this.type, id });
    record.loaded = loaded && found !== undefined;
    graph.addLeftovers(record);
    return record as Model;
  }
}

/** The server counts pages from 1. One that names no page answers the page that was asked for. */
function toPage(page: Record<string, number> = {}, number: number): Page {
  return {
    currentPage: page['current-page'] ?? number,
    lastPage: page['last-page'] ?? 1,
    perPage: page['per-page'] ?? 0,
    total: page['total'] ?? 0,
  };
}
