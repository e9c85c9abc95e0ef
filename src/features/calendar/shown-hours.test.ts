/*
 * Checks which hours the calendar shows for given opening times, and how bookings widen them. The
 * show helper turns short texts into minutes and the result back into clock times, so that each
 * case can be read as times of day.
 */
import { minutesOf, timeAt } from '../../core/time/plain-time';
import { includeBookings, resetMinMaxSlotTime } from './shown-hours';

const monday = '2024-03-04';
const week = ['2024-03-04', '2024-03-05', '2024-03-06', '2024-03-07', '2024-03-08', '2024-03-09', '2024-03-10'];

/** "1 09:00-18:00" is open on Mondays. */
function show(openings: string[], days: string[], hoursOutside: number): string {
  // "1 09:00-18:00" becomes day 1 from 540 to 1080; two hours outside make it 420 to 1200, read
  // back as "07:00-20:00".
  const times = openings.map((opening) => {
    const [day, times] = opening.split(' ');
    const [from, to] = times!.split('-').map(minutesOf);
    return { day: Number(day), from: from!, to: to! };
  });
  const { from, to } = resetMinMaxSlotTime(times, days, hoursOutside);
  return `${timeAt(from)}-${timeAt(to)}`;
}

describe('the hours that the calendar shows', () => {
  it.each([
    ['the opening time and two hours around it', ['1 09:00-18:00'], 2, '07:00-20:00'],
    ['no more than a day', ['1 01:00-23:00'], 2, '00:00-24:00'],
    ['the whole day when the location is closed', ['2 09:00-18:00'], 2, '00:00-24:00'],
    ['half hours that come first', ['1 09:30-17:00', '1 09:00-18:00'], 2, '07:30-20:00'],
    ['every minute of the opening time without hours around it', ['1 09:30-17:15', '1 09:00-17:45'], 0, '09:00-17:45'],
    ['up to midnight', ['1 18:00-00:00'], 1, '17:00-24:00'],
  ])('are %s', (_, openings, hoursOutside, expected) => {
    expect(show(openings, [monday], hoursOutside)).toBe(expected);
  });

  it('are in a week those of all its days', () => {
    // Saturday opens first at 08:00 and Sunday closes last at 21:00; one hour goes on each side.
    expect(show(['1 09:00-18:00', '6 08:00-14:00', '0 11:00-21:00'], week, 1)).toBe('07:00-22:00');
  });

  it.each([
    ['2024-03-04T20:30', '2024-03-04T21:15', '08:00-22:00'],
    ['2024-03-04T06:45', '2024-03-04T07:15', '06:00-19:00'],
    ['2024-03-04T12:00', '2024-03-04T13:00', '08:00-19:00'],
    ['2024-03-05T21:00', '2024-03-05T22:00', '08:00-19:00'],
  ])('hold a booking from %s to %s', (start, end, expected) => {
    // The start span is 08:00 to 19:00. An end at 21:15 rounds up to 22:00, a start at 06:45 down
    // to 06:00, and Tuesday's booking does not count.
    const { from, to } = includeBookings({ from: 480, to: 1140 }, [{ start, end }], [monday]);
    expect(`${timeAt(from)}-${timeAt(to)}`).toBe(expected);
  });
});
