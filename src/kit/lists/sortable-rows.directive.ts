import { DragDrop } from '@angular/cdk/drag-drop';
import { afterNextRender, DestroyRef, Directive, ElementRef, inject, Injector, input, output } from '@angular/core';

/** Places of a row among the others, counted from 0. */
export interface RowMove {
  from: number;
  to: number;
}

const steps: Record<string, number> = { ArrowDown: 1, ArrowUp: -1 };

/**
 * Lets the user move the rows inside its element: with the pointer on a row's handle, or with the arrow keys on it. It
 * only reports the move; whoever owns the rows carries it out.
 */
@Directive({ selector: '[vnSortableRows]', host: { '(keydown)': 'moveByKey($event)' } })
export class SortableRowsDirective {
  /** Selector of the handles. */
  readonly vnSortableRows = input.required<string>();
  readonly fixed = input(false);
  readonly moved = output<RowMove>();

  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly dragDrop = inject(DragDrop);
  private readonly injector = inject(Injector);
  private endDrag: () => void = () => undefined;

  constructor() {
    // On its way down, the event finds the rows without a drag: a long list would be slow if each had one all the time.
    const prepare = (event: Event) => this.prepareDrag(event);
    this.list.addEventListener('mousedown', prepare, { capture: true });
    this.list.addEventListener('touchstart', prepare, { capture: true, passive: true });
    inject(DestroyRef).onDestroy(() => this.endDrag());
  }

  protected moveByKey(event: KeyboardEvent): void {
    const step = steps[event.key];
    const from = this.findRow(event);
    if (!step || from < 0) return;
    event.preventDefault();
    const to = from + step;
    if (!this.rows[to]) return;
    this.moved.emit({ from, to });
    // An element that changes its place loses the focus.
    afterNextRender(() => this.rows[to]?.querySelector<HTMLElement>(this.vnSortableRows())?.focus(), {
      injector: this.injector,
    });
  }

  /** Sums and the like, which have no handle, stay where they are. */
  private get rows(): HTMLElement[] {
    const children = Array.from(this.list.children) as HTMLElement[];
    return children.filter((child) => child.querySelector(this.vnSortableRows()));
  }

  /** The place of the row whose handle an event is about; -1 when it is about something else. */
  private findRow({ target }: Event): number {
    const handle = (target as Element).closest(this.vnSortableRows());
    return handle && !this.fixed() ? this.rows.findIndex((row) => row.contains(handle)) : -1;
  }

  private prepareDrag(event: Event): void {
    this.endDrag();
    const from = this.findRow(event);
    if (from < 0) return;
    const { rows } = this;
    const drags = rows.map((row) => this.dragDrop.createDrag(row));
    const dropList = this.dragDrop.createDropList(this.list).withItems(drags);
    dropList.withScrollableParents(findScrollingParents(this.list)).lockAxis = 'y';
    const markRows = (isMoving: boolean) => rows.forEach((row) => row.classList.toggle('moving', isMoving));

    const cellWidths = Array.from(rows[from]!.children, (cell) => cell.getBoundingClientRect().width);
    drags[from]!.withPreviewContainer('parent').started.subscribe(() => {
      markRows(true);
      // Without its table a row forgets how wide its columns are.
      const cells = this.list.querySelectorAll<HTMLElement>(':scope > .cdk-drag-preview > *');
      cells.forEach((cell, index) => (cell.style.width = `${cellWidths[index]}px`));
    });
    dropList.dropped.subscribe(({ previousIndex, currentIndex }) => {
      markRows(false);
      if (previousIndex !== currentIndex) this.moved.emit({ from: previousIndex, to: currentIndex });
    });
    this.endDrag = () => {
      for (const drag of drags) drag.dispose();
      dropList.dispose();
    };
  }
}

/** A drag near their edges scrolls them. */
function findScrollingParents(element: HTMLElement): HTMLElement[] {
  const parents: HTMLElement[] = [];
  for (let parent = element.parentElement; parent; parent = parent.parentElement) {
    if (/auto|scroll/.test(getComputedStyle(parent).overflowY)) parents.push(parent);
  }
  return parents;
}
