import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { ServiceCategoriesService, type ServiceCategory } from '../../resources/service-category';
import { parentForm } from '../base-form-control';
import { silentAccessor } from '../silent-accessor';
import { selectImports } from './base-select';
import { RecordSelect, type Answer } from './record-select';

/** Active service categories of the business. */
@Component({
  selector: 'vn-form-select-service-category',
  imports: selectImports,
  templateUrl: './base-select.html',
  styleUrl: './base-select.css',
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
    return this.service.all({ remotefilter: this.activeOnes(), page: { number: 1, size: 999 } });
  }

  protected override labelOf({ attributes }: ServiceCategory): string {
    return attributes.name;
  }
}
