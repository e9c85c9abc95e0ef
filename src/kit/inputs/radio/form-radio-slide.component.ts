import { ChangeDetectionStrategy, Component, computed, forwardRef, input } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { TranslatePipe } from '../../../core/texts/translator';
import { BaseFormControl } from '../base-form-control';
import { followed } from '../../forms/followed';
import { FormLabelComponent } from '../label/form-label.component';
import { isSameChoice, RadioFieldDirective } from './radio-field.directive';

export interface RadioSlideChoice {
  /** What the control receives; any kind of no value is one choice. */
  value: unknown;
  title: string;
}

/** A few short choices side by side, with a block that slides to the chosen one. */
@Component({
  selector: 'vn-form-radio-slide',
  imports: [FormLabelComponent, RadioFieldDirective, TranslatePipe],
  templateUrl: './form-radio-slide.component.html',
  styleUrl: './form-radio-slide.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => FormRadioSlideComponent), multi: true }],
})
export class FormRadioSlideComponent extends BaseFormControl {
  readonly label = input<string>();
  readonly data = input<readonly RadioSlideChoice[]>([]);

  /** -1 while the value is none of the choices: then no block shows. */
  protected readonly chosen = computed(() => {
    const { value } = followed(this.control);
    return this.data().findIndex((choice) => isSameChoice(choice.value, value));
  });
}
