/*
 * Root component that starts the application's long-lived services and holds the state of the
 * frame around the router outlet. The constructor first subscribes to the address, then starts
 * error context, updates, texts, tabs, push and chat. Router events feed two signals,
 * isUnreachable and isIntro; the latter, together with the store found at creation and the closed
 * flag, decides through downloadApp whether the store reminder shows. Host classes follow from
 * those signals, so the view updates without manual change detection.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  inject,
  Injector,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, NavigationError, Router, RouterOutlet } from '@angular/router';
import { SessionTabs } from '../features/auth/session-tabs.service';
import { VerifyEmailComponent } from '../features/auth/verify-email/verify-email.component';
import { FormButtonComponent } from '../kit/basics/button/form-button.component';
import { LoaderComponent } from '../kit/basics/loader/loader.component';
import { IconsEnum } from '../kit/basics/icon/icons.enum';
import { environment, settings } from '../core/environment/environment';
import { TranslatePipe } from '../core/texts/translator';
import { I18nService } from '../core/texts/i18n.service';
import { Logger } from '../core/log/logger';
import { PlatformService } from '../core/platform/platform.service';
import { FcmService } from '../core/push/fcm.service';
import { LanguageChoiceService } from '../session/language-choice.service';
import { ErrorReportingService } from '../core/tracking/error-reporting.service';
import { ZopimService } from '../core/tracking/zopim.service';
import { SwUpdateService } from './sw-update.service';
import { PageLoaderService } from '../core/code/page-loader.service';
import { CodeAhead } from './code-ahead.service';
import { ConnectionProblemComponent } from './connection-problem.component';
import { PageTitleService } from './page-title.service';

/**
 * Milliseconds between the start of the hiding animation and the removal of the reminder; it has
 * to suit the duration in the stylesheet.
 */
const closingTime = 350;
const languageDelay = 1000;

@Component({
  selector: 'app-root',
  imports: [
    ConnectionProblemComponent,
    FormButtonComponent,
    LoaderComponent,
    RouterOutlet,
    TranslatePipe,
    VerifyEmailComponent,
  ],
  templateUrl: './app.component.html',
  styleUrl: './app.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '[class.download-app]': 'downloadApp()',
    '[class.download-app-hide]': 'closedAppDownloadAnimation()',
  },
})
export class AppComponent {
  private readonly logger = new Logger('AppComponent');
  private readonly router = inject(Router);
  private readonly platform = inject(PlatformService);
  private readonly i18n = inject(I18nService);
  protected readonly loader = inject(PageLoaderService);

  /** The desktop's frame has a place of its own for the reminder. */
  protected readonly isPhoneDevice = this.platform.isIOS() || this.platform.isAndroid();
  protected readonly closeIcon = IconsEnum.close;
  /**
   * Runs while the fields are initialised, so platform must be declared above it.
   */
  protected readonly store = this.findStore();
  /**
   * Kept in memory only, so a reload of the page can bring the reminder back.
   */
  private readonly closedAppDownload = signal(false);
  protected readonly closedAppDownloadAnimation = signal(false);
  private readonly isIntro = signal(false);
  /** The code of the very first page did not come, so there is nothing else to show. */
  protected readonly isUnreachable = signal(false);
  private readonly document = inject(DOCUMENT);
  /** Phone browsers are told of the application in the store. */
  protected readonly downloadApp = computed(() => !!this.store && !this.closedAppDownload() && !this.isIntro());

  constructor() {
    // Taken now because inject() no longer works in the callback after the dynamic import, where
    // the native service is fetched.
    const injector = inject(Injector);
    // Must be called from the constructor: inject() and takeUntilDestroyed() without an argument
    // both need its injection context.
    this.followAddress();
    if (environment.production) Logger.enableProductionMode();
    inject(ErrorReportingService).setContext('app_version', {
      appVersion: environment.appVersion,
      appBuild: environment.appBuild,
      appBuildDate: environment.appBuildDate,
      appPlatforms: this.platform.platforms().join(','),
    });
    this.logger.debug(environment.appVersion, environment.appBuild, environment.appBuildDate);
    inject(SwUpdateService).check();
    this.i18n.init(environment.defaultLanguage, environment.supportedLanguages);
    // Injecting it is enough to create the service; nothing is called on it here.
    inject(PageTitleService);
    if (this.platform.isHybrid()) {
      // Loaded on demand, so that browsers do not download the native code. A failed import is
      // logged and the rest of the start goes on.
      import('./native-shell.service')
        .then(({ NativeShellService }) => injector.get(NativeShellService).start())
        .catch((err: unknown) => this.logger.error('err', err));
    } else {
      document.body.classList.add('from-browser');
    }
    inject(SessionTabs).start();
    void inject(CodeAhead).start();
    inject(FcmService).init();
    inject(ZopimService).init();
    inject(DestroyRef).onDestroy(() => this.i18n.destroy());
  }

  /**
   * Closes in two steps. At 0 ms the hide class joins the still present download-app class; at 350
   * ms both go together, since closedAppDownload turns downloadApp() false.
   */
  protected closeAppDownload(): void {
    this.closedAppDownloadAnimation.set(true);
    setTimeout(() => {
      this.closedAppDownloadAnimation.set(false);
      this.closedAppDownload.set(true);
    }, closingTime);
  }

  protected loadPageAnew(): void {
    this.document.defaultView?.location.reload();
  }

  /**
   * Gives null outside mobile browsers and also when the address is empty, as for a device that is
   * neither iOS nor Android, so the template needs to test for null only.
   */
  private findStore(): { name: string; url: string } | null {
    if (!this.platform.is('mobileweb')) return null;
    const store = this.platform.isIOS()
      ? { name: 'Apple Store', url: settings.appStoreUrl }
      : { name: 'Google Play', url: this.platform.isAndroid() ? settings.googlePlayUrl : '' };
    return store.url ? store : null;
  }

  private followAddress(): void {
    const languages = inject(LanguageChoiceService);
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe({
        next: (parameters) => {
          const language = parameters.get('language');
          if (!language) return;
          // Each change of the query parameters that carries a language starts its own timer of
          // 1000 ms; a missing or empty value is ignored.
          setTimeout(() => {
            this.logger.debug('Set language from GET parameter', language);
            void languages.change(language);
          }, languageDelay);
        },
        error: (err: unknown) => this.logger.error('err', err),
      });
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      // The router's navigated flag is still false when the first navigation fails, and only then
      // is the page unreachable. After a page has been shown, a failed navigation leaves it in
      // place.
      if (event instanceof NavigationError) this.isUnreachable.set(!this.router.navigated);
      if (!(event instanceof NavigationEnd)) return;
      this.isUnreachable.set(false);
      // Uses the address after redirects, so an address that is redirected to the intro hides the
      // reminder too.
      this.isIntro.set(event.urlAfterRedirects.startsWith('/intro'));
    });
  }
}
