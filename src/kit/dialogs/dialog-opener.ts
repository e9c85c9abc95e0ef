import { inject, Injectable, Injector, type Type } from '@angular/core';
import type { NgbModalOptions } from '@ng-bootstrap/ng-bootstrap/modal';
import { BackdropStyleEnum, LayoutEnum, ModalStyleEnum } from '../../styles/style.enums';
import { CodeLoader } from '../../core/code/code-loader.service';
import { LazyLoadingService } from './lazy-loading.service';
import { Logger } from '../../core/log/logger';
import { isMobile } from '../../core/platform/is-mobile';
import { LOADED_LAYOUT } from '../../core/platform/loaded-layout';
import { ConfirmationService } from './confirmation/confirmation.service';
import { dialogFilters } from '../filters/filter.service';
import { DialogStack, type DialogInputs } from './dialog-stack.service';

/** How a dialog shows in each layout. */
export type DialogOptions = Record<LayoutEnum, NgbModalOptions>;

const slideIn: NgbModalOptions = { windowClass: 'modal-slide-left', scrollable: true };

/** Slides in from the side, on desktops too. */
export const sliding: DialogOptions = { mobile: slideIn, desktop: slideIn };

/** Slides in on phones, stands in the middle on desktops. */
export function centred(
  size?: 'md' | 'lg' | 'xl',
  windowClass = ModalStyleEnum.style1,
  scrollable = false,
): DialogOptions {
  return {
    mobile: slideIn,
    desktop: { size, windowClass, scrollable, backdropClass: BackdropStyleEnum.style2 },
  };
}

/** As `centred`, for small forms: no size of their own and no scrolling body. */
export const plain: DialogOptions = {
  mobile: { windowClass: slideIn.windowClass },
  desktop: { windowClass: ModalStyleEnum.style1 },
};

interface ScreenToOpen<Screen> {
  /** Modules of features, loaded one after the other. The screen gets the services and texts of the last. */
  modules?: (() => Promise<object>)[];
  screen: () => Promise<Type<Screen>>;
  /** Where a screen without modules finds the services of its opener. */
  parent?: Injector;
  inputs?: DialogInputs<Screen>;
  options: DialogOptions;
}

/** One row in a data service's table of dialogs. */
export interface Opener<Screen, DesktopScreen> extends ScreenToOpen<Screen> {
  /** Tells the user himself why not. */
  isAllowed?: () => boolean;
  /** Another screen for the desktop layout, from the feature's desktop module. */
  onDesktop?: ScreenToOpen<DesktopScreen>;
  /** Goes to a page instead, which only the routes of the desktop have. */
  desktopPage?: () => Promise<unknown>;
}

/** Each dialog has these for itself, so that nothing mixes with the screen below it. */
const ownServices = [ConfirmationService, ...dialogFilters];

/** Opens screens as dialogs. The layout is chosen anew each time. */
@Injectable({ providedIn: 'root' })
export class DialogOpener {
  private readonly logger = new Logger('DialogOpener');
  private readonly injector = inject(Injector);
  private readonly dialogs = inject(DialogStack);
  private readonly code = inject(CodeLoader);
  private readonly lazyLoading = inject(LazyLoadingService);
  private readonly loadedLayout = inject(LOADED_LAYOUT);
  private newest = 0;

  /** Resolves with what the screen closes with; rejects when it is dismissed, which nobody has to handle. */
  openDialog<Screen, Result>(
    screen: Type<Screen>,
    inputs: DialogInputs<Screen>,
    options: DialogOptions,
    parent = this.injector,
  ): Promise<Result> {
    const injector = Injector.create({ providers: ownServices, parent });
    return this.dialogs.open(screen, inputs, { ...options[currentLayout()], injector }).result as Promise<Result>;
  }

  /** The same for a screen of any feature. Rejects also when the user may not open it or its code does not come. */
  open<Screen, DesktopScreen, Result>(opener: Opener<Screen, DesktopScreen>): Promise<Result> {
    const result = this.load<Result>(opener);
    result.catch(() => undefined);
    return result;
  }

  private async load<Result>(opener: Opener<unknown, unknown>): Promise<Result> {
    if (opener.isAllowed && !opener.isAllowed()) return refuse();
    if (opener.desktopPage && this.loadedLayout === LayoutEnum.desktop) {
      return opener.desktopPage() as Promise<Result>;
    }
    const onDesktop = currentLayout() === LayoutEnum.desktop ? opener.onDesktop : undefined;
    const { modules = [], screen, parent = this.injector, inputs = {}, options } = onDesktop ?? opener;
    const { clearings } = this.dialogs;
    // Of two taps on a dialog whose code is still coming, only the second opens it.
    const turn = ++this.newest;
    await this.code.fetch(...modules, screen);
    const [injector, type] = await Promise.all([
      this.loadModules(modules, onDesktop ? LayoutEnum.desktop : LayoutEnum.mobile, parent),
      screen(),
    ]).catch((err: unknown) => {
      this.logger.error('err', err);
      throw err;
    });
    return turn === this.newest && clearings === this.dialogs.clearings
      ? this.openDialog(type, inputs, options, injector)
      : refuse();
  }

  private async loadModules(
    modules: (() => Promise<object>)[],
    layout: LayoutEnum,
    parent: Injector,
  ): Promise<Injector> {
    let injector = parent;
    for (const module of modules) injector = await this.lazyLoading.loadModule(module(), layout);
    return injector;
  }
}

/** Without a reason: the user knows it. */
export function refuse(): Promise<never> {
  // eslint-disable-next-line @typescript-eslint/prefer-promise-reject-errors
  return Promise.reject();
}

function currentLayout(): LayoutEnum {
  return isMobile() ? LayoutEnum.mobile : LayoutEnum.desktop;
}
