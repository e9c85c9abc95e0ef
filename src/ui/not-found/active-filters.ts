import { InjectionToken } from '@angular/core';

/** The filters of the list that an empty block stands under. */
export interface ActiveFilters {
  /** How many of them have a value. */
  count(): number;
}

export const ACTIVE_FILTERS = new InjectionToken<ActiveFilters>('ACTIVE_FILTERS', {
  factory: () => ({ count: () => 0 }),
});
