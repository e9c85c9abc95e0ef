/*
 * Offers service categories in a form select, labelled with their names. The class supplies the
 * request and the label, while the active filter and the handling of options come from the base
 * class.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { ServiceCategoriesService, type ServiceCategory } from '../../records/services/service-category';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { RecordSelect, type Answer } from './record-select';

/** Active service categories of the business. */
@Component({
  selector: 'vn-form-select-service-category',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
})
export class FormSelectServiceCategoryComponent extends RecordSelect<ServiceCategory> {
  override readonly label = input<string | false>('Service Category');

  private readonly service = inject(ServiceCategoriesService);

  constructor() {
    super('vn-form-select-service-category');
  }

  protected override request(): Observable<Answer<ServiceCategory>> {
    // The filter is computed on each request, so a reload uses its current value. One page of up
    // to 999 records is requested, with caching left to the service's defaults.
    return this.service.all({ remotefilter: this.activeOnes(), page: { number: 1, size: 999 } });
  }

  protected override labelOf({ attributes }: ServiceCategory): string {
    return attributes.name;
  }
}
