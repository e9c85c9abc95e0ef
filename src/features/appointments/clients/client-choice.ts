import { Directive, effect, input, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';

/** The base of the selects in a client's row. The record changes only when the screen says so. */
@Directive({ host: { '(keydown)': 'openList($event)' } })
export abstract class ClientChoice {
  readonly client = input.required<AppointmentClient>();
  /** Nothing is left to lose then: the dialog around it closes without a question. */
  readonly isSavedAtOnce = input(false);

  protected readonly form = new FormGroup({ id: new FormControl<string | null>(null) });

  constructor() {
    effect(() => {
      this.client();
      untracked(() => this.reset());
    });
    this.form.controls.id.valueChanges.pipe(takeUntilDestroyed()).subscribe((id) => {
      if (this.isSavedAtOnce()) this.form.markAsPristine();
      this.choose(id);
    });
  }

  /** Shows what the record says, for a choice that was taken back or could not be saved. */
  reset(): void {
    this.form.setValue({ id: this.readId() }, { emitEvent: false });
  }

  /** A choice is saved or asked about at once: arrows and letters must not choose what merely lies in between. */
  protected openList(event: KeyboardEvent): void {
    const { key, target, altKey, ctrlKey, metaKey } = event;
    const chooses = key.startsWith('Arrow') || (key.length === 1 && key !== ' ');
    if (!chooses || altKey || ctrlKey || metaKey || !(target instanceof HTMLSelectElement)) return;
    // Where a select has no such method, it opens its list by itself.
    if (!('showPicker' in target)) return;
    event.preventDefault();
    target.showPicker();
  }

  protected abstract readId(): string | null;

  protected abstract choose(id: string | null): void;
}
