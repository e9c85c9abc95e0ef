import { signal } from '@angular/core';
import type { Router } from '@angular/router';
import type { SessionService } from '../../../session/session.service';
import type { Place } from '../grid/arrangement';

/** How large a tile may become, in cells. */
interface Limits {
  minItemCols: number;
  maxItemCols: number;
  minItemRows: number;
  maxItemRows: number;
}

/** What the user's settings keep of a tile. */
export type TileState = Partial<Place & { enabled: boolean }>;

const smallest: Limits = { minItemCols: 1, maxItemCols: 1, minItemRows: 1, maxItemRows: 1 };

/** What one tile of the dashboard shows, asks the server for and does when it is pressed. */
export abstract class Widget<Entry = unknown> {
  /** Its key in the request, in the answer and in the user's settings. */
  abstract readonly apiName: string;

  readonly enabled = signal(true);
  /** Where the user wants it. A narrow window may show it elsewhere. */
  readonly gridItem;
  /** Its part of the last answer. */
  readonly data = signal<Entry | undefined>(undefined);

  constructor(
    readonly limits = smallest,
    size = { cols: 1, rows: 1 },
  ) {
    this.gridItem = signal<Place>({ x: 0, y: 0, ...size });
  }

  /** Beside the business; null keeps the widget out of the request. */
  getFilters(): { days?: number; limit?: number } | null {
    return {};
  }

  /** `today` is the day on the business's calendar. */
  clickAction?(router: Router, today: string): void;

  hasPermissions(session: SessionService): boolean;
  hasPermissions(): boolean {
    return true;
  }

  isVisible(): boolean {
    return true;
  }

  isResizable(): boolean {
    return this.limits.maxItemRows > this.limits.minItemRows;
  }

  /** What the state lacks stays as it is. */
  setGridItemState(state: TileState | null | undefined): void {
    const { minItemCols, maxItemCols, minItemRows, maxItemRows } = this.limits;
    const item = this.gridItem();
    this.gridItem.set({
      x: state?.x ?? item.x,
      y: state?.y ?? item.y,
      cols: Math.max(minItemCols, Math.min(state?.cols ?? item.cols, maxItemCols)),
      rows: Math.max(minItemRows, Math.min(state?.rows ?? item.rows, maxItemRows)),
    });
    if (typeof state?.enabled === 'boolean') this.enabled.set(state.enabled);
  }
}
