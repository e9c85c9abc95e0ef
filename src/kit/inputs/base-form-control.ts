import { computed, Directive, inject, input, type OnInit, type Provider } from '@angular/core';
import {
  ControlContainer,
  type ControlValueAccessor,
  type FormArray,
  type FormControl,
  type FormGroup,
} from '@angular/forms';
import { followed, refreshFollowers } from '../forms/followed';
import { isRequired } from './is-required';
import { uniqueId } from '../unique-id';

/** For the `viewProviders` of an input whose template places other inputs on the controls of the same form. */
export const parentForm: Provider = {
  provide: ControlContainer,
  useFactory: () => inject(ControlContainer, { skipSelf: true }),
};

/**
 * The base of every shared input. The inner element is bound to the parent form's own control, which alone holds the
 * value, the errors, the touched mark and the disabled state. Each input provides itself as the value accessor of its
 * host element, so that the parent can write `formControlName` there.
 */
// A title written as an attribute would also be the browser's own tooltip.
@Directive({ host: { '[attr.title]': 'null' } })
export abstract class BaseFormControl<Value = unknown> implements ControlValueAccessor, OnInit {
  readonly formControlName = input<string>();

  protected readonly innerControlContainer = inject(ControlContainer);
  form!: FormGroup | FormArray;
  /** Missing on inputs that work on a whole array. */
  control!: FormControl<Value | null>;
  readonly id = `input_${uniqueId()}`;
  readonly errorsId = `${this.id}_errors`;
  readonly showsErrors = computed(() => followed(this.control).invalid && this.control.touched);
  readonly isRequired = computed(() => isRequired(followed(this.control)));

  ngOnInit(): void {
    this.onInit();
  }

  onInit(): void {
    this.form = this.innerControlContainer.control as FormGroup | FormArray;
    const name = this.formControlName();
    this.control = (name === undefined ? null : this.form.get([name])) as FormControl<Value | null>;
  }

  /** No value passes here. The call tells of values set without an event, which would otherwise not show. */
  writeValue(): void {
    if (this.control) refreshFollowers(this.control);
  }

  registerOnChange(): void {
    // The inner element writes into the control itself.
  }

  registerOnTouched(): void {
    // The inner element marks the control itself.
  }

  /** For inputs of several fields: going from one of them to the next is not leaving. */
  protected leave({ currentTarget, relatedTarget }: FocusEvent): void {
    if (!(currentTarget as HTMLElement).contains(relatedTarget as Node | null)) this.control.markAsTouched();
  }
}
