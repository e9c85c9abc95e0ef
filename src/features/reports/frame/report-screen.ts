import { Directive, inject, type OnInit } from '@angular/core';
import type { Observable } from 'rxjs';
import { LOADED_LAYOUT } from '../../../core/platform/loaded-layout';
import type { BaseCollection } from '../../../json-api/base-collection';
import type { BaseResource } from '../../../json-api/base-resource';
import type { ListQuery } from '../../../json-api/request';
import type { BaseFilter } from '../../../kit/filters/base-filter';
import { CurrentBusinessFilter } from '../../../kit/filters/list-filters';
import type { SortOption } from '../../../kit/filters/sort-option';
import { DesktopList } from '../../../kit/lists/desktop-list';
import { ListScreen } from '../../../kit/lists/list-screen';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { SessionService } from '../../../session/session.service';
import { LayoutEnum } from '../../../styles/style.enums';

/**
 * The base of every report: rows of the current business under filters that stand in the address, one page at a time in
 * both layouts. Its template places `app-report-page` around its content.
 */
@Directive()
export abstract class ReportScreen<Row extends BaseResource> extends ListScreen implements OnInit {
  /** A translation key: desktops show it in their top bar, phones over the page. */
  abstract readonly title: string;
  readonly isMobile = inject(LOADED_LAYOUT) === LayoutEnum.mobile;
  readonly table = new DesktopList<Row>({}, (query) => this.request(query));

  /** What the rows show of other records. */
  protected readonly include: string[] = [];
  protected readonly sorts: readonly SortOption[] | null = null;
  protected readonly session = inject(SessionService);
  private readonly topMenu = inject(TopMenuService);

  /** Those that the user can set, in the order of the dialog. The business comes by itself. */
  protected abstract createFilters(): BaseFilter[];

  protected abstract request(query: ListQuery): Observable<BaseCollection<Row>>;

  ngOnInit(): void {
    this.topMenu.setTitle(this.title);
    this.filters.init([...this.createFilters(), new CurrentBusinessFilter(() => this.session)], this.sorts);
    this.prepare();
    this.load();
  }

  /** Runs before the first load: the filters hold what the address says. */
  protected prepare(): void {
    return;
  }

  load(query = this.getQuery()): void {
    // Without a business the session leads to another page.
    const business = this.session.business();
    if (!business) return;
    // On phones the page outlives a change of the business, and so do the queries of its table.
    this.table.load({ ...query, remotefilter: { ...query.remotefilter, business_id: business.id } });
  }

  override applyFilters(): void {
    this.load();
  }

  override reload(): void {
    this.load(this.table.query());
  }

  /** For the first page. */
  protected getQuery(): ListQuery {
    const sort = this.filters.getSort();
    return {
      include: this.include,
      remotefilter: this.filters.getRemoteFilters(),
      page: { number: 1, size: 15 },
      ...(sort ? { sort: [sort] } : {}),
    };
  }
}
