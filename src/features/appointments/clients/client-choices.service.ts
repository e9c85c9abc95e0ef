import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AppointmentStatusEnum } from '../../../records/appointments/appointment-status.enum';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { AppointmentStatusesService, type AppointmentStatus } from '../../../records/appointments/appointment-status';
import { ReferralSourcesService, type ReferralSource } from '../../../records/clients/referral-source';

/** Seconds. Both lists hardly ever change. */
const ttl = 600;

/** What can be chosen for the clients of an appointment. Each list of clients has one of its own. */
@Injectable()
export class ClientChoices {
  readonly statuses = signal<readonly AppointmentStatus[]>([]);
  readonly referralSources = signal<readonly ReferralSource[]>([]);

  private readonly logger = new Logger('vn-form-search-appointment-client');
  private readonly business = inject(CurrentSession).business;
  private readonly statusesService = inject(AppointmentStatusesService);
  private readonly sourcesService = inject(ReferralSourcesService);
  private readonly destroyRef = inject(DestroyRef);

  load(): void {
    const error = (err: unknown) => this.logger.error('err', err);
    this.statusesService
      .all({ ttl })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({ next: ({ data }) => this.statuses.set(data), error });
    this.sourcesService
      .all({ remotefilter: { active: 1, business_id: this.business()?.id }, ttl })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({ next: ({ data }) => this.referralSources.set(data), error });
  }

  /** The status that every client begins with. A form does not wait for the list to save it. */
  newStatus(): AppointmentStatus {
    const id = String(AppointmentStatusEnum.New);
    const listed = this.statuses().find((status) => status.id === id);
    return listed ?? Object.assign(this.statusesService.new(), { id, isNew: false });
  }
}
