/*
 * Builds the typed controls of the employee form, with the rules that can be checked without the
 * server. A new employee starts with the switches on and with the phone country that the caller
 * passes, while the rows of locations and services start empty and are added from outside.
 */
import { FormArray, FormControl, FormGroup, Validators, type AbstractControl } from '@angular/forms';
import { formArrayErrorValidator } from '../../../kit/forms/form-validators';
import type { SelectionRow } from '../../../kit/inputs/selection-row';
import type { PickedRow } from '../../../record-kit/searches/record-picker';
import type { Location } from '../../../records/business/location';
import type { Country } from '../../../records/country';
import type { Service } from '../../../records/services/service';

/**
 * A reset brings such a control back to its starting value and not to null, so its type stays a
 * plain boolean.
 */
const filled = { nonNullable: true } as const;
/**
 * `Validators.required` refuses an array of length 0, so the form is invalid as long as no
 * location is listed. It looks at the number of rows, not at their ticks.
 */
const required = (control: AbstractControl) => Validators.required(control);

/** In the order in which a wrong field is named to the user. */
export function createEmployeeFields(phoneCountry: Country | null) {
  return new FormGroup(
    {
      first_name: new FormControl<string | null>(null, Validators.required),
      last_name: new FormControl<string | null>(null),
      title: new FormControl<string | null>(null),
      email: new FormControl<string | null>(null, Validators.email),
      phone: new FormControl<string | null>(null),
      phone_country: new FormControl<Country | null>(phoneCountry),
      in_appointments: new FormControl(true, filled),
      active: new FormControl(true, filled),
      online_booking: new FormControl(true, filled),
      /** All active locations; ticked are those where the employee works. */
      locations: new FormArray<SelectionRow<Location>>([], required),
      services: new FormArray<PickedRow<Service>>([]),
    },
    { validators: formArrayErrorValidator('selected', ['locations']) },
  );
}
