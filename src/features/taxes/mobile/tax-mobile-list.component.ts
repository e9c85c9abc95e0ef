/*
 * Shows the taxes as a phone list, with name and rate in one column and the tax defaults
 * underneath. `PhoneSettings` gets the records from `TaxesService` and passes ids to the callback
 * that opens the form. The selector equals that of the desktop list, so the two belong in separate
 * modules.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PhoneSettings } from '../../../kit/lists/settings-page/settings-list';
import { TaxesService } from '../../../records/sales/tax';
import { taxFields } from '../tax-fields';

/** The taxes of the business, on phones. */
@Component({
  selector: 'app-list',
  standalone: false,
  template: `
    <vn-phone-settings
      title="Taxes"
      addTitle="New tax"
      notAddedTitle="You have no taxes added. You need to add a new one."
      notFoundTitle="No taxes were found."
      [list]="taxes"
    >
      <ng-template let-tax>
        <vn-mobile-table-column
          width="large"
          titleStyle="bold"
          [title]="tax.attributes.name"
          [subtitle]="(tax.attributes.rate ?? '') + '%'"
        />
      </ng-template>
      <h2 class="title">{{ 'Tax rates' | translate }}</h2>
      <app-tax-defaults below />
    </vn-phone-settings>
  `,
  styles: `
    .title {
      margin: 0;
      padding: var(--space-16) var(--space-16) var(--space-8);
      font: var(--type-secondary-headline);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaxMobileListComponent {
  /**
   * Comes before `taxes`, whose initialiser already reads it.
   */
  private readonly service = inject(TaxesService);
  /** All at once: the defaults stand below them. */
  protected readonly taxes = new PhoneSettings(this.service, { fields: taxFields, page: { size: 1000 } }, (id) =>
    this.service.openForm(id),
  );
}
