import { afterNextRender, effect, inject, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';

/** The first row that showed when the user left the list, and how far below the list's upper edge it began. */
let place = { row: 0, top: 0 };

/** Whoever comes back to the list finds it where he left it. To call while the screen is created. */
export function keepPlace(list: () => Element, hasRows: () => boolean): void {
  const router = inject(Router);
  const injector = inject(Injector);
  const isBack = router.currentNavigation()?.trigger === 'popstate';
  const former = place;
  router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
    if (event instanceof NavigationStart) place = findPlace(list());
  });
  if (!isBack) return;
  const waiting = effect(() => {
    if (!hasRows()) return;
    waiting.destroy();
    afterNextRender(() => list().scrollBy(0, (topsOf(list())[former.row] ?? 0) - former.top), { injector });
  });
}

function findPlace(list: Element): typeof place {
  const tops = topsOf(list);
  const row = Math.max(
    0,
    tops.findIndex((top) => top >= 0),
  );
  return { row, top: tops[row] ?? 0 };
}

/** Rows out of sight have no height of their own yet: only where they stand now counts. */
function topsOf(list: Element): number[] {
  const edge = list.getBoundingClientRect().top;
  return [...list.querySelectorAll('vn-mobile-table-row')].map((row) => row.getBoundingClientRect().top - edge);
}
