import { inject, Injectable, Injector } from '@angular/core';
import { lastValueFrom, type Observable } from 'rxjs';
import { sumMoney, type Amount } from '../../core/money/money';
import { PermissionsEnum } from '../staff/permissions.enum';
import type { AppointmentClient } from './appointment-client';
import type { AppointmentNotification } from './appointment-notification';
import { AppointmentServicesService, type AppointmentService } from './appointment-service';
import { nestedIn } from '../../json-api/document';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import type { Currency } from '../currency';
import { DialogOpener, refuse, sliding } from '../../kit/dialogs/dialog-opener';
import { toMany, toOne } from '../../json-api/relationships';
import { injectLaterSession } from '../../core/session/later-session';
import type { Location } from '../business/location';
import type { Media } from '../media';
import type { NotificationChannel } from '../messages/notification-channel';
import { PermissionCheck, type PermissionRule } from '../staff/permission-check';
import { ServicesService } from '../services/service';

/** "single" for one client, "class" for a group that books places. */
export type AppointmentType = 'single' | 'class';

/** How the price of an appointment reads: "From 20 EUR". */
export type AppointmentPriceType = 'free' | 'from' | 'fixed';

export class Appointment extends BaseResource {
  override attributes = {
    date: '',
    /** Only the business sees it. */
    private_note: '',
    /** The server works it out. */
    total_amount: 0 as Amount,
    appointment_type: '' as AppointmentType | '',
    /** Places of a class. */
    max_clients_count: 1,
    /** "business", or "shared_mobile_application" for an online booking. */
    created_channel: '',
    /** Clients may book the class online. */
    online_booking: true,
    /** The number that lists, sales and reports show. */
    local_id: 0,
    deleted_at: '' as string | null,
  };
  override relationships = {
    clients: toMany<AppointmentClient>(),
    services: toMany<AppointmentService>(),
    notifications: toMany<AppointmentNotification>(),
    location: toOne<Location>(),
    business: toOne<Business>(),
    /** How employees and clients hear of a change. */
    updatedEmployeesNotificationChannels: toMany<NotificationChannel>(),
    updatedClientsNotificationChannels: toMany<NotificationChannel>(),
    currency: toOne<Currency>(),
    media: toMany<Media>(),
  };

  /** The sum of what is booked. Fails when nothing with a price is booked. */
  getAppointmentPrice(): { price: number; price_type: AppointmentPriceType } {
    const booked = this.relationships.services.data.map(({ attributes }) => attributes);
    const count = (type: AppointmentPriceType) => booked.filter(({ price_type }) => price_type === type).length;
    const counts = { free: count('free'), from: count('from'), fixed: count('fixed') };
    const price_type = (['from', 'fixed', 'free'] as const).find((type) => counts[type]);
    if (!price_type) {
      throw new Error(
        `Unknown price type! Take a look at "Appointment Resource". priceTypeCount:${JSON.stringify(counts)}`,
      );
    }
    return { price: sumMoney(booked.map(({ price }) => price)), price_type };
  }
}

const rules: PermissionRule<'form' | 'view'>[] = [
  {
    isNew: true,
    needs: [PermissionsEnum.appointmentsCreate],
    refusal: 'You`re not allowed to create an appointment.',
  },
  {
    isNew: false,
    action: 'view',
    needs: [PermissionsEnum.appointmentsRead],
    refusal: 'You`re not allowed to read an appointment.',
  },
  {
    isNew: false,
    action: 'form',
    needs: [PermissionsEnum.appointmentsRead, PermissionsEnum.appointmentsUpdate],
    refusal: 'You`re not allowed to update an appointment.',
  },
];

/** Their screens come with them: where the feature is loaded, a dialog opens at once. */
const appointments = () => import('../../features/appointments/appointments.module');

@Injectable({ providedIn: 'root' })
export class AppointmentsService extends BaseService<Appointment> {
  private readonly dialogs = inject(DialogOpener);
  private readonly permissions = inject(PermissionCheck);
  private readonly services = inject(ServicesService);
  private readonly bookedServices = inject(AppointmentServicesService);
  private readonly session = injectLaterSession();
  private readonly injector = inject(Injector);

  constructor() {
    super('appointments', Appointment);
  }

  isAllowedTo(id: string | null, action: 'form' | 'view'): boolean {
    return this.permissions.isAllowed(rules, id, action);
  }

  /** `selectionInfo` is the time that was picked in the calendar. */
  openAppointmentsForm(
    appointmentId: string | null = null,
    appointmentType: AppointmentType | null = null,
    selectionInfo: unknown = null,
    appointmentClient: AppointmentClient | null = null,
    copy = false,
  ): Promise<void> {
    return this.dialogs.open({
      isAllowed: () => this.isAllowedTo(appointmentId, 'form'),
      modules: [appointments],
      screen: () => appointments().then(({ AppointmentFormComponent }) => AppointmentFormComponent),
      inputs: { appointmentId, appointmentType, selectionInfo, appointmentClient, copy },
      options: sliding,
    });
  }

  /**
   * Asks for the kind of appointment, unless the location has no classes that could be booked. Only the calendar keeps
   * the time that was picked on it.
   */
  openAppointmentsTypeForm(
    selectionInfo: unknown = null,
    appointmentClient: AppointmentClient | null = null,
    clearTime = true,
  ): Promise<void> {
    const result = this.chooseType(selectionInfo, appointmentClient, clearTime);
    result.catch(() => undefined);
    return result;
  }

  openAppointmentClientsList(appointment: Appointment): Promise<void> {
    return this.dialogs.open({
      isAllowed: () => this.isAllowedTo(appointment.id, 'view'),
      modules: [appointments],
      screen: () => appointments().then(({ AppointmentClientListComponent }) => AppointmentClientListComponent),
      inputs: { appointment },
      options: sliding,
    });
  }

  openAppointmentView(appointmentId: string | null): Promise<void> {
    return this.dialogs.open({
      isAllowed: () => this.isAllowedTo(appointmentId, 'view'),
      modules: [appointments],
      screen: () => appointments().then(({ ViewComponent }) => ViewComponent),
      inputs: { appointmentId },
      options: sliding,
    });
  }

  protected override newestLike({ attributes, relationships }: Appointment): Observable<{ data: Appointment[] }> {
    return this.bookedServices.getAppointments(attributes.date, relationships.location.data);
  }

  /** Whatever has become of its time and services, a client stays. */
  protected override mayBecome(record: Appointment, found: Appointment): boolean {
    // A form sends them inside.
    const sent = [nestedIn(record.attributes)['clients']?.data ?? []].flat();
    const clients = sent.flatMap(({ relationships }) => relationships?.['client']?.data ?? []).map(({ id }) => id);
    return found.relationships.clients.data.some(({ relationships }) =>
      clients.includes(relationships.client.data?.id ?? ''),
    );
  }

  private async chooseType(
    selectionInfo: unknown,
    appointmentClient: AppointmentClient | null,
    clearTime: boolean,
  ): Promise<void> {
    if (!this.isAllowedTo(null, 'form')) return refuse();
    // The code comes while the server answers. A failure shows when the dialog needs it.
    appointments().catch(() => undefined);
    const [hasClasses] = await Promise.all([this.hasClasses(), clearTime && this.clearPickedTime()]);
    if (!hasClasses) {
      return this.openAppointmentsForm(null, 'single', selectionInfo, appointmentClient);
    }
    return this.dialogs.open({
      modules: [appointments],
      screen: () => appointments().then(({ AppointmentTypeComponent }) => AppointmentTypeComponent),
      inputs: { selectionInfo, appointmentClient },
      options: sliding,
    });
  }

  private async clearPickedTime(): Promise<void> {
    const { CalendarSettingsService } = await import('../../features/calendar/shared/calendar-settings.service');
    this.injector.get(CalendarSettingsService).clearTime();
  }

  private async hasClasses(): Promise<boolean> {
    const services = await lastValueFrom(
      this.services.all({
        fields: { services: ['name'] },
        remotefilter: { location_id: this.session().location()?.id, active: 1, service_type: 'class' },
        page: { size: 1, number: 1 },
      }),
    );
    return services.showData();
  }
}
