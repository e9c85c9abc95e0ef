import { Injectable } from '@angular/core';
import { timeOf } from '../../../core/time/plain-time';
import { joinLists, sentOf, type Choice, type Sent } from '../../../json-api/saving/join-lists';
import { isAlike } from '../../../json-api/values';
import { recordsIn } from '../../../record-kit/searches/record-rows';
import type { Appointment } from '../../../records/appointments/appointment';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import type { AppointmentNotification } from '../../../records/appointments/appointment-notification';
import type { AppointmentService } from '../../../records/appointments/appointment-service';
import type { AppointmentForm } from './appointment-form';
import { joinClients } from './joined-clients';
import { dayOf } from './stored-appointment';

const choiceOfClient: Choice<AppointmentClient> = ({ relationships: { client, status, referralSource } }) => [
  client.data?.id,
  status.data?.id,
  referralSource.data?.id,
];

/** Without the day, which all services of a booking share. */
const choiceOfService: Choice<AppointmentService> = ({ attributes, relationships }) => [
  timeOf(attributes.start_at),
  ...[attributes.duration, attributes.price, attributes.extra_time_duration].map(Number),
  ...[attributes.note, attributes.extra_time_type].map((text) => text || ''),
  relationships.servicePrice.data?.id,
  ...[relationships.employees.data, relationships.resources.data].map((list) => list.map(({ id }) => id).sort()),
];

const choiceOfReminder: Choice<AppointmentNotification> = ({ attributes, relationships }) => [
  Number(attributes.value),
  attributes.unit,
  attributes.to,
  relationships.channel.data?.id,
];

/** The day of a booking, and its lists, which travel whole: the server deletes what they lack. */
export interface BookingContent {
  date: string;
  clients: readonly AppointmentClient[];
  services: readonly AppointmentService[];
  notifications: readonly AppointmentNotification[];
}

const nothing = { clients: [], services: [], notifications: [] };

/** A save whose answer got lost. */
interface SentBooking {
  /** What was stored before; nothing when the save was to create the booking. */
  before?: BookingContent;
  date: string;
  clients: readonly AppointmentClient[];
  services: Sent<AppointmentService>;
  notifications: Sent<AppointmentNotification>;
}

/** What a user and his colleagues have made of a booking together. */
export interface JoinedBooking extends BookingContent {
  /** As the server has it by now. */
  appointment: Appointment;
  /** Somebody else has moved the booking or changed its services, and the user has not seen it yet. */
  isNews: boolean;
}

/** Before a changed booking is saved, the form looks what others have done meanwhile. */
@Injectable()
export class BookingColleagues {
  private sent?: SentBooking;

  rememberLost(form: AppointmentForm, stored: Appointment | null): void {
    const { date, clients, services, notifications } = contentOf(form);
    this.sent = {
      ...(stored && { before: contentIn(stored) }),
      date,
      clients: clients.map((client) => client.copy()),
      services: sentOf(services, choiceOfService),
      notifications: sentOf(notifications, choiceOfReminder),
    };
  }

  /** Nothing when the save leaves alone what others may have changed. `look` asks for the booking as it is by now. */
  async join(
    stored: Appointment,
    form: AppointmentForm,
    look: () => Promise<Appointment | undefined>,
  ): Promise<JoinedBooking | null> {
    const { sent } = this;
    const mine = contentOf(form);
    const before = sent ? (sent.before ?? { date: sent.date, ...nothing }) : contentIn(stored);
    if (!sent && isAlike(describe(before), describe(mine))) return null;

    const appointment = await look();
    // The save tells it, and a deleted booking has left its services behind.
    if (!appointment || appointment.attributes.deleted_at) return null;
    this.sent = undefined;
    const now = contentIn(appointment);
    // Nobody else was there when the server has what it had, or what the lost attempt has made of that.
    const known = [planOf(before), ...(sent ? [[sent.date, [...sent.services.values()]]] : [])];
    const keepsDay = [before.date, sent?.date ?? before.date].every((date) => date === mine.date);
    const isGroup = appointment.attributes.appointment_type === 'class';
    return {
      appointment,
      isNews: !known.some((plan) => isAlike(plan, planOf(now))),
      date: keepsDay ? now.date : mine.date,
      clients: joinClients({
        ...{ before: before.clients, mine: mine.clients, now: now.clients },
        ...{ sent: sent?.clients, isGroup },
      }),
      services: copies(
        joinLists({
          ...{ before: before.services, mine: mine.services, now: now.services },
          ...{ sent: sent?.services, choice: choiceOfService },
        }),
      ),
      notifications: copies(
        joinLists({
          ...{ before: before.notifications, mine: mine.notifications, now: now.notifications },
          ...{ sent: sent?.notifications, choice: choiceOfReminder },
        }),
      ),
    };
  }
}

function contentOf({ controls }: AppointmentForm): BookingContent {
  return {
    date: controls.date.value,
    clients: recordsIn(controls.clients),
    services: recordsIn(controls.services),
    notifications: recordsIn(controls.notifications),
  };
}

function contentIn(appointment: Appointment): BookingContent {
  const { clients, services, notifications } = appointment.relationships;
  return {
    date: dayOf(appointment),
    clients: clients.data,
    services: services.data,
    notifications: notifications.data,
  };
}

function describe({ date, clients, services, notifications }: BookingContent): unknown[] {
  return [
    date,
    clients.map((client) => [client.id, ...choiceOfClient(client)]),
    services.map((service) => [service.id, ...choiceOfService(service)]),
    notifications.map((reminder) => [reminder.id, ...choiceOfReminder(reminder)]),
  ];
}

/** When the booking takes place, and what is done. */
function planOf({ date, services }: BookingContent): unknown[] {
  return [date, services.map(choiceOfService)];
}

/** The form changes its records in place, and the stored ones are what a change is measured by. */
function copies<Row extends { copy(): Row }>(records: readonly Row[]): Row[] {
  return records.map((record) => record.copy());
}
