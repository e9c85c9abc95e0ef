/*
 * Ties the filters of a settings screen to the list that loads its records, in one variant for
 * phones and one for desktops. The base class sets up the filters and reloads when records change.
 * Each subclass then builds its own list and starts the first load, so the base constructor must
 * not reload by itself: the list isn't there yet.
 */
import type { BaseResource } from '../../../json-api/base-resource';
import type { BaseService } from '../../../json-api/base-service';
import { followChanges } from '../../../json-api/record-changes';
import type { ListQuery } from '../../../json-api/request';
import type { FilterService } from '../../filters/filter.service';
import { DesktopList } from '../desktop-list';
import { ListScreen } from '../list-screen';
import { PhoneList } from '../phone-list';

interface SettingsService<Row extends BaseResource> extends BaseService<Row> {
  setupFilters(filters: FilterService): void;
}

/** A salon's records of one kind, to add, change, filter and sort. The page makes its list in a field. */
abstract class SettingsList<Row extends BaseResource> extends ListScreen {
  /** `openForm` takes the id of the record to change, or nothing for a new one. */
  constructor(
    protected readonly records: SettingsService<Row>,
    private readonly openForm: (id?: string) => Promise<unknown>,
  ) {
    super();
    records.setupFilters(this.filters);
    followChanges([records], () => this.reload());
  }

  open(id?: string): void {
    void this.openForm(id);
  }
}

export class PhoneSettings<Row extends BaseResource> extends SettingsList<Row> {
  readonly rows: PhoneList<Row>;

  constructor(records: SettingsService<Row>, wanted: ListQuery, openForm: (id?: string) => Promise<unknown>) {
    super(records, openForm);
    // Filters are read at each request, so later pages follow the ones set now. `number` comes
    // last and joins the wanted page: a size of 20 becomes size 20, number 2.
    this.rows = new PhoneList((number) =>
      records.all({ ...wanted, remotefilter: this.filters.getRemoteFilters(), page: { ...wanted.page, number } }),
    );
    this.reload();
  }

  override reload(): void {
    this.rows.load();
  }

  override applyFilters(): void {
    this.reload();
  }
}

export class DesktopSettings<Row extends BaseResource> extends SettingsList<Row> {
  readonly table: DesktopList<Row>;

  constructor(records: SettingsService<Row>, wanted: ListQuery, openForm: (id?: string) => Promise<unknown>) {
    super(records, openForm);
    this.table = new DesktopList({ ...wanted }, (query) => records.all(query));
    // Not `reload`, which passes no filters: the first query needs those that `setupFilters` has
    // just prepared.
    this.applyFilters();
  }

  override reload(): void {
    this.table.load();
  }

  /** The table stays on its page. */
  override applyFilters(): void {
    // Spreading the current query keeps its page and sorting; only the filter is replaced.
    this.table.load({ ...this.table.query(), remotefilter: this.filters.getRemoteFilters() });
  }
}
