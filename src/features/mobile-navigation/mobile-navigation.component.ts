import { Location } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  runInInjectionContext,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Logger } from '../../core/log/logger';
import { CurrentSession } from '../../core/session/current-session';
import { I18nService } from '../../core/texts/i18n.service';
import { TranslatePipe } from '../../core/texts/translator';
import { AvatarComponent } from '../../kit/basics/avatar/avatar.component';
import { FormButtonComponent } from '../../kit/basics/button/form-button.component';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { TagComponent } from '../../kit/basics/tag/tag.component';
import { MobileTableRowComponent } from '../../kit/lists/mobile-table/mobile-table-row.component';
import { MobileTableComponent } from '../../kit/lists/mobile-table/mobile-table.component';
import { MobileContentComponent } from '../../kit/page/mobile-page/mobile-content.component';
import { MobileHeaderButtonComponent } from '../../kit/page/mobile-page/mobile-header-button.component';
import { MobileHeaderComponent } from '../../kit/page/mobile-page/mobile-header.component';
import { UsersService } from '../../records/users/user';
import { SessionService } from '../../session/session.service';
import type { MenuItem } from './menu-item';
import { navigationContainer } from './navigation-container';

/** The phone's menu: lists within lists, which lead to every feature. The address names the open one. */
@Component({
  selector: 'app-mobile-navigation',
  imports: [
    AvatarComponent,
    FormButtonComponent,
    MobileContentComponent,
    MobileHeaderButtonComponent,
    MobileHeaderComponent,
    MobileTableComponent,
    MobileTableRowComponent,
    TagComponent,
    TranslatePipe,
  ],
  templateUrl: './mobile-navigation.component.html',
  styleUrl: './mobile-navigation.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileNavigationComponent {
  private readonly logger = new Logger('app-mobile-navigation');
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly router = inject(Router);
  private readonly users = inject(UsersService);
  private readonly session = inject(SessionService);
  private readonly current = inject(CurrentSession);
  protected readonly i18n = inject(I18nService);

  protected readonly icons = IconsEnum;
  protected readonly user = this.current.user;
  protected readonly currentBusiness = this.current.business;

  /** The entry whose children show; none on the top level. */
  protected readonly parentNavigationItem = signal<MenuItem | null>(null);
  private readonly currentNavigation = computed(() => this.parentNavigationItem()?.children ?? navigationContainer);
  protected readonly entries = computed(() =>
    this.currentNavigation()
      .filter(({ isVisible }) => !isVisible || this.run(isVisible))
      .map((item) => ({
        ...item,
        item,
        value: item.value && this.run(item.value),
        isActive: !!item.isActive && this.run(item.isActive),
        hasClick: !!(item.children ?? item.action ?? item.path),
      })),
  );

  private readonly location = inject(Location);

  constructor() {
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe({
        next: (parameters) => this.openFromAddress(parameters.get('key')),
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  protected clickOnItem(item: MenuItem): void {
    if (item.children) this.show(item);
    else if (item.action) this.finish(this.run(item.action));
    else if (item.path) this.finish(this.router.navigateByUrl(item.path));
  }

  /** One level up, where the entry that was open has the focus and stands in sight. */
  protected goBack(): void {
    const left = this.parentNavigationItem()!;
    this.show(findOwner(left, navigationContainer));
    const focus = () => this.element.querySelector<HTMLElement>(`#${left.uniqueKey} .open`)?.focus();
    afterNextRender(focus, { injector: this.injector });
  }

  protected editProfile(): void {
    this.finish(this.users.openForm());
  }

  /** Shows the language in use again when the texts of the chosen one did not come. */
  protected async setLanguage(select: HTMLSelectElement): Promise<void> {
    await this.session.changeLanguage(select.value);
    await this.i18n.ready();
    select.value = this.i18n.language;
  }

  /** Looks below the open list alone, so that the address which a press has just set presses nothing again. */
  private openFromAddress(key: string | null): void {
    if (key === 'root') this.parentNavigationItem.set(null);
    else if (key) {
      const found = findByKey(key, this.currentNavigation());
      // To open it would go to the address that is being opened, and end that.
      if (found?.children) return this.parentNavigationItem.set(found);
      if (!found) return;
      // What runs at once must not run again when somebody comes back here.
      this.location.replaceState('/mobile-navigation');
      this.clickOnItem(found);
    }
  }

  private show(item: MenuItem | null): void {
    this.parentNavigationItem.set(item);
    const queryParams = item ? { key: item.uniqueKey.toLowerCase() } : {};
    this.finish(this.router.navigate(['/mobile-navigation'], { queryParams }));
  }

  private run<Result>(part: () => Result): Result {
    return runInInjectionContext(this.injector, part);
  }

  /** Dialogs that are refused or closed change nothing here. */
  private finish(work: unknown): void {
    Promise.resolve(work).catch((err: unknown) => this.logger.debug('closed', err));
  }
}

function findByKey(key: string, items: readonly MenuItem[]): MenuItem | null {
  for (const item of items) {
    if (item.uniqueKey.toLowerCase() === key.toLowerCase()) return item;
    const found = findByKey(key, item.children ?? []);
    if (found) return found;
  }
  return null;
}

/** The entry among whose children `wanted` stands; none when it stands on the top level. */
function findOwner(wanted: MenuItem, items: readonly MenuItem[]): MenuItem | null {
  for (const item of items) {
    if (item.children?.includes(wanted)) return item;
    const found = findOwner(wanted, item.children ?? []);
    if (found) return found;
  }
  return null;
}
