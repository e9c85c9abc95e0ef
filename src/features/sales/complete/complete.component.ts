import { ChangeDetectionStrategy, Component, computed, inject, model } from '@angular/core';
import { toCents } from '../../../core/money/money';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { OpenDialog } from '../../../kit/dialogs/open-dialog';
import type { SaleSummary } from '../form/sale-totals';

/** Confirms a payment and shows as a ring how much of the sale is paid by now. */
@Component({
  selector: 'app-sales-complete',
  standalone: false,
  templateUrl: './complete.component.html',
  styleUrl: './complete.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompleteComponent extends BaseModal {
  protected readonly dialog = inject(OpenDialog);
  readonly totals = model<SaleSummary | null>(null);

  protected readonly amount = computed(() => {
    const share = toCents(this.totals()?.payments) / toCents(this.totals()?.total);
    return share < 1 ? share : 1;
  });
  /** Never 100 while something is owed. */
  protected readonly percent = computed(() =>
    this.amount() < 1 ? Math.min(Math.round(this.amount() * 100), 99) : 100,
  );
}
