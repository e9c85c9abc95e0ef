import { inject, Injectable } from '@angular/core';
import { DialogStack } from '../dialog-stack.service';
import { defaultSettings, type ConfirmationEvent, type ConfirmationSettings } from './confirmation-settings';
import { ConfirmationComponent } from './confirmation.component';

/**
 * Asks the user before anything that cannot be undone. The setters describe the next sheet, `open` shows it. Each
 * feature module and each dialog has a service of its own, which shows one sheet at a time.
 */
@Injectable({ providedIn: 'root' })
export class ConfirmationService {
  private readonly dialogs = inject(DialogStack);
  private settings = { ...defaultSettings };
  /** The outcome of the open sheet. */
  private outcome?: Promise<true | undefined>;

  setTitle(title: string): this {
    return this.set({ title });
  }

  setLabel(label: string): this {
    return this.set({ label });
  }

  setImage(image: string): this {
    return this.set({ image });
  }

  setButtonsPosition(buttonsPosition: 'row' | 'column'): this {
    return this.set({ buttonsPosition });
  }

  setCloseButton(closeButton: boolean): this {
    return this.set({ closeButton });
  }

  setCloseButtonLabel(closeButtonLabel: string): this {
    return this.set({ closeButtonLabel });
  }

  setCloseButtonEvent(closeButtonEvent: ConfirmationEvent): this {
    return this.set({ closeButtonEvent });
  }

  setConfirmButtonLabel(confirmButtonLabel: string): this {
    return this.set({ confirmButtonLabel });
  }

  setConfirmButtonEvent(confirmButtonEvent: ConfirmationEvent): this {
    return this.set({ confirmButtonEvent });
  }

  resetAll(): void {
    this.settings = { ...defaultSettings };
  }

  /**
   * Resolves with true after a plain "Confirm", with no value after the event of either button; rejects when the sheet
   * is dismissed. While a sheet is open, a second call gets the outcome of the first and shows nothing.
   */
  open(): Promise<true | undefined> {
    if (this.outcome) return this.outcome;
    const dialog = this.dialogs.open(
      ConfirmationComponent,
      { settings: { ...this.settings } },
      { windowClass: 'modal-alert-sheet', role: 'alertdialog', centered: true, keyboard: this.settings.closeButton },
    );
    this.outcome = (dialog.result as Promise<true | undefined>).finally(() => {
      this.resetAll();
      this.outcome = undefined;
    });
    // A dismissal is no fault, so that nobody has to handle it.
    this.outcome.catch(() => undefined);
    return this.outcome;
  }

  private set(settings: Partial<ConfirmationSettings>): this {
    Object.assign(this.settings, settings);
    return this;
  }
}
