import { inject } from '@angular/core';
import { ToastService } from '../../core/toast/toast.service';
import { refuse } from '../dialogs/dialog-opener';

/**
 * Something on the screen that others change too, such as a balance. What the user saw is what is booked: when a save finds
 * another value, the form shows it, says so and sends nothing, and the next press sends. To create with the screen.
 */
export class SeenValue<Value extends string | number> {
  private readonly notices = inject(ToastService);
  private readonly seen = new Set<Value>();

  /** This is what the screen shows from here on. */
  show(value: Value): void {
    this.seen.clear();
    this.seen.add(value);
  }

  /** The user's own save makes this of it, even when its answer gets lost. */
  expect(value: Value): void {
    this.seen.add(value);
  }

  has(value: Value): boolean {
    return this.seen.has(value);
  }

  /** Ends the save once the screen shows the new value. `notice` says what has changed, and what to look at. */
  refuse(value: Value, notice: string): Promise<never> {
    this.show(value);
    this.notices.info(notice);
    return refuse();
  }
}
