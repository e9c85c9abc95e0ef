import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { TranslatePipe } from '../../../core/texts/translator';
import { followed } from '../../forms/followed';
import { isRequired } from '../is-required';

/** The label above a control, with a star when the control may not stay empty. */
@Component({
  selector: 'vn-form-label',
  imports: [TranslatePipe],
  templateUrl: './form-label.component.html',
  styleUrl: './form-label.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormLabelComponent {
  readonly control = input<AbstractControl | null>();
  readonly label = input<string>();
  readonly sublabel = input<string>();
  /** The id of the element that the label names. */
  readonly forId = input<string>();

  readonly validator = computed(() => {
    const control = this.control();
    return !!control && isRequired(followed(control));
  });
}
