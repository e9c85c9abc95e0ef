/*
 * Builds the sign-up form with its start values and rules, and derives the form's types from that
 * one definition, so a control changed here changes them too. The start values also steer the
 * prefilling, which takes a field for untouched only while it still holds its default.
 */
import { FormControl, FormGroup, Validators, type ValidatorFn } from '@angular/forms';
import { dayjs } from '../../../core/time/dayjs';
import type { BusinessType } from '../../../records/business/business-type';
import type { Country } from '../../../records/country';
import type { Currency } from '../../../records/currency';
import type { Language } from '../../../records/language';

export type SignUpForm = ReturnType<typeof createSignUpForm>;
/**
 * Taken from getRawValue because that includes disabled controls, so no key is optional.
 */
export type SignUpValues = ReturnType<SignUpForm['getRawValue']>;

const longestName = 255;
/**
 * Seven characters are refused, eight pass. An empty password passes minLength, which is why the
 * control also has the required rule.
 */
const shortestPassword = 8;

/** A refused form names the first wrong control of this order: the terms come last. */
export function createSignUpForm(isPhoneCountryRequired: boolean) {
  const text = (...rules: ValidatorFn[]) => new FormControl('', { nonNullable: true, validators: rules });
  // Holds null until a record is chosen, and the required rule refuses null.
  const record = <Type>(...rules: ValidatorFn[]) => new FormControl<Type | null>(null, rules);
  // The keys are more than local names: NewAccountService hands the values on as user attributes
  // under them.
  return new FormGroup({
    first_name: text(Validators.required, Validators.maxLength(longestName)),
    last_name: text(Validators.required, Validators.maxLength(longestName)),
    // The sign-in page takes nothing else.
    email: text(Validators.required, Validators.email),
    password: text(Validators.required, Validators.minLength(shortestPassword)),
    business_type: record<BusinessType>(Validators.required),
    business_name: text(Validators.required),
    city: new FormControl<string | null | undefined>('', { nonNullable: true }),
    phone: text(Validators.required),
    phone_country: record<Country>(...(isPhoneCountryRequired ? [Validators.required] : [])),
    country: record<Country>(Validators.required),
    language: record<Language>(Validators.required),
    timezone: new FormControl<string | null>(dayjs.tz.guess(), { nonNullable: true, validators: Validators.required }),
    currency: record<Currency>(Validators.required),
    accept_terms: new FormControl(false, { nonNullable: true, validators: Validators.requiredTrue }),
  });
}
