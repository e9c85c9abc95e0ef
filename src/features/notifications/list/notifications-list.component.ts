/*
 * Shows the activity of the business and the platform's news as two paged lists behind tabs with
 * unread counts. An injected dropdown tells the two uses apart: with it, each opening reloads the
 * chosen list and a navigation closes the menu; without it, keepPlace() brings a returning user
 * back to his tab and row. Activity is loaded on creation, news when its tab is chosen. Later
 * notifications reload the activity only while its top is in view.
 */
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { NgbDropdown } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { filter, tap } from 'rxjs';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { Logger } from '../../../core/log/logger';
import { TranslatePipe } from '../../../core/texts/translator';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { DateTimeService } from '../../../core/time/date-time.service';
import { FromNowPipe, TimezoneDatePipe } from '../../../core/time/date.pipes';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { ConfirmedChange } from '../../../kit/dialogs/confirmation/confirmed-change';
import { MobileTableRowComponent } from '../../../kit/lists/mobile-table/mobile-table-row.component';
import { NotFoundComponent } from '../../../kit/lists/not-found/not-found.component';
import { PhoneList } from '../../../kit/lists/phone-list';
import { PhoneRowsComponent } from '../../../kit/lists/phone-rows/phone-rows.component';
import { MobileContentComponent } from '../../../kit/page/mobile-page/mobile-content.component';
import { MobileHeaderComponent } from '../../../kit/page/mobile-page/mobile-header.component';
import { NewsService, type Article } from '../../../records/messages/news';
import { NotificationsService, type Notification } from '../../../records/messages/notification';
import { keepPlace } from './keep-place';
import { ListTabsComponent } from './list-tabs.component';
import { NotificationTexts } from './notification-texts.service';

/** What has happened in the business, and the news of the platform. A page on phones, a menu of the bell on desktops. */
@Component({
  selector: 'vn-notifications-list',
  imports: [
    FormButtonComponent,
    FromNowPipe,
    IconComponent,
    ListTabsComponent,
    MobileContentComponent,
    MobileHeaderComponent,
    MobileTableRowComponent,
    NotFoundComponent,
    PhoneRowsComponent,
    TimezoneDatePipe,
    TranslatePipe,
  ],
  templateUrl: './notifications-list.component.html',
  styleUrl: './notifications-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationsListComponent {
  private readonly logger = new Logger('NotificationsListComponent');
  private readonly notificationsService = inject(NotificationsService);
  protected readonly newsService = inject(NewsService);
  private readonly dates = inject(DateTimeService);
  private readonly events = inject(EventQueueService);
  private readonly questions = inject(ConfirmedChange);
  protected readonly texts = inject(NotificationTexts);
  /** None on phones. */
  protected readonly menu = inject(NgbDropdown, { optional: true });

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly unreadCount = this.notificationsService.notificationsCollector.unreadCount;

  protected readonly formats = DateFormats;
  protected readonly tab = signal(0);
  /**
   * The order matters: the rest of the class takes tab 0 for the activity and any other for the
   * news.
   */
  protected readonly tabs = computed(() => [
    { name: 'Activity', count: this.unreadCount() },
    { name: 'News', count: this.newsService.articlesCollector.getUnreadCount() },
  ]);

  protected readonly notifications = new PhoneList<Notification>((number) =>
    this.notificationsService.all({ page: { number } }),
  );
  protected readonly news = new PhoneList<Article>((number) =>
    this.newsService.all({ page: { number } }).pipe(
      // Whoever sees the page has read it; an earlier answer says nothing of what came since.
      tap(({ loaded }) => loaded && this.newsService.renewReadDate()),
    ),
  );

  /** As the list was last loaded from its start. */
  protected readonly today = signal('');
  /** The ids of those with which a day begins. */
  protected readonly firstOfDays = computed(() => {
    // Each row is compared with the one before it. The first has none, so its day differs from
    // undefined and it is marked. Days 17, 17, 16 mark the first and third row. This relies on
    // rows of one day standing together, or a day would begin twice.
    const rows = this.notifications.list.data;
    const days = rows.map((row) => this.dayOf(row));
    return new Set(rows.filter((_row, index) => days[index] !== days[index - 1]).map(({ id }) => id));
  });

  constructor() {
    this.load();
    // The dropdown reports closing as well, and filter(Boolean) lets only the openings through.
    this.menu?.openChange
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(() => (this.tab() ? this.news.load() : this.load()));
    // Starts from the count at creation, so only what is added later causes a reload.
    let unread = this.unreadCount();
    this.events
      .on(AppEventsEnum.DatabaseNotificationsLoaded)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        const before = unread;
        // Remembered even when nothing is reloaded, so each event is compared with the one before.
        // From 3 to 5 can reload the list; from 5 to 2 only lowers the mark, and a later 3 counts
        // as new again.
        unread = this.unreadCount();
        if (unread > before && this.showsNewest()) this.load();
      });
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((event) => event instanceof NavigationStart && this.menu?.close());
    // Has to stay within the constructor, because keepPlace() injects services and ties its
    // subscription to this component's life.
    if (!this.menu) {
      keepPlace({
        tab: this.tab,
        // Goes through selectTab() instead of setting the signal, since coming back to the news
        // has to load them too.
        selectTab: (tab) => this.selectTab(tab),
        // Looked up at each call, as the view does not exist yet while the constructor runs. The
        // content elements are expected in the order of the tabs.
        element: () => this.element.querySelectorAll('vn-mobile-content')[this.tab()]!,
        list: () => (this.tab() ? this.news : this.notifications).list,
      });
    }
  }

  protected selectTab(tab: number): void {
    this.tab.set(tab);
    // The activity is not loaded again on a change of tab, so its rows stay as they were.
    if (tab) this.news.load();
  }

  /** A link in its markup leads there too, not away. */
  protected openArticle(press: Event, article: Article): void {
    press.preventDefault();
    void this.newsService.openArticle(article);
  }

  protected readAll(): void {
    const label = 'Are you sure you want to mark all notifications and articles as read?';
    // If the promise is rejected, the reason is only logged: the list is not reloaded and no event
    // goes out.
    this.questions
      .ask(
        () => {
          this.newsService.renewReadDate();
          return this.notificationsService.readAll();
        },
        { title: 'Confirmation', label },
      )
      .then(
        () => {
          // The event published next is not the one this class listens to, so the list has to be
          // reloaded here.
          this.load();
          this.events.publish(AppEventsEnum.DatabaseNotificationsUpdated);
        },
        (reason: unknown) => this.logger.debug('closed', reason),
      );
  }

  protected dayOf({ attributes }: Notification): string {
    // Uses the same clock and format as `today`, so that the two can be compared as texts.
    return this.dates.businessTime(attributes.created_at).format(DateFormats.date_system);
  }

  /** Whoever has scrolled on keeps his place. */
  private showsNewest(): boolean {
    const { clientHeight, scrollTop } = this.activity();
    // An element that is not displayed has a height of 0 and also a scrollTop of 0. Without the
    // test of the height, a closed menu would pass for a list at its top.
    return clientHeight > 0 && scrollTop === 0;
  }

  private activity(): Element {
    // Takes the first content element whichever tab is chosen, as new notifications concern only
    // the activity.
    return this.element.querySelector('vn-mobile-content')!;
  }

  private load(): void {
    // Renewed with every load from the start, so a screen left open past midnight gets the new day
    // together with its new rows.
    this.today.set(this.dates.businessTime().format(DateFormats.date_system));
    this.notifications.load();
  }
}
