import { FormControl, FormGroup, type AbstractControl, type FormArray } from '@angular/forms';
import type { RecordLike } from './compare-values';
import { isRequired } from './is-required';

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

/**
 * What a form saves: the linked records, listed or not, until somebody changes a tick, then the ticked ones. So a save
 * before the list has come takes nothing away.
 */
export function chosenRecords<Item extends RecordLike>(
  array: FormArray<SelectionRow<Item>>,
  linked: readonly Item[],
): readonly Item[] {
  const isLinked = (id: string) => linked.some((record) => record.id === id);
  const isChanged = array.getRawValue().some(({ id, selected }) => selected !== isLinked(id));
  if (!isChanged) return linked;
  // Such a list is not shown: its tick was set for the user, and takes nothing away that is closed for now.
  const isHidden = array.length === 1 && isRequired(array);
  return [...(isHidden ? linked : []), ...tickedRecords(array)];
}

export function tickedRecords<Item extends RecordLike>(array: FormArray<SelectionRow<Item>>): Item[] {
  return array.getRawValue().flatMap(({ selected, resource }) => (selected ? [resource] : []));
}

/** Puts new rows in place of the old ones, and tells the form's listeners once. */
export function replaceRows<Row extends AbstractControl>(array: FormArray<Row>, rows: readonly Row[]): void {
  array.clear({ emitEvent: false });
  for (const row of rows) array.push(row, { emitEvent: false });
  array.updateValueAndValidity();
}
