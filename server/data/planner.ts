/*
 * Fills an employee's day with visits. `fill` walks from nine to six in minutes since midnight,
 * steps over breaks and picks services that end before the next one. `book` adds client, status
 * and sometimes a note, then hands the visit to the diary. One `Chance` per employee and day is
 * passed through these steps, so the order of draws is part of the result. The planner remembers
 * offers, client pools and who is taken on the current date.
 */
import type { Context } from '../json-api/context';
import type { Row } from '../json-api/store';
import type { Salon } from './calendar';
import { Chance } from './chance';
import { minutesOf } from './clock';
import { lunches, type Member } from './hours';
import { status, type Diary, type Visit } from './visits';

/** Minutes since midnight. */
const opening = 9 * 60;
const closing = 18 * 60;
const lunchTime = 45;

const notes = [
  'Wants the same as last time',
  'Brings her daughter',
  'Първо посещение',
  'Running ten minutes late',
  'Pays by card',
];
const reasons = ['I am ill, sorry!', 'Трябва да пътувам', 'Found an earlier time elsewhere'];

/**
 * One price of a service with its length; a service with several prices gives several offers.
 */
interface Offer {
  price: Row;
  minutes: number;
}

export interface Day {
  date: string;
  /** Days from today. */
  offset: number;
  madeOn: string;
}

/** Today's course, for which Maria's column stays free. */
const course = { member: 'maria', start: minutesOf('15:45'), minutes: 75 };

/** Fills the days of one employee after the other. */
export class Planner {
  private readonly offered = new Map<Member, Offer[]>();
  private readonly pools = new Map<Member, Row[]>();
  private today = '';
  /** Client → their visits of the day. */
  private readonly taken = new Map<Row, { start: number; end: number }[]>();

  constructor(
    private readonly context: Context,
    private readonly salon: Salon,
    private readonly diary: Diary,
    private readonly location: Row,
  ) {}

  /**
   * The member needs an entry in `lunches`. Calls for the same date should follow one another,
   * since `findClient` forgets who is taken as soon as the date changes.
   */
  fill(member: Member, day: Day): Visit[] {
    // Each pair of day and employee has its own number: today and maria, at place 4, give 200 *
    // 100 + 4 = 20004. Places below 100 and offsets from -200 up keep the numbers apart.
    const chance = new Chance((day.offset + 200) * 100 + Object.keys(lunches).indexOf(member));
    const breaks = [{ start: minutesOf(lunches[member]!), minutes: lunchTime }];
    // The search for the next barrier takes the first later break in the list, so breaks must be
    // in order of time. Lunch at 12:30 comes before the course at 15:45.
    if (day.offset === 0 && member === course.member) breaks.push(course);
    const visits: Visit[] = [];
    let start = opening;
    while (start < closing) {
      // An exact match is enough, because no step below goes past the next break.
      const rest = breaks.find((rest) => rest.start === start);
      if (rest) {
        start += rest.minutes;
        continue;
      }
      // The next break, or closing time, is the limit that no visit may cross; a visit may end
      // exactly on it.
      const barrier = breaks.find((rest) => rest.start > start)?.start ?? closing;
      const fitting = this.offers(member).filter(({ minutes }) => start + minutes <= barrier);
      if (fitting.length && chance.happens(busyness(day.offset))) {
        const offer = chance.pick(fitting);
        // A second service must be a different price and still fit after the first. With a barrier
        // at 720 and a first offer of 60 minutes from 600, up to 60 minutes remain for it.
        const second = fitting.find(
          ({ price, minutes }) => price !== offer.price && start + offer.minutes + minutes <= barrier,
        );
        const offers = second && chance.happens(0.1) ? [offer, second] : [offer];
        const end = offers.reduce((end, { minutes }) => end + minutes, start);
        visits.push(this.book(member, offers, start, end, day, chance));
        start = end;
      } else {
        // If something would fit but nothing was booked, 45 minutes stay free, cut off at the
        // barrier: from 700 with a barrier at 720 the walk goes on at 720, not 745. If nothing
        // fits, it jumps straight there.
        start = fitting.length ? Math.min(start + 45, barrier) : barrier;
      }
    }
    return visits;
  }

  private book(member: Member, offers: Offer[], start: number, end: number, day: Day, chance: Chance): Visit {
    // Drawn before the status, which depends on it; the reason further down in turn depends on the
    // status.
    const online = chance.happens(0.2);
    const state = statusAt(start, day.offset, online, chance);
    return this.diary.book({
      clients: [this.findClient(member, start, end, day, chance)],
      prices: offers.map(({ price }) => price),
      employees: [this.salon.team[member]],
      location: this.location,
      day: day.date,
      start,
      madeOn: day.madeOn,
      online,
      status: state,
      ...(chance.happens(0.12) ? { note: chance.pick(notes) } : {}),
      ...(state === status.clientCancelled ? { reason: chance.pick(reasons) } : {}),
    });
  }

  /** Somebody who has not come today, or at least sits with nobody else. Laura comes most often, Radost never. */
  private findClient(member: Member, start: number, end: number, day: Day, chance: Chance): Row {
    if (this.today !== day.date) this.taken.clear();
    this.today = day.date;
    const people = this.clientsOf(member);
    const laura = this.salon.clients.get('Laura Minkova')!;
    const first = Math.floor(chance.next() * people.length);
    // The list is turned to begin at a random place: with ten people and `first` 7, the order is
    // 7, 8, 9, 0 to 6. The searches below then favour nobody by position.
    const around = [...people.slice(first), ...people.slice(0, first)];
    // Touching visits do not clash: one that ends at 600 leaves the client free from 600 on.
    const isFree = (client: Row) =>
      (this.taken.get(client) ?? []).every((visit) => visit.end <= start || end <= visit.start);
    const wanted = chance.happens(0.06) ? [laura, ...around] : around;
    // Three steps down: someone without a visit today, then someone free at this time, then the
    // first in line even if the times overlap. The pool must not be empty.
    const found = wanted.find((client) => !this.taken.has(client)) ?? around.find(isFree) ?? around[0]!;
    this.taken.set(found, [...(this.taken.get(found) ?? []), { start, end }]);
    return found;
  }

  /** Men go to the barbers, women to the manicure, everybody to Martin and Mila. */
  private clientsOf(member: Member): Row[] {
    let clients = this.pools.get(member);
    if (!clients) {
      // Members not listed here, such as vera, fall back to 'female'.
      const gender = { ivan: 'male', todor: 'male', mila: '', martin: '' }[member as string] ?? 'female';
      const radost = this.salon.clients.get('Radost Angelova');
      clients = [...this.salon.clients.values()].filter(
        (client) => client !== radost && (!gender || client.attributes['gender'] === gender),
      );
      this.pools.set(member, clients);
    }
    return clients;
  }

  /** What the employee offers for single visits. */
  private offers(member: Member): Offer[] {
    const { store } = this.context;
    let offers = this.offered.get(member);
    if (!offers) {
      // Goes from assignments to services to prices and keeps active single services. The walk in
      // `fill` moves on by these minutes, so durations must be above zero.
      offers = store
        .linked(this.salon.team[member], 'assignments')
        .flatMap((assignment) => store.linked(assignment, 'service'))
        .filter(({ attributes }) => attributes['service_type'] === 'single' && attributes['active'])
        .flatMap((service) => store.linked(service, 'prices'))
        .map((price) => ({ price, minutes: Number(price.attributes['duration']) }));
      this.offered.set(member, offers);
    }
    return offers;
  }
}

/** The day goes on as if it were a quarter past eleven, whatever the clock says. */
function statusAt(start: number, offset: number, online: boolean, chance: Chance): string {
  // Today before 10:30 counts as past: nine in ten visits are completed, and the rest are no-shows
  // or cancelled.
  if (offset < 0 || (offset === 0 && start < minutesOf('10:30'))) {
    if (chance.happens(0.9)) return status.completed;
    return chance.pick([status.noShow, status.cancelled, status.clientCancelled]);
  }
  // A visit at 10:45 is in progress or arrived; from 11:15 on it is treated as still to come.
  if (offset === 0 && start < minutesOf('11:15')) return chance.pick([status.inProgress, status.arrived]);
  if (online && chance.happens(0.25)) return status.new;
  return chance.happens(0.05) ? status.cancelled : status.confirmed;
}

/** The share of free time that gets booked: all of today, little of what is far away. */
function busyness(offset: number): number {
  if (offset === 0) return 1;
  // The week around today and each thirtieth day, such as -30 or 60, get a chance of 0.3 at each
  // free slot, other days 0.06.
  return Math.abs(offset) <= 7 || offset % 30 === 0 ? 0.3 : 0.06;
}
