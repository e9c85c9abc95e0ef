/*
 * Turns the `title` in the data of the active route into the translated window title. Each
 * finished navigation puts the deepest route into a signal, and an effect reads that signal and
 * writes the title. Nothing happens before `follow` is called, and each call adds another
 * subscription and effect, so once is enough.
 */
import { effect, inject, Injectable, Injector, signal } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { NavigationEnd, Router, type ActivatedRouteSnapshot } from '@angular/router';
import { filter } from 'rxjs';
import { RouteTexts } from '../i18n/route-texts';

/** Keeps the window's title equal to the title of the page, in the words of its feature. */
@Injectable({ providedIn: 'root' })
export class PageTitleService {
  private readonly title = inject(Title);
  private readonly router = inject(Router);
  private readonly texts = inject(RouteTexts);
  private readonly injector = inject(Injector);
  private readonly route = signal<ActivatedRouteSnapshot | null>(null);

  follow(): void {
    this.router.events
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(() => this.route.set(deepest(this.router.routerState.snapshot.root)));
    effect(
      () => {
        const route = this.route();
        const title = route?.data['title'] as string | undefined;
        // A route without a title leaves the previous one standing.
        if (title) this.title.setTitle(this.texts.translatorOf(route?.routeConfig).translate(title));
      },
      { injector: this.injector },
    );
  }
}

function deepest(route: ActivatedRouteSnapshot): ActivatedRouteSnapshot {
  return route.firstChild ? deepest(route.firstChild) : route;
}
