import { DestroyRef, Directive, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { asapScheduler, observeOn, skip, type Observable } from 'rxjs';
import { LOADED_LAYOUT } from '../../../core/platform/loaded-layout';
import type { BaseCollection } from '../../../json-api/base-collection';
import type { BaseResource } from '../../../json-api/base-resource';
import type { ListQuery } from '../../../json-api/request';
import { isSame } from '../../../json-api/values';
import type { BaseFilter } from '../../../kit/filters/base-filter';
import { CurrentBusinessFilter } from '../../../kit/filters/list-filters';
import type { SortOption } from '../../../kit/filters/sort-option';
import { DesktopList } from '../../../kit/lists/desktop-list';
import { ListScreen } from '../../../kit/lists/list-screen';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { SessionService } from '../../../session/session.service';
import { LayoutEnum } from '../../../styles/style.enums';
import { ReportAddress } from './report-address.service';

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
  protected readonly address = inject(ReportAddress);
  protected readonly route = inject(ActivatedRoute);
  private readonly topMenu = inject(TopMenuService);
  private readonly destroyRef = inject(DestroyRef);

  /** Those that the user can set, in the order of the dialog. The business comes by itself. */
  protected abstract createFilters(): BaseFilter[];

  protected abstract request(query: ListQuery): Observable<BaseCollection<Row>>;

  ngOnInit(): void {
    this.topMenu.setTitle(this.title);
    this.start();
    // Links to the open report and steps back change its address alone. The navigation has to end first.
    this.route.queryParams
      .pipe(skip(1), observeOn(asapScheduler), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.showsAddress() || this.start());
  }

  private start(): void {
    this.filters.init([...this.createFilters(), new CurrentBusinessFilter(() => this.session)], this.sorts);
    this.prepare();
    if (this.address.isOfFormerBusiness()) this.filters.updateRoute(true);
    this.load();
  }

  /** Filters write what they say into the address themselves. */
  protected showsAddress(): boolean {
    const sort = this.filters.getSort();
    const shown = { ...this.filters.getRouteParams(), ...(sort ? { sort } : {}) };
    return isSame(Object.fromEntries(this.address.read()), shown);
  }

  /** Runs before the first load, and when the address has changed: the filters hold what it says. */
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
