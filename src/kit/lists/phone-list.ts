import { inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { BaseCollection, type PageEvent } from '../../json-api/base-collection';
import type { BaseResource } from '../../json-api/base-resource';
import { ListLoader } from './list-loader';
import { MobileTableService } from './mobile-table/mobile-table.service';

/**
 * The list of a phone screen, which grows page by page. The screen makes it in a field and binds `tableId` and `loadNext`
 * to its `vn-mobile-table`.
 */
export class PhoneList<Row extends BaseResource> extends ListLoader<Row> {
  readonly list = new BaseCollection<Row>();
  readonly tableId: string;

  private readonly tables = inject(MobileTableService);
  /** The last page whose rows are there; 0 while the first is awaited. */
  private reached = 0;
  /** What the last answer showed, while an earlier one to a newer question stands in its place. */
  private replaced?: Pick<BaseCollection<Row>, 'data' | 'meta' | 'page' | 'loaded' | 'is_loading'>;

  /**
   * `requestPage` takes the number of the page, counted from 1. Filters go back to the rows when a load fails. Typed words
   * can't, so a search shows no rows that contradict them.
   */
  constructor(
    private readonly requestPage: (page: number) => Observable<BaseCollection<Row>>,
    private readonly isSearch = false,
  ) {
    super();
    this.tableId = this.tables.createTableId();
  }

  /** From the start: when the screen opens, and whenever filters or records have changed. */
  load(): void {
    this.reached = 0;
    this.loadPage({ id: this.tableId, page: 1 });
  }

  loadNext(event: PageEvent): void {
    if (this.isBusy || this.isComplete) this.stepBack();
    else this.loadPage(event);
  }

  protected override isNextPage(): boolean {
    return this.reached > 0;
  }

  private get isComplete(): boolean {
    const { 'last-page': last, total } = this.list.meta.page ?? {};
    if (!this.reached) return false;
    // Rows can come or go between two pages, so their number may never reach the total.
    return last === undefined ? total !== undefined && this.list.data.length >= total : this.reached >= last;
  }

  private loadPage(event: PageEvent): void {
    this.follow(this.requestPage(event.page), {
      answer: (answer) => {
        const { data, meta, page, loaded, is_loading } = this.list;
        if (answer.loaded) this.replaced = undefined;
        else if (event.page === 1) this.replaced ??= { data, meta, page, loaded, is_loading };
        this.list.infinitySync(answer, event);
        if (answer.loaded) this.reached = event.page;
      },
      failure: (err) => {
        this.stepBack();
        if (this.isSearch && !this.reached) this.list.data = [];
        else if (this.replaced?.data.length) Object.assign(this.list, this.replaced);
        this.replaced = undefined;
        const hasRows = this.list.showData();
        if (!hasRows) this.list.errorHandle(err);
        return hasRows;
      },
    });
  }

  /** The table counts on as it asks. This lets it ask for the missing page again. */
  private stepBack(): void {
    this.tables.setInfinityScrollCurrentPage({ id: this.tableId, page: this.reached });
  }
}
