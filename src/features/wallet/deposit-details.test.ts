/*
 * Checks which deposit fields are demanded for companies and private persons, what changing the
 * kind empties, and how amounts are judged. The form doesn't react to patches by itself, so the
 * helpers call followInvoice or followCountry after a change, as users of the form must.
 */
import type { Country } from '../../records/country';
import { depositForm, followCountry, followInvoice, invoiceDetails, type DepositForm } from './deposit-details';

const country = (id: string, iso: string) => ({ id, attributes: { iso } }) as Country;
const bulgaria = country('1', 'BG');
const greece = country('2', 'GR');

/**
 * A new form demands the fields of both kinds; followInvoice frees those of the private person.
 * Amount and gateway are filled in validly, so they stay out of the lists of wrong fields.
 */
const start = (home = bulgaria): DepositForm => {
  const form = depositForm(home);
  followInvoice(form);
  form.patchValue({ amount: '30', payment_gateway: 'stripe' as never });
  return form;
};
const choose = (form: DepositForm, invoice: 'company' | 'personal') => {
  form.patchValue({ invoice });
  followInvoice(form);
};
/**
 * Names come in the order in which depositForm creates the controls, and the expected arrays
 * depend on it.
 */
const wrong = (form: DepositForm) =>
  Object.entries(form.controls).flatMap(([name, control]) => (control.invalid ? [name] : []));

describe('whom a deposit is invoiced to', () => {
  it('asks companies and private persons for what their invoice names', () => {
    const form = start();
    expect(wrong(form)).toEqual(['name', 'vat_number', 'address', 'city', 'responsible_person']);
    choose(form, 'personal');
    expect(wrong(form)).toEqual(['vat_number', 'personal_first_name', 'personal_last_name']);
    // With 'GR' a private person no longer needs a VAT number, while a company still does, as the
    // last check shows.
    form.patchValue({ country: greece });
    followCountry(form);
    expect(wrong(form)).toEqual(['personal_first_name', 'personal_last_name']);
    choose(form, 'company');
    followCountry(form);
    expect(wrong(form)).toContain('vat_number');
  });

  it('empties what belongs to the other kind', () => {
    const form = start();
    const company = { name: 'Studio', vat_number: 'BG1', address: '12 Lake Street', city: 'Sofia' };
    form.patchValue({ ...company, responsible_person: 'Nadia' });
    choose(form, 'personal');
    form.patchValue({ personal_first_name: 'Ann', personal_last_name: 'Lee' });
    // The emptied company fields come out as empty strings, but the VAT number as null. The name
    // is joined from 'Ann' and 'Lee'.
    expect(invoiceDetails(form)).toEqual({
      address: '',
      city: '',
      country_id: '1',
      name: 'Ann Lee',
      responsible_person: '',
      vat_number: null,
      type: 'personal',
    });
    choose(form, 'company');
    // The company fields stay empty on the way back, as their old values were not kept.
    expect(form.getRawValue()).toMatchObject({ name: null, city: null, personal_first_name: null });
  });

  // The limit itself is allowed: 30 passes and 29.99 fails, reported as the string that was typed.
  // An empty amount gets only the required error, since min skips empty values.
  it.each([
    ['29.99', { min: { min: 30, actual: '29.99' } }],
    ['30', null],
    ['', { required: true }],
  ])('takes an amount of %s with the errors %o', (amount, errors) => {
    const form = start();
    form.patchValue({ amount });
    expect(form.controls.amount.errors).toEqual(errors);
  });
});
