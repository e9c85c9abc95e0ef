import { inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import {
  NavigationCancel,
  NavigationEnd,
  NavigationError,
  NavigationStart,
  Router,
  type ActivatedRouteSnapshot,
} from '@angular/router';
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

/** The route of the present page itself, below the frame and its feature. */
export function pageRoute(): Signal<ActivatedRouteSnapshot> {
  const router = inject(Router);
  const pages = router.events.pipe(
    filter((event) => event instanceof NavigationEnd),
    map(() => deepest(router.routerState.snapshot.root)),
  );
  return toSignal(pages, { initialValue: deepest(router.routerState.snapshot.root) });
}

function deepest(route: ActivatedRouteSnapshot): ActivatedRouteSnapshot {
  return route.firstChild ? deepest(route.firstChild) : route;
}
