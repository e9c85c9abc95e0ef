import { inject, Injectable, Injector } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { AnalyticsService } from '../../../core/tracking/analytics.service';
import type { JsonApiDocument, ResourceObject } from '../../../json-api/document';
import type { Appointment } from '../../../records/appointments/appointment';
import { DialogOpener, type DialogOptions } from '../../../kit/dialogs/dialog-opener';
import {
  AppointmentUpdateFormComponent,
  type ChosenChannels,
} from '../change-notice/appointment-update-form.component';

const fading: DialogOptions = { mobile: { windowClass: 'modal-fade-in' }, desktop: { windowClass: 'modal-fade-in' } };

/**
 * Brings an appointment to the server and tells the application of it. Every promise rejects when the user changes his
 * mind or the server refuses; nothing has changed then.
 */
@Injectable()
export class AppointmentSaver {
  private readonly events = inject(EventQueueService);
  private readonly analytics = inject(AnalyticsService);
  private readonly dialogs = inject(DialogOpener);
  private readonly injector = inject(Injector);

  /** With `before`, the request of the untouched form, only what was changed goes out. */
  async save(appointment: Appointment, before?: ResourceObject): Promise<JsonApiDocument> {
    const { isNew } = appointment;
    const answer = await lastValueFrom(appointment.save(before));
    this.analytics.event(isNew ? 'create' : 'update', 'appointments');
    this.announce();
    return answer;
  }

  /** Asks first who is to hear of the change. The opener of the form shows the new state by itself. */
  async saveWithNotice(appointment: Appointment, before?: ResourceObject): Promise<JsonApiDocument> {
    const [clients, employees] = await this.dialogs.openDialog<AppointmentUpdateFormComponent, ChosenChannels>(
      AppointmentUpdateFormComponent,
      {},
      fading,
      this.injector,
    );
    const { relationships } = appointment;
    if (clients.data.length) relationships.updatedClientsNotificationChannels.data = clients.data;
    if (employees.data.length) relationships.updatedEmployeesNotificationChannels.data = employees.data;
    return lastValueFrom(appointment.save(before));
  }

  /** Open calendars load again. */
  announce(): void {
    this.events.publish(AppEventsEnum.CalendarChange);
  }
}
