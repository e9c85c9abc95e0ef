import { Directive, input } from '@angular/core';
import type { BaseFormControl } from './base-form-control';

/** Gives the element that an input is built around its id, its look and what screen readers should know. */
@Directive({
  selector: '[vnField]',
  host: {
    class: 'field',
    '[id]': 'vnField().id',
    '[class.wrong]': 'vnField().showsErrors()',
    '[attr.aria-invalid]': 'vnField().showsErrors() || null',
    '[attr.aria-describedby]': 'vnField().showsErrors() ? vnField().errorsId : null',
    '[attr.aria-required]': 'vnField().isRequired() || null',
  },
})
export class FieldDirective {
  readonly vnField = input.required<BaseFormControl>();
}
