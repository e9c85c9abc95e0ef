import { Directive, input } from '@angular/core';
import {
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  type AbstractControl,
  type FormControl,
  type ValidationErrors,
  type Validator,
} from '@angular/forms';
import { TextFieldAccessor } from '../../kit/inputs/text-field-accessor';
import type { Country } from '../../records/country';
import { onlyDigits, readPhoneNumber, withoutOwnZero } from './phone-number';

const longest = 20;

/**
 * A field for the digits of a phone number beside its country. The control always holds what can be dialled after the
 * country's code; the field shows the same once somebody has finished typing.
 */
@Directive({
  selector: 'input[vnPhoneField]',
  exportAs: 'vnPhoneField',
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: PhoneFieldDirective, multi: true },
    { provide: NG_VALIDATORS, useExisting: PhoneFieldDirective, multi: true },
  ],
  host: { '(input)': 'read($event)', '(change)': 'finish()', '(blur)': 'leave()' },
})
export class PhoneFieldDirective extends TextFieldAccessor implements Validator {
  /** Holds the country. A number written with another country's code changes it. */
  readonly country = input.required<FormControl<Country | null>>({ alias: 'vnPhoneField' });
  readonly countries = input.required<readonly Country[]>();

  private isTyping = false;

  writeValue(value: string | null | undefined): void {
    this.isTyping = false;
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

  /** Reads the number again beside a country that was just chosen. */
  reread(): void {
    this.take(this.field.value);
  }

  protected read(event: Event): void {
    const { value } = this.field;
    this.keepDigits();
    this.change(withoutOwnZero(this.field.value, this.chosenCountry()));
    this.isTyping = !isWhole(event as InputEvent);
    if (!this.isTyping) this.take(value);
  }

  protected finish(): void {
    if (this.isTyping) this.take(this.field.value);
  }

  protected leave(): void {
    this.finish();
    this.touch();
  }

  private take(written: string): void {
    this.isTyping = false;
    const chosen = this.chosenCountry();
    const found = readPhoneNumber(written, this.countries(), chosen);
    if (found && found.country !== chosen) this.country().setValue(found.country);
    this.field.value = (found?.number ?? onlyDigits(written)).slice(0, longest);
    this.change(this.field.value);
  }

  /** From the list, since a form may hold no more than the country's id. */
  private chosenCountry(): Country | null {
    const id = this.country().value?.id;
    return this.countries().find((country) => country.id === id) ?? null;
  }

  /** What is too long is cut from what has just come in, not from the end. */
  private keepDigits(): void {
    const { value, selectionEnd } = this.field;
    const caret = selectionEnd ?? value.length;
    const after = onlyDigits(value.slice(caret));
    const before = onlyDigits(value.slice(0, caret)).slice(0, Math.max(0, longest - after.length));
    if (value === before + after) return;
    this.field.value = before + after;
    this.field.setSelectionRange(before.length, before.length);
  }
}

/** Pasted, dropped or filled in by the browser, which names no type then. */
function isWhole({ inputType }: InputEvent): boolean {
  return !inputType || /^insert(From|Replacement)/.test(inputType);
}
