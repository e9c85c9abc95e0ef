/*
 * Shows the business's locations as a table, with a notice above it for users who have none.
 * `DesktopSettings` holds the list and its query, the template describes the columns, and the
 * location service both supplies the records and opens the form for one of them.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { DesktopSettings } from '../../../kit/lists/settings-page/settings-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { LocationsService } from '../../../records/business/location';

/** The locations of the business, on desktops. */
@Component({
  selector: 'app-list',
  standalone: false,
  template: `
    <app-missing-location />
    <vn-desktop-settings
      sortable
      addTitle="New Location"
      notAddedTitle="You have no locations added. You need to add a new one."
      notFoundTitle="No locations were found."
      [list]="locations"
    >
      <vn-message type="info" [icon]="icons.help" [removeStorageKey]="messageKey">
        {{ 'Manage appointments in multiple locations with the same clients and services' | translate }}
      </vn-message>
      <vn-table-column field="name" [title]="'Name' | translate" />
      <vn-table-column [title]="'Country' | translate">
        <ng-template vn-table-cell let-location>{{
          location.relationships.country.data?.getNameWithFlag()
        }}</ng-template>
      </vn-table-column>
      <vn-table-column field="city" [title]="'City' | translate" />
      <vn-table-column [title]="'Phone' | translate">
        <ng-template vn-table-cell let-location><vn-phone-box [phone]="location.phoneNumber()" /></ng-template>
      </vn-table-column>
      <vn-table-column [title]="'Active' | translate">
        <ng-template vn-table-cell let-location>
          <vn-active-indicator [active]="location.attributes.active" />
        </ng-template>
      </vn-table-column>
    </vn-desktop-settings>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopLocationsListComponent {
  protected readonly icons = IconsEnum;
  protected readonly messageKey = MessageStorageKeysEnum.locationsListStorageKey;
  /**
   * Has to stand before `locations`: fields are initialised from top to bottom, and the list needs
   * the service at once.
   */
  private readonly service = inject(LocationsService);
  /**
   * The columns depend on these fields, so a new column may need its attribute added here. In
   * JSON:API a field list also restricts relationships, which is why `country` and `phoneCountry`
   * stand under `fields` as well as under `include`: the country column reads the related record,
   * not an attribute.
   */
  protected readonly locations = new DesktopSettings(
    this.service,
    {
      fields: {
        locations: ['name', 'active', 'order_index', 'phoneCountry', 'city', 'country', 'deleted_at', 'phone'],
      },
      include: ['phoneCountry', 'country'],
      // Asked for like every later page: after a change this page is created anew and begins with the last answer.
      page: { number: 1, size: 15 },
    },
    (id) => this.service.openLocationsForm(id),
  );

  /**
   * Sets the title once, when the page is created.
   */
  constructor() {
    inject(TopMenuService).setTitle('Locations');
  }
}
