/*
 * Shows the resources as a list of rows for phones. It is the counterpart of the desktop list and
 * shares with it the service, the wanted fields, the message key and the form that a record opens
 * in; only the list object and the template differ. A row has the name, and below it the location
 * where there is one, marked when that location has been deleted.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { PhoneSettings } from '../../../kit/lists/settings-page/settings-list';
import { ResourcesService } from '../../../records/services/resource';
import { wantedOfResources } from '../wanted';

/** Rooms, chairs and devices, on phones. */
@Component({
  selector: 'app-list',
  standalone: false,
  template: `
    <vn-phone-settings
      sortable
      title="Resources"
      addTitle="New resource"
      notAddedTitle="You have no resources added. You need to add a new one."
      notFoundTitle="No resources were found."
      [list]="resources"
    >
      <vn-message type="info" [icon]="icons.help" [removeStorageKey]="messageKey">
        {{
          'Add rooms, equipment, chairs, or anything else. Different resources can be connected to the same service when needed.'
            | translate
        }}
      </vn-message>
      <ng-template let-resource>
        <vn-mobile-table-column width="large">
          <div class="texts">
            <div class="name">{{ resource.attributes.name }}</div>
            @if (resource.relationships.location.data; as location) {
              <div class="place">
                {{ location.attributes.name }}
                @if (location.attributes.deleted_at) {
                  <span class="deleted">({{ 'Deleted' | translate }})</span>
                }
              </div>
            }
          </div>
        </vn-mobile-table-column>
      </ng-template>
    </vn-phone-settings>
  `,
  styles: `
    .texts {
      padding: var(--space-8) 0;
    }

    .name {
      font: var(--type-header);
      overflow-wrap: anywhere;
    }

    .place {
      color: var(--muted);
      font: var(--type-paragraph);
    }

    .deleted {
      color: var(--danger-text);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResourceListComponent {
  protected readonly icons = IconsEnum;
  /**
   * The desktop list gives its message the same key, so a change of the key belongs in both.
   */
  protected readonly messageKey = MessageStorageKeysEnum.resourcesListStorageKey;
  /**
   * Has to be declared before resources: fields are initialized in order, and the constructor of
   * PhoneSettings receives the service right away.
   */
  private readonly service = inject(ResourcesService);
  /**
   * The wanted fields are shared by both layouts. A row that shows a further attribute needs it
   * added there first.
   */
  protected readonly resources = new PhoneSettings(this.service, wantedOfResources, (id) =>
    this.service.openResourcesForm(id),
  );
}
