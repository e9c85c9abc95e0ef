import { effect, inject, Injectable } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { RouteTexts } from '../core/texts/route-texts';
import { pageRoute } from './router-url';

/** Keeps the window's title equal to the title of the page, in the words of its feature. */
@Injectable({ providedIn: 'root' })
export class PageTitleService {
  constructor() {
    const page = pageRoute();
    const window = inject(Title);
    const texts = inject(RouteTexts);
    effect(() => {
      const { data, routeConfig } = page();
      const title = data['title'] as string | undefined;
      if (title) window.setTitle(texts.translatorOf(routeConfig).translate(title));
    });
  }
}
