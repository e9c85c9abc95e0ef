import { Location } from '@angular/common';
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { App } from '@capacitor/app';
import { Keyboard } from '@capacitor/keyboard';
import { ScreenOrientation } from '@capacitor/screen-orientation';
import { SplashScreen } from '@capacitor/splash-screen';
import { AppUpdate, AppUpdateAvailability } from '@capawesome/capacitor-app-update';
import { LiveUpdate } from '@capawesome/capacitor-live-update';
import { ConfirmationService } from '../kit/dialogs/confirmation/confirmation.service';
import { DialogStack } from '../kit/dialogs/dialog-stack.service';
import { settings } from '../core/environment/environment';
import { Logger } from '../core/log/logger';
import { PlatformService } from '../core/platform/platform.service';
import { deepLinkPath } from './deep-link';

/** What the application does only inside the native shell. Loaded there and nowhere else. */
@Injectable({ providedIn: 'root' })
export class NativeShellService {
  private readonly logger = new Logger('NativeShellService');
  private readonly document = inject(DOCUMENT);
  private readonly location = inject(Location);
  private readonly router = inject(Router);
  private readonly dialogs = inject(DialogStack);
  private readonly platform = inject(PlatformService);
  /** Of its own: the question about the store must not join another open one. */
  private readonly confirmation = new ConfirmationService();
  private isAsking = false;

  async start(): Promise<void> {
    await App.addListener('appUrlOpen', ({ url }) => this.openDeepLink(url));
    await App.addListener('backButton', () => {
      if (!this.dialogs.dismissTop()) this.location.back();
    });
    await this.platform.ready();
    this.keyboardStateWatcher();
    this.screenOrientationLock();
    this.confirmRunningVersion();
    this.platform.resume().subscribe({
      next: () => {
        this.confirmRunningVersion();
        void this.checkNativeVersionUpdate();
      },
      error: (err: unknown) => this.logger.error('Platform resume error', err),
    });
    await SplashScreen.hide();
    await this.checkNativeVersionUpdate();
  }

  /** Whoever has an older application than the store can only go to the store. */
  async checkNativeVersionUpdate(): Promise<void> {
    const { updateAvailability } = await AppUpdate.getAppUpdateInfo();
    // Each return to the application looks again, also while the question is open.
    if (this.isAsking || updateAvailability !== AppUpdateAvailability.UPDATE_AVAILABLE) return;
    this.isAsking = true;
    this.confirmation
      .setCloseButton(false)
      .setTitle('Application update available')
      .setLabel('Please download application update from store')
      .setConfirmButtonLabel('Download update')
      .open()
      .then(() => AppUpdate.openAppStore())
      .catch((err: unknown) => this.logger.error('App update confirmation error', err))
      .finally(() => {
        this.isAsking = false;
        void this.checkNativeVersionUpdate();
      });
  }

  private openDeepLink(url: string): void {
    const path = deepLinkPath(url, settings.webHostSuffix);
    this.logger.debug('DeepLink slug', path);
    if (!path) return;
    // The page would open below them, where nobody sees it.
    if (!this.dialogs.holdChanges()) this.dialogs.dismissAll();
    this.router.navigateByUrl(path).catch((err: unknown) => this.logger.error('err', err));
  }

  private keyboardStateWatcher(): void {
    const { classList } = this.document.body;
    void Keyboard.addListener('keyboardWillShow', () => classList.add('keyboard'));
    void Keyboard.addListener('keyboardWillHide', () => classList.remove('keyboard'));
  }

  private screenOrientationLock(): void {
    const change = this.platform.isTablet()
      ? ScreenOrientation.unlock()
      : ScreenOrientation.lock({ orientation: 'portrait' });
    change.catch((err: unknown) => this.logger.error('err', err));
  }

  /** Otherwise the live-update plugin takes the version for a broken one and goes back to the former. */
  private confirmRunningVersion(): void {
    LiveUpdate.ready()
      .then((answer) => this.logger.debug('Live update', answer))
      .catch((err: unknown) => this.logger.error('err', err));
  }
}
