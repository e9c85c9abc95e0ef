import { FormControl, FormGroup, type FormArray } from '@angular/forms';
import type { PickedRow } from './record-picker';
import { replaceRows } from '../../kit/inputs/selection-row';

export function recordsIn<Item>(array: FormArray<PickedRow<Item>>): Item[] {
  return array.getRawValue().map(({ resource }) => resource);
}

/** Puts new rows in place of the old ones, and tells the form's listeners once. */
export function replaceRecords<Item>(array: FormArray<PickedRow<Item>>, records: readonly Item[]): void {
  const rows = records.map((record) => new FormGroup({ resource: new FormControl(record, { nonNullable: true }) }));
  replaceRows(array, rows);
}
