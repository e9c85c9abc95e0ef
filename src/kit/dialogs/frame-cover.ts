import { HttpErrorResponse } from '@angular/common/http';
import { inject, signal } from '@angular/core';
import { DialogStack } from './dialog-stack.service';
import type { OpenDialog } from './open-dialog';

/** Covers the content of the newest frame of its kind until the data is there. */
export abstract class FrameCover {
  /** What tries again, once the data did not come. */
  readonly retry = signal<(() => void) | null>(null);
  protected readonly loader = signal(false);
  private readonly dialogs = inject(DialogStack);

  showLoader(): void {
    this.retry.set(null);
    this.loader.set(true);
  }

  hideLoader(): void {
    this.retry.set(null);
    this.loader.set(false);
  }

  /** The content stays covered and can be asked for again. What is gone closes its dialog: a notice has told why. */
  fail(dialog: OpenDialog, err: unknown, load: () => void): void {
    const isGone = err instanceof HttpErrorResponse && err.status === 404;
    // Of a dialog that has ended, the flag belongs to the one below.
    if (dialog.hasEnded || (isGone && this.dialogs.dismiss(dialog))) return;
    this.retry.set(() => {
      this.showLoader();
      load();
    });
  }
}
