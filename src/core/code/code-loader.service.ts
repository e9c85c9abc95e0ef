import { inject, Injectable } from '@angular/core';
import { Logger } from '../log/logger';
import { ToastService } from '../toast/toast.service';
import { CodeIsGone, fetchCode } from './fetch-code';
import { PageLoaderService } from './page-loader.service';

/** Gets the code of pages and dialogs when they are first wanted, and says so when it does not come. */
@Injectable({ providedIn: 'root' })
export class CodeLoader {
  private readonly logger = new Logger('CodeLoader');
  private readonly loader = inject(PageLoaderService);
  private readonly toasts = inject(ToastService);

  async load<Code>(load: () => Promise<Code>): Promise<Code> {
    await this.fetch(load);
    return load();
  }

  /** Rejects when a file did not come. The same call may succeed later. */
  async fetch(...loads: (() => unknown)[]): Promise<void> {
    const end = this.loader.begin();
    try {
      await Promise.all(loads.map(fetchCode));
    } catch (err) {
      this.logger.error('err', err);
      if (err instanceof CodeIsGone) this.offerReload();
      else this.toasts.error('No internet connection!');
      throw err;
    } finally {
      end();
    }
  }

  /** Whoever has something to save first may close it. */
  private offerReload(): void {
    const options = { closeButton: true, onTap: () => location.reload() };
    this.toasts.error('Page reload is necessary.', 'Application has update!', options);
  }
}
