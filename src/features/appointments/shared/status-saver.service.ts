import { inject, Injectable } from '@angular/core';
import { catchError, last, map, of, switchMap, throwError, type Observable } from 'rxjs';
import { ToastService } from '../../../core/toast/toast.service';
import { isCutOff, quietly } from '../../../json-api/guarding';
import { LinkSaver } from '../../../json-api/saving/link-saver.service';
import { AppointmentClientsService, type AppointmentClient } from '../../../records/appointments/appointment-client';
import type { AppointmentStatus } from '../../../records/appointments/appointment-status';

/** Saves the status of a client in an appointment, unless it is no longer the one that the user has seen. */
@Injectable({ providedIn: 'root' })
export class StatusSaver {
  private readonly clients = inject(AppointmentClientsService);
  private readonly links = inject(LinkSaver);
  private readonly toasts = inject(ToastService);

  /**
   * Gives the status that holds from here on. The screen may have been open for hours, and a client who has cancelled
   * since does not come.
   */
  save(seen: AppointmentClient, wanted: AppointmentStatus): Observable<AppointmentStatus | null> {
    const seenId = seen.relationships.status.data?.id;
    const present = quietly(() => this.clients.get(seen.id, { include: ['status'] }));
    return present.pipe(
      last(),
      catchError((err: unknown) => (isCutOff(err) ? throwError(() => err) : of(seen))),
      switchMap(({ relationships: { status } }) => {
        // An attempt whose answer got lost has done it.
        if (status.data?.id === wanted.id) return of(wanted);
        if (status.data?.id === seenId) return this.links.save(seen, 'status', wanted).pipe(map(() => wanted));
        this.toasts.info('Somebody has changed this status meanwhile. Please check it.');
        return of(status.data ?? null);
      }),
    );
  }
}
