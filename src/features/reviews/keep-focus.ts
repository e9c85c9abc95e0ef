import { afterNextRender, effect, ElementRef, inject, Injector } from '@angular/core';

/**
 * An answered review leaves the list of those without an answer: whoever has pressed its button goes on with the next one.
 * To call while the screen is created, with the rows that it shows.
 */
export function keepFocus(rows: () => unknown): void {
  const screen = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  const reviews = () => [...screen.querySelectorAll('vn-client-review-box')];
  // Runs before the screen shows the new rows.
  effect(() => {
    rows();
    const place = reviews().findIndex((review) => review.contains(document.activeElement));
    if (place >= 0) afterNextRender({ read: () => goOn(place) }, { injector });
  });

  const goOn = (place: number) => {
    if (document.activeElement !== document.body) return;
    const review = reviews()[place] ?? reviews().at(-1);
    review?.querySelector<HTMLElement>('.add button, .reply button')?.focus({ preventScroll: true });
  };
}
