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

  /** `requestPage` takes the number of the page, counted from 1. */
  constructor(private readonly requestPage: (page: number) => Observable<BaseCollection<Row>>) {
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

  private get isComplete(): boolean {
    const total = this.list.meta.page?.['total'];
    return this.reached > 0 && total !== undefined && this.list.data.length >= total;
  }

  private loadPage(event: PageEvent): void {
    this.follow(this.requestPage(event.page), {
      answer: (answer) => {
        this.list.infinitySync(answer, event);
        if (answer.loaded) this.reached = event.page;
      },
      failure: (err) => {
        this.stepBack();
        if (!this.list.showData()) this.list.errorHandle(err);
      },
    });
  }

  /** The table counts on as it asks. This lets it ask for the missing page again. */
  private stepBack(): void {
    this.tables.setInfinityScrollCurrentPage({ id: this.tableId, page: this.reached });
  }
}
