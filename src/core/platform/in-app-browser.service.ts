import { DOCUMENT, inject, Injectable } from '@angular/core';
import { environment } from '../environment/environment';
import { Logger } from '../log/logger';
import { ToastService } from '../toast/toast.service';
import { PlatformService } from './platform.service';

/** Opens pages of other sites without leaving the application. An empty address opens nothing. */
@Injectable({ providedIn: 'root' })
export class InAppBrowserService {
  private readonly logger = new Logger('InAppBrowserService');
  private readonly document = inject(DOCUMENT);
  private readonly platform = inject(PlatformService);
  private readonly toasts = inject(ToastService);

  /** Where money is paid the address must be safe: encrypted, or the server's own host. */
  openPayment(url: string): void {
    const address = URL.canParse(url) ? new URL(url) : null;
    const isOwn = !!address && URL.canParse(environment.api.url) && address.host === new URL(environment.api.url).host;
    if (address?.protocol === 'https:' || (address?.protocol === 'http:' && isOwn)) {
      this.open(url);
      return;
    }
    this.logger.error('This is no safe payment page', url);
    this.toasts.error('The payment page could not be opened. Please, contact our support.');
  }

  open(url: string): void {
    if (!url) return;
    if (!this.platform.isHybrid()) {
      this.document.defaultView?.open(url, '_blank', 'noopener');
      return;
    }
    import('@capacitor/browser')
      .then(({ Browser }) => Browser.open({ url }))
      .catch((err: unknown) => this.logger.error('err', err));
  }
}
