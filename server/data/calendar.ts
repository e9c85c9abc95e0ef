/*
 * Books the studio's visits from 120 days ago to 30 days ahead. For each day that is not left
 * empty, addCalendar asks the planner to fill the day of every member who works then. The planner
 * and the hand-written special visits share one Diary, and the special ones are added while the
 * loop is at today.
 */
import type { Context } from '../json-api/context';
import type { Row } from '../json-api/store';
import { addDays, today, weekday } from '../json-api/time';
import type { Clients } from './clients';
import { minutesOf } from './clock';
import { lunches, worksOn, type Member } from './hours';
import { Planner, type Day } from './planner';
import type { Team } from './team';
import { Diary, status, type Visit, type VisitPlan } from './visits';

const past = 120;
const ahead = 30;

export interface Salon {
  studio: Row;
  team: Team;
  services: Map<string, Row>;
  clients: Clients;
}

/** The studio's appointments, oldest first: a full day today, some days empty. */
export function addCalendar(context: Context, salon: Salon): Visit[] {
  const diary = new Diary(context, salon.studio);
  // The cast assumes at least two locations, with Lake Street and Old Town in front.
  const [lake, oldTown] = context.store.linked(salon.studio, 'locations') as [Row, Row];
  const now = today('Europe/Sofia');
  const planner = new Planner(context, salon, diary, lake);
  const visits: Visit[] = [];
  for (let offset = -past; offset <= ahead; offset++) {
    const date = addDays(now, offset);
    // Booked three days before the visit, but no later than yesterday: offset -10 gives -13,
    // offset 30 gives -1.
    const day = { date, offset, madeOn: addDays(now, Math.min(offset - 3, -1)) };
    if (isEmpty(offset)) continue;
    // Weekday distance from today, 0 to 6. Adding 7 keeps the remainder from going negative:
    // weekday 2 seen from weekday 5 is 4. The working pattern thus moves along with the day the
    // data is made.
    const sinceToday = (weekday(date) - weekday(now) + 7) % 7;
    for (const member of Object.keys(lunches) as Member[]) {
      if (worksOn(member, sinceToday)) visits.push(...planner.fill(member, day));
    }
    if (offset === 0) visits.push(...addSpecialVisits(context, salon, diary, lake, oldTown, day));
  }
  return visits;
}

/** Every ninth day is free. */
const isEmpty = (offset: number) => offset !== 0 && Math.abs(offset) % 9 === 4;

/** A course with six people, a visit elsewhere, one that waits for an employee, one with somebody who has left. */
function addSpecialVisits(
  { store }: Context,
  { clients, services, team }: Salon,
  diary: Diary,
  lake: Row,
  oldTown: Row,
  { date, madeOn }: Day,
): Visit[] {
  // The extra fields are spread last and so replace the defaults, such as the day or the location.
  // Names must match the keys of the maps exactly, because a missing one is not caught here.
  const visit = (service: string, people: string[], employees: Row[], time: string, more: Partial<VisitPlan> = {}) =>
    diary.book({
      clients: people.map((name) => clients.get(name)!),
      prices: [store.linkedOne(services.get(service)!, 'prices')!],
      employees,
      location: lake,
      day: date,
      start: minutesOf(time),
      status: status.confirmed,
      madeOn,
      ...more,
    });
  const participants = [
    'Silvia Raeva',
    'Yana Petkova',
    'Rali Genova',
    'Tanya Marinova',
    'Нели Савова',
    'Polina Geneva',
  ];
  return [
    visit('Hand care', participants, [team.maria], '15:45'),
    visit('Brow shaping', ['Bilyana Stancheva'], [team.petya], '11:00', { location: oldTown }),
    visit('Blow-dry', ['Denitsa Rok'], [], '10:00', { day: addDays(date, 2), status: status.new, online: true }),
    visit('Cut & blow-dry', ['Kalina Boneva'], [team.georgi], '11:00', { day: addDays(date, 5) }),
  ];
}
