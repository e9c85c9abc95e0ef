import { inject } from '@angular/core';
import { Router, type CanActivateChildFn, type Route, type Routes } from '@angular/router';
import { textsAreReady } from '../core/texts/texts-are-ready';
import { ShellComponent } from './shell.component';

/** An address may end before any screen, as "/reports" does: like every unknown one it leads to the calendar. */
const hasScreen: CanActivateChildFn = (route) =>
  !!(route.component ?? route.firstChild) || inject(Router).parseUrl('/calendar');

/** Puts pages inside the frame. */
export class Shell {
  static childRoutes(routes: Routes): Route {
    return { path: '', component: ShellComponent, children: routes, canActivateChild: [hasScreen, textsAreReady] };
  }
}
