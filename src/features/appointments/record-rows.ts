import { FormControl, FormGroup, type FormArray } from '@angular/forms';

/** One record among the clients, services or reminders of an appointment's form. */
export type RecordRow<Item> = FormGroup<{ resource: FormControl<Item> }>;

export function recordRow<Item>(resource: Item): RecordRow<Item> {
  return new FormGroup({ resource: new FormControl(resource, { nonNullable: true }) });
}

export function recordsIn<Item>(array: FormArray<RecordRow<Item>>): Item[] {
  return array.getRawValue().map(({ resource }) => resource);
}

/** Puts new rows in place of the old ones, and tells the form's listeners once. */
export function replaceRecords<Item>(array: FormArray<RecordRow<Item>>, records: readonly Item[]): void {
  array.clear({ emitEvent: false });
  for (const record of records) array.push(recordRow(record), { emitEvent: false });
  array.updateValueAndValidity();
}
