import { addDays, today as dayIn } from '../../server/json-api/time';

/** In the sample salon and on the devices of its staff. The machine that runs the tests may have another one. */
export const today = dayIn('Europe/Sofia');

/** Long after the last booking of the sample data. */
export const emptyDay = addDays(today, 45);

/** An empty Sunday on which the clocks in Sofia go from 03:00 to 04:00. */
export const shortNight = [0, 1]
  .map((later) => lastSundayOfMarch(Number(emptyDay.slice(0, 4)) + later))
  .find((day) => day >= emptyDay)!;

function lastSundayOfMarch(year: number): string {
  const day = new Date(Date.UTC(year, 2, 31));
  day.setUTCDate(31 - day.getUTCDay());
  return day.toISOString().slice(0, 10);
}
