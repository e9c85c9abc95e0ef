import type { Row, Store } from '../json-api/store';

const cancelled = ['7', '9'];

/** Why an employee cannot work from `start` to `end`; null when nothing speaks against it. */
export function conflict(employee: Row, start: string, end: string, store: Store, except: string[]): string | null {
  const { first_name: first, last_name: last } = employee.attributes;
  const name = [first, last].filter(Boolean).join(' ');
  const overlaps = ({ attributes }: Row, from: string, to: string) =>
    String(attributes[from]) < end && String(attributes[to]) > start;

  const isBusy = store
    .rows('appointment-services')
    .filter((booked) => overlaps(booked, 'start_at', 'end_at') && !except.includes(booked.id))
    .some((booked) => booked.links['employees']?.includes(employee.id) && takesPlace(booked, store));
  if (isBusy) return `${name} has another appointment at ${start.slice(11, 16)}.`;

  const hours = store.linked(employee, 'workingHours').filter(({ attributes }) => !attributes['deleted_at']);
  const [shifts, breaks] = ['work', 'break'].map((type) =>
    hours.filter(({ attributes }) => attributes['working_hour_type'] === type),
  ) as [Row[], Row[]];
  const hasShift = shifts.some(
    ({ attributes }) => String(attributes['start']) <= start && String(attributes['end']) >= end,
  );
  const isFree = hasShift && !breaks.some((row) => overlaps(row, 'start', 'end'));
  return isFree ? null : `${name} does not work at ${start.slice(11, 16)}.`;
}

/** A visit that all its clients have cancelled takes nobody's time. */
function takesPlace(booked: Row, store: Store): boolean {
  const appointment = store.linkedOne(booked, 'appointment');
  if (!appointment || appointment.attributes['deleted_at']) return false;
  const entries = store.linked(appointment, 'clients');
  return !entries.length || entries.some(({ links }) => !cancelled.includes(String(links['status'])));
}
