/*
 * Writes opening hours, shifts and breaks as rows of one type, `working-hours`. Opening hours
 * carry a weekday and no employee; shifts and breaks belong to an employee and go through
 * `addTime`. `addHours` walks the dates from last month on and asks `worksOn` who is in, counting
 * from today's weekday, so the days off move along with the day on which the data is made.
 */
import type { Context } from '../json-api/context';
import type { Row } from '../json-api/store';
import { addDays, today, weekday } from '../json-api/time';
import { at, minutesOf } from './clock';
import type { Team } from './team';

export type Member = keyof Team;

/** Who has a column in the calendar of the first location, with the start of the lunch break. */
export const lunches: Partial<Record<Member, string>> = {
  nadia: '13:00',
  martin: '12:00',
  vera: '12:15',
  ivan: '12:00',
  maria: '12:30',
  todor: '13:30',
  silvia: '13:00',
  mila: '12:45',
};

export const everyDay = [0, 1, 2, 3, 4, 5, 6];

export function addLocationHours({ store }: Context, location: Row, days: number[], start: string, end: string): void {
  const links = { location: location.id, business: location.links['business'] ?? null };
  for (const day of days) store.add('working-hours', { day, start, end }, links);
}

/** Opening hours, shifts of four months, breaks. Nobody is off today, whatever weekday it is. */
export function addHours(context: Context, studio: Row, team: Team): void {
  // The three locations are told apart by position, so the order of the store's links decides
  // which one gets which hours.
  const [lake, oldTown, mall] = context.store.linked(studio, 'locations') as [Row, Row, Row];
  addLocationHours(context, lake, everyDay, '09:00', '19:00');
  addLocationHours(context, oldTown, [1, 2, 3, 4, 5, 6], '10:00', '19:00');
  addLocationHours(context, mall, everyDay, '10:00', '21:00');

  const now = today('Europe/Sofia');
  const month = (offset: number) => firstOfMonth(now, offset);
  const shift = (member: Member, location: Row, day: string, start = '09:00', end = '18:00') =>
    addTime(context, team[member], location, { day: weekday(day), start: at(day, start), end: at(day, end) });
  // Dates are ISO text, so `<` compares them in calendar order. In May this runs from the first of
  // April to the last day of July.
  for (let day = month(-1); day < month(3); day = addDays(day, 1)) {
    // Adding 7 keeps the remainder from going negative: weekday 1 seen from weekday 3 gives (1 - 3
    // + 7) % 7 = 5.
    const sinceToday = (weekday(day) - weekday(now) + 7) % 7;
    for (const member of Object.keys(lunches) as Member[]) if (worksOn(member, sinceToday)) shift(member, lake, day);
    // Nobody has a shift at the second location after this month.
    if (day < month(1)) {
      // Fills exactly the days on which `worksOn` keeps silvia out of the first location, so she
      // has no two shifts on one date; weekday 0 is left out because this location is closed then.
      if (weekday(day) && !worksOn('silvia', sinceToday)) shift('silvia', oldTown, day, '10:00', '19:00');
      if ([2, 4].includes(weekday(day))) shift('petya', oldTown, day, '10:00', '16:00');
    }
    if (weekday(day) === 6 && isEvenWeek(day)) shift('petya', mall, day, '10:00', '18:00');
  }
  addBreaks(context, team, lake, now);
}

/** Two days off a week, never today's weekday. `sinceToday` counts the days since the last one of today's weekday. */
export function worksOn(member: Member, sinceToday: number): boolean {
  // Both days off fall between 1 and 6, three apart, so 0, today's weekday, cannot match. For
  // vera, at place 2, they are 3 and 6; for silvia, at place 6, they are 1 and 4.
  const place = Object.keys(lunches).indexOf(member);
  return sinceToday !== (place % 6) + 1 && sinceToday !== ((place + 3) % 6) + 1;
}

function addBreaks(context: Context, team: Team, lake: Row, now: string): void {
  const block = (
    member: Member,
    location: Row | undefined,
    start: string,
    end: string,
    note: string,
    color = 'abb8c3',
  ) => addTime(context, team[member], location, { start, end, note, color, working_hour_type: 'break' });
  // Lunch covers five days, from two days ago to two days ahead. The end is worked out in minutes:
  // 12:15 is 735, plus 45 makes 780, or 13:00.
  for (let offset = -2; offset <= 2; offset++) {
    const day = addDays(now, offset);
    for (const [member, start] of Object.entries(lunches) as [Member, string][]) {
      block(member, lake, at(day, start), at(day, minutesOf(start) + 45), 'Lunch');
    }
  }
  block('todor', lake, at(addDays(now, 3), '16:00'), at(addDays(now, 3), '17:30'), 'Supplier visit', 'fcb900');
  // Away from every location.
  block('maria', undefined, at(addDays(now, 12), '00:00'), at(addDays(now, 19), '00:00'), 'Отпуск', '8fd0fc');
}

/**
 * A missing location is stored as null, which is how time away from the whole studio is told from
 * a break at one place.
 */
function addTime({ store }: Context, employee: Row, location: Row | undefined, attributes: object): void {
  const links = { employee: employee.id, location: location?.id ?? null, business: employee.links['business'] ?? null };
  store.add('working-hours', { ...attributes }, links);
}

/**
 * `Date.UTC` carries months over the year's edge: month 12 with offset 1 becomes January of the
 * next year.
 */
function firstOfMonth(day: string, offset: number): string {
  const [year, month] = day.split('-').map(Number) as [number, number];
  return new Date(Date.UTC(year, month - 1 + offset, 1)).toISOString().slice(0, 10);
}

/**
 * Counts seven-day blocks since the Unix epoch, so the answer flips every seven days, also across
 * New Year.
 */
function isEvenWeek(day: string): boolean {
  return Math.floor(Date.parse(day) / (7 * 24 * 60 * 60 * 1000)) % 2 === 0;
}
