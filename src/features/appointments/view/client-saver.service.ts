import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, EMPTY, finalize, map, Subject, type Observable } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import type { BaseResource } from '../../../json-api/base-resource';
import { LinkSaver } from '../../../json-api/saving/link-saver.service';
import { SaveQueue } from '../../../json-api/saving/save-queue.service';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import { StatusSaver } from '../shared/status-saver.service';

/** Saves what is chosen for the clients of an appointment. */
@Injectable()
export class ClientSaver {
  /** A choice does not hold: its record says again what the server has. */
  readonly restored = new Subject<void>();
  /** How many choices still wait for their outcome. */
  readonly waiting = new BehaviorSubject(0);

  private readonly logger = new Logger('app-view Appointment');
  private readonly linkSaver = inject(LinkSaver);
  private readonly statusSaver = inject(StatusSaver);
  private readonly queue = inject(SaveQueue);

  /** `client` is as the user wants it, `stored` as the server has it. */
  save(client: AppointmentClient, stored: AppointmentClient): void {
    const { status, referralSource } = client.relationships;
    const [wantedStatus, source] = [status.data, referralSource.data ?? null];
    if (wantedStatus) this.saveChoice(client, stored, 'status', () => this.statusSaver.save(stored, wantedStatus));
    this.saveChoice(client, stored, 'referralSource', () =>
      this.linkSaver.save(stored, 'referralSource', source).pipe(map(() => source)),
    );
  }

  /** `save` gives what holds from then on. */
  private saveChoice(
    client: AppointmentClient,
    stored: AppointmentClient,
    link: 'status' | 'referralSource',
    save: () => Observable<BaseResource | null>,
  ): void {
    const wanted = client.relationships[link].data ?? null;
    const isStored = () => wanted?.id === stored.relationships[link].data?.id;
    const restore = () => {
      // A later choice has its own turn.
      if ((client.relationships[link].data ?? null) === wanted) {
        Object.assign(client.relationships, { [link]: { data: stored.relationships[link].data } });
      }
      this.restored.next();
    };
    this.waiting.next(this.waiting.value + 1);
    this.queue
      .add(stored, () => (isStored() ? EMPTY : save()))
      .pipe(finalize(() => this.waiting.next(this.waiting.value - 1)))
      .subscribe({
        next: (held) => {
          Object.assign(stored.relationships, { [link]: { data: held } });
          if (held !== wanted) restore();
        },
        error: (err: unknown) => {
          this.logger.error('err', err);
          restore();
          // A colleague has taken the client out: whoever still shows him looks again.
          if (err instanceof HttpErrorResponse && err.status === 404) stored.getService().markStale();
        },
      });
  }
}
