import { timeAt } from '../../../core/time/plain-time';
import type { FixedOption } from './fixed-select';

let zones: readonly FixedOption[] | undefined;

/** The zones that are named after a place, from west to east: "(GMT+02:00) Sofia". */
export function timeZones(): readonly FixedOption[] {
  zones ??= Intl.supportedValuesOf('timeZone')
    .filter((code) => /^(?!Etc\/).+\//.test(code))
    .map((code) => ({ code, offset: standardOffsetOf(code) }))
    .sort((a, b) => a.offset - b.offset || a.code.localeCompare(b.code))
    .map(({ code }) => describeZone(code));
  return zones;
}

export function describeZone(code: string): FixedOption {
  const place = code.split('/').at(-1)!.replaceAll('_', ' ');
  const minutes = standardOffsetOf(code);
  return { title: `(GMT${minutes < 0 ? '-' : '+'}${timeAt(Math.abs(minutes))}) ${place}`, value: code };
}

/** Minutes before or after Greenwich, without summer time: clocks go forward in summer, in either half of the world. */
function standardOffsetOf(code: string): number {
  const year = new Date().getUTCFullYear();
  return Math.min(...[0, 6].map((month) => offsetAt(code, new Date(Date.UTC(year, month, 1)))));
}

function offsetAt(timeZone: string, moment: Date): number {
  try {
    const parts = new Intl.DateTimeFormat('en', { timeZone, timeZoneName: 'longOffset' }).formatToParts(moment);
    const [, sign, hours, minutes] =
      /([+-])(\d+):(\d+)/.exec(parts.find(({ type }) => type === 'timeZoneName')!.value) ?? [];
    return sign ? (sign === '-' ? -1 : 1) * (Number(hours) * 60 + Number(minutes)) : 0;
  } catch {
    // A code that this device has never heard of.
    return 0;
  }
}
