import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ConfirmationService } from '../../../kit/dialogs/confirmation/confirmation.service';
import { OpenSale } from './open-sale.service';

/** Other locations have other services and prices: the user decides whether the items of the sale may go. */
@Injectable()
export class SaleLocation {
  private readonly sale = inject(OpenSale);
  private readonly confirmation = inject(ConfirmationService);
  private readonly destroyRef = inject(DestroyRef);

  follow(): void {
    const control = this.sale.form.controls.location;
    let current = control.value;
    control.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((location) => {
      // The select sets the same location again when its list arrives.
      if (location?.id === current?.id) return;
      this.mayLeave().then(
        () => {
          current = location;
          this.sale.movePayments(location);
        },
        () => control.setValue(current, { emitEvent: false }),
      );
    });
  }

  private async mayLeave(): Promise<void> {
    if (!this.sale.salesItems().length) return;
    await this.confirmation
      .setTitle('Change location')
      .setLabel('Are you sure you want to change the location? By doing it all your items are going to be removed.')
      .open();
    await this.sale.changeItems([]);
  }
}
