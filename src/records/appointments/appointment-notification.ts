/*
 * Describes a reminder by its offset from the appointment, its audience and the channel that
 * carries it, and binds that record class to the 'appointment-notifications' resource.
 */
import { Injectable } from '@angular/core';
import { BaseResource } from '../../json-api/base-resource';
import { JsonApiService } from '../../json-api/json-api-service';
import { toOne } from '../../json-api/relationships';
import type { NotificationChannel } from '../messages/notification-channel';

/** A reminder of an appointment. */
export class AppointmentNotification extends BaseResource {
  /**
   * With `value` -2 and `unit` 'hours' the reminder falls two hours before the appointment; 1 and
   * 'days' puts it a day after.
   */
  override attributes = {
    /** Counts in `unit`: below 0 before the appointment, above 0 after it. */
    value: 0,
    type: '',
    unit: 'hours' as 'minutes' | 'hours' | 'days' | 'weeks' | 'months',
    to: '' as 'clients' | 'employees' | '',
  };
  override relationships = { channel: toOne<NotificationChannel>() };
}

@Injectable({ providedIn: 'root' })
export class AppointmentNotificationsService extends JsonApiService<AppointmentNotification> {
  constructor() {
    super('appointment-notifications', AppointmentNotification);
  }
}
