import { DestroyRef, ElementRef, inject, signal, type Signal } from '@angular/core';

/** How far outside of the visible part something is drawn already, so that nobody scrolls into empty space. */
const reach = '600px';

/** Whether the component lies in or near the visible part of the page. */
export function nearView(): Signal<boolean> {
  const isNear = signal(false);
  const margins: IntersectionObserverInit & { scrollMargin: string } = { rootMargin: reach, scrollMargin: reach };
  const observer = new IntersectionObserver((changes) => isNear.set(changes.at(-1)!.isIntersecting), margins);
  observer.observe(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
  inject(DestroyRef).onDestroy(() => observer.disconnect());
  return isNear.asReadonly();
}
