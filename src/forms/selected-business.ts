import { InjectionToken } from '@angular/core';
import type { Business } from '../resources/business';

/** Gives the business that is worked in; nothing before somebody has signed in and chosen one. */
export const SELECTED_BUSINESS = new InjectionToken<() => Business | null>('SELECTED_BUSINESS', {
  factory: () => () => null,
});
