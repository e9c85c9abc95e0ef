/*
 * Lists the locations it is given and, for the one tapped, opens a sliding dialog with the prices
 * of the variant there. The variant goes in as an input and comes back changed through the
 * dialog's promise, and save hands it on as this dialog's own result. The caller therefore gets a
 * whole variant to put in place of the old one, not just the prices of one location.
 */
import { ChangeDetectionStrategy, Component, inject, Injector, model } from '@angular/core';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import type { Location } from '../../../records/business/location';
import type { Employee } from '../../../records/staff/employee';
import type { PriceOption } from './price-option';
import { PricingLocationPricesComponent } from './pricing-location-prices.component';

/** Where a variant can have other prices. Gives it back with those of the location that was saved. */
@Component({
  selector: 'app-pricing-additional-options',
  standalone: false,
  template: `
    <vn-mobile-modal [autoShowLoader]="false" [title]="'Additional Option' | translate">
      <vn-mobile-modal-body>
        <p class="hint">
          {{ 'Please, select location and add the pricing options for each location or each employee.' | translate }}
        </p>
        <vn-mobile-table>
          @for (location of locations(); track location.id) {
            <vn-mobile-table-row clickable (click)="openLocationService(location)">
              <vn-mobile-table-column width="large" [title]="location.attributes.name" />
              <vn-mobile-table-column [icon]="iconsEnum.open" />
            </vn-mobile-table-row>
          }
        </vn-mobile-table>
      </vn-mobile-modal-body>
    </vn-mobile-modal>
  `,
  styles: `
    .hint {
      color: var(--muted);
      font: var(--type-paragraph);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PricingAdditionalOptionsComponent extends BaseModal {
  readonly option = model.required<PriceOption>();
  readonly locations = model<readonly Location[]>([]);
  /**
   * Not shown in this list; they are handed on to the dialog of the chosen location.
   */
  readonly employees = model<readonly Employee[]>([]);

  private readonly dialogs = inject(DialogOpener);
  private readonly injector = inject(Injector);

  protected openLocationService(location: Location): void {
    // The signals are read at the moment of the tap, so the dialog works on the values of that
    // moment.
    const inputs = { option: this.option(), employees: this.employees(), location };
    // A dialog that is given up rejects its promise. Swallowing that leaves this list as it is,
    // with nothing saved, and another location can be chosen.
    this.dialogs
      .openDialog<PricingLocationPricesComponent, PriceOption>(
        PricingLocationPricesComponent,
        inputs,
        sliding,
        this.injector,
      )
      .then(
        (option) => this.save(option),
        () => undefined,
      );
  }
}
