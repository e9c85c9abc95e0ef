import { inject, Injectable, Injector } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { AnalyticsService } from '../../../core/tracking/analytics.service';
import type { Appointment } from '../../../records/appointments/appointment';
import { ConfirmedChange } from '../../../kit/dialogs/confirmation/confirmed-change';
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
  private readonly changes = inject(ConfirmedChange);
  private readonly dialogs = inject(DialogOpener);
  private readonly injector = inject(Injector);

  async save(appointment: Appointment): Promise<void> {
    const { isNew } = appointment;
    await lastValueFrom(appointment.save());
    this.analytics.event(isNew ? 'create' : 'update', 'appointments');
    this.events.publish(AppEventsEnum.CalendarChange);
  }

  /** Asks first who is to hear of the change. The opener of the form shows the new state by itself. */
  async saveWithNotice(appointment: Appointment): Promise<void> {
    const [clients, employees] = await this.dialogs.openDialog<AppointmentUpdateFormComponent, ChosenChannels>(
      AppointmentUpdateFormComponent,
      {},
      fading,
      this.injector,
    );
    const { relationships } = appointment;
    if (clients.data.length) relationships.updatedClientsNotificationChannels.data = clients.data;
    if (employees.data.length) relationships.updatedEmployeesNotificationChannels.data = employees.data;
    await lastValueFrom(appointment.save());
  }

  async delete(appointment: Appointment): Promise<void> {
    await this.changes.ask(() => appointment.delete(), {
      title: 'Delete appointment',
      label: 'Are you sure you want to delete this appointment?',
    });
    this.events.publish(AppEventsEnum.CalendarChange);
  }

  async restore(appointment: Appointment): Promise<void> {
    await this.changes.ask(() => appointment.restore(), {
      title: 'Restore appointment',
      label: 'Are you sure you want to restore this appointment?',
    });
  }
}
