import { weekdayOf } from '../../core/time/plain-time';
import { partOfDay, type Minutes, type Span } from './grid/placement';

/** One opening time of a location, in minutes from midnight. */
export interface OpeningTime extends Minutes {
  /** 0 for Sunday. */
  day: number;
}

const wholeDay: Minutes = { from: 0, to: 24 * 60 };
const clockHour = (minutes: number) => Math.floor(minutes / 60);

/** The hours that the grid shows: those in which the location is open on the days, and some more on both sides. */
export function resetMinMaxSlotTime(
  openings: readonly OpeningTime[],
  days: readonly string[],
  hoursOutside: number,
): Minutes {
  const weekdays = days.map(weekdayOf);
  return (
    openings
      .filter(({ day }) => weekdays.includes(day))
      .reduce<Minutes | null>((shown, opening) => setMinMaxSlotTime(shown, opening, hoursOutside), null) ?? wholeDay
  );
}

/** A booking late in the evening makes the day longer: out of sight it would be booked over. */
export function includeBookings(shown: Minutes, bookings: readonly Span[], days: readonly string[]): Minutes {
  const parts = days.flatMap((day) =>
    bookings.map((booking) => partOfDay(booking, day)).filter((part) => part !== null),
  );
  return {
    from: Math.min(shown.from, ...parts.map(({ from }) => clockHour(from) * 60)),
    to: Math.max(shown.to, ...parts.map(({ to }) => Math.ceil(to / 60) * 60)),
  };
}

/** With hours outside, one that begins in the same clock hour changes nothing: 07:30 stays although 07:00 follows. */
function setMinMaxSlotTime(shown: Minutes | null, { from, to }: Minutes, hoursOutside: number): Minutes {
  const first = Math.max(0, from - hoursOutside * 60);
  // A location that closes at midnight closes at "00:00".
  const last = Math.min(wholeDay.to, (to > from ? to : wholeDay.to) + hoursOutside * 60);
  if (!shown) return { from: first, to: last };
  const unit = hoursOutside ? clockHour : (minutes: number) => minutes;
  return {
    from: unit(first) < unit(shown.from) ? first : shown.from,
    to: unit(last) > unit(shown.to) ? last : shown.to,
  };
}
