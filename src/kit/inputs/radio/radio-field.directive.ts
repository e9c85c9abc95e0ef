import { Directive, effect, ElementRef, inject, input } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import type { BaseFormControl } from '../base-form-control';
import { compareValues } from '../compare-values';
import { followed } from '../../forms/followed';
import { uniqueId } from '../../unique-id';

const groupNames = new WeakMap<AbstractControl, string>();

/**
 * A radio button for one value of a control. The framework's own binding, and browsers too, mix up two groups with the
 * same name, such as those of two open dialogs: here the buttons of a control form a group of their own.
 */
@Directive({
  selector: 'input[vnRadioField]',
  host: { type: 'radio', '(click)': 'choose()', '(blur)': 'leave()' },
})
export class RadioFieldDirective {
  readonly vnRadioField = input.required<BaseFormControl>();
  readonly choice = input<unknown>();

  private readonly button = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  constructor() {
    // Written after every change of the control: the browser moves the mark by itself, and a form may put it back.
    effect(() => {
      const control = followed(this.vnRadioField().control);
      this.button.name = groupName(control);
      this.button.disabled = control.disabled;
      this.button.checked = isSameChoice(this.choice(), control.value);
    });
  }

  /** Listens to clicks, which arrow keys cause too: another copy of the chosen record is a choice of its own. */
  protected choose(): void {
    const { control } = this.vnRadioField();
    if (control.value === this.choice()) return;
    control.markAsDirty();
    control.setValue(this.choice());
  }

  protected leave(): void {
    this.vnRadioField().control.markAsTouched();
  }
}

/** Any kind of no value is one choice, such as "All". */
export function isSameChoice(a: unknown, b: unknown): boolean {
  return compareValues(a ?? '', b ?? '');
}

function groupName(control: AbstractControl): string {
  const name = groupNames.get(control) ?? `radio_${uniqueId()}`;
  groupNames.set(control, name);
  return name;
}
