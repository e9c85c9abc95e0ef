/*
 * Checks for updates through Angular's service worker client and turns what it reports into a
 * question to the user. The constructor subscribes to the worker's events, while check() has to be
 * called from outside to start the schedule. A ready version and an unrecoverable state both lead
 * to activateUpdate(), which waits for the confirmation, activates the version and reloads the
 * page.
 */
import { ApplicationRef, DOCUMENT, inject, Injectable, Injector, runInInjectionContext } from '@angular/core';
import { SwUpdate } from '@angular/service-worker';
import { concat, filter, first, interval } from 'rxjs';
import type { ConfirmationService } from '../kit/dialogs/confirmation/confirmation.service';
import { environment } from '../core/environment/environment';
import { Logger } from '../core/log/logger';
import { ToastService } from '../core/toast/toast.service';
import { CodeAhead } from './code-ahead.service';

const hour = 3_600_000;

/** Looks for a new version of the web application, and asks before it takes over. */
@Injectable({ providedIn: 'root' })
export class SwUpdateService {
  private readonly logger = new Logger('SwUpdateService');
  private readonly application = inject(ApplicationRef);
  private readonly document = inject(DOCUMENT);
  private readonly updates = inject(SwUpdate);
  private readonly toasts = inject(ToastService);
  private readonly injector = inject(Injector);
  private readonly code = inject(CodeAhead);
  /**
   * Holds the promise rather than the service, so that overlapping calls share one import and one
   * instance.
   */
  private confirmation?: Promise<ConfirmationService>;

  constructor() {
    this.logger.info('Init...');
    if (!environment.sw) {
      this.logger.warn('Service worker is disabled!');
      return;
    }
    this.updates.versionUpdates.pipe(filter(({ type }) => type === 'VERSION_READY')).subscribe((version) => {
      this.logger.warn('available ', version);
      // The worker has none of its scripts yet, and the next start may be one without a network.
      this.code.fetchAll().catch((err: unknown) => this.logger.warn('err', err));
      void this.activateUpdate();
    });
    this.updates.unrecoverable.subscribe(() => void this.activateUpdate(true));
  }

  /** Asks once the application has settled, then every hour. */
  check(): void {
    this.logger.debug('check');
    if (!environment.sw) {
      this.logger.warn('Service worker is disabled!');
      return;
    }
    // concat subscribes to the interval only after first(Boolean) has completed, so the second
    // check comes an hour after the first stable state. A timer running earlier could itself keep
    // a zone-based application from becoming stable.
    concat(this.application.isStable.pipe(first(Boolean)), interval(hour)).subscribe({
      next: () => void this.checkNow(),
      error: () => {
        this.toasts.clear();
        this.toasts.error('Something when wrong when application version update...', 'Application update');
      },
    });
  }

  async activateUpdate(unrecoverable = false): Promise<void> {
    this.logger.warn('activate update confirmation...');
    this.toasts.clear();
    try {
      const confirmation = await this.createConfirmation();
      if (unrecoverable) {
        confirmation
          .setTitle('Application is in unrecoverable state!')
          .setLabel('Page reload is necessary.')
          .setCloseButton(false);
      } else {
        confirmation.setTitle('Application has update!').setLabel('Please apply the update.');
      }
      // A rejection here skips the activation; for an ordinary update the page then stays as it
      // is.
      await confirmation.open();
      await this.updates.activateUpdate();
      this.reload();
    } catch (err) {
      this.logger.error('err', err);
      // In this state the page reloads even when the confirmation or the activation was rejected.
      if (unrecoverable) this.reload();
    }
  }

  /** One of its own: this question must not join another open one and take its answer. */
  private createConfirmation(): Promise<ConfirmationService> {
    // The class arrives asynchronously, when no injection context is active any more, so one is
    // opened around its constructor.
    this.confirmation ??= import('../kit/dialogs/confirmation/confirmation.service').then(({ ConfirmationService }) =>
      runInInjectionContext(this.injector, () => new ConfirmationService()),
    );
    return this.confirmation;
  }

  /**
   * The caller drops the promise, so a failure is caught here; otherwise it would surface as an
   * unhandled rejection.
   */
  private async checkNow(): Promise<void> {
    try {
      await this.updates.checkForUpdate();
      this.logger.warn('Check for update end...');
    } catch (err) {
      this.logger.error('Check for update error...', err);
    }
    this.toasts.clear();
  }

  private reload(): void {
    this.document.defaultView?.location.reload();
  }
}
