import { Directive } from '@angular/core';
import {
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  type AbstractControl,
  type ValidationErrors,
  type Validator,
} from '@angular/forms';
import { TextFieldAccessor } from '../text-field-accessor';

const beingTyped = /^-?\d*\.?\d*$/;
const finished = /^-?(\d+(\.\d+)?|\.\d+)$/;
/** Thousands with marks between them, up to the sign after which the decimals follow: "1.234,5", or "1.234." */
const grouped = /^-?\d+(\.\d{3})+(\.$|,\d*$)|^-?\d+(,\d{3})+\.\d*$/;

/**
 * A text field for numbers. The browsers' own number field empties itself at a comma, and 12,5 becomes 5. Here a comma
 * turns into a point, 1.234,50 into 1234.50, and what is no number stays as it was typed, with an error.
 */
@Directive({
  selector: 'input[vnNumberField]',
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: NumberFieldDirective, multi: true },
    { provide: NG_VALIDATORS, useExisting: NumberFieldDirective, multi: true },
  ],
  host: {
    '(beforeinput)': 'refuseSecondPoint($event)',
    '(input)': 'read()',
    '(blur)': 'leave()',
  },
})
export class NumberFieldDirective extends TextFieldAccessor implements Validator {
  writeValue(value: string | number | null | undefined): void {
    // A screen that writes back what it heard must not take away the point after which a digit follows.
    if (String(value ?? '') !== this.value()) this.field.value = String(value ?? '');
  }

  validate({ value }: AbstractControl<string | number | null | undefined>): ValidationErrors | null {
    return finished.test(String(value ?? '0') || '0') ? null : { pattern: true };
  }

  protected refuseSecondPoint(event: InputEvent): void {
    if (event.data !== '.' && event.data !== ',') return;
    const { value, selectionStart, selectionEnd } = this.field;
    const [start, end] = [value.slice(0, selectionStart ?? 0), value.slice(selectionEnd ?? 0)];
    if (/[.,]/.test(start + end) && !grouped.test(start + event.data + end)) event.preventDefault();
  }

  protected read(): void {
    const typed = this.field.value;
    const text = readNumber(typed);
    if (text !== typed && beingTyped.test(text)) {
      const afterCaret = typed.length - (this.field.selectionEnd ?? typed.length);
      this.field.value = text;
      this.field.setSelectionRange(text.length - afterCaret, text.length - afterCaret);
    }
    this.change(this.value());
  }

  protected leave(): void {
    this.field.value = this.value();
    this.touch();
  }

  /** The typed text without a point at its end, after which no digit has come yet. */
  private value(): string {
    const text = this.field.value;
    return beingTyped.test(text) ? text.replace(/(?<=\d)\.$/, '') : text;
  }
}

function readNumber(typed: string): string {
  const text = typed.replace(/\s/g, '');
  if (!grouped.test(text)) return text.replace(',', '.');
  const [, whole, decimals] = /^(.*)[.,](.*)$/.exec(text)!;
  return `${whole!.replace(/[.,]/g, '')}.${decimals}`;
}
