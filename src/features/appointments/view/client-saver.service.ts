import { inject, Injectable } from '@angular/core';
import { EMPTY, Subject } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { LinkSaver } from '../../../json-api/saving/link-saver.service';
import { SaveQueue } from '../../../json-api/saving/save-queue.service';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';

const links = ['status', 'referralSource'] as const;

/** Saves what is chosen for the clients of an appointment. */
@Injectable()
export class ClientSaver {
  /** A choice could not be saved: its record says again what the server has. */
  readonly restored = new Subject<void>();

  private readonly logger = new Logger('app-view Appointment');
  private readonly linkSaver = inject(LinkSaver);
  private readonly queue = inject(SaveQueue);

  /** `client` is as the user wants it, `stored` as the server has it. */
  save(client: AppointmentClient, stored: AppointmentClient): void {
    for (const link of links) this.saveChoice(client, stored, link);
  }

  private saveChoice(client: AppointmentClient, stored: AppointmentClient, link: (typeof links)[number]): void {
    const wanted = client.relationships[link].data ?? null;
    const isStored = () => wanted?.id === stored.relationships[link].data?.id;
    this.queue
      .add(stored, () => (isStored() ? EMPTY : this.linkSaver.save(stored, link, wanted)))
      .subscribe({
        next: () => Object.assign(stored.relationships, { [link]: { data: wanted } }),
        error: (err: unknown) => {
          this.logger.error('err', err);
          // A later choice has its own turn.
          if ((client.relationships[link].data ?? null) === wanted) {
            Object.assign(client.relationships, { [link]: { data: stored.relationships[link].data } });
          }
          this.restored.next();
        },
      });
  }
}
