import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { environment } from '../../core/environment/environment';
import { TranslatePipe } from '../../core/texts/translator';
import { Logger } from '../../core/log/logger';
import { PlatformService } from '../../core/platform/platform.service';
import { TimezoneDatePipe } from '../../core/time/date.pipes';
import { ToastService } from '../../core/toast/toast.service';
import { JsonApiClient } from '../../json-api/json-api-client';
import { FormButtonComponent } from '../../kit/basics/button/form-button.component';
import { DesktopModalBodyComponent } from '../../kit/dialogs/desktop-modal/desktop-modal-slots';
import { DesktopModalComponent } from '../../kit/dialogs/desktop-modal/desktop-modal.component';

/** Tells which build is running, and clears what the device has kept of server and application. */
@Component({
  selector: 'app-about-application-form',
  imports: [DesktopModalBodyComponent, DesktopModalComponent, FormButtonComponent, TimezoneDatePipe, TranslatePipe],
  templateUrl: './about-application-form.component.html',
  styleUrl: './about-application-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AboutApplicationFormComponent {
  private readonly logger = new Logger('AboutApplicationFormComponent');
  private readonly toasts = inject(ToastService);
  private readonly records = inject(JsonApiClient);
  private readonly platform = inject(PlatformService);

  protected readonly environment = environment;
  protected readonly platforms = this.platform.platforms().join(', ');
  /** The web bundle that a live update has installed in the native shell. */
  protected readonly liveUpdateVersion = signal('');
  protected readonly clearing = signal<Promise<void> | null>(null);

  constructor() {
    if (this.platform.isHybrid()) void this.readLiveUpdateVersion();
  }

  protected clearCache(): void {
    this.clearing.set(this.clear());
  }

  private async clear(): Promise<void> {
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
