import { FormControl, FormGroup, type AbstractControl, type FormArray } from '@angular/forms';
import type { RecordLike } from './compare-values';

/** One record of a list with its tick. Forms keep the rows whose `selected` is true. */
export type SelectionRow<Item extends RecordLike = RecordLike> = FormGroup<{
  id: FormControl<string>;
  /** Markup: record names are escaped. */
  name: FormControl<string>;
  selected: FormControl<boolean>;
  resource: FormControl<Item>;
}>;

export function selectionRow<Item extends RecordLike>(
  resource: Item,
  name: string,
  selected: boolean,
): SelectionRow<Item> {
  const options = { nonNullable: true } as const;
  return new FormGroup({
    id: new FormControl(resource.id, options),
    name: new FormControl(name, options),
    selected: new FormControl(selected, options),
    resource: new FormControl(resource, options),
  });
}

/** Puts new rows in place of the old ones, and tells the form's listeners once. */
export function replaceRows<Row extends AbstractControl>(array: FormArray<Row>, rows: readonly Row[]): void {
  array.clear({ emitEvent: false });
  for (const row of rows) array.push(row, { emitEvent: false });
  array.updateValueAndValidity();
}
