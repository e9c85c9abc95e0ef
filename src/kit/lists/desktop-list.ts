import { signal } from '@angular/core';
import type { Observable } from 'rxjs';
import { BaseCollection } from '../../json-api/base-collection';
import type { BaseResource } from '../../json-api/base-resource';
import type { ListQuery } from '../../json-api/request';
import { ListLoader } from './list-loader';

/**
 * The list of a desktop screen, one page at a time. The screen makes it in a field and binds `list`, `query` and `load` to
 * its `vn-table`, and the last two to its `vn-table-filters`.
 */
export class DesktopList<Row extends BaseResource> extends ListLoader<Row> {
  readonly list = signal(new BaseCollection<Row>());
  /** The newest one: the next page needs its sort and its filters. */
  readonly query;

  /** The list that a failed request leaves on the screen. */
  private lastAnswer = this.list();

  constructor(
    query: ListQuery,
    private readonly request: (query: ListQuery) => Observable<BaseCollection<Row>>,
  ) {
    super();
    this.query = signal(query);
  }

  load(query = this.query()): void {
    this.query.set(query);
    this.follow(this.request(query), {
      answer: (list) => {
        // The pager stays while the next page is on its way.
        if (!list.loaded && !list.meta.page) list.meta = this.lastAnswer.meta;
        if (list.loaded) this.lastAnswer = list;
        this.list.set(list);
      },
      failure: (err) => this.restore(err),
    });
  }

  private restore(err: unknown): void {
    const list = this.lastAnswer;
    if (!list.showData()) list.errorHandle(err);
    this.list.set(list);
    this.query.update((query) => ({ ...query, page: { ...query.page, number: list.page.currentPage } }));
  }
}
