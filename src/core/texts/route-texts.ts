import { inject, Injectable } from '@angular/core';
import type { Route } from '@angular/router';
import { Translator } from './translator';

/** Knows which feature a route belongs to, so that page and window titles use the words of their screen. */
@Injectable({ providedIn: 'root' })
export class RouteTexts {
  private readonly shell = inject(Translator);
  /** By what loads or shows the page: the router works with copies of the routes that it was given. */
  private readonly translators = new WeakMap<object, Translator>();

  add(routes: readonly Route[], translator: Translator): void {
    for (const route of routes) {
      const page = pageOf(route);
      if (page) this.translators.set(page, translator);
      this.add(route.children ?? [], translator);
    }
  }

  translatorOf(route: Route | null | undefined): Translator {
    const page = pageOf(route);
    return (page && this.translators.get(page)) ?? this.shell;
  }
}

function pageOf(route: Route | null | undefined): object | undefined {
  return route?.component ?? route?.loadComponent;
}
