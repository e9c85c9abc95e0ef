import {
  FormArray,
  FormControl,
  FormGroup,
  Validators,
  type AbstractControl,
  type ValidationErrors,
} from '@angular/forms';
import { merge } from 'rxjs';
import type { SelectionRow } from '../../../kit/inputs/selection-row';
import { withMissing } from '../../../kit/inputs/with-missing';
import type { AppointmentService } from '../../../records/appointments/appointment-service';
import type { Resource } from '../../../records/services/resource';
import type { ServicePrice } from '../../../records/services/service-price';
import type { Employee } from '../../../records/staff/employee';

const required = (control: AbstractControl) => Validators.required(control);

/** Controls that are named like attributes hold them as they are. */
export function bookedServiceForm() {
  const form = new FormGroup(
    {
      /** Only the time of day counts. */
      start_at: new FormControl<string | null>(null, required),
      duration: new FormControl<number | null>(null, required),
      employees: new FormArray<SelectionRow<ServicePrice>>([]),
      resources: new FormArray<SelectionRow<Resource>>([]),
      note: new FormControl<string | null>(null),
      extra_time_duration: new FormControl<number | string | null>(null),
      extra_time_type: new FormControl<string | null>(null),
      price_type: new FormControl<string | null>(null),
      price: new FormControl<number | string | null>(null, Validators.min(0)),
      auto_calculate: new FormControl(false),
    },
    somebodyOrSomething,
  );
  const { auto_calculate, price_type, price } = form.controls;
  // Nobody could correct what is no longer asked for.
  merge(auto_calculate.valueChanges, price_type.valueChanges).subscribe(() => {
    const isAsked = !auto_calculate.value && price_type.value !== 'free';
    if (!isAsked && price.invalid) price.setValue(null, { emitEvent: false });
  });
  return form;
}

export type BookedServiceForm = ReturnType<typeof bookedServiceForm>;

export function fillForm(form: BookedServiceForm, { attributes }: AppointmentService): void {
  const { duration, note, extra_time_duration, extra_time_type, price_type, price, auto_calculate } = attributes;
  form.patchValue({
    ...{ start_at: attributes.start_at_input, duration, note, extra_time_duration, extra_time_type },
    ...{ price_type, price, auto_calculate },
  });
}

/** A list that is the only one has to be answered; of two one is enough. */
export function requireOnlyList({ controls }: BookedServiceForm, employees: number, resources: number): void {
  controls.employees.setValidators(employees && !resources ? required : null);
  controls.resources.setValidators(resources && !employees ? required : null);
  controls.employees.updateValueAndValidity();
  controls.resources.updateValueAndValidity();
}

/** The end is left for the server to work out. */
export function readForm({ value }: BookedServiceForm, booked: AppointmentService): void {
  booked.fillAttributes(value);
  const { start_at, extra_time_type, extra_time_duration } = booked.attributes;
  Object.assign(booked.attributes, {
    start_at_input: start_at,
    extra_time_duration: extra_time_type ? extra_time_duration : null,
  });
  const { employees, resources } = booked.relationships;
  const people = employeesIn(value.employees);
  const things = ticked(value.resources);
  // "Built" lets a save say that nobody is left.
  Object.assign(employees, { data: inOrderOf(employees.data, people), built: true });
  Object.assign(resources, { data: inOrderOf(resources.data, things), built: true });
}

/** Another order would count as a change of which clients and employees are told. New ones stand at the end. */
function inOrderOf<Item extends { id: string }>(before: readonly Item[], now: readonly Item[]): Item[] {
  const remaining = before.flatMap(({ id }) => now.find((other) => other.id === id) ?? []);
  return withMissing(remaining, now);
}

/** Those who are ticked. */
export function employeesIn(rows: BookedServiceForm['value']['employees']): Employee[] {
  return ticked(rows).flatMap(({ relationships }) => relationships.employee.data ?? []);
}

/** The value of a row lacks a tick that is disabled. */
function ticked<Item>(rows: readonly { selected?: boolean; resource?: Item }[] = []): Item[] {
  return rows.flatMap(({ selected, resource }) => (selected && resource ? [resource] : []));
}

function somebodyOrSomething(group: AbstractControl): ValidationErrors | null {
  const { employees, resources } = (group as BookedServiceForm).value;
  return ticked(employees).length || ticked(resources).length ? null : { formArrayCrossError: 'employees' };
}
