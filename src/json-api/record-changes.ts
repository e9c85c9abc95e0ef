import { Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { merge, Subject, type Observable } from 'rxjs';

export interface RecordChange {
  type: string;
  /** Empty when it is not known which records have changed. */
  id: string;
  /** "unknown" when the answer was lost, and after changes that went past the data services. */
  kind: 'created' | 'saved' | 'deleted' | 'restored' | 'unknown';
}

/** Tells of every change that this device made on the server. Read it through `changes` of a data service. */
@Injectable({ providedIn: 'root' })
export class RecordChanges extends Subject<RecordChange> {}

/**
 * Keeps a list or profile right whoever opened the dialog that changed its records, even if that dialog is closed by
 * then. To call while the screen is created.
 */
export function followChanges(
  services: readonly { changes: Observable<RecordChange> }[],
  takeOver: (change: RecordChange) => void,
): void {
  merge(...services.map(({ changes }) => changes))
    .pipe(takeUntilDestroyed())
    .subscribe(takeOver);
}
