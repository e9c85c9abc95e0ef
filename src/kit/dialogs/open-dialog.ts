import { Subject } from 'rxjs';
import { uniqueId } from '../unique-id';

/** What the pieces inside a dialog know of it. */
export class OpenDialog {
  /** Ids for the texts that name and describe the dialog to screen readers. */
  readonly titleId = `dialog-title-${uniqueId()}`;
  readonly textId = `dialog-text-${uniqueId()}`;
  /** Emits in the moment in which the dialog is closed or dismissed, long before it has left the page. */
  readonly ended = new Subject<void>();
  hasEnded = false;
  /** While true neither Escape nor the back button dismisses it. */
  isBusy = false;
  /** Asked before the user leaves it, by whatever way. The dialog stays when the promise rejects. */
  mayLeave?: () => Promise<unknown>;
  /** Whether it holds more than changed fields that would be lost. */
  hasChanges?: () => boolean;

  leave(dismiss: () => void): void {
    if (!this.mayLeave) return dismiss();
    this.mayLeave().then(dismiss, () => undefined);
  }
}
