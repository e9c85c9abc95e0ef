import { inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { isMobile } from '../../../core/platform/is-mobile';
import type { BaseCollection } from '../../../resources/base-collection';
import type { BaseResource } from '../../../resources/base-resource';
import type { ListQuery } from '../../../resources/json-api/request';
import { FilterService } from '../../../ui/filters/filter.service';
import { DesktopList } from '../../../ui/tables/desktop-list';
import { PhoneList } from '../../../ui/tables/phone-list';

/** A list that is a table on desktops and grows page by page on phones. The screen makes it in a field. */
export class PendingList<Row extends BaseResource> {
  /** The layout in which the screen opened: its template stays the same. */
  readonly isMobile = isMobile();
  readonly table: DesktopList<Row>;
  readonly phone: PhoneList<Row>;

  private readonly filters = inject(FilterService);

  /** `request` gets the wanted page and adds the filters of the moment. */
  constructor(request: (query: ListQuery) => Observable<BaseCollection<Row>>) {
    this.table = new DesktopList<Row>({}, request);
    this.phone = new PhoneList<Row>((number) => request({ page: { number } }));
  }

  /** Whenever the rows may be others. */
  loadFirstPage(): void {
    const query = this.table.query();
    if (this.isMobile) this.phone.load();
    else this.table.load({ ...query, page: { ...query.page, number: 1 } });
  }

  /** When the screen opens, and after a change of a row: the table stays on its page. */
  load(): void {
    if (this.isMobile) this.phone.load();
    else this.table.load();
  }

  openFilters(): void {
    this.filters.openFilter().then(
      () => this.loadFirstPage(),
      () => undefined,
    );
  }

  clearFilters(): void {
    this.filters.clearFiltersValue();
    this.loadFirstPage();
  }
}
