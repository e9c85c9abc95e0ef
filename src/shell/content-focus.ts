import { afterNextRender, ElementRef, inject, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';

const pathOf = (url: string) => url.split('?')[0];

/**
 * Whoever travels by keys or by ear goes on in the new page, not in the menu that led there: after a change of page,
 * or when the pressed element has gone, the content takes the focus. Gives the function that hands it over.
 */
export function injectContentFocus(): () => void {
  const frame = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  const router = inject(Router);
  let path = pathOf(router.url);

  const focus = () => frame.querySelector('main')?.focus({ preventScroll: true });
  // Its name is what screen readers say of it, whoever hands the focus over.
  frame.addEventListener('focusin', ({ target }) => {
    if (!(target instanceof Element) || target.tagName !== 'MAIN') return;
    target.setAttribute('aria-label', frame.querySelector('h1')?.textContent.trim() ?? document.title);
  });

  let pressed: Element | null = null;
  const decide = (isNewPage: boolean) => {
    const focused = document.activeElement;
    // A page may have chosen a field of its own, and dialogs keep what they have.
    const isKept = focused?.closest('main, ngb-modal-window');
    const isLost = pressed && !pressed.isConnected;
    if (!isKept && (isNewPage || isLost)) focus();
  };
  router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
    if (event instanceof NavigationStart) pressed = document.activeElement;
    if (!(event instanceof NavigationEnd)) return;
    const isNewPage = path !== pathOf(event.urlAfterRedirects);
    path = pathOf(event.urlAfterRedirects);
    afterNextRender({ read: () => decide(isNewPage) }, { injector });
  });
  return focus;
}
