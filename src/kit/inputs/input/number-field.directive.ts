import { Directive, effect, inject, Injector, input } from '@angular/core';
import {
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  NgControl,
  type AbstractControl,
  type ValidationErrors,
  type Validator,
} from '@angular/forms';
import { TextFieldAccessor } from '../text-field-accessor';

const beingTyped = /^-?\d*\.?\d*$/;
const finished = /^-?(?:\d+(?:\.(\d+))?|\.(\d+))$/;
/** Thousands with marks between them, up to the sign after which the decimals follow: "1.234,5", or "1.234." */
const grouped = /^-?\d+(\.\d{3})+(\.$|,\d*$)|^-?\d+(,\d{3})+\.\d*$/;

/**
 * A text field for numbers. The browsers' own number field empties itself at a comma, and 12,5 becomes 5. Here a comma
 * turns into a point, 1.234,50 into 1234.50, and what is no number stays as it was typed, with an error. So does 1,200: it
 * may mean twelve hundred, and would be read as 1.20.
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
  readonly decimals = input(2);

  private readonly injector = inject(Injector);
  /** As the user left it: a form that is filled anew puts it back. */
  private typed: string | null = null;
  private revalidate: () => void = () => undefined;

  constructor() {
    super();
    let checked = this.decimals();
    effect(() => {
      if (checked === this.decimals()) return;
      checked = this.decimals();
      this.revalidate();
    });
  }

  writeValue(value: string | number | null | undefined): void {
    // A screen that writes back what it heard must not take away the point after which a digit follows.
    if (String(value ?? '') !== this.value()) this.field.value = String(this.round(value) ?? '');
  }

  registerOnValidatorChange(revalidate: () => void): void {
    this.revalidate = revalidate;
  }

  validate({ value }: AbstractControl<string | number | null | undefined>): ValidationErrors | null {
    return this.countDecimals(value) <= this.decimals() ? null : { pattern: true };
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
    this.typed = this.value() || null;
    this.change(this.typed);
  }

  protected leave(): void {
    this.field.value = this.value();
    this.touch();
  }

  /** Shares and averages come with more decimals than anybody can type, and nobody should have to correct them. */
  private round(value: string | number | null | undefined): string | number | null | undefined {
    const { control } = this.injector.get(NgControl);
    const decimals = this.countDecimals(value);
    if (value === this.typed || decimals <= this.decimals() || decimals === Infinity) return value;
    const text = Number(value).toFixed(this.decimals());
    const rounded = typeof value === 'number' ? Number(text) : text;
    control?.setValue(rounded, { emitEvent: false, emitModelToViewChange: false });
    return rounded;
  }

  /** Too many to take where the value is no number at all. */
  private countDecimals(value: string | number | null | undefined): number {
    const parts = finished.exec(String(value ?? '') || '0');
    return parts ? (parts[1] ?? parts[2] ?? '').length : Infinity;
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
