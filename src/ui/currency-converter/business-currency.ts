import { InjectionToken } from '@angular/core';

/** Gives the code of the selected business's currency, such as "EUR"; nothing while no business is selected. */
export const BUSINESS_CURRENCY = new InjectionToken<() => string | undefined>('BUSINESS_CURRENCY', {
  factory: () => () => undefined,
});
