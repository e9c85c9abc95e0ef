/*
 * Checks the functions that build, change and compare plans, mostly on one plan of two workers.
 * The tests share that plan, so they also depend on each function giving a new plan and leaving
 * its input alone. `tell()` turns a plan into sorted lines of text, which makes marks comparable
 * without regard to how they are nested.
 */
import { workedIn, type ShiftPeriod } from './schedule';
import {
  addPeriod,
  changedSince,
  changePeriod,
  copyMarks,
  isEmpty,
  joinChanges,
  markDays,
  offerOnly,
  planOf,
  proposeWeek,
  removePeriod,
  type SchedulePlan,
} from './schedule-plan';

const early: ShiftPeriod = ['08:00', '17:00'];
const late: ShiftPeriod = ['12:00', '20:00'];
const shift = (day: string, [start, end]: ShiftPeriod) => ({ day, start, end });
/** "8: 2024-05-14 08:00-17:00", and only the id of whoever works never. */
const tell = ({ schedule }: SchedulePlan) =>
  workedIn(schedule).flatMap(({ id, shifts }) =>
    shifts.length ? shifts.map(({ day, start, end }) => `${id}: ${day} ${start}-${end}`).sort() : [`${id}`],
  );

describe('a plan', () => {
  const [first, second] = ['2024-05-01', '2024-05-02'];
  // Periods are listed in the order they first appear, so index 0 is `early` and index 1 is
  // `late`.
  const plan = planOf([
    { id: '8', shifts: [shift(first, early), shift(second, late)] },
    { id: '9', shifts: [shift(second, early)] },
  ]);

  it('moves the marks of a changed period along, beside those that the new times have', () => {
    expect(tell(changePeriod(plan, 0, ['09:00', '18:00']))).toEqual([
      '8: 2024-05-01 09:00-18:00',
      '8: 2024-05-02 12:00-20:00',
      '9: 2024-05-02 09:00-18:00',
    ]);
    // Leaves a false mark for `early` on the second day. It must not move along, or it would wipe
    // out the true mark that `late` has on that day.
    const unmarked = markDays(plan, '8', early, [second], false);
    const merged = changePeriod(unmarked, 0, late);
    expect(merged.periods).toEqual([late, late]);
    expect(tell(merged)).toEqual([
      '8: 2024-05-01 12:00-20:00',
      '8: 2024-05-02 12:00-20:00',
      '9: 2024-05-02 12:00-20:00',
    ]);
    // Equal times give the very same plan, hence `toBe`.
    expect(changePeriod(plan, 0, ['08:00', '17:00'])).toBe(plan);
  });

  it('forgets the marks of a removed period, unless it is listed twice', () => {
    const twice = addPeriod(plan, early);
    // Index 2 is the second `early`. The one at index 0 still offers these times, so the marks
    // survive.
    expect(tell(removePeriod(twice, 2))).toEqual(tell(plan));
    const removed = removePeriod(plan, 0);
    expect(tell(removed)).toEqual(['8: 2024-05-02 12:00-20:00', '9']);
    // Offering the times again does not bring the old marks back.
    expect(tell(addPeriod(removed, early))).toEqual(tell(removed));
    // The start alone is not enough: 08:00-12:00 does not keep marks of 08:00-17:00.
    expect(isEmpty(offerOnly(plan.schedule, [['08:00', '12:00']]).schedule)).toBe(true);
  });

  it('copies the days of one period onto another for one person, who can then change either', () => {
    // Copying replaces and does not add: worker 8 loses `late` on the second day and gets it on
    // the first, where `early` is marked.
    const copied = copyMarks(plan, '8', early, late);
    expect(tell(copied)).toEqual([
      '8: 2024-05-01 08:00-17:00',
      '8: 2024-05-01 12:00-20:00',
      '9: 2024-05-02 08:00-17:00',
    ]);
    expect(tell(markDays(copied, '8', early, [first], false))).toContain('8: 2024-05-01 12:00-20:00');
  });

  it('saves only those who work other shifts than before, with no shifts for whoever lost all', () => {
    // Marking and unmarking leaves a false entry where there was none; it must not count as a
    // change.
    const back = markDays(markDays(plan, '9', late, [first], true), '9', late, [first], false);
    expect(changedSince(plan.schedule, back.schedule)).toEqual([]);
    expect(changedSince(plan.schedule, markDays(plan, '9', early, [second], false).schedule)).toEqual([
      { id: '9', shifts: [] },
    ]);
  });

  it('proposes 08:00 to 17:00 on weekdays, unless that is offered already', () => {
    const [friday, saturday] = ['2024-05-03', '2024-05-04'];
    // The empty entry matters, since hours are proposed only for ids that the schedule holds.
    const closed = planOf([{ id: '3', shifts: [] }]);
    const proposed = proposeWeek(closed, [friday, saturday]);
    expect([proposed.periods, tell(proposed)]).toEqual([[early], ['3: 2024-05-03 08:00-17:00']]);
    expect(proposeWeek(plan, [friday])).toBe(plan);
  });

  it('keeps what others have marked meanwhile, but for what was changed here', () => {
    const marked = markDays(plan, '8', late, [first], true);
    // Here worker 8 moves `late` from the second day to the first. Meanwhile `now` has moved the
    // `early` shift of 8 to the second day and cleared 9. Both moves must survive the join, and 9
    // stays without shifts because nothing was changed for 9 here.
    const mine = markDays(marked, '8', late, [second], false);
    const now = planOf([
      { id: '8', shifts: [shift(second, early), shift(second, late)] },
      { id: '9', shifts: [] },
    ]);
    expect(tell({ periods: [], schedule: joinChanges(plan.schedule, mine.schedule, now.schedule) })).toEqual([
      '8: 2024-05-01 12:00-20:00',
      '8: 2024-05-02 08:00-17:00',
      '9',
    ]);
  });

  it('leaves everybody else the same object when one day is marked', () => {
    const marked = markDays(plan, '9', late, [first], true);
    // Compares identity, as equal contents in a fresh copy would not show that the object was left
    // alone.
    expect(marked.schedule['8']).toBe(plan.schedule['8']);
  });
});
