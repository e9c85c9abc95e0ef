import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Logger } from '../log/logger';
import { ToastService } from '../toast/toast.service';

/** Copies texts to the clipboard. */
@Injectable({ providedIn: 'root' })
export class TextCopier {
  private readonly logger = new Logger('TextCopier');
  private readonly toasts = inject(ToastService);
  private readonly document = inject(DOCUMENT);
  private readonly clipboard = this.document.defaultView?.navigator.clipboard;

  /**
   * Says whether the text is there. Only then the notice follows, a translation key. Without a text nothing happens.
   */
  async copy(text: string | null | undefined, notice?: string): Promise<boolean> {
    if (!text) return false;
    try {
      await this.write(text);
    } catch (err) {
      this.logger.debug('Nothing may be copied', err);
      return false;
    }
    if (notice) this.toasts.info(notice);
    return true;
  }

  private async write(text: string): Promise<void> {
    try {
      // Browsers offer no clipboard to pages without HTTPS.
      if (!this.clipboard) throw new Error('There is no clipboard.');
      await this.clipboard.writeText(text);
    } catch (err) {
      if (!this.writeAsSelection(text)) throw err;
    }
  }

  /** The older way, which some web views still need: it copies what is selected, and this text takes its place. */
  private writeAsSelection(text: string): boolean {
    const replace = (event: ClipboardEvent) => {
      event.preventDefault();
      event.clipboardData?.setData('text/plain', text);
    };
    this.document.addEventListener('copy', replace);
    const isCopied = this.document.execCommand('copy');
    this.document.removeEventListener('copy', replace);
    return isCopied;
  }
}
