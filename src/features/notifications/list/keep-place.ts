import { afterNextRender, computed, effect, inject, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';

/** A screen with a list below each of its tabs. */
interface TabbedLists {
  tab: () => number;
  selectTab: (tab: number) => void;
  /** Those of the chosen tab. */
  element: () => Element;
  list: () => { data: readonly unknown[]; loaded: boolean };
}

/** The tab, the first row that showed when the user left, and how far below the list's upper edge it began. */
let place = { tab: 0, row: 0, top: 0 };

/** Whoever comes back to the lists finds them where he left them. To call while the screen is created. */
export function keepPlace({ tab, selectTab, element, list }: TabbedLists): void {
  const router = inject(Router);
  const injector = inject(Injector);
  const isBack = router.currentNavigation()?.trigger === 'popstate';
  const former = place;
  router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
    if (event instanceof NavigationStart) place = { tab: tab(), ...findPlace(element()) };
  });
  if (!isBack) return;
  selectTab(former.tab);
  // An earlier answer counts only when it is long enough: no further page comes before the newest one.
  const count = computed(() => {
    const { data, loaded } = list();
    return loaded || data.length > former.row ? data.length : 0;
  });
  let reached = 0;
  const waiting = effect(() => {
    if (!count()) return;
    const isThere = count() > former.row;
    // The rest may be gone since.
    if (isThere || count() <= reached) waiting.destroy();
    reached = count();
    afterNextRender(() => (isThere ? goTo(element(), former) : goToEnd(element())), { injector });
  });
}

function goTo(list: Element, { row, top }: typeof place): void {
  list.scrollBy(0, topsOf(list)[row]! - top);
}

/** There the list asks for its next page. */
function goToEnd(list: Element): void {
  list.scrollTo(0, list.scrollHeight);
}

function findPlace(list: Element): { row: number; top: number } {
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
