import { DestroyRef, inject, signal, type Signal } from '@angular/core';

/** True while the window has less than `width` pixels, as on a page that is zoomed in. */
export function narrowWindow(width: number): Signal<boolean> {
  const query = window.matchMedia(`(width < ${width}px)`);
  const isNarrow = signal(query.matches);
  const follow = () => isNarrow.set(query.matches);
  query.addEventListener('change', follow);
  inject(DestroyRef).onDestroy(() => query.removeEventListener('change', follow));
  return isNarrow.asReadonly();
}
