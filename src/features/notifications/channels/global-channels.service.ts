import { inject, Injectable } from '@angular/core';
import { from, switchMap, tap, type Observable } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { ask } from '../../../json-api/guarding';
import type { JsonApiDocument } from '../../../json-api/document';
import { toMany, type ToMany } from '../../../json-api/relationships';
import { SaveQueue } from '../../../json-api/saving/save-queue.service';
import { BusinessService, type Business } from '../../../records/business/business';
import type { NotificationChannel } from '../../../records/messages/notification-channel';
import { SessionService } from '../../../session/session.service';

/** Saves on which channels a business sends messages at all. It outlives the screens, which are made anew after it. */
@Injectable({ providedIn: 'root' })
export class GlobalChannels {
  private readonly logger = new Logger('GlobalChannels');
  private readonly queue = inject(SaveQueue);
  private readonly businesses = inject(BusinessService);
  private readonly session = inject(SessionService);
  /** What the user has chosen and the server has not answered yet, by the id of the business. */
  private readonly waiting = new Map<string, ToMany<NotificationChannel>>();
  private isSaved = false;

  /** Those that are on, also while a change is on its way. */
  of(business: Business): ToMany<NotificationChannel> {
    return this.waiting.get(business.id) ?? business.relationships.notificationChannels;
  }

  /** Switches channels on and off. All others stay as somebody else has set them meanwhile. */
  save(business: Business, changes: ReadonlyMap<NotificationChannel, boolean>): Observable<JsonApiDocument> {
    // Other changes of the business must not put off what follows the last of these.
    const place = { type: 'global-channels', id: business.id };
    this.waiting.set(business.id, change(this.of(business), changes));
    const outcome = this.queue.add(place, () =>
      from(ask(() => this.businesses.get(business.id, { include: ['notificationChannels'] }))).pipe(
        switchMap((present = business) => {
          const channels = change(present.relationships.notificationChannels, changes);
          const part = this.businesses.partOf(business.id);
          part.relationships.notificationChannels = channels;
          return part.save().pipe(tap(() => (business.relationships.notificationChannels = channels)));
        }),
      ),
    );
    const end = () => {
      if (!this.queue.isBusy(place)) this.finish(business);
    };
    outcome.subscribe({ next: () => (this.isSaved = true), complete: end, error: end });
    return outcome;
  }

  /** Every screen shows what is stored once the business is selected again. */
  private finish(business: Business): void {
    this.waiting.delete(business.id);
    const { isSaved } = this;
    this.isSaved = false;
    if (!isSaved || this.session.business(false)?.id !== business.id) return;
    this.session.selectBusiness(business).catch((err: unknown) => this.logger.error('err', err));
  }
}

function change(
  { data }: ToMany<NotificationChannel>,
  changes: ReadonlyMap<NotificationChannel, boolean>,
): ToMany<NotificationChannel> {
  const pressed = [...changes.keys()];
  const others = data.filter(({ id }) => !pressed.some((channel) => channel.id === id));
  const on = pressed.filter((channel) => changes.get(channel));
  return Object.assign(toMany<NotificationChannel>(), { data: [...others, ...on], built: true });
}
