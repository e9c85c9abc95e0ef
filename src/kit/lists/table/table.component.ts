import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChildren,
  effect,
  ElementRef,
  EventEmitter,
  inject,
  input,
  type OnInit,
  Output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { isMobile } from '../../../core/platform/is-mobile';
import type { BaseCollection } from '../../../json-api/base-collection';
import type { BaseResource } from '../../../json-api/base-resource';
import type { ListQuery } from '../../../json-api/request';
import { FilterService } from '../../filters/filter.service';
import { IconComponent } from '../../basics/icon/icon.component';
import { LoadAgainComponent } from '../load-again.component';
import { NotFoundComponent } from '../not-found/not-found.component';
import { focusRow } from '../focus-row';
import { RowOrder } from '../row-order';
import { SortableRowsDirective, type RowMove } from '../sortable-rows.directive';
import { RowSelection } from './row-selection';
import { groupColumns } from './group-columns';
import { TableColumnComponent } from './table-column.component';
import { TablePagerComponent } from './table-pager.component';
import { uniqueId } from '../../unique-id';

const defaultPageSize = 15;

/**
 * One page of a list as a table. It loads nothing itself: it emits the query for the page, size or order that the user
 * asks for, and the screen gives it the list that comes back.
 */
@Component({
  selector: 'vn-table',
  imports: [
    IconComponent,
    LoadAgainComponent,
    NgbTooltip,
    NgTemplateOutlet,
    NotFoundComponent,
    SortableRowsDirective,
    TablePagerComponent,
    TranslatePipe,
  ],
  templateUrl: './table.component.html',
  styleUrl: './table.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VnTableComponent<Row extends BaseResource> implements OnInit {
  readonly data = input.required<BaseCollection<Row>>();
  /** The screen's own object: the table writes the wanted page into it. */
  readonly query = input.required<ListQuery>();
  /** Lets rows be moved by their handles. */
  readonly order = input(false);
  readonly hideHeader = input(false);
  readonly shadow = input(false);
  readonly hidePagination = input(false);
  readonly notAddedTitle = input('No data has been added. You have to add one.');
  readonly notFoundTitle = input('No data was found.');
  /** Off for tables without filters: an empty one keeps its heads. */
  readonly useFilterService = input(true);
  /** Dotted path to a colour of six hexadecimal digits, such as "attributes.color". */
  readonly rowColorPath = input<string>();
  readonly selectable = input(false);
  /** Come before those inside: for pages that wrap the table. */
  readonly columns = input<readonly TableColumnComponent[]>([]);

  // What the table offers depends on who listens, which signal outputs cannot tell.
  @Output() readonly stateChange = new EventEmitter<ListQuery>();
  @Output() readonly addEvent = new EventEmitter<void>();
  @Output() readonly clearEvent = new EventEmitter<void>();
  @Output() readonly clickEvent = new EventEmitter<Row>();

  protected readonly icons = IconsEnum;
  protected readonly pageSizes = [15, 30, 45];
  protected readonly isMobile = isMobile();
  protected readonly filters = inject(FilterService);
  protected readonly selection = new RowSelection<Row>();
  protected readonly rowOrder = new RowOrder();
  private readonly table = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  private readonly ownColumns = contentChildren(TableColumnComponent);
  protected readonly groups = computed(() => groupColumns([...this.columns(), ...this.ownColumns()], this.isMobile));
  protected readonly columnCount = computed(
    () => this.groups().length + Number(this.selectable()) + Number(this.order()),
  );

  /** Says whose row it is: to those who listen, every button in it has the same name. */
  protected readonly namingColumn = computed(() => {
    const columns = this.groups().flat();
    return columns.find((column) => column.field()) ?? columns[0];
  });
  protected readonly id = `table-${uniqueId()}`;

  private readonly block = viewChild(NotFoundComponent);
  protected readonly isBlockReady = signal(false);

  /** As many placeholders as there were rows before. */
  private readonly lastDataLength = signal(defaultPageSize);
  protected readonly placeholders = computed(() =>
    Array.from({ length: this.lastDataLength() }, (_row, index) => index),
  );

  constructor() {
    effect(() => this.connectBlock());
    effect(() => this.lastDataLength.update((length) => this.data().data.length || length));
    effect(() => this.leaveEmptyPage());
  }

  ngOnInit(): void {
    const query = this.query();
    query.page = { ...query.page, number: query.page?.number || 1, size: query.page?.size || defaultPageSize };
  }

  getSelected(): Row[] {
    return this.selection.getRows();
  }

  protected isDraggable(): boolean {
    // Under another order the stored places would be scrambled.
    return !this.rowOrder.isSaving() && !this.filters.getSort();
  }

  protected move(move: RowMove): void {
    this.rowOrder.move(this.data(), move);
  }

  /** Ascending, then descending, then none. */
  protected sortBy(field: string): void {
    const next: Record<string, string | null> = { [field]: `-${field}`, [`-${field}`]: null };
    const sort = this.filters.getSort() ?? '';
    this.filters.setSortFormControlValue(sort in next ? next[sort]! : field);
    this.stateChange.emit(this.filters.getQuery(this.query()));
  }

  protected showPage(number: number): void {
    this.ask({ number });
    this.table.closest('vn-mobile-content')?.scrollTo({ top: 0, left: 0 });
  }

  protected showSize(size: string): void {
    this.ask({ number: 1, size: Number(size) });
  }

  protected getPage(): number {
    return this.query().page?.number ?? 1;
  }

  protected getLastPage(): number | undefined {
    const total = this.getTotal();
    return total === undefined ? undefined : Math.ceil(total / (this.query().page?.size ?? defaultPageSize));
  }

  protected getTotal(): number | undefined {
    return this.data().meta.page?.['total'];
  }

  protected getText({ id, attributes }: Row, field: string): unknown {
    return field === 'id' ? id : attributes[field];
  }

  protected getColor(row: Row): string | null {
    const names = this.rowColorPath()?.split('.') ?? [];
    const color =
      names.length && names.reduce<unknown>((value, name) => (value as Record<string, unknown>)?.[name], row);
    return color ? `#${String(color)}` : null;
  }

  protected open({ currentTarget }: Event, row: Row): void {
    if (!this.clickEvent.observed) return;
    focusRow(currentTarget as HTMLElement);
    this.clickEvent.emit(row);
  }

  private ask(page: { number: number; size?: number }): void {
    const query = this.query();
    query.page = { ...query.page, ...page };
    this.stateChange.emit(query);
  }

  /** The empty block shows a button for each of its events that somebody hears. */
  private connectBlock(): void {
    const block = this.block();
    if (!block) return;
    if (this.addEvent.observed) block.addEvent.subscribe(this.addEvent);
    if (this.clearEvent.observed) block.clearEvent.subscribe(this.clearEvent);
    this.isBlockReady.set(true);
  }

  /** A filter can leave fewer pages, and the last row of a page can be deleted. */
  private leaveEmptyPage(): void {
    const isEmpty = this.data().showNotFound();
    untracked(() => {
      if (isEmpty && this.getPage() > 1) this.ask({ number: 1 });
    });
  }
}
