/*
 * Shows a form's colour and changes it through a dialog. The control and the dialog write colours
 * differently, so `color` translates on the way in and `changeColor` on the way out. The dialog
 * gets a copy of the present colour and hands back a new one, and the control is written only
 * then.
 */
import { ChangeDetectionStrategy, Component, computed, forwardRef, inject, input } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { ModalStyleEnum } from '../../../styles/style.enums';
import { DialogOpener, type DialogOptions } from '../../dialogs/dialog-opener';
import { IconComponent } from '../../basics/icon/icon.component';
import { BaseFormControl } from '../base-form-control';
import { followed } from '../../forms/followed';
import { FormLabelComponent } from '../label/form-label.component';
import type { ColorPickerModalComponent, Colour } from './color-picker-modal.component';

const dialogOptions: DialogOptions = {
  mobile: { windowClass: 'modal-fade-in' },
  desktop: { windowClass: ModalStyleEnum.style1 },
};

/** The colour of a record, held as six digits, "ff6801", or as nothing. */
@Component({
  selector: 'vn-form-color-picker',
  imports: [FormLabelComponent, IconComponent],
  templateUrl: './color-picker.component.html',
  styleUrls: ['../field.css', './color-picker.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => ColorPickerComponent), multi: true }],
})
export class ColorPickerComponent extends BaseFormControl<string> {
  readonly label = input<string>();
  /** Both are shown as they are: callers translate them. */
  readonly placeholder = input('Color');
  readonly note = input<string>();

  protected readonly icons = IconsEnum;
  protected readonly isDisabled = computed(() => followed(this.control).disabled);
  protected readonly color = computed((): Colour => {
    const { value } = followed(this.control);
    // An empty string counts as no colour, just like null.
    return { hex: value ? `#${value}` : 'transparent' };
  });
  private readonly dialogs = inject(DialogOpener);

  async changeColor(): Promise<void> {
    // Any rejection of the dialog's promise ends as null and is treated as no choice: the control
    // keeps its value and isn't marked as dirty.
    const colour = await this.dialogs
      .open<ColorPickerModalComponent, never, Colour>({
        // Loaded on first use. The import at the top of the file must stay a type import, or the
        // dialog would be bundled with this field.
        screen: () => import('./color-picker-modal.component').then((file) => file.ColorPickerModalComponent),
        inputs: { color: this.color() },
        options: dialogOptions,
      })
      .catch(() => null);
    if (!colour) return;
    this.control.markAsDirty();
    // "#ff6801" is stored as "ff6801", and "transparent" as null.
    this.control.setValue(colour.hex === 'transparent' ? null : colour.hex.slice(1));
  }
}
