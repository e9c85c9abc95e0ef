/*
 * Wraps one radio button so that `formControlName` can be put on it. It holds only the texts and
 * the value that the button stands for; the imported RadioFieldDirective marks the button and
 * writes to the control. Buttons bound to the same control make up one group.
 */
import { ChangeDetectionStrategy, Component, forwardRef, input } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { IconsEnum } from '../../basics/icon/icons.enum';
import { IconComponent } from '../../basics/icon/icon.component';
import { BaseFormControl } from '../base-form-control';
import { RadioFieldDirective } from './radio-field.directive';

/** One choice of several that share a control. All texts are shown as they are: callers translate them. */
@Component({
  selector: 'vn-form-radio',
  imports: [IconComponent, RadioFieldDirective],
  templateUrl: './form-radio.component.html',
  styleUrl: './form-radio.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => FormRadioComponent), multi: true }],
})
export class FormRadioComponent extends BaseFormControl {
  /**
   * Goes into the control when the button is chosen. Left out, it is undefined, which matches null
   * and '' as well.
   */
  readonly value = input<unknown>();
  readonly label = input<string>();
  readonly subtext = input<string>();
  readonly example = input<string>();

  protected readonly icons = IconsEnum;
}
