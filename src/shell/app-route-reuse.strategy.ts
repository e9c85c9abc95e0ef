import type { ActivatedRouteSnapshot, RouteReuseStrategy } from '@angular/router';

/**
 * Keeps a screen alive while its route or its component stays the same: a list whose filters stand in the address is
 * not created anew, and the frame outlives every change of page.
 */
export class AppRouteReuseStrategy implements RouteReuseStrategy {
  shouldDetach(): boolean {
    return false;
  }

  store(): void {
    return;
  }

  shouldAttach(): boolean {
    return false;
  }

  retrieve(): null {
    return null;
  }

  shouldReuseRoute(future: ActivatedRouteSnapshot, current: ActivatedRouteSnapshot): boolean {
    const component = future.routeConfig?.component;
    return future.routeConfig === current.routeConfig || (!!component && component === current.routeConfig?.component);
  }
}
