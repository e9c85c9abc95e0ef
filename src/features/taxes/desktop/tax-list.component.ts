/*
 * Shows the taxes as a searchable table with the tax defaults of the business below it.
 * `DesktopSettings` stands between the service and the table: it gets the list from `TaxesService`
 * and hands ids back to the callback, which opens the form. The template only lays out the name,
 * the rate and the active state of each record.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { DesktopSettings } from '../../../kit/lists/settings-page/settings-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { TaxesService } from '../../../records/sales/tax';
import { taxFields } from '../tax-fields';

/** The taxes of the business, on desktops. */
@Component({
  selector: 'app-list',
  standalone: false,
  template: `
    <vn-desktop-settings
      addTitle="New tax"
      notAddedTitle="You have no taxes added. You need to add a new one."
      notFoundTitle="No taxes were found."
      [list]="taxes"
    >
      <vn-message type="info" [icon]="icons.help" [removeStorageKey]="messageKey">
        {{ 'Allow you to create the tax rates that will be applied to specific products and services.' | translate }}
      </vn-message>
      <vn-table-column field="name" [title]="'Name' | translate" />
      <vn-table-column [title]="'Rate' | translate">
        <ng-template vn-table-cell let-tax>{{ tax.attributes.rate }}%</ng-template>
      </vn-table-column>
      <vn-table-column [title]="'Active' | translate">
        <ng-template vn-table-cell let-tax><vn-active-indicator [active]="tax.attributes.active" /></ng-template>
      </vn-table-column>
    </vn-desktop-settings>
    <app-tax-defaults class="defaults" />
  `,
  styles: `
    .defaults {
      padding: 0 var(--space-24) var(--space-24);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaxListComponent {
  protected readonly icons = IconsEnum;
  protected readonly messageKey = MessageStorageKeysEnum.taxesListStorageKey;
  /**
   * Has to stand above `taxes`: fields are initialised in order, and the list takes the service
   * right away.
   */
  private readonly service = inject(TaxesService);
  /**
   * `taxFields` also serves the phone list, so a change there reaches both layouts.
   */
  protected readonly taxes = new DesktopSettings(this.service, { fields: taxFields }, (id) =>
    this.service.openForm(id),
  );

  constructor() {
    inject(TopMenuService).setTitle('Taxes');
  }
}
