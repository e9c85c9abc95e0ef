import { Injectable } from '@angular/core';
import { defer, from, map, type Observable } from 'rxjs';
import { LayoutEnum } from '../../styles/style.enums';
import { environment } from '../environment/environment';
import { isMobile } from '../platform/is-mobile';
import type { Catalogue } from './catalogues';

/** Features whose texts serve both layouts from the phone's folder. */
const alwaysMobile = ['calendar', 'appointments', 'dashboard', 'reports', 'store', 'commissions'];

export interface CatalogueLoader {
  /** The catalogue's place without its language: "mobile/clients". */
  path: string;
  getTranslation(language?: string): Observable<Catalogue>;
}

/** Finds and fetches text catalogues; each is a file of its own. */
@Injectable({ providedIn: 'root' })
export class TranslationLoader {
  /** The shell's two catalogues: the texts of identifiers come before the plain ones. */
  forRoot(): CatalogueLoader[] {
    return [this.loader('shell', 'variables'), this.loader('shell', 'base')];
  }

  forModule(name: string, layout?: LayoutEnum): CatalogueLoader {
    const chosen = layout ?? (isMobile() ? LayoutEnum.mobile : LayoutEnum.desktop);
    return this.loader(alwaysMobile.includes(name) ? LayoutEnum.mobile : chosen, name);
  }

  private loader(layout: string, name: string): CatalogueLoader {
    return {
      path: `${layout}/${name}`,
      getTranslation: (language = environment.defaultLanguage) =>
        defer(() =>
          from(import(`../../i18n/${layout}/${language}/${name}.json`) as Promise<{ default: Catalogue }>),
        ).pipe(map((file) => file.default)),
    };
  }
}
