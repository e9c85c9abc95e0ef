import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Logger } from '../log/logger';
import { PlatformService } from './platform.service';

/** Opens pages of other sites without leaving the application. An empty address opens nothing. */
@Injectable({ providedIn: 'root' })
export class InAppBrowserService {
  private readonly logger = new Logger('InAppBrowserService');
  private readonly document = inject(DOCUMENT);
  private readonly platform = inject(PlatformService);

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
