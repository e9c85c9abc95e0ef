import { inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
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
