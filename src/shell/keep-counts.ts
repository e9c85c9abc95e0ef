/*
 * Loads the news once, and the notifications at the start and after each change, until the caller
 * is destroyed. It has to be called in an injection context, because `inject` and
 * `takeUntilDestroyed()` both need one.
 */
import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, merge, startWith, type Observable } from 'rxjs';
import { NewsService } from '../records/messages/news';
import { NotificationsService } from '../records/messages/notification';
import { AppEventsEnum } from '../core/events/app-events.enum';
import { EventQueueService } from '../core/events/event-queue.service';
import { Logger } from '../core/log/logger';

const logger = new Logger('keepCounts');

/** Loads what the badges of a frame show, and again whenever the server or `more` tells of a change. */
export function keepCounts(more: Observable<unknown> = EMPTY): void {
  const notifications = inject(NotificationsService);
  const changes = [AppEventsEnum.DatabaseNotificationsUpdated, AppEventsEnum.OnlineAppointmentChanged];
  void inject(NewsService).load();
  // The default `EMPTY` completes at once without ending the merged stream.
  merge(inject(EventQueueService).on(changes), more)
    .pipe(startWith(null), takeUntilDestroyed())
    .subscribe({
      // The rejection is caught in here, so one failed load does not end the subscription and the
      // next change loads again.
      next: () => void notifications.load().catch((err: unknown) => logger.error('err', err)),
      error: (err: unknown) => logger.error('err', err),
    });
}
