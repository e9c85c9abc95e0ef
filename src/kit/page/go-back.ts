import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { Router } from '@angular/router';

/** One page back. Whoever opened the address directly has none before it, and would leave the application. */
export function injectGoBack(): () => void {
  const location = inject(Location);
  const router = inject(Router);
  return () => {
    if (hasPageBefore(location)) location.back();
    else void router.navigateByUrl('/');
  };
}

function hasPageBefore(location: Location): boolean {
  const { navigation } = window as { navigation?: { canGoBack: boolean } };
  if (navigation) return navigation.canGoBack;
  // Older browsers do not say it. The router counts from 1 again when the page is loaded anew.
  const state = location.getState() as { navigationId?: number } | null;
  return state?.navigationId !== 1 || history.length > 2;
}
