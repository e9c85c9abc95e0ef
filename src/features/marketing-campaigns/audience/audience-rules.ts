/*
 * Turns audience rules into a form and back into a filter. The groups are joined by `or` and the
 * rows in a group by `and`, and the form has the same shape as the filter, so its raw value can be
 * cleaned directly. Empty rows exist only for editing: the form adds one where there is nothing,
 * and cleaning takes it out.
 */
import { FormArray, FormControl, FormGroup, Validators } from '@angular/forms';
import type { AudienceFilter, AudienceRow } from '../../../records/messages/marketing-campaign';

const required = Validators.required.bind(Validators);

export type RowForm = FormGroup<{ [Name in keyof AudienceRow]: FormControl<AudienceRow[Name]> }>;
export type GroupForm = FormGroup<{ logic: FormControl<'and'>; filters: FormArray<RowForm> }>;
export type RulesForm = FormGroup<{ logic: FormControl<'or'>; filters: FormArray<GroupForm> }>;

const emptyRow: AudienceRow = { field: null, operator: null, value: null };

/**
 * Also given straight to `map`, which passes an index as second argument; a second parameter here
 * would receive it.
 */
export function getNewRow({ field, operator, value }: AudienceRow = emptyRow): RowForm {
  return new FormGroup({
    field: new FormControl(field, required),
    operator: new FormControl(operator, required),
    value: new FormControl(value, required),
  });
}

export function getNewFilter(rows: readonly AudienceRow[] = [emptyRow], logic: 'and' = 'and'): GroupForm {
  return new FormGroup({
    logic: new FormControl(logic, { nonNullable: true }),
    filters: new FormArray(rows.map(getNewRow)),
  });
}

/** Without rules there is one empty row to fill in. */
export function rulesForm(rules: AudienceFilter | null): RulesForm {
  const groups = rules?.filters.length ? rules.filters.map(({ filters, logic }) => getNewFilter(filters, logic)) : [];
  return new FormGroup({
    logic: new FormControl<'or'>(rules?.logic ?? 'or', { nonNullable: true }),
    filters: new FormArray(groups.length ? groups : [getNewFilter()]),
  });
}

/** Only rows that are filled in, and only groups that still have one. Without any, everybody is meant. */
export function getCleanQuery({ logic, filters }: AudienceFilter): AudienceFilter {
  // Tests for truthy values, so an empty text, 0 and false all count as missing. A flag is
  // therefore stored as true, and "No" is the operator `neq` with true.
  const isComplete = ({ field, operator, value }: AudienceRow) => !!(field && operator && value);
  // Copies each group with a new list of rows and leaves the given one as it was. A group with one
  // complete and one empty row keeps one; a group with only an empty row ends with none and is
  // dropped below.
  const groups = filters.map((group) => ({ ...group, filters: group.filters.filter(isComplete) }));
  return { logic, filters: groups.filter((group) => group.filters.length) };
}
