/*
 * Builds the state and the entry lists for the bar's template, and runs what a chosen entry stands
 * for. Each entry carries its own open function, so the lists can mix routes, outside pages, the
 * chat and dialogs. They are put together once, when the component is created, and the help list
 * drops the entries whose setting is empty. The title and the hidden flag are computed from the
 * current route instead. Dialogs opened from here hand their promises to ignoreResult().
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { NgbDropdownModule } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { NgbTooltipModule } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { NotificationsListComponent } from '../../features/notifications/shared/notifications-list';
import { SignOutSheet } from '../../features/auth/shared/sign-out-sheet.service';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import { NotificationsService } from '../../records/messages/notification';
import { UsersService } from '../../records/users/user';
import { AvatarComponent } from '../../kit/basics/avatar/avatar.component';
import { FormButtonComponent } from '../../kit/basics/button/form-button.component';
import { CountComponent, shortCount } from '../../kit/basics/count/count.component';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { ModalStyleEnum } from '../../styles/style.enums';
import { settings } from '../../core/environment/environment';
import { I18nService } from '../../core/texts/i18n.service';
import { SitePages } from '../../core/texts/site-pages';
import { RouteTexts } from '../../core/texts/route-texts';
import { TranslatePipe } from '../../core/texts/translator';
import { TopMenuService } from '../../kit/page/top-menu.service';
import { Logger } from '../../core/log/logger';
import { pageRoute, routerUrl } from '../router-url';
import { InAppBrowserService } from '../../core/platform/in-app-browser.service';
import { CurrentSession } from '../../core/session/current-session';
import { SessionService } from '../../session/session.service';
import { ZopimService } from '../../core/tracking/zopim.service';
import { keepCounts } from '../keep-counts';
import { narrowWindow } from '../../core/platform/narrow-window';
import { QuickCreateService } from '../quick-create.service';
import { MenuButtonDirective } from './menu-button.directive';

interface MenuEntry {
  /** A translation key. */
  title: string;
  icon: IconsEnum;
  /** Entries without it are always shown. */
  isThere?: boolean;
  /**
   * Returns nothing to wait for, so an entry that starts something asynchronous has to deal with
   * the promise itself.
   */
  open: () => void;
}

/** The desktop's bar above the page: its title, help, what waits for a decision, what can be added, and the user. */
@Component({
  selector: 'vn-desktop-top-menu',
  imports: [
    AvatarComponent,
    CountComponent,
    FormButtonComponent,
    MenuButtonDirective,
    NgbDropdownModule,
    NgbTooltipModule,
    NotificationsListComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './top-menu.component.html',
  styleUrl: './top-menu.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'data-notices-below': '' },
})
export class TopMenuComponent {
  /**
   * A template reaches only members of its component, so the imported function is made one; the
   * icons enum below is there for the same reason.
   */
  protected readonly shortCount = shortCount;
  private readonly logger = new Logger('DESKTOP HeaderComponent');
  private readonly router = inject(Router);
  private readonly session = inject(SessionService);
  private readonly dialogs = inject(DialogOpener);
  private readonly users = inject(UsersService);
  private readonly chat = inject(ZopimService);
  private readonly browser = inject(InAppBrowserService);
  private readonly pages = inject(SitePages);
  private readonly texts = inject(RouteTexts);
  /**
   * Has to stand above quickEntries: field initialisers run from top to bottom, and that list
   * reads this field at once.
   */
  private readonly quickCreate = inject(QuickCreateService);
  protected readonly i18n = inject(I18nService);
  protected readonly signOut = inject(SignOutSheet);
  protected readonly notifications = inject(NotificationsService);

  protected readonly icons = IconsEnum;
  protected readonly user = inject(CurrentSession).user;
  private readonly url = routerUrl();
  /**
   * Compares the whole string, so an address such as "/welcome/team" does not count.
   */
  protected readonly hidden = computed(() => this.url() === '/welcome');
  /**
   * The service's own collector, not a copy; it is read during construction, after the
   * notifications field has been set.
   */
  protected readonly pending = this.notifications.notificationsCollector;
  protected readonly showsLanguages = signal(false);
  protected readonly isNarrow = narrowWindow(1000);

  private readonly topMenu = inject(TopMenuService);
  private readonly page = pageRoute();
  /** In the words of the page that has set it. */
  protected readonly title = computed(() =>
    this.texts.translatorOf(this.page().routeConfig).translate(this.topMenu.title()),
  );

  /** What has no address or account in the settings is not shown. */
  protected readonly helpEntries: readonly MenuEntry[] = [
    { title: 'Support tickets', icon: IconsEnum.message, open: () => void this.router.navigateByUrl('/tickets') },
    { title: 'Live chat', icon: IconsEnum.chat, isThere: !!settings.liveChatKey, open: () => this.chat.show() },
    {
      title: 'Phone support',
      icon: IconsEnum.phone,
      isThere: !!settings.websiteUrl,
      // The language is read at the moment of the choice, so a change of language needs no new
      // list. With "en" the address ends in "en/contacts"; no slash is put before the language, so
      // websiteUrl has to bring its own.
      open: () => this.browser.open(`${settings.websiteUrl}${this.i18n.language}/contacts`),
    },
    {
      title: 'Documentation',
      icon: IconsEnum.help,
      isThere: !!settings.helpUrl,
      open: () => this.browser.open(this.pages.help()),
    },
    {
      title: 'Facebook community group',
      icon: IconsEnum.facebook,
      isThere: !!settings.communityUrl,
      open: () => this.browser.open(settings.communityUrl),
    },
    { title: 'About application', icon: IconsEnum.info, open: () => this.openAbout() },
  ].filter(({ isThere = true }) => isThere);

  /**
   * The entries come ready-made from the quick create service and keep this order; unlike the help
   * entries they pass through no isThere filter here.
   */
  protected readonly quickEntries: readonly MenuEntry[] = [
    this.quickCreate.appointment,
    this.quickCreate.client,
    this.quickCreate.sale,
    this.quickCreate.expense,
    this.quickCreate.blockedTime,
  ];

  protected readonly profileEntries: readonly MenuEntry[] = [
    {
      title: 'Notifications settings',
      icon: IconsEnum.notification,
      // The form's promise settles long after the menu entry has done its work, and nothing here
      // needs its value.
      open: () => this.ignoreResult(this.users.openNotificationsSettingsForm()),
    },
    {
      title: 'Edit profile',
      icon: IconsEnum.DesktopMenuClients,
      open: () => this.ignoreResult(this.users.openForm()),
    },
  ];

  /**
   * The constructor still has an injection context, which is gone once the component has been
   * created.
   */
  constructor() {
    keepCounts();
  }

  /**
   * Goes through the session instead of setting the language on i18n here, and does not wait for
   * the outcome.
   */
  protected changeLanguage(key: string): void {
    void this.session.changeLanguage(key);
  }

  private openAbout(): void {
    const options = centred('md', ModalStyleEnum.style2);
    this.ignoreResult(
      this.dialogs.open({
        modules: [() => import('../../features/support/support.module')],
        // The import starts only when this function is called, so creating the bar does not load
        // the form.
        screen: () =>
          import('../../features/support/about-application-form.component').then(
            (file) => file.AboutApplicationFormComponent,
          ),
        options,
      }),
    );
  }

  /**
   * Drops the value of a dialog and logs its rejection at debug level, which keeps it from
   * becoming an unhandled rejection. Failures to load a dialog's code arrive here too, if its
   * promise passes them on, and look the same in the log.
   */
  private ignoreResult(dialog: Promise<unknown>): void {
    dialog.catch((err: unknown) => this.logger.debug('closed', err));
  }
}
