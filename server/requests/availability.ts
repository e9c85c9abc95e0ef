/*
 * Decides whether an employee can take a service at its time and words the first reason against
 * it: first whether they still work here, then other bookings, then shifts and breaks. Times are
 * compared as text, so they must share one layout that runs from year to minute.
 */
import type { Attributes } from '../json-api/record-type';
import type { Row, Store } from '../json-api/store';
import { addMinutes } from '../json-api/time';

/**
 * Cancelled, and cancelled by the client. Other statuses, such as a no-show, still take the
 * employee's time.
 */
const cancelled = ['7', '9'];

/** Why an employee has no time for a service; null when nothing speaks against it. */
export function conflict(employee: Row, service: Attributes, store: Store, except: string[]): string | null {
  const { first_name: first, last_name: last } = employee.attributes;
  const name = [first, last].filter(Boolean).join(' ');
  const [start, end] = [String(service['start_at']), String(service['end_at'])];
  const awayAt = (time: string) => `${name} does not work at ${time.slice(11, 16)}.`;
  // Who has left may still have shifts and bookings.
  if (!employee.attributes['active'] || employee.attributes['deleted_at']) return awayAt(start);

  // The blocked minutes count against other bookings; shifts and breaks are checked against the
  // bare start and end.
  const wanted = busyTime(service);
  const isBusy = store
    .rows('appointment-services')
    .filter((booked) => !except.includes(booked.id) && overlaps(busyTime(booked.attributes), wanted))
    .some((booked) => booked.links['employees']?.includes(employee.id) && takesPlace(booked, store));
  if (isBusy) return `${name} has another appointment at ${start.slice(11, 16)}.`;

  const hours = store.linked(employee, 'workingHours').filter(({ attributes }) => !attributes['deleted_at']);
  const [shifts, breaks] = ['work', 'break'].map((type) =>
    hours
      .filter(({ attributes }) => attributes['working_hour_type'] === type)
      .map(({ attributes }): Time => [String(attributes['start']), String(attributes['end'])]),
  ) as [Time[], Time[]];
  // The latest end among the shifts that cover the start. For a service from 17:45 to 18:30 and a
  // shift until 18:00 this is 18:00, and that is the time reported.
  const endOfWork = shifts
    .filter(([from, to]) => from <= start && to >= start)
    .map(([, to]) => to)
    .sort()
    .at(-1);
  // A break from 12:00 to 13:00 counts from 12:00 for a service that starts at 11:30, but from
  // 12:30 for one that starts then.
  const pauses = breaks.filter((pause) => overlaps(pause, [start, end])).map(([from]) => (from > start ? from : start));
  if (!endOfWork) return awayAt(start);
  const [firstAway] = [...pauses, ...(endOfWork < end ? [endOfWork] : [])].sort();
  return firstAway ? awayAt(firstAway) : null;
}

type Time = [start: string, end: string];

/**
 * Times that only touch do not overlap: one service may end at 10:45 and the next start at 10:45.
 */
function overlaps([start, end]: Time, [from, to]: Time): boolean {
  return start < to && end > from;
}

/** With the minutes that are blocked before or after it. While something takes effect, the employee is free. */
function busyTime({ start_at, end_at, extra_time_type: type, extra_time_duration: extra }: Attributes): Time {
  // Without a start there is nothing to shift, so the extra minutes count as 0.
  const [start, end, minutes] = [String(start_at), String(end_at), start_at ? Number(extra) : 0];
  if (type === 'blocked_time_before' && minutes) return [addMinutes(start, -minutes), end];
  return [start, type === 'blocked_time_after' && minutes ? addMinutes(end, minutes) : end];
}

/** A visit that all its clients have cancelled takes nobody's time. */
function takesPlace(booked: Row, store: Store): boolean {
  const appointment = store.linkedOne(booked, 'appointment');
  if (!appointment || appointment.attributes['deleted_at']) return false;
  const entries = store.linked(appointment, 'clients');
  return !entries.length || entries.some(({ links }) => !cancelled.includes(String(links['status'])));
}
