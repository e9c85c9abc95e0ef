import { Location } from '@angular/common';
import { inject } from '@angular/core';

interface Place {
  /** Shared by the entries of one page and the dialogs above it. */
  page?: number;
  /** How many dialogs the entry stands for. */
  dialogs?: number;
}

/**
 * Gives each open dialog an entry in the browser's history, so that the back button has something to close. When a
 * dialog closes by itself its entry stays, for the next dialog: to take it out takes the browser a moment, in which the
 * application may already go to another page. The back button passes over such an entry.
 */
export class DialogHistory {
  private readonly location = inject(Location);
  private place = this.read();
  private path = this.readPath();

  /**
   * `goBack` closes a dialog when more are open than it is told, and says whether there was one to close. `leavePage` hears
   * of each change of page, and whether one of the browser's buttons made it.
   */
  constructor(
    private readonly goBack: (dialogs: number) => boolean,
    private readonly leavePage: (isFromHistory: boolean) => void,
  ) {
    this.location.onUrlChange(() => this.follow());
    this.location.subscribe(() => this.followPath(true));
  }

  /** Call it for each dialog that opens, with their number. */
  add(dialogs: number): void {
    const { page = Date.now(), dialogs: places = 0 } = this.place;
    if (dialogs <= places) return;
    const state = { ...(history.state as object | null), page };
    if (!places) history.replaceState(state, '');
    this.place = { page, dialogs };
    history.pushState({ ...state, dialogs }, '');
  }

  private follow(): void {
    // The buttons of the browser are heard of otherwise, too.
    setTimeout(() => this.followPath(false));
    const last = this.place;
    this.place = this.read();
    const { page, dialogs = 0 } = this.place;
    const wentBack = page && page === last.page && dialogs < (last.dialogs ?? 0);
    if (wentBack && !this.goBack(dialogs)) history.back();
  }

  private followPath(isFromHistory: boolean): void {
    const path = this.readPath();
    if (path === this.path) return;
    this.path = path;
    this.leavePage(isFromHistory);
  }

  private readPath(): string {
    return this.location.path().split(/[?#]/)[0]!;
  }

  private read(): Place {
    return (this.location.getState() as Place | null) ?? {};
  }
}
