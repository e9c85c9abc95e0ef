/*
 * Turns pointer and keyboard input on a tile's handles into new arrangements. While a pointer is
 * down, each movement is converted into whole cells and shown as a preview, and the dashboard
 * service learns of it only on release. A key press skips the preview and is handed over at once.
 * Both ways compute from the places the service holds, never from the preview, so dragging back to
 * the start restores the former picture.
 */
import { afterNextRender, inject, Injectable, Injector, signal } from '@angular/core';
import { fromEvent, take, takeUntil } from 'rxjs';
import { DashboardService } from '../dashboard.service';
import type { Widget } from '../widgets/widget';
import { findStep, moveTile, resizeTile, type Arrangement, type Place } from './arrangement';

/** Pixels. */
const edge = 80;
/**
 * Applied for each pointer movement, not by time: a pointer held still does not scroll.
 */
const scrollStep = 12;

/**
 * Set for moves only; while a tile is resized the signal stays null.
 */
interface Drag {
  name: string;
  /** How far the pointer has taken the tile, in pixels. */
  left: number;
  top: number;
}

/** Moves and resizes the tiles of one screen by their handles, with a pointer or with the arrow keys. */
@Injectable()
export class TileMover {
  private readonly dashboard = inject(DashboardService);
  private readonly injector = inject(Injector);
  readonly dragged = signal<Drag | null>(null);
  /** What the user would get by letting go now. */
  readonly preview = signal<Arrangement | null>(null);

  drag(event: PointerEvent, widget: Widget): void {
    this.follow(event, widget, (place, columns, rows) =>
      this.moved(widget, { x: place.x + columns, y: place.y + rows }),
    );
  }

  resize(event: PointerEvent, widget: Widget): void {
    this.follow(event, widget, (place, _columns, rows) => this.resized(widget, place.rows + rows), false);
  }

  dragByKey(event: KeyboardEvent, widget: Widget): void {
    const to = findStep(this.dashboard.places(), widget.apiName, event.key);
    // Also where there is no step to take, or the page would scroll at the edge of the grid.
    if (event.key.startsWith('Arrow')) event.preventDefault();
    if (to) this.finish(this.moved(widget, to), event);
  }

  resizeByKey(event: KeyboardEvent, widget: Widget): void {
    // Other keys give undefined and keep their usual effect, such as Tab leaving the handle.
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (!step) return;
    event.preventDefault();
    const { rows } = this.dashboard.places().get(widget.apiName)!;
    this.finish(this.resized(widget, rows + step), event);
  }

  private follow(
    down: PointerEvent,
    { apiName: name }: Widget,
    change: (place: Place, columns: number, rows: number) => Arrangement,
    isMove = true,
  ): void {
    const handle = down.currentTarget as HTMLElement;
    const grid = handle.closest<HTMLElement>('.grid')!;
    const place = this.dashboard.places().get(name)!;
    // Only the main button drags; a touch reports 0 as well.
    if (down.button) return;
    // From here on the handle receives the pointer's events even when the pointer is elsewhere.
    // Losing the capture is the one end of every drag, whether released or cancelled.
    handle.setPointerCapture(down.pointerId);
    const { columnGap, gridAutoRows } = getComputedStyle(grid);
    const gap = parseFloat(columnGap);
    // Within the grid: it may scroll under the pointer.
    const locate = ({ clientX, clientY }: PointerEvent) => {
      const { left, top } = grid.getBoundingClientRect();
      return { x: clientX - left, y: clientY - top };
    };
    const start = locate(down);
    const released = fromEvent<PointerEvent>(handle, 'lostpointercapture').pipe(take(1));
    fromEvent<PointerEvent>(handle, 'pointermove')
      .pipe(takeUntil(released))
      .subscribe((event) => {
        scrollNearEdge(grid, event.clientY);
        const now = locate(event);
        const [left, top] = [now.x - start.x, now.y - start.y];
        // One column with its gap. The gap is added once because the last column has none: 484
        // pixels with a gap of 16 in 5 columns make 100, so 160 pixels of travel round to 2
        // columns.
        const width = (grid.clientWidth + gap) / this.dashboard.columns();
        const height = parseFloat(gridAutoRows) + gap;
        if (isMove) this.dragged.set({ name, left, top });
        this.preview.set(change(place, Math.round(left / width), Math.round(top / height)));
      });
    // A drag that the system takes away, such as for a call, changes nothing.
    fromEvent(handle, 'pointercancel')
      .pipe(takeUntil(released))
      .subscribe(() => this.preview.set(null));
    released.subscribe((event) => {
      // Empty after a cancel, which comes before the capture is lost, and after a press without
      // movement. Then nothing is handed over.
      const preview = this.preview();
      if (preview) this.finish(preview, event);
      this.dragged.set(null);
    });
  }

  private moved({ apiName }: Widget, to: Pick<Place, 'x' | 'y'>): Arrangement {
    return moveTile(this.dashboard.places(), apiName, to, this.dashboard.columns());
  }

  private resized({ apiName, limits }: Widget, rows: number): Arrangement {
    // With limits of 2 and 4, a wish for 7 rows gives 4 and one for 0 gives 2.
    const allowed = Math.max(limits.minItemRows, Math.min(rows, limits.maxItemRows));
    return resizeTile(this.dashboard.places(), apiName, allowed, this.dashboard.columns());
  }

  /**
   * The target is taken out of the event at once, since the browser clears it after the dispatch
   * and the focus is set only after the next rendering.
   */
  private finish(places: Arrangement, { currentTarget }: Event): void {
    this.preview.set(null);
    this.dashboard.rearrange(places);
    // An element that changes its place among the others loses the focus.
    afterNextRender(() => (currentTarget as HTMLElement).focus(), { injector: this.injector });
  }
}

function scrollNearEdge(grid: HTMLElement, y: number): void {
  // Outside such a page nothing scrolls.
  const page = grid.closest('vn-mobile-content');
  if (!page) return;
  const { top, bottom } = page.getBoundingClientRect();
  if (y < top + edge) page.scrollBy(0, -scrollStep);
  if (y > bottom - edge) page.scrollBy(0, scrollStep);
}
