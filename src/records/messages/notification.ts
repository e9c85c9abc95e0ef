import { computed, inject, Injectable, signal } from '@angular/core';
import { lastValueFrom, tap, type Observable } from 'rxjs';
import { AppEventsEnum } from '../../core/events/app-events.enum';
import { EventQueueService } from '../../core/events/event-queue.service';
import { Logger } from '../../core/log/logger';
import { PlatformService } from '../../core/platform/platform.service';
import { SessionEnd } from '../../core/session/session-end';
import type { BaseCollection } from '../../json-api/base-collection';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import { NewsService } from './news';

/** Something that has happened in the business, told to one user. */
export class Notification extends BaseResource {
  override attributes = {
    /** The server's class name: it decides texts, icon and what a click opens. */
    notification: '',
    data: {} as Record<string, unknown>,
    read_at: null as string | null,
    created_at: '',
  };

  isRead(): boolean {
    return this.attributes.read_at !== null;
  }
}

interface Counts {
  page?: { total?: number };
  counts?: { waiting_online_bookings?: number; waiting_user_locations?: number };
}

/** What the last list of unread notifications told: how many there are, and what waits for a decision. */
export class NotificationsCollector {
  private readonly meta = signal<Counts>({});

  readonly unreadCount = computed(() => this.meta().page?.total ?? 0);
  readonly pendingAppointmentsCount = computed(() => this.meta().counts?.waiting_online_bookings ?? 0);
  readonly pendingClientsCount = computed(() => this.meta().counts?.waiting_user_locations ?? 0);

  readonly getTotalPendingCount = computed(() => this.pendingAppointmentsCount() + this.pendingClientsCount());

  clear(): void {
    this.meta.set({});
  }

  take(collection: BaseCollection<Notification>): void {
    this.meta.set(collection.meta);
  }
}

@Injectable({ providedIn: 'root' })
export class NotificationsService extends BaseService<Notification> {
  private readonly logger = new Logger('NotificationsService');
  private readonly events = inject(EventQueueService);
  private readonly platform = inject(PlatformService);
  private readonly news = inject(NewsService);
  readonly notificationsCollector = new NotificationsCollector();

  /** Both together stand on the bell. */
  readonly getUnreadNotificationsAndNews = computed(
    () => this.news.articlesCollector.getUnreadCount() + this.notificationsCollector.unreadCount(),
  );

  constructor() {
    super('notifications', Notification);
    inject(SessionEnd).subscribe(() => this.notificationsCollector.clear());
    this.setBadge(0);
  }

  /** Keeps the former counts when it fails. */
  async load(): Promise<true> {
    const unread = await lastValueFrom(this.all({ remotefilter: { unread: 1 }, ttl: 0 }));
    this.notificationsCollector.take(unread);
    if (this.platform.isIOS()) this.setBadge(this.notificationsCollector.unreadCount());
    this.events.publish(AppEventsEnum.DatabaseNotificationsLoaded);
    return true;
  }

  markAsRead(notification: Notification): void {
    if (notification.isRead()) return;
    notification.attributes.read_at = new Date().toISOString();
    notification.save().subscribe({
      next: () => this.events.publish(AppEventsEnum.DatabaseNotificationsUpdated),
      error: (err: unknown) => this.logger.error('err', err),
    });
  }

  /** All of the user's notifications, also those on pages that nobody has loaded. Sent when somebody listens. */
  readAll(): Observable<unknown> {
    return this.http.post<unknown>('v1/notifications/read-all', []).pipe(tap(() => this.markStale()));
  }

  /** The number on the application's icon, which only the native shell has. */
  private setBadge(count: number): void {
    if (!this.platform.is('hybrid')) return;
    import('@capawesome/capacitor-badge')
      .then(({ Badge }) => Badge.set({ count }))
      .catch((err: unknown) => this.logger.error('err', err));
  }
}
