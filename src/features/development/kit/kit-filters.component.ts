/*
 * Shows a desktop table and a phone list over the same 100 sample people, next to collections
 * fixed in one state. On start the filters are registered in FilterService, and then load() fills
 * the list that fits the device. Both lists end in people.all(), but get their query differently:
 * the table is handed one by load(), while the phone list builds its own for each page it asks
 * for. A change of the filters therefore reaches the lists through another load().
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { isMobile } from '../../../core/platform/is-mobile';
import { BaseCollection } from '../../../json-api/base-collection';
import type { ListQuery } from '../../../json-api/request';
import { AvatarComponent } from '../../../kit/basics/avatar/avatar.component';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { ActiveFilter, RadioSlideFilter, SelectFilter } from '../../../kit/filters/choice.filters';
import { DateRangeFilter } from '../../../kit/filters/date-range.filter';
import { TableFilterBaseSelectComponent } from '../../../record-kit/filters/filter-cells/table-filter-base-select.component';
import { TableFilterDateComponent } from '../../../record-kit/filters/filter-cells/table-filter-date.component';
import { TableFilterKeywordComponent } from '../../../record-kit/filters/filter-cells/table-filter-keyword.component';
import { FilterButtonComponent } from '../../../kit/filters/filter-button.component';
import { FilterService } from '../../../kit/filters/filter.service';
import { KeywordsFilter } from '../../../kit/filters/keywords.filter';
import { SelectedFiltersComponent } from '../../../record-kit/filters/selected-filters/selected-filters.component';
import { SortOrderEnum } from '../../../kit/filters/sort-option';
import { VnTableFiltersComponent } from '../../../record-kit/filters/table-filters/table-filters.component';
import { MobileContentComponent } from '../../../kit/page/mobile-page/mobile-content.component';
import { MobileHeaderComponent } from '../../../kit/page/mobile-page/mobile-header.component';
import { DesktopList } from '../../../kit/lists/desktop-list';
import { MobileTableColumnComponent } from '../../../kit/lists/mobile-table/mobile-table-column.component';
import { MobileTableRowComponent } from '../../../kit/lists/mobile-table/mobile-table-row.component';
import { MobileTableSkeletonComponent } from '../../../kit/lists/mobile-table/mobile-table-skeleton.component';
import { MobileTableComponent } from '../../../kit/lists/mobile-table/mobile-table.component';
import { PhoneList } from '../../../kit/lists/phone-list';
import { TableCellDirective, TableColumnComponent } from '../../../kit/lists/table/table-column.component';
import { VnTableComponent } from '../../../kit/lists/table/table.component';
import { createPerson, SamplePeople, type Person } from '../samples/sample-people';

/** Lists of both layouts with their filters, in all their states. */
@Component({
  selector: 'app-kit-filters',
  imports: [
    AvatarComponent,
    FilterButtonComponent,
    FormButtonComponent,
    MobileContentComponent,
    MobileHeaderComponent,
    MobileTableColumnComponent,
    MobileTableComponent,
    MobileTableRowComponent,
    MobileTableSkeletonComponent,
    SelectedFiltersComponent,
    TableCellDirective,
    TableColumnComponent,
    TableFilterBaseSelectComponent,
    TableFilterDateComponent,
    TableFilterKeywordComponent,
    VnTableComponent,
    VnTableFiltersComponent,
  ],
  templateUrl: './kit-filters.component.html',
  styleUrl: './kit-filters.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'main' },
})
export class KitFiltersComponent implements OnInit {
  protected readonly icons = IconsEnum;
  /**
   * Asked once, when the component is created; a window resized later does not change which list
   * load() fills.
   */
  protected readonly isMobile = isMobile();
  /**
   * The component provides no service of its own, so this instance comes from an injector above it
   * and what it holds can outlive the page.
   */
  protected readonly filters = inject(FilterService);

  /**
   * One source for both lists, so a change to it, such as the flag in failOnce(), concerns them
   * both.
   */
  protected readonly people = new SamplePeople(100);
  protected readonly table = new DesktopList<Person>({}, (query) => this.people.all(query));
  /**
   * The filters are read anew for each page. The page comes after the spread, because it has to
   * replace a page that the query of the filters may bring along.
   */
  protected readonly phone = new PhoneList<Person>((number) =>
    this.people.all({ ...this.filters.getQuery(), page: { number } }),
  );

  protected readonly query: ListQuery = { page: { number: 1, size: 15 }, remotefilter: {} };
  /**
   * Left as it is built, without data or a loaded mark, while the next one is marked as loaded and
   * has no data: waiting and empty must be told apart by that mark.
   */
  protected readonly loading = new BaseCollection<Person>();
  protected readonly empty = Object.assign(new BaseCollection<Person>(), { loaded: true });
  /**
   * One row for each special case: plain, inactive, deleted, read without online appointments,
   * with its own colour, and with a name of 300 characters (4 times 75). The numbers given to
   * createPerson differ, so no two rows are built from the same one.
   */
  protected readonly states = Object.assign(new BaseCollection<Person>(), {
    loaded: true,
    data: [
      createPerson(0),
      createPerson(8, { active: false }),
      createPerson(10, { deleted_at: '2026-01-05T10:00:00Z' }),
      createPerson(3, { accept_online_appointments: false, read_at: '2026-01-05T10:00:00Z' }),
      createPerson(6, { color: 'fcb900' }),
      createPerson(7, { name: 'Name'.repeat(75) }),
    ],
  });

  ngOnInit(): void {
    // Has to come before load(), which takes its query from these filters. The two sort options
    // share the field "name", so an option is told apart by field and order together.
    this.filters.init(
      [
        new KeywordsFilter(),
        new SelectFilter().setQuickFilter(),
        new RadioSlideFilter().setLabel('Trusted').setParameterName('trusted'),
        new ActiveFilter().setLabel('Only deleted').setParameterName('only_trashed').setFalseValue(null),
        new DateRangeFilter().setLabel('Created at'),
      ],
      [
        { field: 'name', order: SortOrderEnum.asc, label: 'By name (A-Z)' },
        { field: 'name', order: SortOrderEnum.desc, label: 'By name (Z-A)' },
      ],
    );
    this.load();
    // On a phone load() leaves the table alone, so it gets a short page of four people here. This
    // query does not pass through the filters.
    if (this.isMobile) this.table.load({ page: { number: 1, size: 4 } });
  }

  /**
   * The values are cleared first, since load() reads them at once; the other way round the old
   * filters would be applied once more.
   */
  protected clearFilters(): void {
    this.filters.clearFiltersValue();
    this.load();
  }

  protected load(): void {
    // The table's current query is given to the filters as the base of the new one.
    if (this.isMobile) this.phone.load();
    else this.table.load(this.filters.getQuery(this.table.query()));
  }

  /**
   * Sets the flag and asks for nothing; it takes a later request to people to show the failure.
   */
  protected failOnce(): void {
    this.people.fails = true;
  }
}
