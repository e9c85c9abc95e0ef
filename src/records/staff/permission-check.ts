import { inject, Injectable } from '@angular/core';
import type { PermissionsEnum } from './permissions.enum';
import { ToastService } from '../../core/toast/toast.service';
import { injectLaterSession } from '../../core/session/later-session';

/** One row in a data service's table of refusals. */
export interface PermissionRule<Action = string> {
  /** Holds only for records that are still to be created, or only for existing ones. */
  isNew?: boolean;
  /** Holds only for this use of the record. */
  action?: Action;
  /** All of them. */
  needs: PermissionsEnum[];
  /** What the user is told otherwise: a translation key. */
  refusal: string;
}

@Injectable({ providedIn: 'root' })
export class PermissionCheck {
  private readonly toasts = inject(ToastService);
  private readonly session = injectLaterSession();

  /** Tells the user about the first rule that he breaks. Without an id the record is still to be created. */
  isAllowed<Action>(rules: readonly PermissionRule<Action>[], id?: string | null, action?: Action): boolean {
    const broken = rules.find(
      (rule) =>
        (rule.isNew === undefined || rule.isNew === !id) &&
        (rule.action === undefined || rule.action === action) &&
        !rule.needs.every((permission) => this.session().hasPermission(permission)),
    );
    if (broken) this.toasts.error(broken.refusal);
    return !broken;
  }
}
