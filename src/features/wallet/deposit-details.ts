import { FormControl, FormGroup, Validators, type AbstractControl } from '@angular/forms';
import type { PaymentGatewayEnum, WalletTransaction } from '../../records/business/wallet-transaction';
import type { Country } from '../../records/country';

const required = Validators.required.bind(Validators);

/** Euros. */
const leastAmount = 30;

/** What only the invoice of a company names, and what only that of a private person does. */
const companyFields = ['name', 'responsible_person', 'address', 'city'] as const;
const personalFields = ['personal_first_name', 'personal_last_name'] as const;

/** The first wrong field in this order gives the toast its text. */
export function depositForm(country: Country | null) {
  const text = () => new FormControl<string | null>(null, required);
  return new FormGroup({
    amount: new FormControl<string | null>(null, [required, Validators.min(leastAmount)]),
    payment_gateway: new FormControl<PaymentGatewayEnum | null>(null, required),
    name: text(),
    invoice: new FormControl<'company' | 'personal'>('company', { nonNullable: true, validators: required }),
    vat_number: text(),
    address: text(),
    country: new FormControl<Country | null>(country, required),
    city: text(),
    responsible_person: text(),
    personal_first_name: text(),
    personal_last_name: text(),
  });
}

export type DepositForm = ReturnType<typeof depositForm>;

/** After each change of the kind of invoice: the fields of the other kind are emptied, and nobody has to fill them. */
export function followInvoice({ controls }: DepositForm): void {
  const isCompany = controls.invoice.value === 'company';
  const [wanted, others] = isCompany ? [companyFields, personalFields] : [personalFields, companyFields];
  for (const name of wanted) demand(controls[name], true);
  for (const name of others) {
    controls[name].reset();
    demand(controls[name], false);
  }
  if (!isCompany) controls.vat_number.reset();
  followCountry({ controls });
}

/** Of private persons only those in Bulgaria have to give their number. */
export function followCountry({ controls }: Pick<DepositForm, 'controls'>): void {
  const isCompany = controls.invoice.value === 'company';
  demand(controls.vat_number, isCompany || controls.country.value?.attributes.iso === 'BG');
}

function demand(control: AbstractControl, isRequired: boolean): void {
  control.setValidators(isRequired ? required : null);
  control.updateValueAndValidity();
}

export function invoiceDetails(form: DepositForm): WalletTransaction['attributes']['invoice_details'] {
  const details = form.getRawValue();
  const isPersonal = details.invoice === 'personal';
  return {
    address: details.address ?? '',
    city: details.city ?? '',
    country_id: details.country?.id ?? '',
    name: isPersonal ? `${details.personal_first_name} ${details.personal_last_name}` : (details.name ?? ''),
    responsible_person: details.responsible_person ?? '',
    vat_number: details.vat_number || null,
    type: details.invoice,
  };
}
