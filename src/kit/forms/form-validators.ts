import type { AbstractControl, ValidatorFn } from '@angular/forms';

/** The control's number, when there is one, has to be greater than that of the sibling with the given name. */
export function compareErrorValidator(sibling: string): ValidatorFn {
  return ({ value, parent }: AbstractControl<string | number | null | undefined>) => {
    // An emptied field holds "", which as a number would be 0.
    if (value === null || value === undefined || value === '') return null;
    return Number(value) <= Number(parent?.get([sibling])?.value) ? { compareError: true } : null;
  };
}

/** For a group: in each list named, at least one record has to have the flag. The error lies on the list. */
export function formArrayErrorValidator(flag: string, lists: string[]): ValidatorFn {
  return (group) => {
    for (const name of lists) requireFlag(group.get([name]) as AbstractControl<Record<string, unknown>[]>, flag);
    return null;
  };
}

function requireFlag(list: AbstractControl<Record<string, unknown>[]>, flag: string): void {
  const isMissing = !list.value.some((record) => record[flag]);
  if (isMissing === list.hasError('formArrayError')) return;
  if (isMissing) {
    list.setErrors({ formArrayError: true });
    return;
  }
  const others = Object.entries(list.errors!).filter(([error]) => error !== 'formArrayError');
  // An empty object would keep the list invalid.
  list.setErrors(others.length ? Object.fromEntries(others) : null);
}
