/*
 * Offers the active resources of the business as rows to tick and lets the user add one from
 * within the list. After the form for a new resource has succeeded, the list loads again through
 * the base class, which carries the current ticks over by id.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { ResourcesService, type Resource } from '../../records/services/resource';
import { FormCheckboxListComponent } from '../../kit/inputs/checkbox/form-checkbox-list.component';
import { LoadedCheckboxList, type RecordList } from './loaded-checkbox-list';

/** The active rooms and chairs of the business. Where there are none it offers to add the first. */
@Component({
  selector: 'vn-form-checkbox-resource-list',
  imports: [FormCheckboxListComponent],
  template: '<vn-form-checkbox-list [label]="label()" [isAnswered]="isAnswered()" (addNewResource)="openForm()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormCheckboxResourceListComponent extends LoadedCheckboxList<Resource> {
  readonly label = input('Resources');
  readonly selectedResources = input<RecordList<Resource>>({ data: [] });

  protected override readonly selected = this.selectedResources;
  private readonly resources = inject(ResourcesService);

  constructor() {
    super('vn-form-checkbox-resource-list');
  }

  protected openForm(): void {
    // Only success loads the list again. A rejected promise is swallowed, so the rows stay as they
    // are and no unhandled rejection is left behind.
    this.resources.openResourcesForm().then(
      () => this.load(),
      () => undefined,
    );
  }

  protected override request(business_id: string): Observable<RecordList<Resource>> {
    const resources = this.resources.all({
      remotefilter: { active: 1, business_id },
      fields: { resources: ['name', 'location'], locations: ['name', 'deleted_at'] },
      include: ['location'],
      page: { number: 1, size: 9999 },
    });
    // Deleted resources are dropped before the base class sees the list, so they get no row and
    // play no part when names are compared.
    return resources.pipe(map(({ data }) => ({ data: data.filter((resource) => !resource.isDeleted()) })));
  }

  protected override getName(resource: Resource, all: readonly Resource[]): string {
    // The base class passes all loaded records, so a name that occurs twice can be told apart.
    return resource.nameAmong(all);
  }
}
