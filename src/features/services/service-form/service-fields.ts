/*
 * Builds the reactive form of a service and loads a stored service into it. Subscriptions made
 * along with the form let its switches enable, disable or clear the fields that depend on them.
 * Loading relies on this: patching a switch emits its change, which brings the dependent fields
 * into the right state without further code.
 */
import { FormArray, FormControl, FormGroup, Validators, type AbstractControl } from '@angular/forms';
import { formArrayErrorValidator } from '../../../kit/forms/form-validators';
import type { SelectionRow } from '../../../kit/inputs/selection-row';
import type { PickedRow } from '../../../record-kit/searches/record-picker';
import type { Location } from '../../../records/business/location';
import type { Tax } from '../../../records/sales/tax';
import type { ExtraTimeTypeEnum } from '../../../records/services/extra-time-type.enum';
import type { Resource } from '../../../records/services/resource';
import type { Service, ServiceTypeEnum } from '../../../records/services/service';
import type { ServiceCategory } from '../../../records/services/service-category';
import type { Employee } from '../../../records/staff/employee';

/**
 * Inferred from the factory, so a control added there is known to all users of the type.
 */
export type ServiceFields = ReturnType<typeof createServiceFields>;

/**
 * Such a control goes back to its initial value on a reset instead of to null, which also keeps
 * null out of its type.
 */
const filled = { nonNullable: true } as const;
/**
 * For a list this fails when there are no rows at all; it does not look at whether a row is
 * ticked.
 */
const required = (control: AbstractControl) => Validators.required(control);

/** In the order in which a wrong field is named to the user. The prices have fields of their own. */
export function createServiceFields() {
  // A disabled control takes no part in validation, so the required fields that start disabled do
  // not block a save while their switch is off. They are missing from value, but getRawValue still
  // has them.
  const fields = new FormGroup(
    {
      name: new FormControl<string | null>(null, Validators.required),
      description: new FormControl<string | null>(null),
      active: new FormControl(true, filled),
      online_booking: new FormControl(true, filled),
      extra_time: new FormControl(false, filled),
      extra_time_type: new FormControl<ExtraTimeTypeEnum | '' | null>({ value: null, disabled: true }, required),
      /** Minutes. */
      extra_time_duration: new FormControl<number | string | null>({ value: null, disabled: true }, [
        required,
        Validators.min(1),
      ]),
      locations: new FormArray<SelectionRow<Location>>([], required),
      employees: new FormArray<SelectionRow<Employee>>([], required),
      service_type: new FormControl<ServiceTypeEnum | '' | null>(null),
      schedule_type: new FormControl('sequential', filled),
      allow_resources: new FormControl(false, filled),
      resources: new FormArray<SelectionRow<Resource>>([]),
      employees_at_once_switch: new FormControl(false, filled),
      employees_at_once: new FormControl<string | null>({ value: null, disabled: true }, required),
      color: new FormControl<string | null>(null),
      categories: new FormArray<PickedRow<ServiceCategory>>([], required),
      allow_change_tax_rate: new FormControl(false, filled),
      change_tax_rate: new FormControl<Tax | null>(null),
    },
    { validators: formArrayErrorValidator('selected', ['locations', 'employees']) },
  );
  const { extra_time, extra_time_duration, extra_time_type, allow_resources, resources, ...others } = fields.controls;
  // A wrong value that nobody sees would keep the service from being saved.
  extra_time.valueChanges.subscribe((isOn) => {
    // The values are kept when the switch goes off, so switching it on again brings back what was
    // typed.
    for (const control of [extra_time_type, extra_time_duration]) control[isOn ? 'enable' : 'disable']();
  });
  allow_resources.valueChanges.subscribe((isOn) => {
    // Rows are unticked rather than disabled, so after switching on again the user starts with
    // none ticked.
    if (!isOn) for (const row of resources.controls) row.controls.selected.setValue(false);
  });
  others.employees_at_once_switch.valueChanges.subscribe((isOn) => {
    others.employees_at_once[isOn ? 'enable' : 'disable']();
    // Unlike the extra time, this choice is cleared, and has to be made again after switching on.
    if (!isOn) others.employees_at_once.setValue(null);
  });
  return fields;
}

/** The linked records of the lists to tick are shown by the lists themselves. */
export function showService(fields: ServiceFields, { attributes, relationships }: Service): void {
  // Has to come before the second patch, which corrects some of these values. With a stored
  // 'single', the field first holds 'single'; then the switch is patched to false and its
  // subscription sets the field to null. With 'multiple_sum_prices' the switch becomes true and
  // the value stays.
  fields.patchValue(attributes);
  const tax = relationships.tax.data ?? null;
  // Whether the tax was changed is not read from an attribute but found by comparing ids. If both
  // taxes are missing, both ids are undefined and the switch stays off.
  const usualTax = relationships.business.data?.relationships.taxServices.data ?? null;
  fields.patchValue({
    extra_time: !!attributes.extra_time_type && !!attributes.extra_time_duration,
    extra_time_duration: attributes.extra_time_duration || null,
    employees_at_once_switch: !['', 'single', null].includes(attributes.employees_at_once),
    allow_resources: relationships.resources.data.length > 0,
    allow_change_tax_rate: tax?.id !== usualTax?.id,
    change_tax_rate: tax,
  });
}
