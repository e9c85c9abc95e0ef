/*
 * Turns the errors of one control into the messages to show, in a computed list that is empty
 * while the control is missing, valid or untouched.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconComponent } from '../../basics/icon/icon.component';
import { followed } from '../../forms/followed';

/**
 * The order here is the order on the screen. An error whose key is not listed, such as one from a
 * form's own rule, makes the field invalid but brings no message.
 */
const messages: [error: string, message: string][] = [
  ['required', 'This field is required'],
  ['minlength', 'This field is too short'],
  ['maxlength', 'This field is too long'],
  ['pattern', 'Invalid value for this field'],
  ['email', 'Invalid email for this field'],
  ['min', 'Invalid minimum value'],
  ['max', 'Invalid maximum value'],
  ['compareError', 'This value is too small'],
  // An error of a whole form: place its messages below the end.
  ['timeBeforeError', 'This value is too small'],
];

/** Says under a field what is wrong with it, once the user has been there. */
@Component({
  selector: 'vn-form-errors',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './form-errors.component.html',
  styleUrl: './form-errors.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormErrorsComponent {
  readonly control = input<AbstractControl | null>();

  protected readonly icons = IconsEnum;
  protected readonly messages = computed(() => {
    const control = this.control();
    // A control's own properties are no signals, so it is read through followed(), and before
    // touched, to have the list computed again when the control changes.
    if (!control || !followed(control).invalid || !control.touched) return [];
    return messages.filter(([error]) => control.hasError(error)).map(([, message]) => message);
  });
}
