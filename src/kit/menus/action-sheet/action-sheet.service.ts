import { ApplicationRef, createComponent, DOCUMENT, inject, Injectable, type ComponentRef } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { MobileModalService } from '../../dialogs/mobile-modal/mobile-modal.service';
import { ActionSheet, type ActionSheetEntry } from './action-sheet';

/** Milliseconds that a sheet takes to slide away. */
const closing = 100;

/** Builds action sheets from code: wait for `create`, then `setTitle` if there is one, then `open`. */
@Injectable({ providedIn: 'root' })
export class ActionSheetService {
  private readonly logger = new Logger('ActionSheetService');
  private readonly application = inject(ApplicationRef);
  private readonly document = inject(DOCUMENT);
  private readonly frames = inject(MobileModalService);
  private sheet?: ComponentRef<ActionSheet>;
  private title = '';
  private inDestroy = false;

  /** Replaces the sheet that is open. One that is just closing is not replaced: the new one does not appear. */
  async create(items: readonly ActionSheetEntry[]): Promise<void> {
    if (this.inDestroy) {
      this.logger.error('err', 'The last sheet is still closing.');
      return;
    }
    await this.destroyActionSheetMenu();
    this.sheet = createComponent(ActionSheet, { environmentInjector: this.application.injector });
    this.sheet.setInput('items', items);
    this.sheet.setInput('closeButton', true);
    this.sheet.instance.closed.subscribe(() => void this.destroyActionSheetMenu());
    this.application.attachView(this.sheet.hostView);
    this.getParentViewContainer().appendChild(this.sheet.location.nativeElement as HTMLElement);
  }

  /** Belongs to the next sheet alone. */
  setTitle(title: string): void {
    this.title = title;
  }

  open(): void {
    if (!this.sheet || this.inDestroy) return;
    this.sheet.setInput('title', this.title);
    this.sheet.changeDetectorRef.detectChanges();
    this.sheet.instance.open();
  }

  async destroyActionSheetMenu(): Promise<void> {
    if (!this.sheet || this.inDestroy) return;
    this.inDestroy = true;
    this.sheet.instance.close();
    await new Promise((resolve) => setTimeout(resolve, closing));
    this.sheet.destroy();
    this.sheet = undefined;
    this.title = '';
    this.inDestroy = false;
  }

  /** In a dialog the sheet goes when the dialog goes. */
  private getParentViewContainer(): Element {
    const frame = this.frames.getLastActiveModalInstance();
    return frame?.modalWrapper().nativeElement ?? this.document.querySelector('app-root')!;
  }
}
