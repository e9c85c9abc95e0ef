/*
 * Plugs service categories into the shared search list: the keyword becomes a remote filter
 * through the inherited filtersFor, and the service answers the query and opens the form for a new
 * category. The categories handed in are what the base class gets as the present selection.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ServiceCategoriesService, type ServiceCategory } from '../../records/services/service-category';
import { parentForm } from '../../kit/inputs/base-form-control';
import { searchListImports, SearchListWrapper } from './search-list-wrapper';

/** Active service categories. */
@Component({
  selector: 'vn-form-search-category-list',
  imports: searchListImports,
  templateUrl: './search-list-wrapper.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
})
export class FormSearchCategoryListComponent extends SearchListWrapper<ServiceCategory> {
  readonly label = input('Select categories');
  readonly categories = input<{ data: readonly ServiceCategory[] }>({ data: [] });

  protected readonly placeholder = 'Search categories';
  private readonly service = inject(ServiceCategoriesService);

  protected readonly load = (keyword: string) => this.service.all({ remotefilter: this.filtersFor(keyword) });

  /**
   * The promise is returned as it is, so a rejection reaches the caller.
   */
  protected readonly add = () => this.service.openCategoryForm();

  protected override getSelected() {
    return this.categories();
  }
}
