import { inject, Injectable } from '@angular/core';
import { finalize, of, type Observable } from 'rxjs';
import { Logger } from '../../core/log/logger';
import { isMobile } from '../../core/platform/is-mobile';
import { CurrentSession } from '../../core/session/current-session';
import { SessionEnd } from '../../core/session/session-end';
import { SaveQueue } from '../../json-api/saving/save-queue.service';
import type { Setting } from '../../records/setting';
import type { TileState, Widget } from './widgets/widget';

/** Milliseconds in which further changes join the first. */
const pause = 1000;

/** Keeps with the user where each tile stands, for phones and desktops apart. */
@Injectable({ providedIn: 'root' })
export class TileSettings {
  private readonly logger = new Logger('DashboardService');
  private readonly user = inject(CurrentSession).user;
  private readonly queue = inject(SaveQueue);
  /** What is on its way to the server. Until it is there, each answer brings older states. */
  private readonly unsaved = new Map<string, TileState>();
  /** Of each group what has changed since the last save. */
  private readonly changed = new Map<string, Map<string, TileState>>();
  private saveSettingsInterval: ReturnType<typeof setTimeout> | null = null;

  constructor() {
    inject(SessionEnd).subscribe(() => [this.changed, this.unsaved].forEach((states) => states.clear()));
  }

  getSettingsGroup(): string {
    return isMobile() ? 'dashboard_mobile' : 'dashboard_desktop';
  }

  /** Null while the user has changed nothing; undefined where nothing can be stored. */
  read({ apiName }: Widget): TileState | null | undefined {
    const group = this.getSettingsGroup();
    const setting = this.find(group, apiName);
    return setting && (this.unsaved.get(group + apiName) ?? (setting.attributes.value as TileState | null) ?? null);
  }

  /** Goes out within a second, with all that changes until then, also when the user has left the dashboard. */
  change(widget: Widget): void {
    const group = this.getSettingsGroup();
    const setting = this.find(group, widget.apiName);
    if (!setting) return;
    const state = stateOf(widget);
    setting.attributes.value = state;
    this.unsaved.set(group + widget.apiName, state);
    const states = this.changed.get(group) ?? new Map<string, TileState>();
    this.changed.set(group, states.set(widget.apiName, state));
    this.saveSettingsInterval ??= setTimeout(() => this.saveChanges(), pause);
  }

  /** Whoever has finished arranging may close the page a moment later. */
  saveChanges(): void {
    if (!this.saveSettingsInterval) return;
    clearTimeout(this.saveSettingsInterval);
    this.saveSettingsInterval = null;
    this.saveUserSettings();
  }

  /** At once. After a failure the former state stands in the settings. */
  saveWidget(widget: Widget): Observable<unknown> {
    const group = this.getSettingsGroup();
    const user = this.user();
    if (!user || !this.find(group, widget.apiName)) return of(null);
    const state = stateOf(widget);
    // A change that still waits knows an older state.
    this.changed.get(group)?.delete(widget.apiName);
    this.unsaved.set(group + widget.apiName, state);
    return this.queue
      .add(user, () => user.saveSetting(group, widget.apiName, state))
      .pipe(finalize(() => this.settle(group, new Map([[widget.apiName, state]]))));
  }

  private saveUserSettings(): void {
    const user = this.user();
    const changed = [...this.changed];
    this.changed.clear();
    if (!user) return;
    for (const [group, states] of changed) {
      // The profile may have been loaded anew meanwhile.
      for (const [name, state] of states) Object.assign(this.find(group, name)?.attributes ?? {}, { value: state });
      this.queue
        .add(user, () => user.saveSettings(group, true))
        .pipe(finalize(() => this.settle(group, states)))
        .subscribe({
          error: (err: unknown) => this.logger.error('err', err),
        });
    }
  }

  /** Saved or refused: from here on the settings tell, unless the user has changed it again. */
  private settle(group: string, states: ReadonlyMap<string, TileState>): void {
    for (const [name, state] of states) {
      if (this.unsaved.get(group + name) === state) this.unsaved.delete(group + name);
    }
  }

  private find(group: string, name: string): Setting | undefined {
    return this.user()?.findSetting(group, name);
  }
}

function stateOf({ gridItem, enabled }: Widget): TileState {
  const { x, y, cols, rows } = gridItem();
  return { x, y, cols, rows, enabled: enabled() };
}
