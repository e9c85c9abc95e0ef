/**
 * - clock: digits of the business's clock, marked as UTC whatever zone was sent
 * - day: a plain day
 * - instant: a moment in time; a text without a zone is UTC
 * - money: a text with two decimals
 */
export type Format = 'clock' | 'day' | 'instant' | 'money';

const formats: Record<Format, (value: string | number) => string> = {
  clock: (value) => {
    const [, day, time, seconds] = /^(\d{4}-\d\d-\d\d)(?:[T ](\d\d:\d\d)(:\d\d)?)?/.exec(String(value)) ?? [];
    return day ? `${day}T${time ?? '00:00'}${seconds ?? ':00'}.000Z` : String(value);
  },
  day: (value) => {
    const [day] = /^\d{4}-\d\d-\d\d/.exec(String(value)) ?? [];
    return day ?? new Date(value).toLocaleDateString('sv-SE');
  },
  instant: (value) => {
    const text = String(value);
    const hasZone = /(Z|[+-]\d\d:?\d\d)$/.test(text);
    return new Date(hasZone ? text : `${text.replace(' ', 'T')}Z`).toISOString();
  },
  money: (value) => (Math.round(Number(value) * 100) / 100).toFixed(2),
};

/** An empty value stays empty; one that cannot be read stays as it was sent. */
export function formatted(value: unknown, format: Format | undefined): unknown {
  if (!format || value === '' || (typeof value !== 'string' && typeof value !== 'number')) return value;
  const result = tryToFormat(value, formats[format]);
  return result === 'Invalid Date' || result === 'NaN' ? value : result;
}

function tryToFormat(value: string | number, format: (value: string | number) => string): string | number {
  try {
    return format(value);
  } catch {
    return value;
  }
}
