import { weekdayOf } from '../../core/time/plain-time';
import { periodKey, workedIn, type Schedule, type Shift, type ShiftPeriod, type Worked } from './schedule';

/** What a planner works on. Every change gives a new plan, in which all that did not change stays the same object. */
export interface SchedulePlan {
  /** What can be worked, in the order shown. */
  periods: readonly ShiftPeriod[];
  schedule: Schedule;
}

export const emptyPlan: SchedulePlan = { periods: [], schedule: {} };

/** Everybody's shifts, with their periods after those offered already. A shift without a day only brings its period. */
export function planOf(workers: readonly Worked[], offered: readonly ShiftPeriod[] = []): SchedulePlan {
  const periods = new Map(offered.map((period) => [periodKey(period), period]));
  const schedule: Schedule = {};
  for (const { id, shifts } of workers) {
    const marks: Schedule[string] = (schedule[id] = {});
    for (const { day, start, end } of shifts) {
      const key = periodKey([start, end]);
      periods.set(key, [start, end]);
      if (day) (marks[key] ??= {})[day] = true;
    }
  }
  return { periods: [...periods.values()], schedule };
}

/** The earliest start first, then the earliest end. */
export function sortPeriods({ periods, schedule }: SchedulePlan): SchedulePlan {
  return { periods: [...periods].sort((a, b) => (periodKey(a) < periodKey(b) ? -1 : 1)), schedule };
}

export function markDays(
  plan: SchedulePlan,
  id: string,
  period: ShiftPeriod,
  days: readonly string[],
  isWorked: boolean,
): SchedulePlan {
  const key = periodKey(period);
  const marked = Object.fromEntries(days.map((day) => [day, isWorked]));
  return withMarks(plan, id, key, { ...plan.schedule[id]?.[key], ...marked });
}

/** One person then works `to` on exactly the days of `from`. */
export function copyMarks(plan: SchedulePlan, id: string, from: ShiftPeriod, to: ShiftPeriod): SchedulePlan {
  return withMarks(plan, id, periodKey(to), { ...plan.schedule[id]?.[periodKey(from)] });
}

/** Nobody works it yet. Where the same times are offered already, both show the same marks. */
export function addPeriod({ periods, schedule }: SchedulePlan, period: ShiftPeriod): SchedulePlan {
  return { periods: [...periods, period], schedule };
}

/** Its marks go with it, beside those that the new times may have already. */
export function changePeriod(plan: SchedulePlan, index: number, period: ShiftPeriod): SchedulePlan {
  const [from, to] = [periodKey(plan.periods[index]!), periodKey(period)];
  if (from === to) return plan;
  return {
    periods: plan.periods.map((other, place) => (place === index ? period : other)),
    schedule: forEverybody(plan.schedule, ({ [from]: moved = {}, ...others }) => {
      const worked = Object.entries(moved).filter(([, isWorked]) => isWorked);
      return { ...others, [to]: { ...others[to], ...Object.fromEntries(worked) } };
    }),
  };
}

export function removePeriod({ periods, schedule }: SchedulePlan, index: number): SchedulePlan {
  return offerOnly(
    schedule,
    periods.filter((_, place) => place !== index),
  );
}

/** What is no longer offered loses its marks. */
export function offerOnly(schedule: Schedule, periods: readonly ShiftPeriod[]): SchedulePlan {
  const offered = new Set(periods.map(periodKey));
  return {
    periods,
    schedule: forEverybody(schedule, (marks) =>
      Object.fromEntries(Object.entries(marks).filter(([key]) => offered.has(key))),
    ),
  };
}

/** Proposes hours to a new business: 08:00 to 17:00 alone, from Monday to Friday. Where these are offered it stays. */
export function proposeWeek(plan: SchedulePlan, week: readonly string[]): SchedulePlan {
  const period: ShiftPeriod = ['08:00', '17:00'];
  if (plan.periods.some((offered) => periodKey(offered) === periodKey(period))) return plan;
  const weekdays = week.filter((day) => weekdayOf(day) % 6);
  return Object.keys(plan.schedule).reduce(
    (proposed, id) => markDays(proposed, id, period, weekdays, true),
    offerOnly(plan.schedule, [period]),
  );
}

export function isEmpty(schedule: Schedule): boolean {
  return workedIn(schedule).every(({ shifts }) => !shifts.length);
}

/** Those who work other shifts than before. Nobody else is saved, so that two planners can work side by side. */
export function changedSince(before: Schedule, schedule: Schedule): Worked[] {
  const known = new Map(workedIn(before).map(({ id, shifts }) => [id, describe(shifts)]));
  return workedIn(schedule).filter(({ id, shifts }) => known.get(id) !== describe(shifts));
}

/** The present marks with what one planner has changed since `before`: what others have marked meanwhile stays. */
export function joinChanges(before: Schedule, mine: Schedule, now: Schedule): Schedule {
  const join = (id: string): Schedule[string] => {
    const [old, own, present] = [before[id] ?? {}, mine[id] ?? {}, now[id] ?? before[id] ?? {}];
    const joined = { ...present };
    for (const key of new Set([...Object.keys(old), ...Object.keys(own)])) {
      const days = new Set([...Object.keys(old[key] ?? {}), ...Object.keys(own[key] ?? {})]);
      const changed = [...days].filter((day) => !old[key]?.[day] !== !own[key]?.[day]);
      joined[key] = { ...present[key], ...Object.fromEntries(changed.map((day) => [day, !!own[key]?.[day]])) };
    }
    return joined;
  };
  return Object.fromEntries(Object.keys(mine).map((id) => [id, join(id)]));
}

function describe(shifts: readonly Shift[]): string {
  return shifts
    .map(({ day, start, end }) => `${day} ${start}-${end}`)
    .sort()
    .join();
}

function withMarks(
  { periods, schedule }: SchedulePlan,
  id: string,
  key: string,
  marks: Record<string, boolean>,
): SchedulePlan {
  return { periods, schedule: { ...schedule, [id]: { ...schedule[id], [key]: marks } } };
}

function forEverybody(schedule: Schedule, change: (marks: Schedule[string]) => Schedule[string]): Schedule {
  return Object.fromEntries(Object.entries(schedule).map(([id, marks]) => [id, change(marks)]));
}
