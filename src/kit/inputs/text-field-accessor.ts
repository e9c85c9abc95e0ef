/*
 * Links a native text field to its form control through the callbacks that Angular's forms
 * register. Subclasses decide how a value is written into the field and when to report one.
 */
import { Directive, ElementRef, inject } from '@angular/core';
import type { ControlValueAccessor } from '@angular/forms';

/** For directives that put their own reading between a native text field and its control. */
@Directive()
export abstract class TextFieldAccessor implements ControlValueAccessor {
  protected readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  /**
   * Does nothing until the form registers its callback, so a call before that does not throw.
   */
  protected change: (value: string | null) => void = () => undefined;
  protected touch: () => void = () => undefined;

  registerOnChange(change: (value: string | null) => void): void {
    this.change = change;
  }

  registerOnTouched(touch: () => void): void {
    this.touch = touch;
  }

  setDisabledState(isDisabled: boolean): void {
    this.field.disabled = isDisabled;
  }

  abstract writeValue(value: string | number | null | undefined): void;
}
