import { HttpErrorResponse } from '@angular/common/http';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  DestroyRef,
  inject,
  Injector,
  signal,
  viewChild,
  type ElementRef,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router, RouterOutlet } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { AuthenticationService } from '../features/auth/authentication.service';
import { VerifyEmailComponent } from '../features/auth/verify-email/verify-email.component';
import { VerifyEmailService } from '../features/auth/verify-email/verify-email.service';
import { startServices } from '../records/start-services';
import { LayoutEnum } from '../styles/style.enums';
import { AppEventsEnum } from '../core/events/app-events.enum';
import { EventQueueService } from '../core/events/event-queue.service';
import { Catalogues } from '../core/texts/catalogues';
import { Logger } from '../core/log/logger';
import { LOADED_LAYOUT } from '../core/platform/loaded-layout';
import { isServerAway, SessionIncomplete } from '../session/session-problems';
import { SessionService } from '../session/session.service';
import { DialogStack } from '../kit/dialogs/dialog-stack.service';
import { UnsavedChanges } from '../kit/page/unsaved-changes';
import { MobilePageComponent } from '../kit/page/mobile-page/mobile-page.component';
import { ConnectionProblemComponent } from './connection-problem.component';
import { injectContentFocus } from './content-focus';
import { MobileTabsComponent } from './mobile-tabs/mobile-tabs.component';
import { SideMenuComponent } from './side-menu/side-menu.component';
import { TranslatePipe } from '../core/texts/translator';
import { TopMenuComponent } from './top-menu/top-menu.component';
import { AnalyticsService } from '../core/tracking/analytics.service';

/**
 * The frame around every page of a signed-in user. No page exists before the session is loaded; on desktops a change
 * of business creates the page anew, so that pages load their data when they are created and need not listen.
 */
@Component({
  selector: 'app-shell',
  imports: [
    ConnectionProblemComponent,
    MobilePageComponent,
    MobileTabsComponent,
    RouterOutlet,
    SideMenuComponent,
    TopMenuComponent,
    TranslatePipe,
    VerifyEmailComponent,
  ],
  templateUrl: './shell.component.html',
  styleUrl: './shell.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShellComponent implements OnInit {
  private readonly logger = new Logger('ShellComponent');
  private readonly router = inject(Router);
  private readonly session = inject(SessionService);
  private readonly events = inject(EventQueueService);
  private readonly catalogues = inject(Catalogues);
  private readonly authentication = inject(AuthenticationService);
  private readonly analytics = inject(AnalyticsService);
  private readonly verifyEmail = inject(VerifyEmailService);
  private readonly unsavedChanges = inject(UnsavedChanges);
  private readonly dialogs = inject(DialogStack);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly isMobile = inject(LOADED_LAYOUT) === LayoutEnum.mobile;
  protected readonly sessionInit = signal(false);
  protected readonly showOutlet = signal(true);
  /** Why the session could not be loaded for now: the server is out of reach. */
  protected readonly problem = signal('');
  protected readonly loading = signal<Promise<void> | null>(null);
  protected readonly focusContent = injectContentFocus();
  /** Whoever has just signed in goes on in the page, as after every change of page. */
  private readonly comesFromOtherPage = this.router.navigated;
  private readonly injector = inject(Injector);
  private readonly changes = inject(ChangeDetectorRef);
  private readonly scrollArea = viewChild<ElementRef<HTMLElement>>('scrollArea');

  constructor() {
    // The first answer must find every type's own class.
    startServices.forEach((service) => inject(service));
    this.logger.debug('init');
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      if (event instanceof NavigationStart) this.scrollArea()?.nativeElement.scrollTo({ top: 0 });
    });
  }

  ngOnInit(): void {
    this.load();
  }

  protected load(): void {
    this.loading.set(this.start());
  }

  private async start(): Promise<void> {
    try {
      await Promise.all([this.session.load(), this.catalogues.loadFormats()]);
    } catch (err) {
      this.logger.error('Session load on shell error');
      if (isServerAway(err)) {
        this.problem.set(err.status === 0 ? 'No internet connection!' : 'Try again in a few minutes.');
        return;
      }
      // The request pipeline has signed out already, and remembers this page for the next sign-in.
      if (err instanceof HttpErrorResponse && err.status === 401) return;
      // What is missing can be added on the page that the session has opened.
      if (!(err instanceof SessionIncomplete)) return this.signOut();
      await this.router.navigate([err.page]);
    }
    if (this.destroyRef.destroyed) return;
    this.problem.set('');
    this.verifyEmail.initVerifyEmailBox();
    this.sessionInit.set(true);
    if (this.comesFromOtherPage) afterNextRender({ read: () => this.focusContent() }, { injector: this.injector });
    this.logger.debug('session init');
    this.analytics.appRun();
    this.followBusiness();
  }

  private async signOut(): Promise<void> {
    await firstValueFrom(this.authentication.logout(false));
    await this.router.navigate(['/auth/login'], { replaceUrl: true });
  }

  private followBusiness(): void {
    let shown = this.session.business(false)?.id;
    this.events
      .on(AppEventsEnum.BusinessChanged)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => {
          const { id } = this.session.business(false)!;
          // Saving the profile, too, loads the same business again: no reason to lose anything.
          if (id === shown && this.unsavedChanges.exist()) return;
          // What was opened while the answer was on its way would be saved half here, half there.
          if (shown && id !== shown) this.dialogs.clear();
          void this.renewPage(id !== shown);
          shown = id;
        },
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  private async renewPage(isOtherBusiness: boolean): Promise<void> {
    this.showOutlet.set(false);
    // The page goes at once: it would follow the change of its address.
    this.changes.detectChanges();
    // What the address asks for, such as one employee's payments, belongs to the business before.
    if (isOtherBusiness) await this.router.navigate([], { replaceUrl: true });
    this.showOutlet.set(true);
    afterNextRender({ read: () => this.keepFocus() }, { injector: this.injector });
  }

  /** Whoever was in the page goes on in the new one. */
  private keepFocus(): void {
    if (document.activeElement === document.body) this.focusContent();
  }
}
