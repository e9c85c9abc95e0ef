import { inject, Injectable } from '@angular/core';
import { AsyncSubject, catchError, concat, defer, EMPTY, ignoreElements, tap, type Observable } from 'rxjs';
import { SessionEnd } from '../../core/session/session-end';
import type { JsonApiRecord } from '../json-api-record';

type Address = Pick<JsonApiRecord, 'type' | 'id'>;

/**
 * Quick changes of one record: each save waits for the answer to the one before, so that the last one holds. They go on
 * when their screen has closed.
 */
@Injectable({ providedIn: 'root' })
export class SaveQueue {
  /** The last outcome to come for each record that has changes on their way. */
  private readonly newest = new Map<string, Observable<unknown>>();
  private endedSessions = 0;

  constructor() {
    inject(SessionEnd).subscribe(() => this.endedSessions++);
  }

  /** `save` is called when it is its turn, whether or not anybody listens. Another's failure does not stop it. */
  add<Answer>(record: Address, save: () => Observable<Answer>): Observable<Answer> {
    const key = keyOf(record);
    const earlier = this.newest.get(key) ?? EMPTY;
    const session = this.endedSessions;
    const outcome = new AsyncSubject<Answer>();
    const end = () => {
      if (this.newest.get(key) === outcome) this.newest.delete(key);
    };
    this.newest.set(key, outcome);
    concat(
      earlier.pipe(
        ignoreElements(),
        catchError(() => EMPTY),
      ),
      // What still waits at a sign-out must not go out in the name of the next user.
      defer(() => (session === this.endedSessions ? save() : EMPTY)),
    )
      .pipe(tap({ complete: end, error: end }))
      .subscribe(outcome);
    return outcome.asObservable();
  }

  /** Whether changes of the record still wait for an answer. When the last one tells its outcome, none do. */
  isBusy(record: Address): boolean {
    return this.newest.has(keyOf(record));
  }
}

function keyOf({ type, id }: Address): string {
  return `${type}/${id}`;
}
