import { inject } from '@angular/core';
import { lastValueFrom, timer } from 'rxjs';
import { ToastService } from '../../core/toast/toast.service';
import { refuse } from '../dialogs/dialog-opener';

const mayHaveArrived = 'The last attempt may have arrived. Please look for it first.';

/** The second click of a double click must not confirm what nobody has read yet. */
export function untilRead(): Promise<unknown> {
  return lastValueFrom(timer(500));
}

/** After a save whose answer got lost, and for which nobody can look, its user decides whether to send it again. */
export class Doubt {
  private readonly notices = inject(ToastService);
  private isOpen = false;

  /** An answer got lost. */
  begin(): void {
    this.isOpen = true;
  }

  /** It is known what became of it. */
  end(): void {
    this.isOpen = false;
  }

  /** Whoever gives up may enter the same again. */
  remind(): void {
    if (this.isOpen) this.notices.info(mayHaveArrived);
  }

  /** Tells the user, and rejects once: whoever presses again knows what he does. */
  async tell(): Promise<void> {
    if (!this.isOpen) return;
    this.isOpen = false;
    this.notices.info(mayHaveArrived);
    await untilRead();
    return refuse();
  }
}
