import {
  createNgModule,
  EnvironmentInjector,
  inject,
  Injectable,
  type Injector,
  type NgModuleRef,
  type Type,
} from '@angular/core';
import type { LayoutEnum } from '../../styles/style.enums';
import { I18nService } from '../../core/texts/i18n.service';
import { Logger } from '../../core/log/logger';

/**
 * Makes a feature's module usable outside the router: a dialog of the feature then finds the module's services and
 * texts. Each module comes to life once for each layout.
 */
@Injectable({ providedIn: 'root' })
export class LazyLoadingService {
  private readonly logger = new Logger('LazyLoadingService');
  private readonly injector = inject(EnvironmentInjector);
  private readonly i18n = inject(I18nService);
  private readonly modules = new Map<string, NgModuleRef<unknown>>();

  /** Takes the pending import of the module's file; gives the injector with which its screens are opened. */
  async loadModule(code: Promise<object>, layout: LayoutEnum): Promise<Injector> {
    const [name, type] = findModule(await code);
    const mark = `${layout}:${name}`;
    let module = this.modules.get(mark);
    if (module) {
      this.logger.debug('Module already loaded & compiled:', mark);
    } else {
      module = createNgModule(type, this.injector);
      this.modules.set(mark, module);
      this.logger.debug('add to loaded & compiled', mark);
    }
    // Sheets and menus look their texts up only once.
    await this.i18n.ready();
    return module.injector;
  }

  isLoadedModule(name: string, layout: LayoutEnum): boolean {
    return this.modules.has(`${layout}:${name}`);
  }
}

function findModule(code: object): [name: string, type: Type<unknown>] {
  const found = Object.entries(code as Record<string, Type<unknown>>).find(([name]) => name.endsWith('Module'));
  if (!found) throw new Error('The imported file has no module.');
  return found;
}
