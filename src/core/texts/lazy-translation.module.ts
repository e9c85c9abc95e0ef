import { inject, InjectionToken, NgModule, type Provider } from '@angular/core';
import { ROUTES, type Route } from '@angular/router';
import type { LayoutEnum } from '../../styles/style.enums';
import { I18nService } from './i18n.service';
import { RouteTexts } from './route-texts';
import { TranslationLoader } from './translation-loader';
import { Translator } from './translator';

interface ModuleCatalogue {
  name: string;
  layout: LayoutEnum;
}

const MODULE_CATALOGUES = new InjectionToken<ModuleCatalogue[]>('catalogues of a feature module');

class ModuleTranslator extends Translator {
  private readonly loader = inject(TranslationLoader);

  override readonly paths = inject(MODULE_CATALOGUES).map(
    ({ name, layout }) => this.loader.forModule(name, layout).path,
  );
}

/**
 * Gives a feature module its own texts. Stands among its providers; `LazyTranslationModule` among its imports loads
 * them. A module that needs two catalogues names both: the first one wins.
 */
export function translationForChild(name: string, layout: LayoutEnum): Provider[] {
  return [
    { provide: MODULE_CATALOGUES, useValue: { name, layout }, multi: true },
    { provide: Translator, useClass: ModuleTranslator },
  ];
}

/** Loads the texts of the feature module that imports it. */
@NgModule()
export class LazyTranslationModule {
  constructor() {
    const i18n = inject(I18nService);
    const loader = inject(TranslationLoader);
    for (const { name, layout } of inject(MODULE_CATALOGUES)) i18n.addCatalogue(loader.forModule(name, layout));
    const routes = inject<Route[][]>(ROUTES, { self: true, optional: true });
    inject(RouteTexts).add(routes?.flat() ?? [], inject(Translator));
  }
}
