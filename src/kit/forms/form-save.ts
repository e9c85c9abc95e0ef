import { signal } from '@angular/core';
import type { Logger } from '../../core/log/logger';

/**
 * The save of a form. Only one, until it fails: the Enter key reaches the form while its button is busy, and also while
 * the dialog closes.
 */
export class FormSave {
  /** For the button. */
  readonly running = signal<Promise<void> | null>(null);

  constructor(private readonly logger: Logger) {}

  /** `save` rejects when the form may not be saved or the server refuses. Then everything stays, and it may run again. */
  start(save: () => Promise<void>): void {
    if (!this.running()) this.running.set(this.run(save));
  }

  private async run(save: () => Promise<void>): Promise<void> {
    try {
      await save();
    } catch (err) {
      // A form that is filled in wrongly has told the user so, and is no fault.
      if (err) this.logger.error('err', err);
      this.running.set(null);
    }
  }
}
