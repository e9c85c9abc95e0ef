import { HttpClient } from '@angular/common/http';
import { inject, Injectable, signal } from '@angular/core';
import { tap, type Observable } from 'rxjs';
import { isMobile } from '../../core/platform/is-mobile';
import { CurrentSession } from '../../core/session/current-session';
import { SessionService } from '../../session/session.service';
import { isSame } from '../../json-api/values';
import { arrange, type Arrangement, type Place } from './grid/arrangement';
import { TileSettings } from './tile-settings.service';
import type { Widget } from './widgets/widget';

interface Answer {
  data: Record<string, unknown>;
}

/** The widest window in pixels for each number of columns. */
const phoneColumns = [
  [500, 2],
  [768, 3],
  [1024, 4],
  [1280, 5],
  [Infinity, 6],
] as const;
const desktopColumns = [
  [1600, 5],
  [1920, 8],
  [Infinity, 10],
] as const;

/** The tiles of the dashboard with their figures, and where each stands. */
@Injectable({ providedIn: 'root' })
export class DashboardService {
  /** Whether the user arranges the tiles. It outlives the screen. */
  readonly isEditable = signal(false);
  readonly columns = signal(this.getColumns());
  /** Where the tiles that show stand in this window. */
  readonly places = signal<Arrangement>(new Map());

  private readonly http = inject(HttpClient);
  private readonly session = inject(SessionService);
  private readonly business = inject(CurrentSession).business;
  private readonly settings = inject(TileSettings);
  private widgets: readonly Widget[] = [];
  private permitted: readonly Widget[] = [];
  private group = '';
  private newest = 0;

  setWidgets(widgets: readonly Widget[]): void {
    this.widgets = widgets;
    this.places.set(new Map());
  }

  getColumns(): number {
    return (isMobile() ? phoneColumns : desktopColumns).find(([widest]) => window.innerWidth <= widest)![1];
  }

  /** Those that the user may see; switched off ones only while he arranges them. */
  getWidgets(): Widget[] {
    return this.permitted.filter((widget) => this.isEditable() || widget.enabled());
  }

  /** Sent when somebody listens. */
  load(): Observable<Answer> {
    const turn = ++this.newest;
    this.permitted = this.widgets.filter((widget) => widget.hasPermissions(this.session));
    // Before the stored states come: a new widget counts as switched on.
    const wanted = this.getWidgets();
    this.readStates();
    const business_id = this.business()?.id;
    const widgets = wanted.flatMap((widget) => {
      const filters = widget.getFilters();
      return filters ? [{ name: widget.apiName, filters: { business_id, ...filters } }] : [];
    });
    return this.http.post<Answer>('v1/dashboard', { widgets }).pipe(
      tap(({ data }) => {
        if (turn !== this.newest) return;
        for (const widget of this.widgets) if (data[widget.apiName]) widget.data.set(data[widget.apiName]);
        this.arrange();
        this.keepFirstPlaces();
      }),
    );
  }

  toggleEditable(): void {
    this.isEditable.update((isEditable) => !isEditable);
    if (!this.isEditable()) this.settings.saveChanges();
    this.arrange();
  }

  /** The window has another width. What the user has arranged stays as it is. */
  fitWindow(): void {
    this.columns.set(this.getColumns());
    if (this.group !== this.settings.getSettingsGroup()) this.readStates();
    if (this.places().size) this.arrange();
  }

  /** Takes over what the user has moved or resized, with the tiles that made room. */
  rearrange(places: Arrangement): void {
    const former = this.places();
    for (const widget of this.getWidgets()) {
      const place = places.get(widget.apiName);
      if (place && !isSame(place, former.get(widget.apiName))) this.keep(widget, place);
    }
    this.places.set(places);
  }

  toggleWidgetEnabled(widget: Widget): Observable<unknown> {
    const wanted = !widget.enabled();
    widget.enabled.set(wanted);
    return this.settings.saveWidget(widget).pipe(
      tap({
        error: () => {
          if (widget.enabled() === wanted) widget.enabled.set(!wanted);
        },
      }),
    );
  }

  private readStates(): void {
    this.group = this.settings.getSettingsGroup();
    for (const widget of this.permitted) widget.setGridItemState(this.settings.read(widget));
  }

  private arrange(): void {
    const shown = this.getWidgets().filter((widget) => widget.isVisible());
    this.places.set(
      arrange(
        shown.map(({ apiName, gridItem }) => [apiName, gridItem()]),
        this.columns(),
      ),
    );
  }

  /** A tile that was never stored stays where it first stood. */
  private keepFirstPlaces(): void {
    for (const widget of this.permitted) {
      const place = this.places().get(widget.apiName);
      if (place && this.settings.read(widget) === null) this.keep(widget, place);
    }
  }

  private keep(widget: Widget, place: Place): void {
    widget.setGridItemState(place);
    this.settings.change(widget);
  }
}
