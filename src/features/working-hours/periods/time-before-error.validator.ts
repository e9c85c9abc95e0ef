import type { ValidatorFn } from '@angular/forms';

/** A shift begins before it ends, on the same day. "HH:mm" compares as text. */
export const timeBeforeErrorValidator: ValidatorFn = ({ value }) => {
  const { periodStart, periodEnd } = value as Record<string, string | null | undefined>;
  return periodStart && periodEnd && periodStart < periodEnd ? null : { timeBeforeError: true };
};
