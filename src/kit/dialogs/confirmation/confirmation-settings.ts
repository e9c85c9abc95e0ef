export type ConfirmationEvent = () => Promise<unknown>;

/** What one sheet shows; all texts are translation keys. */
export interface ConfirmationSettings {
  title: string;
  /** May hold markup: pass what people have typed through `escapeMarkup` first. */
  label: string;
  image?: string;
  buttonsPosition: 'row' | 'column';
  /** Shows the close icon and the cancel button, and lets Escape close the sheet. */
  closeButton: boolean;
  closeButtonLabel: string;
  confirmButtonLabel: string;
  closeButtonEvent?: ConfirmationEvent;
  confirmButtonEvent?: ConfirmationEvent;
}

export const defaultSettings: Readonly<ConfirmationSettings> = {
  title: 'Confirmation',
  label: 'Are you sure?',
  buttonsPosition: 'row',
  closeButton: true,
  closeButtonLabel: 'Cancel',
  confirmButtonLabel: 'Confirm',
};
