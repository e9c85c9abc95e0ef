import { Directive, ElementRef, inject } from '@angular/core';
import { NG_VALIDATORS, type AbstractControl, type ValidationErrors, type Validator } from '@angular/forms';

/**
 * The browser hands over an empty text while a date or time is half typed, so that an optional field would be saved
 * without it and without a word. This makes it an error, as well as a year such as 0026.
 */
@Directive({
  selector: 'input[vnDateField]',
  providers: [{ provide: NG_VALIDATORS, useExisting: DateFieldDirective, multi: true }],
  host: { '[class.empty]': '!field.value && !isHalfTyped()', '(keyup)': 'check()', '(blur)': 'check()' },
})
export class DateFieldDirective implements Validator {
  protected readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private revalidate: () => void = () => undefined;
  private wasHalfTyped = false;

  registerOnValidatorChange(revalidate: () => void): void {
    this.revalidate = revalidate;
  }

  validate({ value }: AbstractControl<string | null>): ValidationErrors | null {
    return this.isHalfTyped() || /^0\d{3}-/.test(value ?? '') ? { pattern: true } : null;
  }

  protected check(): void {
    if (this.wasHalfTyped === this.isHalfTyped()) return;
    this.wasHalfTyped = this.isHalfTyped();
    this.revalidate();
  }

  protected isHalfTyped(): boolean {
    return this.field.validity.badInput;
  }
}
