import { DragDrop } from '@angular/cdk/drag-drop';
import {
  afterNextRender,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  signal,
} from '@angular/core';

/** Places of a row among the others, counted from 0. */
export interface RowMove {
  from: number;
  to: number;
}

const steps: Record<string, number> = { ArrowDown: 1, ArrowUp: -1 };

/**
 * Lets the user move the rows inside its element: by dragging a row's handle, with the arrow keys on it, or with two
 * clicks, of which the first picks a row up and the second puts it down on another's place. It only reports the move;
 * whoever owns the rows carries it out.
 */
@Directive({
  selector: '[vnSortableRows]',
  host: { '(keydown)': 'moveByKey($event)', '(keydown.escape)': 'putBack($event)', '[class.placing]': '!!picked()' },
})
export class SortableRowsDirective {
  /** Selector of the handles. */
  readonly vnSortableRows = input.required<string>();
  readonly fixed = input(false);
  readonly moved = output<RowMove>();

  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly dragDrop = inject(DragDrop);
  private readonly injector = inject(Injector);
  private endDrag: () => void = () => undefined;
  private wasDragged = false;
  /** The row that waits for its new place. */
  protected readonly picked = signal<HTMLElement | undefined>(undefined);

  constructor() {
    // On its way down, the event finds the rows without a drag: a long list would be slow if each had one all the time.
    const prepare = (event: Event) => this.prepareDrag(event);
    this.list.addEventListener('mousedown', prepare, { capture: true });
    this.list.addEventListener('touchstart', prepare, { capture: true, passive: true });
    // Handles keep their clicks from the row that they stand in.
    this.list.addEventListener('click', (event) => this.pickOrPlace(event), { capture: true });
    inject(DestroyRef).onDestroy(() => this.endDrag());
  }

  protected moveByKey(event: KeyboardEvent): void {
    const step = steps[event.key];
    const from = this.findRow(event);
    if (!step || from < 0) return;
    event.preventDefault();
    if (this.rows[from + step]) this.move(from, from + step);
  }

  protected putBack(event: Event): void {
    if (!this.picked()) return;
    // A dialog around the list stays open.
    event.stopPropagation();
    this.pick(undefined);
  }

  private pickOrPlace(event: Event): void {
    const to = this.findRow(event);
    // The browser ends a drag with a click.
    if (to < 0 || this.wasDragged) return;
    const { rows } = this;
    const from = rows.indexOf(this.picked()!);
    if (from < 0) this.pickUp(rows[to]!);
    else if (from === to) this.pick(undefined);
    else this.move(from, to);
  }

  private pickUp(row: HTMLElement): void {
    this.pick(row);
    // Safari gives a pressed button no focus, and the escape key would be pressed elsewhere.
    row.querySelector<HTMLElement>(this.vnSortableRows())?.focus();
  }

  private pick(row: HTMLElement | undefined): void {
    const mark = (picked: HTMLElement | undefined, isPicked: boolean) => {
      picked?.classList.toggle('picked', isPicked);
      picked?.querySelector(this.vnSortableRows())?.setAttribute('aria-pressed', String(isPicked));
    };
    mark(this.picked(), false);
    mark(row, true);
    this.picked.set(row);
  }

  private move(from: number, to: number): void {
    this.pick(undefined);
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
    this.wasDragged = false;
    const from = this.findRow(event);
    if (from < 0) return;
    const { rows } = this;
    const drags = rows.map((row) => this.dragDrop.createDrag(row));
    const dropList = this.dragDrop.createDropList(this.list).withItems(drags);
    dropList.withScrollableParents(findScrollingParents(this.list)).lockAxis = 'y';
    const markRows = (isMoving: boolean) => rows.forEach((row) => row.classList.toggle('moving', isMoving));

    const cellWidths = Array.from(rows[from]!.children, (cell) => cell.getBoundingClientRect().width);
    drags[from]!.withPreviewContainer('parent').started.subscribe(() => {
      this.wasDragged = true;
      this.pick(undefined);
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
