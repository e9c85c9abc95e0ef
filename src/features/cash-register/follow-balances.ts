import { inject } from '@angular/core';
import { followChanges } from '../../json-api/record-changes';
import { PaymentsService } from '../../records/sales/payment';
import { SalesService } from '../../records/sales/sale';

/** Whatever is paid may come out of a register or go into it. To call while the screen is created. */
export function followBalances(reload: () => void): void {
  followChanges([inject(PaymentsService), inject(SalesService)], reload);
}
