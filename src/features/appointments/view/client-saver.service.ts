import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, concatMap, defer, EMPTY, merge, Subject, tap, type Observable } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import { LinkSaver } from '../../../json-api/saving/link-saver.service';

interface Change {
  /** As the user wants it. */
  client: AppointmentClient;
  /** As the server has it. */
  stored: AppointmentClient;
}

const links = ['status', 'referralSource'] as const;

/** Saves what is chosen for the clients of an appointment, one choice after the other, so that the last one holds. */
@Injectable()
export class ClientSaver {
  /** A choice could not be saved: its record says again what the server has. */
  readonly restored = new Subject<void>();

  private readonly logger = new Logger('app-view Appointment');
  private readonly linkSaver = inject(LinkSaver);
  private readonly changes = new Subject<Change>();

  constructor() {
    this.changes
      .pipe(
        concatMap((change) => merge(...links.map((link) => this.saveChange(change, link)))),
        takeUntilDestroyed(inject(DestroyRef)),
      )
      .subscribe();
  }

  save(client: AppointmentClient, stored: AppointmentClient): void {
    this.changes.next({ client, stored });
  }

  private saveChange({ client, stored }: Change, link: (typeof links)[number]): Observable<unknown> {
    return defer(() => {
      const wanted = client.relationships[link].data ?? null;
      const before = stored.relationships[link];
      if (wanted?.id === before.data?.id) return EMPTY;
      return this.linkSaver.save(stored, link, wanted).pipe(
        tap(() => Object.assign(stored.relationships, { [link]: { data: wanted } })),
        catchError((err: unknown) => {
          this.logger.error('err', err);
          // A later choice has its own turn.
          if ((client.relationships[link].data ?? null) === wanted) {
            Object.assign(client.relationships, { [link]: { data: before.data } });
          }
          this.restored.next();
          return EMPTY;
        }),
      );
    });
  }
}
