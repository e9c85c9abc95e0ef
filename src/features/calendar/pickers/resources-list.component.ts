/*
 * Fills the shared picker with the active resources of the session's current location and shows
 * each with its name and the name of its location. Loading, toggling and saving are left to the
 * base class.
 */
import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import { SessionService } from '../../../session/session.service';
import { BaseCollection } from '../../../json-api/base-collection';
import { ResourcesService, type Resource } from '../../../records/services/resource';
import { ColumnPicker, pickerPieces, type PickerRow } from './column-picker';

/** Chooses the rooms, chairs and devices that have a column in the calendar. */
@Component({
  selector: 'app-resources-list',
  imports: pickerPieces,
  templateUrl: './column-picker.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResourcesListComponent extends ColumnPicker<Resource> {
  /**
   * Supplies the first picks; without a value the dialog starts with none.
   */
  readonly selectedResources = model(new BaseCollection<Resource>());

  protected readonly texts = {
    title: 'Resources list',
    notFound: 'No resources were found',
  };
  private readonly resources = inject(ResourcesService);
  private readonly session = inject(SessionService);

  protected given(): BaseCollection<Resource> {
    return this.selectedResources();
  }

  /**
   * Unlike for employees, the location comes from the session and not from an input. It is also
   * included in the answer, since a row reads its name.
   */
  protected request(page: number) {
    return this.resources.all({
      fields: { resources: ['name', 'active', 'order_index', 'location', 'deleted_at'] },
      remotefilter: { business_id: this.session.business()?.id, location_id: this.session.location()?.id, active: 1 },
      include: ['location'],
      page: { number: page },
    });
  }

  protected openForm(): Promise<unknown> {
    return this.resources.openResourcesForm();
  }

  /**
   * A resource without a loaded location gets an empty subtitle. No avatar is given, in line with
   * `hasAvatars`, which stays false here.
   */
  protected describe({ attributes, relationships }: Resource): PickerRow {
    return { title: attributes.name, subtitle: relationships.location.data?.attributes.name ?? '' };
  }
}
