import type { AbstractControl } from '@angular/forms';

/**
 * Puts a text where the caret of a field stands, and the caret behind it. What is selected stays. `control` is that of the
 * field.
 */
export function insertAtCaret(
  field: HTMLInputElement | HTMLTextAreaElement,
  control: AbstractControl<string | null>,
  text: string,
): void {
  const value = control.value ?? '';
  const place = field.selectionStart ?? value.length;
  control.setValue(value.slice(0, place) + text + value.slice(place));
  control.markAsDirty();
  field.focus();
  field.setSelectionRange(place + text.length, place + text.length);
}
