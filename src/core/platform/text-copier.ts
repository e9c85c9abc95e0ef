import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Logger } from '../log/logger';
import { ToastService } from '../toast/toast.service';

/** Copies texts to the clipboard. */
@Injectable({ providedIn: 'root' })
export class TextCopier {
  private readonly logger = new Logger('TextCopier');
  private readonly toasts = inject(ToastService);
  private readonly clipboard = inject(DOCUMENT).defaultView?.navigator.clipboard;

  /** The notice, a translation key, follows only when the text is there. Without a text nothing happens. */
  async copy(text: string | null | undefined, notice?: string): Promise<void> {
    if (!text) return;
    try {
      // Browsers offer no clipboard to pages without HTTPS.
      if (!this.clipboard) throw new Error('There is no clipboard.');
      await this.clipboard.writeText(text);
      if (notice) this.toasts.info(notice);
    } catch (err) {
      this.logger.error('err', err);
    }
  }
}
