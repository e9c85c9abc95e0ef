/*
 * Runs the desktop side menu: folding, submenus and the choice of business. The address, the
 * window's width and the stored flag together decide whether the menu is folded, and that decides
 * whether a parent opens below itself or as a flyout. Events reload the list of businesses, while
 * a choice made here goes through the check for unsaved changes to the session. Clicks and the
 * Escape key anywhere in the document close what lies open.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router, RouterLink } from '@angular/router';
import { NgbTooltipModule } from '@ng-bootstrap/ng-bootstrap/tooltip';
import type { Business } from '../../records/business/business';
import { WorkingHoursService } from '../../records/staff/working-hour';
import { AvatarComponent } from '../../kit/basics/avatar/avatar.component';
import { FormButtonComponent } from '../../kit/basics/button/form-button.component';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { AppEventsEnum } from '../../core/events/app-events.enum';
import { EventQueueService } from '../../core/events/event-queue.service';
import { TranslatePipe } from '../../core/texts/translator';
import { Logger } from '../../core/log/logger';
import { UnsavedChanges } from '../../kit/page/unsaved-changes';
import { narrowWindow } from '../../core/platform/narrow-window';
import { routerUrl } from '../router-url';
import { CurrentSession } from '../../core/session/current-session';
import { SessionService } from '../../session/session.service';
import { StorageService } from '../../core/storage/storage.service';
import { sideMenuGroups, type SideMenuItem } from './side-menu-items';

/**
 * Keeps the stored key 'folded' apart from other users of the storage; reading and writing must
 * use the same one.
 */
const namespace = 'side-menu';
/** Until the folding has ended and pages can measure again. */
const foldingTime = 300;

/** The way from feature to feature on desktops, and from business to business. */
@Component({
  selector: 'app-side-menu',
  imports: [AvatarComponent, FormButtonComponent, NgbTooltipModule, NgTemplateOutlet, RouterLink, TranslatePipe],
  templateUrl: './side-menu.component.html',
  styleUrl: './side-menu.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    role: 'complementary',
    '[class.folded]': 'isFolded()',
    '[class.hidden]': 'hidden()',
    '(document:click)': 'closeLeft($event.target)',
    '(document:keydown.escape)': 'closeAll()',
  },
})
export class SideMenuComponent {
  private readonly logger = new Logger('DESKTOP SideMenuComponent');
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly events = inject(EventQueueService);
  private readonly session = inject(SessionService);
  private readonly current = inject(CurrentSession);
  private readonly workingHours = inject(WorkingHoursService);
  private readonly unsavedChanges = inject(UnsavedChanges);

  protected readonly icons = IconsEnum;
  protected readonly groups = sideMenuGroups;
  protected readonly url = routerUrl();
  protected readonly hidden = computed(() => this.url() === '/welcome');
  /**
   * The user's own choice. On a report page the menu is folded whatever this says, and the choice
   * counts again afterwards.
   */
  private readonly foldFlag = signal(false);
  private readonly isNarrow = narrowWindow(700);
  /** Reports have a menu of their own and need the width. */
  protected readonly isFolded = computed(() => this.isNarrow() || this.url().startsWith('/reports') || this.foldFlag());

  /** The parent whose children show below it. It stays expanded while the menu is folded for a time. */
  private readonly expanded = signal<SideMenuItem | null>(null);
  /** The parent whose children show beside the folded menu. */
  private readonly flyout = signal<SideMenuItem | null>(null);
  /**
   * Parents use this one signal in both states. If Settings was expanded before folding, it shows
   * again after unfolding, while the flyout starts closed.
   */
  protected readonly opened = computed(() => (this.isFolded() ? this.flyout() : this.expanded()));
  /**
   * Distance from the top of the window, taken from the clicked parent so that the flyout can
   * stand beside it.
   */
  protected readonly flyoutTop = signal(0);

  protected readonly businesses = signal<Business[]>([]);
  protected readonly businessSelectorOpened = signal(false);
  /** Shown at once; after a failure the session's business shows again. */
  private readonly chosen = signal<Business | null>(null);
  protected readonly currentBusiness = computed(() => this.chosen() ?? this.current.business());
  /**
   * With businesses 1, 2 and 3 and 2 as the current one, 1 and 3 remain. It follows a choice at
   * once, before the server has answered.
   */
  protected readonly otherBusinesses = computed(() =>
    this.businesses().filter(({ id }) => id !== this.currentBusiness()?.id),
  );

  constructor() {
    // The answer comes later, so the menu starts unfolded unless the address or the width folds
    // it.
    this.storage
      .get('folded', false, namespace)
      .then((isFolded) => this.foldFlag.set(isFolded))
      .catch((err: unknown) => this.logger.error('err', err));
    this.loadBusinesses();
    const reloads = this.events.on([AppEventsEnum.BusinessesNeedReload, AppEventsEnum.BusinessChanged]);
    // takeUntilDestroyed without an argument needs an injection context, so this subscription
    // belongs in the constructor.
    reloads.pipe(takeUntilDestroyed()).subscribe(() => {
      this.loadBusinesses();
      this.businessSelectorOpened.set(false);
    });
  }

  protected async toggleMenu(): Promise<void> {
    this.foldFlag.update((isFolded) => !isFolded);
    // A flyout belongs to the folded state and must not reappear at the next folding.
    this.flyout.set(null);
    try {
      await this.storage.set('folded', this.foldFlag(), namespace);
    } catch (err) {
      this.logger.error('err', err);
    }
    // Published even if storing failed, since the width has changed all the same.
    setTimeout(() => this.events.publish(AppEventsEnum.layoutResized), foldingTime);
  }

  /**
   * Takes currentTarget, the element with the listener, because the click may have hit an icon or
   * text inside it.
   */
  protected toggle(item: SideMenuItem, { currentTarget }: Event): void {
    this.flyoutTop.set((currentTarget as HTMLElement).getBoundingClientRect().top);
    const parent = this.isFolded() ? this.flyout : this.expanded;
    // Only one parent is open at a time: a click on the open one closes it, a click on another
    // replaces it.
    parent.update((opened) => (opened === item ? null : item));
  }

  /** The openers of the work schedule open the page themselves, once they have checked the user's rights. */
  protected openChild(item: SideMenuItem): void {
    this.flyout.set(null);
    if (item.open) {
      // A refusal is an ordinary outcome here, hence only the debug level.
      item.open(this.workingHours).catch((err: unknown) => this.logger.debug('refused', err));
    } else {
      this.router.navigateByUrl(item.path!).catch((err: unknown) => this.logger.error('err', err));
    }
  }

  /** All report pages count as "Reports"; every other entry stands for exactly one address. */
  protected routerActive(path: string): boolean {
    // The query string is cut off for the exact comparison, so /clients?page=2 marks /clients. The
    // pattern must fit both addresses: /reports/list is marked on /reports/sales too, but a path
    // such as /reports-old would not count.
    return path === this.url().split('?')[0] || [path, this.url()].every((url) => /^\/reports(\/|$)/.test(url));
  }

  protected toggleBusinessSelector(): void {
    // With no other business there is nothing to choose, so the list stays closed.
    if (this.otherBusinesses().length) this.businessSelectorOpened.update((isOpen) => !isOpen);
  }

  protected async businessesChange(business: Business): Promise<void> {
    this.closeAll();
    // Asked before anything is shown or sent, so a refusal leaves the present business as it was.
    if (!(await this.unsavedChanges.mayBeDropped())) return;
    this.chosen.set(business);
    try {
      await this.session.selectBusiness(business);
    } catch (err) {
      this.logger.error('err', err);
    }
    // If B was chosen while A was still being selected, the end of A must not clear B; B's own
    // call does that.
    if (this.chosen() === business) this.chosen.set(null);
  }

  /** What was chosen or focused is about to go: the button that opened the list takes the focus. */
  protected closeAll(): void {
    // Escape is heard from the whole document; with nothing open, the focus must stay where it is.
    if (!this.businessSelectorOpened() && !this.flyout()) return;
    // Looks for the button while it is still marked as expanded, so this comes before the lists
    // are closed.
    this.element.querySelector<HTMLElement>(':is(.parent, .business) > [aria-expanded=true]')?.focus();
    this.businessSelectorOpened.set(false);
    this.flyout.set(null);
  }

  protected closeLeft(target: EventTarget | null): void {
    // A target outside the menu, or already removed from the document, becomes null and closes
    // both lists.
    const place = target instanceof Element && this.element.contains(target) ? target : null;
    // The two checks are independent: a click in the business selector keeps it open but closes a
    // flyout, and the other way round.
    if (!place?.closest('.business')) this.businessSelectorOpened.set(false);
    if (!place?.closest('.parent')) this.flyout.set(null);
  }

  private loadBusinesses(): void {
    // Without a user the list becomes empty; inactive businesses are never offered.
    const businesses = this.current.user()?.relationships.businesses.data ?? [];
    this.businesses.set(businesses.filter(({ attributes }) => attributes.active));
  }
}
