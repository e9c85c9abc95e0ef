import { signal, type WritableSignal } from '@angular/core';
import type { AbstractControl } from '@angular/forms';

/** Lives as long as its control, so nobody has to end the subscription. */
const revisions = new WeakMap<AbstractControl, WritableSignal<number>>();

/**
 * The control as it is, for templates and computed values that show its value, errors or state: they are worked out
 * anew when the control changes. Read it directly and an open screen keeps what it showed first.
 */
export function followed<T extends AbstractControl>(control: T): T {
  revisionOf(control)();
  return control;
}

/** Tells those who follow the control of a change made without an event. */
export function refreshFollowers(control: AbstractControl): void {
  revisionOf(control).update((count) => count + 1);
}

function revisionOf(control: AbstractControl): WritableSignal<number> {
  const known = revisions.get(control);
  if (known) return known;
  const revision = signal(0);
  revisions.set(control, revision);
  control.events.subscribe(() => revision.update((count) => count + 1));
  return revision;
}
