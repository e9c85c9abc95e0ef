import type { Router } from '@angular/router';

/** A page of this application that somebody wanted before signing in. Anything else counts as the first page. */
export function safeRedirect(wanted: string | null): string {
  return wanted && /^\/(?![/\\])/.test(wanted) ? wanted : '/';
}

/** Where a sign-in leads from here. On the sign-in page the page wanted before stays wanted. */
export function pageAfterSignIn(router: Router): string {
  if (!isSignInPage(router)) return router.url;
  return safeRedirect(router.parseUrl(router.url).queryParamMap.get('redirect'));
}

export function isSignInPage(router: Router): boolean {
  return router.url.split('?')[0] === '/auth/login';
}
