/*
 * Saves the opening hours of locations and the shifts of employees, and prints shifts as a PDF.
 * Both kinds are `working-hours` records: weekly ones have bare times and no employee, dated ones
 * have full times and belong to an employee. `shiftsOf` selects dated shifts for saving as well as
 * for printing, so both agree on what a shift is. Each endpoint finds its records and checks the
 * right before it does anything else.
 */
import { textPdf } from '../documents/pdf';
import type { ApiRequest, Content, Endpoint } from '../http';
import { formatted } from '../json-api/formats';
import type { Attributes } from '../json-api/record-type';
import { businessOf, demand } from '../json-api/rights';
import { findVisible, type SentResource } from '../json-api/save';
import type { Row } from '../json-api/store';
import { weekday } from '../json-api/time';
import { weeklyHours } from '../types/businesses';

export const scheduleEndpoints: Endpoint[] = [
  { method: 'POST', path: 'v1/working-hours/batch/update', answer: saveSchedule },
  { method: 'POST', path: 'v1/working-hours/send', answer: sendShifts },
  { method: 'GET', path: 'v1/working-hours/download', answer: downloadShifts },
];

/** Weekly hours of locations, or with a period and a location the shifts of employees. */
interface Schedule {
  start?: string;
  end?: string;
  location_id?: string | number;
  resources: SentResource[];
}

/** The hours sent take the place of the old ones. Breaks, other locations and other months stay. */
function saveSchedule(request: ApiRequest) {
  const { store } = request;
  const schedule = request.body['data'] as Schedule;
  // Owners are found and rights checked for all resources before the first record is removed, so a
  // refusal for one of them leaves every schedule as it was.
  const owners = schedule.resources.map(({ type = '', id }) => findVisible(type, String(id), request));
  for (const owner of owners) demand('v1.working-hours.batch-update', businessOf(owner, request), request);
  // The index leads back to the resource that was sent for this owner.
  for (const [index, owner] of owners.entries()) {
    const isLocation = owner.type === 'locations';
    // Brought into the same form as the stored times, since `shiftsOf` compares them as text.
    const period = [schedule.start, schedule.end].map((time) => String(formatted(time, 'clock')));
    const location = isLocation ? owner.id : String(schedule.location_id);
    // A location loses all its weekly hours, an employee only the shifts within the period at the
    // location sent.
    const old = isLocation ? weeklyHours(owner, request) : shiftsOf(owner, location, period, request);
    // `old` was read before anything is added, so the new hours cannot be among those removed. An
    // employee sent without hours ends up with no shifts in the period.
    for (const hours of old) store.remove(hours);
    // Without an employee the hours belong to the location itself.
    const links = { location, employee: isLocation ? null : owner.id, business: businessOf(owner, request)!.id };
    for (const { attributes = {} } of [schedule.resources[index]!.relationships?.['workingHours']?.data ?? []].flat()) {
      store.add('working-hours', isLocation ? weeklyTimes(attributes) : datedTimes(attributes), links);
    }
  }
  return { data: null };
}

/** The date that comes with a weekly time means nothing. */
function weeklyTimes({ day, start, end }: Attributes): Attributes {
  // Characters 11 to 16 are hours and minutes: `2024-05-01 11:00:00` becomes `11:00`.
  return { day, start: String(start).slice(11, 16), end: String(end).slice(11, 16) };
}

function datedTimes({ start, end }: Attributes): Attributes {
  // The weekday follows from the date of the start, so a `day` that was sent does not count.
  return { day: weekday(String(start).slice(0, 10)), start: formatted(start, 'clock'), end: formatted(end, 'clock') };
}

function shiftsOf(employee: Row, location: string, [from = '', to = '']: string[], { store }: ApiRequest): Row[] {
  return store.linked(employee, 'workingHours').filter(({ attributes, links }) => {
    const start = String(attributes['start']);
    // Both ends are included and only the start decides, so a shift that begins within the period
    // belongs to it even if it ends later. Breaks never match.
    return attributes['working_hour_type'] === 'work' && links['location'] === location && start >= from && start <= to;
  });
}

function sendShifts(request: ApiRequest) {
  const location = findVisible('locations', String(request.body['location_id']), request);
  demand('v1.working-hours.send', businessOf(location, request), request);
  return { data: null };
}

/** The shifts of a month at one location, of all employees or one. */
function downloadShifts(request: ApiRequest): Content {
  const { store, parameters } = request;
  const location = findVisible('locations', parameters.get('location_id') ?? '', request);
  const business = businessOf(location, request)!;
  demand('v1.working-hours.download', business, request);
  // Padded because stored dates have two digits: year 2024 and month 5 give `2024-05`.
  const month = `${parameters.get('year')}-${(parameters.get('month') ?? '').padStart(2, '0')}`;
  // A missing `employee_id` reads as `null`, which is in the list for each employee, so all pass.
  // Otherwise only the one with that id does.
  const employees = store
    .linked(business, 'employees')
    .filter(({ id }) => [null, id].includes(parameters.get('employee_id')));
  const lines = employees.flatMap((employee) => {
    const { first_name: first, last_name: last } = employee.attributes;
    // The bounds work as text: `2024-05` sorts before `2024-05-01 09:00:00`, and `2024-05-32`
    // after any time on the 31st. The length of the month does not matter.
    const shifts = shiftsOf(employee, location.id, [month, `${month}-32`], request).map(({ attributes }) => {
      const [start, end] = [String(attributes['start']), String(attributes['end'])];
      return `${start.slice(0, 10)}   ${start.slice(11, 16)} - ${end.slice(11, 16)}`;
    });
    // An employee without shifts takes no space at all. The others get an empty line, the name and
    // the shifts, which sort by time because each text begins with its date.
    return shifts.length ? ['', [first, last].filter(Boolean).join(' '), ...shifts.sort()] : [];
  });
  return textPdf([`${String(location.attributes['name'])}, ${month}`, ...lines]);
}
