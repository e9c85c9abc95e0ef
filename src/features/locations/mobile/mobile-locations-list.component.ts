/*
 * Shows the locations on a phone as one settings list. The PhoneSettings object holds what the
 * list needs: the service to read from, the fields to ask for and the way to open a record. The
 * template hands it over whole and adds a hint, whose removal is stored under a key of its own.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { PhoneSettings } from '../../../kit/lists/settings-page/settings-list';
import { LocationsService } from '../../../records/business/location';

/** The locations of the business, on phones. */
@Component({
  selector: 'app-locations-list',
  standalone: false,
  template: `
    <vn-phone-settings
      sortable
      title="Locations"
      addTitle="New location"
      notAddedTitle="You have no locations added. You need to add a new one."
      notFoundTitle="No locations were found."
      [list]="locations"
    >
      <app-missing-location />
      <vn-message type="info" [icon]="icons.help" [removeStorageKey]="messageKey">
        {{ 'Manage appointments in multiple locations with the same clients and services' | translate }}
      </vn-message>
    </vn-phone-settings>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileLocationsListComponent {
  protected readonly icons = IconsEnum;
  protected readonly messageKey = MessageStorageKeysEnum.locationsListStorageKey;
  private readonly service = inject(LocationsService);
  /**
   * Has to stand below `service`, since fields are set in order and this one reads it at once. An
   * attribute that is not named among the fields is not requested, so showing another one starts
   * here.
   */
  protected readonly locations = new PhoneSettings(
    this.service,
    { fields: { locations: ['name', 'active', 'order_index', 'deleted_at'] } },
    (id) => this.service.openLocationsForm(id),
  );
}
