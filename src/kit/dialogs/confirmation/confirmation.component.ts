import { ChangeDetectionStrategy, Component, inject, model, signal } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { Logger } from '../../../core/log/logger';
import { ToastService } from '../../../core/toast/toast.service';
import { FormButtonComponent } from '../../basics/button/form-button.component';
import { OpenDialog } from '../open-dialog';
import { defaultSettings, type ConfirmationEvent, type ConfirmationSettings } from './confirmation-settings';

/** The sheet that `ConfirmationService` opens. */
@Component({
  selector: 'vn-confirmation',
  imports: [FormButtonComponent, TranslatePipe],
  templateUrl: './confirmation.component.html',
  styleUrl: './confirmation.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConfirmationComponent {
  readonly settings = model<ConfirmationSettings>(defaultSettings);

  protected readonly icons = IconsEnum;
  protected readonly dialog = inject(OpenDialog);
  private readonly activeModal = inject(NgbActiveModal);
  private readonly notices = inject(ToastService);
  private readonly logger = new Logger('ConfirmationComponent');

  protected readonly disableButtons = signal(false);
  protected readonly closeButtonPromise = signal<Promise<void> | null>(null);
  protected readonly confirmButtonPromise = signal<Promise<void> | null>(null);

  protected dismiss(): void {
    this.activeModal.dismiss();
  }

  protected cancel(): void {
    if (this.disableButtons()) return;
    const event = this.settings().closeButtonEvent;
    if (event) this.closeButtonPromise.set(this.run(event));
    else this.dismiss();
  }

  /** The second click of a double click comes before the button shows that it is busy. */
  protected confirm(): void {
    if (this.disableButtons()) return;
    const event = this.settings().confirmButtonEvent;
    if (event) this.confirmButtonPromise.set(this.run(event));
    else this.activeModal.close(true);
  }

  /** Closes the sheet once the event has succeeded; after a failure the user may try again. */
  private async run(event: ConfirmationEvent): Promise<void> {
    this.setBusy(true);
    this.notices.beginTry();
    try {
      await event();
      this.activeModal.close();
    } catch (err) {
      // A refusal has no reason.
      if (err) this.logger.error('err', err);
      this.setBusy(false);
    }
  }

  /** Dismissed while it works, the sheet would report a cancelled step that succeeds all the same. */
  private setBusy(isBusy: boolean): void {
    this.disableButtons.set(isBusy);
    this.dialog.isBusy = isBusy;
  }
}
