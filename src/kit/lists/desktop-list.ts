import { inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, type Observable } from 'rxjs';
import { BaseCollection } from '../../json-api/base-collection';
import type { BaseResource } from '../../json-api/base-resource';
import { RecordChanges } from '../../json-api/record-changes';
import type { ListQuery } from '../../json-api/request';
import { isSame } from '../../json-api/values';
import { ListLoader } from './list-loader';

/**
 * The list of a desktop screen, one page at a time. The screen makes it in a field and binds `list`, `query` and `load` to
 * its `vn-table`, and the last two to its `vn-table-filters`.
 */
export class DesktopList<Row extends BaseResource> extends ListLoader<Row> {
  readonly list = signal(new BaseCollection<Row>());
  /** The newest one: the next page needs its sort and its filters. */
  readonly query;

  /** The list that a failed request leaves on the screen, and what had been asked for. */
  private lastAnswer = this.list();
  private lastQuery: Pick<ListQuery, 'remotefilter' | 'sort'> = {};
  /** Which page of which list that was. */
  private lastPage = '';

  constructor(
    query: ListQuery,
    private readonly request: (query: ListQuery) => Observable<BaseCollection<Row>>,
  ) {
    super();
    this.query = signal(query);
    // What is asked for anew stays until the answer is there, but not what was deleted.
    inject(RecordChanges)
      .pipe(
        filter(({ kind }) => kind === 'deleted'),
        takeUntilDestroyed(),
      )
      .subscribe((gone) => {
        const list = this.list();
        list.data = list.data.filter(({ type, id }) => type !== gone.type || id !== gone.id);
      });
  }

  load(query = this.query()): void {
    this.query.set(query);
    const { remotefilter, sort } = query;
    const page = JSON.stringify([remotefilter, sort, query.page?.number ?? 1]);
    this.follow(this.request(query), {
      answer: (list) => {
        // Rows that are asked for anew stay where they are, and so does the focus in them.
        if (!list.loaded && !list.showData() && page === this.lastPage && this.list().showData()) return;
        // The pager stays while the next page is on its way. Sums under other filters would be wrong.
        if (!list.loaded && !list.meta.page) {
          const { meta } = this.lastAnswer;
          list.meta = isSame(remotefilter, this.lastQuery.remotefilter) ? meta : { page: meta.page };
        }
        if (list.loaded) {
          this.lastAnswer = list;
          this.lastQuery = { remotefilter, sort };
          this.lastPage = page;
        }
        this.list.set(list);
      },
      failure: (err) => this.restore(err, query),
    });
  }

  private restore(err: unknown, failed: ListQuery): boolean {
    const list = this.lastAnswer;
    if (list.showData()) {
      const page = { number: list.page.currentPage, size: list.page.perPage || failed.page?.size };
      // Into the same object too: quick filters that go back look there whether the list has to load.
      this.query.set({ ...Object.assign(failed, this.lastQuery, { page }) });
    } else {
      list.errorHandle(err);
    }
    this.list.set(list);
    return list.showData();
  }
}
