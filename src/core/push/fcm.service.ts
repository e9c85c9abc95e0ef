/*
 * Joins two sources of push messages, the Capacitor plugin in the native shell and Firebase in a
 * browser, into one path: a token goes through `setToken` to `sendTokenToServer`, a message
 * through `showNotification` to an app event and a toast. `init` picks the source and also listens
 * for the loaded profile, because a token can arrive before anybody is signed in. Until then the
 * token waits in memory. The library of either source is imported only once that source is chosen.
 */
import { inject, Injectable } from '@angular/core';
import type { Subscription } from 'rxjs';
import { TokensService } from '../session/tokens.service';
import { environment } from '../environment/environment';
import { AppEventsEnum } from '../events/app-events.enum';
import { EventQueueService } from '../events/event-queue.service';
import { Logger } from '../log/logger';
import { PlatformService } from '../platform/platform.service';
import { CurrentSession } from '../session/current-session';
import { StorageService } from '../storage/storage.service';
import { ToastService } from '../toast/toast.service';

export interface PushMessage {
  notification: { title?: string; body?: string };
  data?: Record<string, string>;
}

/** Receives push messages in the browser and in the native shell, and tells the server where to send them. */
@Injectable({ providedIn: 'root' })
export class FcmService {
  private readonly logger = new Logger('FcmService');
  private readonly platform = inject(PlatformService);
  private readonly events = inject(EventQueueService);
  private readonly toasts = inject(ToastService);
  private readonly tokens = inject(TokensService);
  private readonly session = inject(CurrentSession);
  private readonly storage = inject(StorageService);
  /**
   * Set with the first token, even an empty one, and kept from then on.
   */
  private messages?: Subscription;
  private token?: string;

  /**
   * To be called once: a second call would add another `ProfileLoaded` subscription, and each
   * would send the token. A browser without a `messagingSenderId` asks for no token; the
   * subscription is still made, but its sends end at the check for an empty token.
   */
  init(): void {
    if (this.platform.isHybrid()) {
      this.platform
        .ready()
        .then(() => this.requestPermissionsFcm())
        .catch((err: unknown) => this.logger.error('err', err));
    } else if (environment.firebaseConfig.messagingSenderId) {
      void this.requestPermissionFirebase();
    }
    this.events
      .on(AppEventsEnum.ProfileLoaded)
      .subscribe({ next: () => this.sendTokenToServer(), error: (err: unknown) => this.logger.error('err', err) });
  }

  /**
   * Keeps the token even when it cannot be sent yet. An empty one replaces the former too, so
   * after a withdrawn permission the next profile load sends nothing.
   */
  setToken(token: string): void {
    this.token = token;
    this.sendTokenToServer();
  }

  /** Runs when a token arrives and after every load of the profile: whichever comes last finds both. */
  sendTokenToServer(): void {
    if (!this.token) return this.logger.debug('Token is empty');
    if (!this.session.user()) return this.logger.debug('User not logged in');
    // The device would go on showing messages about clients when the window is long closed.
    if (!this.storage.isLasting) return this.logger.debug('The session ends with its window');
    this.tokens.send('fcm', this.token).subscribe({
      next: () => this.logger.debug('token saved to server'),
      error: (err: unknown) => this.logger.error('Token save error:', err),
    });
  }

  /** What clients have typed may stand in a message, so it shows as plain text. */
  showNotification(message: PushMessage): void {
    // Carries the whole message: `data` reaches listeners only this way, as the toast takes no
    // more than title and body.
    this.events.publish(AppEventsEnum.FcmNotificationReceived, message);
    const { title, body } = message.notification;
    this.toasts.info(body ?? '', title, { closeButton: true, timeOut: 60_000 });
  }

  private async requestPermissionsFcm(): Promise<void> {
    const { PushNotifications } = await import('@capacitor/push-notifications');
    // The listeners are added before `register` is called, so that the token which it brings about
    // finds somebody waiting.
    await PushNotifications.addListener('registration', ({ value }) => this.setToken(value));
    await PushNotifications.addListener('registrationError', (err) => this.logger.debug('err', err));
    await PushNotifications.addListener('pushNotificationReceived', ({ title, body, data }) =>
      this.showNotification({ notification: { title, body }, data: data as Record<string, string> }),
    );
    await PushNotifications.addListener('pushNotificationActionPerformed', ({ actionId, inputValue }) =>
      this.logger.debug('action', actionId, inputValue),
    );
    try {
      const { receive } = await PushNotifications.requestPermissions();
      // A refusal is no error: the listeners stay, but the device is not registered and no token
      // is asked for.
      if (receive !== 'granted') return;
    } catch (err) {
      return this.logger.error('requestPermissions error', err);
    }
    await PushNotifications.register().catch((err: unknown) => this.logger.error('register fcm error', err));
  }

  private async requestPermissionFirebase(): Promise<void> {
    try {
      const { requestPermission } = await import('./browser-messaging');
      await requestPermission();
    } catch (err) {
      return this.logger.error('requestPermissionFirebase error:', err);
    }
    // Reached after a refusal too, since `requestPermission` resolves then. `tokens` first gives
    // an empty token and can give a real one when the permission changes.
    await this.getTokenFirebase();
  }

  private async getTokenFirebase(): Promise<void> {
    const { tokens, foregroundMessages } = await import('./browser-messaging');
    tokens().subscribe({
      next: (token) => {
        this.setToken(token);
        // One listener is enough: a second one would show every message twice.
        this.messages ??= foregroundMessages().subscribe({
          next: (message) => this.showNotification(message),
          error: (err: unknown) => this.logger.error('err', err),
        });
      },
      error: (err: unknown) => this.logger.error('getTokenFirebase error:', err),
    });
  }
}
