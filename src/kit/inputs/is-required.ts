import { FormControl, type AbstractControl } from '@angular/forms';

/** Whether the control's rules refuse an empty value. Asking the rules finds "must be ticked" too. */
export function isRequired(control: AbstractControl | null | undefined): boolean {
  return !!control?.validator?.(new FormControl(null))?.['required'];
}
