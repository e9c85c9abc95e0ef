import { inject, Injectable } from '@angular/core';
import { AsyncSubject, map, switchMap, tap, throwError, type MonoTypeOperatorFunction, type Observable } from 'rxjs';
import { nestedIn, type Identifier, type JsonApiDocument, type ResourceObject } from '../document';
import { JsonApiClient } from '../json-api-client';
import type { JsonApiRecord } from '../json-api-record';
import { RecordChanges, type RecordChange } from '../record-changes';
import { RecordGraph } from '../record-graph';
import { changedPart } from './changed-part';
import { isAnswerLost } from './lost-answer';
import { refill } from './refill';
import { addressOf } from '../request';
import { sendNow } from './send-now';
import { isSame } from '../values';

type Outcome = Observable<JsonApiDocument>;

/** How the records of a data service are saved. */
export interface SavePlan {
  path: string;
  /** Names of attributes and relationships that only mean something side by side. */
  together: readonly (readonly string[])[];
  /** What a save of the same form would have sent before its user changed anything: equal parts stay out. */
  before?: ResourceObject;
}

interface RunningSave {
  /** The whole request, also where only a part of it went out. */
  sent: ResourceObject;
  outcome: Outcome;
  /** Saves what was changed after the request had gone out. */
  next?: Outcome;
}

/** Saves and deletes. Requests go out at the call, whether or not anybody listens. */
@Injectable({ providedIn: 'root' })
export class RecordSaver {
  private readonly client = inject(JsonApiClient);
  private readonly changes = inject(RecordChanges);
  private readonly running = new WeakMap<JsonApiRecord, RunningSave>();

  /** A second save during the first shares its outcome, or follows it when the record has changed meanwhile. */
  save(record: JsonApiRecord, plan: SavePlan): Outcome {
    if (!record.isNew && !(record.id && record.loaded))
      return refuse(`"${record.type}" cannot be saved before it is loaded`);
    const running = this.running.get(record);
    if (!running) return this.send(record, plan);
    if (isSame(record.toRequest(), running.sent)) return running.outcome;
    running.next ??= sendNow(running.outcome.pipe(switchMap(() => this.sendRest(record, running.sent, plan))));
    return running.next;
  }

  delete({ type, id }: JsonApiRecord, path: string): Observable<void> {
    if (!id) return refuse(`"${type}" cannot be deleted before it is saved`);
    return sendNow(
      this.client.send('DELETE', addressOf(path, {}, id)).pipe(
        map(() => this.client.bury(path, { type, id })),
        this.announce(type, path, () => ({ id, kind: 'deleted' })),
      ),
    );
  }

  private send(record: JsonApiRecord, { path, together, before }: SavePlan): Outcome {
    const sent = record.toRequest();
    const data = before && !record.isNew ? changedPart(before, sent, together) : sent;
    const kind = record.isNew ? 'created' : data.attributes?.['deleted_at'] === null ? 'restored' : 'saved';
    const address = addressOf(path, {}, record.isNew ? undefined : record.id);
    const request = this.client.send<JsonApiDocument | null>(record.isNew ? 'POST' : 'PATCH', address, { data });
    const outcome = new AsyncSubject<JsonApiDocument>();
    this.running.set(record, { sent, outcome });
    const end = () => this.running.delete(record);
    request
      .pipe(
        tap({ next: end, error: end }),
        map((document) => this.finish(record, sent, document ?? {}, path)),
        this.announce(record.type, path, () => ({ id: record.id, kind })),
      )
      .subscribe(outcome);
    return outcome;
  }

  /** Tells of the change once it is made, and also when its answer got lost: then nobody knows. */
  private announce<Answer>(
    type: string,
    path: string,
    describe: () => Omit<RecordChange, 'type'>,
  ): MonoTypeOperatorFunction<Answer> {
    return tap({
      complete: () => this.changes.next({ type, ...describe() }),
      error: (err: unknown) => {
        if (!isAnswerLost(err)) return;
        this.client.markStale(path);
        this.changes.next({ type, id: '', kind: 'unknown' });
      },
    });
  }

  private sendRest(record: JsonApiRecord, sent: ResourceObject, plan: SavePlan): Outcome {
    const created = nestedIn(sent.attributes);
    const wouldDouble = Object.keys(nestedIn(record.attributes)).some((name) =>
      [created[name]?.data ?? []].flat().some(({ id }) => !id),
    );
    return wouldDouble
      ? refuse(`What was added to "${record.type}" changed while it was saved`)
      : this.send(record, { ...plan, before: plan.before && sent });
  }

  private finish(
    record: JsonApiRecord,
    sent: ResourceObject,
    document: JsonApiDocument,
    path: string,
  ): JsonApiDocument {
    const answered = [document.data ?? []].flat()[0];
    // The signed-in user is saved as "me", whatever id the answer names.
    const id = record.isNew ? answered?.id : record.id;
    if (!id) throw new Error(`"${record.type}" was saved, but the server names no id`);
    const data: ResourceObject & Identifier = { ...answered, type: record.type, id };
    const moment = this.client.markStale(path);
    this.client.store.markChanged(data, Object.keys(sent.attributes ?? {}), moment);
    this.client.store.take({ ...document, data }, moment);
    const [saved] = new RecordGraph(this.client.store, moment).read({ ...document, data });
    const told = Object.entries(answered?.relationships ?? {}).filter(([, { data }]) => data !== undefined);
    refill(
      record,
      sent,
      saved!,
      told.map(([name]) => name),
    );
    return document;
  }
}

function refuse(reason: string): Observable<never> {
  return throwError(() => new Error(reason));
}
