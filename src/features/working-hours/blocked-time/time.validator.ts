import type { ValidatorFn } from '@angular/forms';

/** The start may not lie after the end. Compared as texts, since a night without an hour would move real dates. */
export const timeValidator: ValidatorFn = ({ value }) => {
  const { from_date, to_date, periodStart, periodEnd } = value as Record<string, string | null>;
  if (!from_date || !to_date || !periodStart || !periodEnd) return null;
  return `${from_date} ${periodStart}` > `${to_date} ${periodEnd}` ? { timeBeforeError: true } : null;
};
