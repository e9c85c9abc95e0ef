/*
 * Shows the phone's row of tabs, marks the one that belongs to the address, and offers a sheet of
 * things to create. The columns are chosen once, when the component is created, by whether the
 * device is a tablet. Two addresses steer the rest: `url` decides whether the row is hidden,
 * `wantedUrl` which column is active. A change of the active column switches `isPulsing` on for a
 * moment. The constructor also starts the loading of the counts, from which the bell's name is
 * made.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, signal, viewChild } from '@angular/core';
import { RouterLink } from '@angular/router';
import { NotificationsService } from '../../records/messages/notification';
import { ActionSheet, type ActionSheetEntry } from '../../kit/menus/action-sheet/action-sheet';
import { FormButtonComponent } from '../../kit/basics/button/form-button.component';
import { CountComponent, shortCount } from '../../kit/basics/count/count.component';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { TranslatePipe, Translator } from '../../core/texts/translator';
import { routerUrl, wantedUrl } from '../router-url';
import { PlatformService } from '../../core/platform/platform.service';
import { keepCounts } from '../keep-counts';
import { QuickCreateService } from '../quick-create.service';

interface Tab {
  id: string;
  /** A translation key. */
  name: string;
  /**
   * `active` also compares the start of the wanted address with this, so no link should be the
   * beginning of another one: the first column that fits wins.
   */
  link: string;
  queryParams?: Record<string, string>;
  icon: IconsEnum;
}

/**
 * In milliseconds.
 */
const pulseTime = 200;

const tabs: Record<'dashboard' | 'calendar' | 'clients' | 'employees' | 'notifications' | 'navigation', Tab> = {
  dashboard: { id: 'mobile-navigation-dashboard', name: 'Dashboard', link: '/dashboard', icon: IconsEnum.home },
  calendar: { id: 'mobile-navigation-appointments', name: 'Calendar', link: '/calendar', icon: IconsEnum.calendar },
  clients: { id: 'mobile-navigation-clients', name: 'Clients', link: '/clients', icon: IconsEnum.user },
  employees: { id: 'mobile-navigation-employees', name: 'Employees', link: '/employees', icon: IconsEnum.staff },
  notifications: {
    id: 'mobile-navigation-notifications',
    name: 'Notifications',
    link: '/notifications',
    icon: IconsEnum.notification,
  },
  navigation: {
    id: 'mobile-navigation-component',
    name: 'Menu',
    link: '/mobile-navigation',
    // Closes an open list of the menu.
    queryParams: { key: 'root' },
    icon: IconsEnum.hamburger,
  },
};

/** The phone's main navigation. In its middle stands the button that adds things. */
@Component({
  selector: 'vn-mobile-tabs',
  imports: [ActionSheet, CountComponent, FormButtonComponent, RouterLink, TranslatePipe],
  templateUrl: './mobile-tabs.component.html',
  styleUrl: './mobile-tabs.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.hidden]': 'hiddenTabs()' },
})
export class MobileTabsComponent {
  protected readonly notifications = inject(NotificationsService);
  private readonly platform = inject(PlatformService);
  private readonly quickCreate = inject(QuickCreateService);
  private readonly url = routerUrl();
  private readonly wantedUrl = wantedUrl();
  /**
   * Can be read only once the view exists; `action()` does so when it is called, not during
   * construction.
   */
  private readonly sheet = viewChild.required(ActionSheet);

  protected readonly icons = IconsEnum;
  /** For the name of the tab with the bell. */
  protected readonly unread = computed(() => shortCount(this.notifications.getUnreadNotificationsAndNews()));
  /** The column of the create button stands empty. */
  protected readonly columns: readonly (Tab | null)[] = this.platform.isTablet()
    ? [tabs.dashboard, tabs.calendar, tabs.clients, null, tabs.employees, tabs.notifications, tabs.navigation]
    : [tabs.calendar, tabs.clients, null, tabs.notifications, tabs.navigation];
  protected readonly hiddenTabs = computed(() => this.url().startsWith('/welcome'));
  /** Pages without a tab of their own belong to the navigation page. */
  protected readonly active = computed(() => {
    // The empty column is skipped but keeps its index. On a phone "/clients/5" gives 1 and
    // "/notifications" gives 3, because the gap is 2.
    const found = this.columns.findIndex((tab) => tab && this.wantedUrl().startsWith(tab.link));
    // The navigation page has to stay the last column for this. "/employees" has no tab on a phone
    // and gives 4; on a tablet it has its own, 4 of 0 to 6.
    return found < 0 ? this.columns.length - 1 : found;
  });
  protected readonly isPulsing = signal(false);

  private readonly translator = inject(Translator);
  /**
   * `open` is taken out of its object and handed over as a bare function, so it must not rely on
   * that object as its `this`.
   */
  protected readonly actions = computed<ActionSheetEntry[]>(() => {
    const { appointment, sale, client, blockedTime, expense } = this.quickCreate;
    return [appointment, sale, client, blockedTime, expense].map(({ title, icon, open }) => ({
      type: 'item',
      title: this.translator.translate(title),
      icon,
      isVisible: true,
      action: open,
    }));
  });

  constructor() {
    // Has to run in the constructor, where injection is possible. Each emission of `resume()`
    // loads the notifications again.
    keepCounts(this.platform.resume());
    // Holds the column of the last run. An effect also runs once at the start; with this value it
    // finds nothing changed, and the row does not pulse when it first appears.
    let last = this.active();
    effect(() => {
      // Moving between pages of the same column does not pulse, such as between two that both fall
      // to the navigation tab. From the calendar to the clients on a phone, 0 becomes 1 and the
      // pulse begins.
      if (this.active() === last) return;
      last = this.active();
      this.isPulsing.set(true);
      setTimeout(() => this.isPulsing.set(false), pulseTime);
    });
  }

  protected action(): void {
    this.sheet().open();
  }
}
