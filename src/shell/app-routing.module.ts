/*
 * Builds the root routes once, when the module is set up, for the layout that isMobile() reports
 * at that moment. Guest pages come first and the signed-in pages sit behind AuthenticationGuard,
 * with each area's code imported only when its route is matched. The layout is also handed on to
 * createPages, so both levels agree on phone or desktop.
 */
import { inject, NgModule } from '@angular/core';
import { RouteReuseStrategy, RouterModule, type Routes } from '@angular/router';
import { LayoutEnum } from '../styles/style.enums';
import { environment } from '../core/environment/environment';
import { textsAreReady } from '../core/texts/texts-are-ready';
import { AuthenticationGuard } from '../features/auth/authentication.guard';
import { isMobile } from '../core/platform/is-mobile';
import { pageCode } from '../core/code/page-code';
import { AppRouteReuseStrategy } from './app-route-reuse.strategy';

/** What visitors see before they have signed in. */
const phoneGuestPages: Routes = [
  {
    path: 'auth',
    canActivateChild: [textsAreReady],
    loadChildren: pageCode(() => import('../features/auth/mobile/auth.module').then((file) => file.AuthModule)),
  },
  {
    path: 'intro',
    canActivateChild: [textsAreReady],
    loadChildren: pageCode(() => import('../features/auth/intro/intro.module').then((file) => file.IntroModule)),
  },
];

/**
 * Without an intro entry, that address goes on to the later routes on a desktop.
 */
const desktopGuestPages: Routes = [
  {
    path: 'auth',
    canActivateChild: [textsAreReady],
    loadChildren: pageCode(() => import('../features/auth/desktop/auth.module').then((file) => file.AuthModule)),
  },
];

const developerPages: Routes = [
  {
    path: 'development',
    loadChildren: pageCode(() =>
      import('../features/development/development.module').then((file) => file.DevelopmentModule),
    ),
  },
];

/**
 * The router takes the first route that matches, so the order counts. The guarded route has an
 * empty path and would otherwise be tried before the guest pages; if its canMatch gives false, the
 * router moves on to the wildcard, which must stay last.
 */
function createRoutes(layout: LayoutEnum): Routes {
  const isPhone = layout === LayoutEnum.mobile;
  return [
    { path: '', pathMatch: 'full', redirectTo: '/calendar' },
    ...(isPhone ? phoneGuestPages : desktopGuestPages),
    ...(environment.production ? [] : developerPages),
    {
      path: '',
      canMatch: [() => inject(AuthenticationGuard).canMatch()],
      loadChildren: pageCode(() => import('./pages').then((file) => file.createPages(layout))),
    },
    { path: '**', redirectTo: 'calendar' },
  ];
}

@NgModule({
  imports: [RouterModule.forRoot(createRoutes(isMobile() ? LayoutEnum.mobile : LayoutEnum.desktop))],
  exports: [RouterModule],
  providers: [{ provide: RouteReuseStrategy, useClass: AppRouteReuseStrategy }],
})
export class AppRoutingModule {}
