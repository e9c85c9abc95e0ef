import { inject, Injectable } from '@angular/core';
import type { Route } from '@angular/router';
import { Translator } from './translator';

/** Knows which feature a route belongs to, so that page and window titles use the words of their screen. */
@Injectable({ providedIn: 'root' })
export class RouteTexts {
  private readonly shell = inject(Translator);
  private readonly translators = new WeakMap<Route, Translator>();

  add(routes: readonly Route[], translator: Translator): void {
    for (const route of routes) {
      this.translators.set(route, translator);
      this.add(route.children ?? [], translator);
    }
  }

  translatorOf(route: Route | null | undefined): Translator {
    return (route && this.translators.get(route)) ?? this.shell;
  }
}
