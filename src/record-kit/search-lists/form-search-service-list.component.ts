/*
 * Lets a form choose services from a searchable list that the shared wrapper template draws. The
 * keyword goes through the wrapper's `filtersFor` into the services request, and the parent's
 * `services` input supplies the earlier choice.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ServicesService, type Service } from '../../records/services/service';
import { parentForm } from '../../kit/inputs/base-form-control';
import { searchListImports, SearchListWrapper } from './search-list-wrapper';

/** Active services. */
@Component({
  selector: 'vn-form-search-service-list',
  imports: searchListImports,
  templateUrl: './search-list-wrapper.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
})
export class FormSearchServiceListComponent extends SearchListWrapper<Service> {
  readonly label = input('Select services');
  readonly services = input<{ data: readonly Service[] }>({ data: [] });

  protected readonly placeholder = 'Search services';
  private readonly service = inject(ServicesService);

  protected readonly load = (keyword: string) => this.service.all({ remotefilter: this.filtersFor(keyword) });

  /**
   * Called without an id, whereas the price list passes the id of a service to the same method.
   */
  protected readonly add = () => this.service.openForm();

  protected override getSelected() {
    return this.services();
  }
}
