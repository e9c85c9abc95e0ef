import { inject, Injectable, signal } from '@angular/core';
import { environment } from '../../../core/environment/environment';
import { Logger } from '../../../core/log/logger';
import { PlatformService } from '../../../core/platform/platform.service';
import { ToastService } from '../../../core/toast/toast.service';
import { JsonApiClient } from '../../../json-api/json-api-client';

/** Knows which build is running and on what, and clears what the device has kept of server and application. */
@Injectable({ providedIn: 'root' })
export class RunningBuild {
  private readonly logger = new Logger('RunningBuild');
  private readonly toasts = inject(ToastService);
  private readonly records = inject(JsonApiClient);
  private readonly platform = inject(PlatformService);

  readonly environment = environment;
  readonly platforms = this.platform.platforms().join(', ');
  /** The web bundle that a live update has installed in the native shell. */
  readonly liveUpdateVersion = signal('');

  constructor() {
    if (this.platform.isHybrid()) void this.readLiveUpdateVersion();
  }

  async clearCache(): Promise<void> {
    try {
      await this.records.clearCache();
      if ('caches' in window) await Promise.all((await caches.keys()).map((name) => caches.delete(name)));
      this.toasts.info('Application cache cleared.');
    } catch (err) {
      this.logger.error('err', err);
    }
  }

  private async readLiveUpdateVersion(): Promise<void> {
    try {
      const { LiveUpdate } = await import('@capawesome/capacitor-live-update');
      this.liveUpdateVersion.set((await LiveUpdate.getCurrentBundle()).bundleId ?? '');
    } catch (err) {
      this.logger.error('err', err);
    }
  }
}
