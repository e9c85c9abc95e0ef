import { inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationCancel, NavigationEnd, NavigationError, NavigationStart, Router } from '@angular/router';
import { filter, map } from 'rxjs';

/** The address of the present page, query string included. Call it where `inject` works. */
export function routerUrl(): Signal<string> {
  const router = inject(Router);
  const changes = router.events.pipe(
    filter((event) => event instanceof NavigationEnd),
    map(({ urlAfterRedirects }) => urlAfterRedirects),
  );
  return toSignal(changes, { initialValue: router.url });
}

/** The same, but already of the page that is being opened; after a refused navigation the present one again. */
export function wantedUrl(): Signal<string> {
  const router = inject(Router);
  const changes = router.events.pipe(
    filter(
      (event) =>
        event instanceof NavigationStart ||
        event instanceof NavigationEnd ||
        event instanceof NavigationCancel ||
        event instanceof NavigationError,
    ),
    map((event) => (event instanceof NavigationStart ? event.url : router.url)),
  );
  return toSignal(changes, { initialValue: router.url });
}
