import { Directive, output } from '@angular/core';
import {
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  type AbstractControl,
  type ValidationErrors,
  type Validator,
} from '@angular/forms';
import { TextFieldAccessor } from '../../kit/inputs/text-field-accessor';

const longest = 20;

/** A field for the digits of a phone number: blanks, brackets and dashes of a pasted one fall away. */
@Directive({
  selector: 'input[vnPhoneField]',
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: PhoneFieldDirective, multi: true },
    { provide: NG_VALIDATORS, useExisting: PhoneFieldDirective, multi: true },
  ],
  host: { '(input)': 'read($event)', '(blur)': 'touch()' },
})
export class PhoneFieldDirective extends TextFieldAccessor implements Validator {
  /** A pasted or filled in number with its country's code: the digits of both. */
  readonly international = output<string>();

  writeValue(value: string | null | undefined): void {
    this.field.value = value ?? '';
  }

  /** Numbers from elsewhere may hold anything. They stay as they are until somebody corrects them. */
  validate({ value }: AbstractControl<string | null>): ValidationErrors | null {
    const errors = {
      ...(/\D/.test(value ?? '') && { pattern: true }),
      ...((value?.length ?? 0) > longest && { maxlength: true }),
    };
    return Object.keys(errors).length ? errors : null;
  }

  protected read(event: Event): void {
    const { value, selectionEnd } = this.field;
    const caret = selectionEnd ?? value.length;
    const after = digits(value.slice(caret));
    // What is too long is cut from what has just come in, not from the end.
    const before = digits(value.slice(0, caret)).slice(0, Math.max(0, longest - after.length));
    if (value !== before + after) {
      this.field.value = before + after;
      this.field.setSelectionRange(before.length, before.length);
    }
    this.change(before + after);
    const isTyped = (event as InputEvent).inputType === 'insertText';
    if (!isTyped && /^\s*(\+|00)/.test(value)) this.international.emit(digits(value).replace(/^00/, ''));
  }
}

function digits(text: string): string {
  return text.replace(/\D/g, '');
}
