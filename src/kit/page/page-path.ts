import type { Location } from '@angular/common';

/** The address without what only says how the page is shown. */
export function pagePath(location: Location): string {
  return location.path().split(/[?#]/)[0]!;
}
