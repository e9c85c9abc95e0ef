import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  EventEmitter,
  inject,
  input,
  type OnInit,
  Output,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { BaseCollection, PageEvent } from '../../../json-api/base-collection';
import type { BaseResource } from '../../../json-api/base-resource';
import { RowOrder } from '../row-order';
import { SortableRowsDirective, type RowMove } from '../sortable-rows.directive';
import { MobileTableService } from './mobile-table.service';
import { reachesEnd } from './reaches-end';

/** Rows below one another. It asks for further pages as the user scrolls, and lets rows be moved by their handles. */
@Component({
  selector: 'vn-mobile-table',
  imports: [SortableRowsDirective],
  template: `
    <div
      #rows
      class="rows"
      role="list"
      vnSortableRows=".order"
      [class.stripped]="stripped()"
      [class.saving]="order.isSaving()"
      [fixed]="!sortableData() || order.isSaving()"
      (moved)="move($event)"
    >
      <ng-content select="vn-mobile-table-row" />
      <ng-content />
    </div>
  `,
  styleUrl: './mobile-table.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileTableComponent implements OnInit {
  /** From `createTableId` of `MobileTableService`, for lists of several pages. */
  readonly id = input('');
  /** Selector of the element that scrolls. In a dialog the table finds it by itself. */
  readonly infiniteScrollTableContainer = input('.modal-body');
  /** The list whose rows can be moved. */
  readonly sortableData = input<BaseCollection<BaseResource>>();
  /** Gives every second row a grey ground. */
  readonly stripped = input(false);

  // Only a table that somebody listens to asks for pages, which signal outputs cannot tell.
  @Output() readonly infiniteScrollEmitter = new EventEmitter<PageEvent>();

  protected readonly order = new RowOrder();
  private readonly rows = viewChild.required<ElementRef<HTMLElement>>('rows');
  private readonly pages = inject(MobileTableService);
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    afterNextRender(() => {
      if (!this.infiniteScrollEmitter.observed) return;
      const rows = this.rows().nativeElement;
      reachesEnd(rows, rows.closest<HTMLElement>(this.infiniteScrollTableContainer()))
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe(() => this.askForNextPage());
    });
  }

  ngOnInit(): void {
    if (!this.infiniteScrollEmitter.observed) return;
    const id = this.id();
    this.pages.setInfinityScrollCurrentPage({ id, page: 1 });
    this.destroyRef.onDestroy(() => this.pages.destroyInfinityScrollCurrentPage(id));
  }

  protected move(move: RowMove): void {
    this.order.move(this.sortableData()!, move);
  }

  private askForNextPage(): void {
    const id = this.id();
    this.pages.increaseInfinityScrollCurrentPage(id);
    this.infiniteScrollEmitter.emit({ id, page: this.pages.getInfinityScrollCurrentPage(id)! });
  }
}
