import type { Route, Routes } from '@angular/router';
import { textsAreReady } from '../core/texts/texts-are-ready';
import { ShellComponent } from './shell.component';

/** Puts pages inside the frame. */
export class Shell {
  static childRoutes(routes: Routes): Route {
    return { path: '', component: ShellComponent, children: routes, canActivateChild: [textsAreReady] };
  }
}
