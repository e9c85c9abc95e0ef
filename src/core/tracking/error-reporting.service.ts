import { inject, Injectable, Injector, type ErrorHandler } from '@angular/core';
import { Router } from '@angular/router';
import { environment, settings } from '../environment/environment';
import { Logger } from '../log/logger';
import { SessionEnd } from '../session/session-end';
import type * as Sentry from './sentry';
import { withoutQuery } from './without-query';

type Library = typeof Sentry;

export interface ReportedUser {
  email: string;
  id: string;
  username: string;
}

/** Takes every error that nobody caught, and reports it where the deployment wants that. The user sees nothing. */
@Injectable({ providedIn: 'root' })
export class ErrorReportingService implements ErrorHandler {
  private readonly logger = new Logger('ErrorReportingService');
  private readonly injector = inject(Injector);
  private library?: Promise<Library>;

  /** Errors that come while the library is on its way are reported when it is there. */
  start(): void {
    if (!environment.sentryEnabled || !settings.sentryDsn) return;
    this.library = import('./sentry').then((library) => {
      library.init({
        dsn: settings.sentryDsn,
        release: environment.appBuild,
        environment: environment.production ? 'production' : 'development',
        integrations: [library.browserTracingIntegration()],
        tracePropagationTargets: ['localhost', ...settings.sentryTracedOrigins],
        tracesSampleRate: 0.2,
        beforeSend: withoutQueries,
        beforeSendTransaction: withoutQueries,
      });
      // Names the transactions after the router's pages.
      new library.TraceService(this.injector.get(Router));
      return library;
    });
    this.library.catch((err: unknown) => this.logger.error('err', err));
    this.injector.get(SessionEnd).subscribe(() => this.run((library) => library.setUser(null)));
  }

  handleError(error: unknown): void {
    this.logger.error(error);
    this.run((library) => library.captureException(error));
  }

  setUser(user: ReportedUser): void {
    this.run((library) => library.setUser(user));
  }

  setContext(name: string, context: Record<string, unknown>): void {
    this.run((library) => library.setContext(name, context));
  }

  private run(action: (library: Library) => void): void {
    this.library?.then(action).catch(() => undefined);
  }
}

/** Addresses stand all over a report: in its request, its trail, its spans and in messages. */
export function withoutQueries<Report extends { sdkProcessingMetadata?: object }>(report: Report): Report {
  // The library's own notes stay in the browser, and refer to themselves.
  const { sdkProcessingMetadata, ...told } = report;
  return { ...(JSON.parse(withoutQuery(JSON.stringify(told))) as Report), sdkProcessingMetadata };
}
