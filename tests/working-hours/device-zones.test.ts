/*
 * Runs the schedule functions under three device zones, far west and far east of UTC among them,
 * to show that days and times never shift with the zone. Each test sets the zone of the process
 * before it calls anything, and the hook at the end puts the old one back. Plain objects stand for
 * the records, and a plan is flattened to lines of text for comparison.
 */
import assert from 'node:assert/strict';
import { after, describe, it } from 'node:test';
import { ScheduleMonth, workedIn } from '../../src/features/working-hours/schedule';
import { planOf, sortPeriods, type SchedulePlan } from '../../src/features/working-hours/schedule-plan';
import {
  daysOfWeek,
  hoursOf,
  repeatWeekly,
  sameDate,
  sameWeekday,
  shiftsOf,
} from '../../src/features/working-hours/shift-sources';
import type { Location } from '../../src/records/business/location';
import type { Employee } from '../../src/records/staff/employee';
import type { WorkingHour } from '../../src/records/staff/working-hour';

// The unit tests of `src/` share one process, whose zone they cannot change.
const home = process.env['TZ'];
after(() => {
  // Assigning undefined would store the text "undefined" as the zone, so a variable that was not
  // set before has to be deleted.
  if (home === undefined) delete process.env['TZ'];
  else process.env['TZ'] = home;
});

/**
 * Offsets are in minutes and count from local time to UTC, so they are positive in the west: ten
 * hours behind gives 600, thirteen hours ahead gives -780.
 */
const zones = [
  ['Pacific/Honolulu', 600],
  ['Africa/Maputo', -120],
  ['Pacific/Tongatapu', -780],
] as const;

const withHours = (id: string, hours: Partial<WorkingHour['attributes']>[]) => ({
  id,
  relationships: { workingHours: { data: hours.map((attributes) => ({ attributes })) } },
});
const tell = ({ schedule }: SchedulePlan) =>
  workedIn(schedule).flatMap(({ shifts }) => shifts.map(({ day, start, end }) => `${day} ${start}-${end}`));

for (const [zone, offset] of zones) {
  describe(`a schedule on a device in ${zone}`, () => {
    const inZone = (title: string, test: () => void) => {
      void it(title, () => {
        // The zone is set in the body of the test and not while the suites are registered;
        // otherwise the zone set last could hold for all of them. The check after it proves that
        // the process took the change up, without which these tests would pass and show nothing.
        process.env['TZ'] = zone;
        assert.equal(new Date(2024, 4, 1).getTimezoneOffset(), offset);
        test();
      });
    };

    inZone('shows the shifts of a month on their days, at both ends of the month and of the day', () => {
      // The first shift ends in May but begins on 30 April, so it is left out. The other two are
      // given with the later one first, which leaves the order of the periods to the sorting.
      const employee = withHours('8', [
        { start: '2024-04-30T22:00:00.000Z', end: '2024-05-01T06:00:00.000Z' },
        { start: '2024-05-31T14:00:00.000Z', end: '2024-05-31T23:55:00.000Z' },
        { start: '2024-05-01T00:00:00.000Z', end: '2024-05-01T09:00:00.000Z' },
      ]);
      const month = new ScheduleMonth('2024-05-01');
      const plan = sortPeriods(planOf([shiftsOf(employee as Employee, month)]));

      assert.deepEqual([month.name, month.previous().name, month.days().length], ['2024-05', '2024-04', 31]);
      assert.deepEqual(plan.periods, [
        ['00:00', '09:00'],
        ['14:00', '23:55'],
      ]);
      assert.deepEqual(tell(plan).sort(), ['2024-05-01 00:00-09:00', '2024-05-31 14:00-23:55']);
    });

    inZone('shows weekly hours below their weekday, whichever day weeks begin on', () => {
      const location = withHours('3', [
        { day: 6, start: '08:00', end: '17:00' },
        { day: 0, start: '12:00', end: '20:00' },
      ]);
      // Gives the first and last day of the week around Wednesday 15 May, then its shifts. With
      // weeks from Monday, Sunday's hours fall on the 19th; with weeks from Sunday they fall on
      // the 12th, while Saturday stays on the 18th.
      const show = (firstWeekday: number) => {
        const week = daysOfWeek('2024-05-15', firstWeekday);
        return [week[0], week.at(-1), ...tell(planOf([hoursOf(location as Location, week)]))];
      };

      const saturday = '2024-05-18 08:00-17:00';
      assert.deepEqual(show(1), ['2024-05-13', '2024-05-19', saturday, '2024-05-19 12:00-20:00']);
      assert.deepEqual(show(0), ['2024-05-12', '2024-05-18', saturday, '2024-05-12 12:00-20:00']);
    });

    inZone('repeats weekly hours on each such day of a month, the last one too', () => {
      // Day 0 is Sunday. June 2024 ends on one, so a loop that stops a day early would lose the
      // 30th.
      const sundays = [{ attributes: { day: 0, start: '09:00', end: '17:00' } }] as WorkingHour[];
      const days = repeatWeekly(sundays, new ScheduleMonth('2024-06-01').days()).map(({ day }) => day);
      assert.deepEqual(days, ['2024-06-02', '2024-06-09', '2024-06-16', '2024-06-23', '2024-06-30']);
    });

    inZone('moves shifts on by a month, to the same date or the same weekday', () => {
      // Each row holds a day, its move by date and its move by weekday. A date that the next month
      // lacks becomes its last day: 31 January gives 29 February. The weekday goes by the week's
      // place in the month, with weeks from Monday: 6 May is the Monday of the second week, and so
      // is 3 June.
      const moves = [
        ['2024-01-29', '2024-02-29', '2024-02-26'],
        ['2024-01-31', '2024-02-29', '2024-02-28'],
        ['2024-02-29', '2024-03-29', '2024-03-28'],
        ['2024-05-01', '2024-06-01', ''],
        ['2024-05-06', '2024-06-06', '2024-06-03'],
        ['2024-05-31', '2024-06-30', '2024-06-28'],
        // Into a month that starts on a Monday: its first week has seven days, and there is no fifth Sunday.
        ['2024-06-01', '2024-07-01', '2024-07-06'],
        ['2024-06-03', '2024-07-03', '2024-07-08'],
        ['2023-12-31', '2024-01-31', ''],
      ] as const;
      for (const [day, byDate, byWeekday] of moves) {
        // The day after the last of a month is the first of the next, across the end of a year
        // too: 31 December 2023 leads to January 2024.
        const next = new ScheduleMonth(new ScheduleMonth(day).last.add(1, 'day'));
        assert.deepEqual([day, sameDate(day, next), sameWeekday(day, next)], [day, byDate, byWeekday]);
      }
    });
  });
}
