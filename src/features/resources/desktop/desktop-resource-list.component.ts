/*
 * Shows the resources in the settings table for desktops. The component only wires things up: it
 * hands the service, the wanted fields and a way to open the form to one DesktopSettings object,
 * which the template passes on as the list. The columns read the loaded records directly, the
 * location through its relationship.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MessageStorageKeysEnum } from '../../../kit/basics/message/message-storage-keys.enum';
import { DesktopSettings } from '../../../kit/lists/settings-page/settings-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { ResourcesService } from '../../../records/services/resource';
import { wantedOfResources } from '../wanted';

/** Rooms, chairs and devices, on desktops. */
@Component({
  selector: 'app-list',
  standalone: false,
  template: `
    <vn-desktop-settings
      sortable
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
      <vn-table-column field="name" [title]="'Name' | translate" />
      <vn-table-column [title]="'Location' | translate">
        <ng-template vn-table-cell let-resource>{{
          resource.relationships.location.data?.attributes.name
        }}</ng-template>
      </vn-table-column>
      <vn-table-column [title]="'Active' | translate">
        <ng-template vn-table-cell let-resource
          ><vn-active-indicator [active]="resource.attributes.active"
        /></ng-template>
      </vn-table-column>
    </vn-desktop-settings>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopResourceListComponent {
  protected readonly icons = IconsEnum;
  /**
   * The list for phones gives its message the same key.
   */
  protected readonly messageKey = MessageStorageKeysEnum.resourcesListStorageKey;
  /**
   * Must stay above resources, whose initializer passes the service on at once.
   */
  private readonly service = inject(ResourcesService);
  /**
   * The callback gets the id of a record and opens the same form as the list for phones does.
   */
  protected readonly resources = new DesktopSettings(this.service, wantedOfResources, (id) =>
    this.service.openResourcesForm(id),
  );

  constructor() {
    // The title is set here because, unlike the template for phones, this one passes none to its
    // list.
    inject(TopMenuService).setTitle('Resources');
  }
}
