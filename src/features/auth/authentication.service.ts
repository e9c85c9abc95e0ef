import { HttpClient } from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { catchError, concatMap, defer, from, map, of, tap, type Observable } from 'rxjs';
import { environment } from '../../core/environment/environment';
import { AppEventsEnum } from '../../core/events/app-events.enum';
import { EventQueueService } from '../../core/events/event-queue.service';
import { Logger } from '../../core/log/logger';
import { PlatformService } from '../../core/platform/platform.service';
import { BroadcastService } from '../../core/realtime/broadcast.service';
import { SessionEnd } from '../../core/session/session-end';
import { TabChannel } from '../../core/session/tab-channel';
import { StorageService } from '../../core/storage/storage.service';
import { TrackingService } from '../../core/tracking/tracking.service';
import { LocalDatabase } from '../../json-api/cache/local-database';
import { BotCheckService } from './bot-check.service';
import { CredentialsService, type Credentials } from '../../core/session/credentials.service';

export interface SignIn {
  username: string;
  password: string;
  /** False ends the sign-in with the browser's window. */
  remember: boolean;
}

/** Signs in and out. Nothing that belongs to one person reaches the next, and the other tabs hear of it. */
@Injectable({ providedIn: 'root' })
export class AuthenticationService {
  private readonly logger = new Logger('AuthenticationService');
  private readonly http = inject(HttpClient);
  private readonly injector = inject(Injector);
  private readonly credentials = inject(CredentialsService);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly botCheck = inject(BotCheckService);
  private readonly platform = inject(PlatformService);
  private readonly tracking = inject(TrackingService);
  private readonly events = inject(EventQueueService);
  private readonly storage = inject(StorageService);
  private readonly database = inject(LocalDatabase);
  private readonly tabs = inject(TabChannel);
  private cleanUp: Promise<void> = Promise.resolve();

  login({ username, password, remember }: SignIn): Observable<Credentials> {
    return defer(async () => {
      await this.cleanUp;
      return this.botCheck.token('signin');
    }).pipe(
      concatMap((token) =>
        this.http.post<Credentials>('oauth/token', {
          ...environment.oauth,
          username,
          password,
          platforms: this.platform.platforms(),
          scope: 'business',
          ...(token ? { 'g-recaptcha': token } : {}),
        }),
      ),
      concatMap(async (credentials) => {
        // A window that was simply closed may have left something of somebody else.
        await Promise.all([this.attempt(() => this.storage.clear()), this.attempt(() => this.database.clear())]);
        await this.attempt(() => this.credentials.setCredentials(credentials, remember));
        return credentials;
      }),
      tap((credentials) => {
        this.tabs.tell({ username, credentials, remember });
        this.tracking.login();
        this.events.publish(AppEventsEnum.Login);
      }),
    );
  }

  /** Yields true once, whether or not the server could be told. Dialogs and credentials are gone by then. */
  logout(tellServer = true, device: 'current' | 'all' = 'current'): Observable<true> {
    if (!tellServer) {
      return defer(() => {
        void this.clearAllCache();
        return of(true as const);
      });
    }
    return this.http.post('auth/logout', { platforms: this.platform.platforms(), device }).pipe(
      tap(() => {
        this.tracking.logout();
        void this.clearAllCache().then(() => this.tabs.tell({}));
      }),
      catchError(() =>
        from(this.clearAllCache()).pipe(
          tap(() => {
            this.tabs.tell({});
            this.tracking.logout();
          }),
        ),
      ),
      map(() => true as const),
    );
  }

  /**
   * Forgets everything about the person who was signed in. Dialogs and the credentials in memory are gone when this
   * returns; every further step runs, whatever the others did, and the next sign-in waits for the last one.
   */
  clearAllCache(): Promise<void> {
    // What belongs to the session comes with its code: the sign-in page does without both.
    const steps = [
      () => this.sessionEnd.next(),
      () => this.credentials.setCredentials(),
      async () => {
        const { JsonApiClient } = await import('../../json-api/json-api-client');
        await this.injector.get(JsonApiClient).clearCache();
      },
      () => this.injector.get(BroadcastService).unsubscribeAll(),
      () => this.storage.clear(),
      async () => {
        const { SessionService } = await import('../../session/session.service');
        this.injector.get(SessionService).clear();
      },
    ];
    const [closed, forgotten, ...others] = steps.map((step) => () => this.attempt(step));
    this.cleanUp = Promise.all([closed!(), forgotten!()]).then(async () => {
      for (const step of others) await step();
    });
    return this.cleanUp;
  }

  private async attempt(step: () => unknown): Promise<void> {
    try {
      await step();
    } catch (err) {
      this.logger.error('err', err);
    }
  }
}
