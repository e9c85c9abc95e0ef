import type { AbstractControl } from '@angular/forms';
import { debounceTime, map, type Observable } from 'rxjs';
import { Logger } from '../../core/log/logger';

const logger = new Logger('saveAtOnce');

interface Saving<Value> {
  save: (value: Value) => Observable<unknown>;
  /** Gives the control what is stored, without an event: that would be another change. */
  restore: () => void;
  /** Milliseconds without a change before one is saved. */
  pause?: number;
}

/**
 * For controls without a "Save" beside them, such as switches: every change is saved, also when the screen closes
 * meanwhile. A refused change goes back, unless the user has made another since.
 */
export function saveAtOnce<Value>(control: AbstractControl<Value>, { save, restore, pause }: Saving<Value>): void {
  let newest = 0;
  const changes = control.valueChanges.pipe(map((value) => ({ value, number: ++newest })));
  (pause ? changes.pipe(debounceTime(pause)) : changes).subscribe(({ value, number }) =>
    save(value).subscribe({
      error: (err: unknown) => {
        logger.error('err', err);
        if (number === newest) restore();
      },
    }),
  );
}
