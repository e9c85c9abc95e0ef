import { inject, Injectable } from '@angular/core';
import { tap } from 'rxjs';
import { ToastService } from '../../core/toast/toast.service';
import { ConfirmedChange } from '../../kit/dialogs/confirmation/confirmed-change';
import { CommissionsService, type CommissionRow } from '../../records/commissions/commission';

/** Takes away the rules of their own that rows have, once the user has said yes. */
@Injectable({ providedIn: 'root' })
export class RuleReset {
  private readonly questions = inject(ConfirmedChange);
  private readonly commissions = inject(CommissionsService);
  private readonly toasts = inject(ToastService);

  /** Rejects when the user cancels. */
  ask(rows: readonly CommissionRow[]): Promise<unknown> {
    const reset = () =>
      this.commissions
        .setRules(rows, null, null)
        .pipe(tap(() => this.toasts.success('Successfully saved commission settings.')));
    return this.questions.ask(reset, {
      title: 'Reset commissions',
      label: 'Are you sure you want to reset commission values?',
    });
  }
}
