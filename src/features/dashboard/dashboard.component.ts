/*
 * Shows the tiles of the dashboard, loads their figures and lets the user switch business, arrange
 * tiles and turn them on or off. The dashboard service holds the places and the editing state, the
 * mover a preview during a drag, and this component joins both with the widgets of the layout.
 * Starting hands the widgets to the service before their figures are loaded. Later loads follow
 * changes to the records that the tiles count, and on phones a change of business starts it all
 * over.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { AppEventsEnum } from '../../core/events/app-events.enum';
import { EventQueueService } from '../../core/events/event-queue.service';
import { Logger } from '../../core/log/logger';
import { LOADED_LAYOUT } from '../../core/platform/loaded-layout';
import { CurrentSession } from '../../core/session/current-session';
import { DateFormats } from '../../core/time/date-formats.enum';
import { DateTimeService } from '../../core/time/date-time.service';
import { followChanges } from '../../json-api/record-changes';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { TopMenuService } from '../../kit/page/top-menu.service';
import { AppointmentClientsService } from '../../records/appointments/appointment-client';
import { AppointmentsService } from '../../records/appointments/appointment';
import { WalletTransactionsService } from '../../records/business/wallet-transaction';
import { ClientsService } from '../../records/clients/client';
import { PaymentsService } from '../../records/sales/payment';
import { SalesService } from '../../records/sales/sale';
import { SessionService } from '../../session/session.service';
import { LayoutEnum } from '../../styles/style.enums';
import { DashboardService } from './dashboard.service';
import { inReadingOrder } from './grid/arrangement';
import { TileMover } from './grid/tile-mover';
import type { Widget } from './widgets/widget';
import { createWidgets } from './widgets/widgets';

/** How the business does today, in tiles that each user arranges. */
@Component({
  selector: 'vn-mobile-dashboard',
  standalone: false,
  templateUrl: './dashboard.component.html',
  styleUrls: ['./dashboard.component.css', './grid/grid.css'],
  providers: [TileMover],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(window:resize)': 'dashboard.fitWindow()', '[class.phone]': 'isMobile' },
})
export class DashboardComponent {
  protected readonly icons = IconsEnum;
  protected readonly dashboard = inject(DashboardService);
  /**
   * Provided by this component, so each dashboard has a mover and a preview of its own.
   */
  protected readonly mover = inject(TileMover);
  private readonly logger = new Logger('DashboardComponent');
  private readonly session = inject(SessionService);
  private readonly current = inject(CurrentSession);
  private readonly events = inject(EventQueueService);
  private readonly router = inject(Router);
  private readonly dates = inject(DateTimeService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly layout = inject(LOADED_LAYOUT);

  protected readonly isMobile = this.layout === LayoutEnum.mobile;
  protected readonly user = this.current.user;
  protected readonly business = this.current.business;
  protected readonly businesses = computed(() => this.user()?.relationships.businesses.data ?? []);
  /**
   * Only these can be chosen, though the user may belong to others.
   */
  protected readonly activeBusinesses = computed(() => this.businesses().filter(({ attributes }) => attributes.active));
  protected readonly hasFailed = signal(false);
  private readonly widgets = signal<readonly Widget[]>([]);
  /** As they stand, so that the keyboard goes through them line by line. */
  protected readonly tiles = computed(() =>
    inReadingOrder(this.dashboard.places()).map(([name]) => this.widgets().find(({ apiName }) => apiName === name)!),
  );
  /**
   * During a drag the other tiles already stand where they would end up. Without a preview the
   * saved places count.
   */
  private readonly shownPlaces = computed(() => this.mover.preview() ?? this.dashboard.places());

  constructor() {
    inject(TopMenuService).setTitle('Dashboard');
    this.dashboard.fitWindow();
    this.start();
    // To be called in the constructor only: takeUntilDestroyed without an argument needs the
    // injection context.
    const heard = (event: AppEventsEnum) => this.events.on(event).pipe(takeUntilDestroyed());
    heard(AppEventsEnum.layoutResized).subscribe(() => this.dashboard.fitWindow());
    // Whatever the tiles count. A payment may arrive long after its deposit was made.
    const counted = [inject(AppointmentsService), inject(AppointmentClientsService), inject(ClientsService)];
    const paid = [inject(PaymentsService), inject(SalesService), inject(WalletTransactionsService)];
    followChanges([...counted, ...paid], () => this.loadWidgets());
    // Desktops make the page anew.
    if (this.isMobile) heard(AppEventsEnum.BusinessChanged).subscribe(() => this.start());
  }

  protected loadWidgets(): void {
    this.dashboard
      .load()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => this.hasFailed.set(false),
        error: (err: unknown) => {
          this.logger.error('err', err);
          // Tiles already in place stay on screen with their last figures. The failure is shown
          // only when there are none.
          this.hasFailed.set(!this.dashboard.places().size);
        },
      });
  }

  protected async selectBusiness(select: HTMLSelectElement): Promise<void> {
    // A value that matches no active business is passed on as null.
    const business = this.activeBusinesses().find(({ id }) => id === select.value);
    try {
      await this.session.selectBusiness(business ?? null);
    } catch (err) {
      this.logger.error('err', err);
    }
    // After a failure it is still the former one.
    select.value = this.business()?.id ?? '';
  }

  protected toggleEditable(): void {
    this.dashboard.toggleEditable();
    // Switched off tiles have no figures yet.
    if (this.dashboard.isEditable()) this.loadWidgets();
  }

  protected toggleWidgetEnabled(widget: Widget): void {
    this.dashboard.toggleWidgetEnabled(widget).subscribe({
      // Waits for the end of the change, so that the figures are asked for with the new set of
      // tiles. After an error nothing is loaded.
      complete: () => this.loadWidgets(),
      error: (err: unknown) => this.logger.error('err', err),
    });
  }

  protected open(widget: Widget): void {
    // While tiles are being arranged, a click must not lead away from the page.
    if (this.dashboard.isEditable()) return;
    // Not each widget has an action. Those that do get the current date by the clock of the
    // business, not of the device.
    widget.clickAction?.(this.router, this.dates.businessTime().format(DateFormats.date_system));
  }

  /** As CSS counts lines, from 1. A dragged tile follows the pointer from where it was. */
  protected areaOf({ apiName }: Widget, isDragged = false): string {
    // The dragged tile itself keeps its saved place, while the others follow the preview.
    const { x, y, cols, rows } = (isDragged ? this.dashboard.places() : this.shownPlaces()).get(apiName)!;
    // Row comes before column: x 2, y 0, 2 columns and 1 row give '1 / 3 / span 1 / span 2'.
    return `${y + 1} / ${x + 1} / span ${rows} / span ${cols}`;
  }

  /** Line and column. It changes in the name of the focused handle, so that screen readers say where the tile has gone. */
  protected placeOf({ apiName }: Widget): string {
    const { x, y } = this.dashboard.places().get(apiName)!;
    // Counted from 1 as well: x 2 and y 0 read '1, 3'.
    return `${y + 1}, ${x + 1}`;
  }

  private start(): void {
    const widgets = createWidgets(this.layout);
    // The service and the signal get the same widgets in one go, because the tiles look up each
    // place of the former in the latter.
    this.dashboard.setWidgets(widgets);
    this.widgets.set(widgets);
    this.loadWidgets();
  }
}
