/*
 * Lets a form choose locations from a searchable list that the shared wrapper template draws. For
 * a keyword, `load` asks the locations service with the wrapper's common filters, while
 * `getSelected` hands back the records that the parent passed in as chosen before.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { LocationsService, type Location } from '../../records/business/location';
import { parentForm } from '../../kit/inputs/base-form-control';
import { searchListImports, SearchListWrapper } from './search-list-wrapper';

/** Active locations. */
@Component({
  selector: 'vn-form-search-location-list',
  imports: searchListImports,
  templateUrl: './search-list-wrapper.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
})
export class FormSearchLocationListComponent extends SearchListWrapper<Location> {
  readonly label = input('Select locations');
  readonly locations = input<{ data: readonly Location[] }>({ data: [] });

  protected readonly placeholder = 'Search locations';
  protected override readonly forceLoad = true;
  private readonly service = inject(LocationsService);

  protected readonly load = (keyword: string) => this.service.all({ remotefilter: this.filtersFor(keyword) });

  /**
   * A rejected form promise is turned into undefined, so a caller that waits for `add` sees it
   * fulfilled either way.
   */
  protected readonly add = () => this.service.openLocationsForm().catch(() => undefined);

  protected override getSelected() {
    return this.locations();
  }
}
