/*
 * Sends events through a client that is loaded on first need, the native or the browser one. Each
 * event passes through `send`, which first renews the user's properties, and then through `run`,
 * which decides whether anything goes out and logs failures. Page views are sent from here only
 * inside the native shell, once the platform is ready.
 */
import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { environment } from '../environment/environment';
import { Logger } from '../log/logger';
import { PlatformService } from '../platform/platform.service';
import { CurrentSession } from '../session/current-session';
import type { AnalyticsClient } from './analytics-client';

/** Sends analytics events and what is known of the user. Without its settings it is off. */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  private readonly logger = new Logger('AnalyticsService');
  private readonly platform = inject(PlatformService);
  private readonly router = inject(Router);
  private readonly session = inject(CurrentSession);
  private readonly isHybrid = this.platform.isHybrid();
  private isReady = false;
  /**
   * Kept as a promise, so that calls made while the client still loads share one import and one
   * client.
   */
  private client?: Promise<AnalyticsClient>;

  constructor() {
    this.platform
      .ready()
      .then(() => {
        this.isReady = true;
        if (this.isHybrid) this.trackPages();
      })
      .catch((err: unknown) => this.logger.error('err', err));
  }

  appRun(): void {
    this.event('app_run', 'base');
  }

  /** Inside the native shell an event that comes before the platform is ready is dropped. */
  event(name: string, module: string, params: Record<string, unknown> = {}): void {
    this.send(name, { module, ...params });
  }

  /**
   * Without a user the native shell gets an empty text as the id, the browser null. The names are
   * null in both.
   */
  setUserProperties(): void {
    const user = this.session.user();
    const id = user ? user.attributes.user_id : null;
    this.run((client) => {
      const named = this.isHybrid ? client.userId?.(String(id ?? '')) : undefined;
      const described = client.properties({
        vn_user_id: this.isHybrid ? String(id ?? '') : id,
        user_names: user?.names() ?? null,
        version: environment.appVersion,
        build_datetime: environment.appBuildDate,
        build: environment.appBuild,
      });
      // Handing the promises back lets `run` log a rejection of either.
      return Promise.all([named, described]);
    });
  }

  private trackPages(): void {
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) this.send('page_view', {});
    });
  }

  /**
   * Both actions wait on the same client promise, so the properties are handed over before the
   * event.
   */
  private send(name: string, params: Record<string, unknown>): void {
    this.setUserProperties();
    this.run((client) => client.event(name, params));
  }

  /**
   * Without a measurement id nothing is loaded at all. In the native shell calls before readiness
   * are dropped, not queued; the browser does not wait.
   */
  private run(action: (client: AnalyticsClient) => unknown): void {
    if (!environment.firebaseConfig.measurementId || (this.isHybrid && !this.isReady)) return;
    this.client ??= import('./analytics-client').then(({ nativeClient, webClient }) =>
      this.isHybrid ? nativeClient() : webClient(),
    );
    this.client.then(action).catch((err: unknown) => this.logger.error('err', err));
  }
}
