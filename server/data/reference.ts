/*
 * Fills a store with the records that others refer to: statuses, languages, currencies, countries,
 * business types and permissions, and finds one of them again by its name or code. The data stands
 * as plain lists and as text tables, which `entries` splits into words. Currencies and languages
 * go in before countries, because each country links to the ids that those two steps returned.
 * `named` searches the same store later, so it finds nothing until `addReferenceData` has run.
 */
import type { Row, Store } from '../json-api/store';

const statuses = [
  ...['New', 'Confirmed', 'Arrived', 'In Progress', 'Served', 'No Show', 'Cancelled', 'Completed'],
  'Cancelled by client',
];

const languages = [
  ['English', 'English', 'en'],
  ['Bulgarian', 'Български', 'bg'],
  ['German', 'Deutsch', 'de'],
  ['Greek', 'Ελληνικά', 'el'],
  ['Romanian', 'Română', 'ro'],
  ['Turkish', 'Türkçe', 'tr'],
];

/**
 * A bar or a line break ends an entry, and the first space ends the code. A line must therefore
 * not end with a bar: that would make an empty entry, stored as a currency without a code.
 */
const currencies = `
AUD Australian dollar|CAD Canadian dollar|CHF Swiss franc|CZK Czech koruna|DKK Danish krone|EUR Euro|GBP Pound sterling
HUF Hungarian forint|ILS Israeli shekel|INR Indian rupee|JPY Japanese yen|NOK Norwegian krone|PLN Polish zloty
RON Romanian leu|RSD Serbian dinar|SEK Swedish krona|TRY Turkish lira|UAH Ukrainian hryvnia|USD US dollar`;

/** Code, dialling code, currency, time zone, name. */
const countries = `
AT 43 EUR Europe/Vienna Austria|AU 61 AUD Australia/Sydney Australia|BE 32 EUR Europe/Brussels Belgium
BG 359 EUR Europe/Sofia Bulgaria|CA 1 CAD America/Toronto Canada|CH 41 CHF Europe/Zurich Switzerland
CY 357 EUR Asia/Nicosia Cyprus|CZ 420 CZK Europe/Prague Czechia|DE 49 EUR Europe/Berlin Germany
DK 45 DKK Europe/Copenhagen Denmark|ES 34 EUR Europe/Madrid Spain|FI 358 EUR Europe/Helsinki Finland
FR 33 EUR Europe/Paris France|GB 44 GBP Europe/London United Kingdom|GR 30 EUR Europe/Athens Greece
HR 385 EUR Europe/Zagreb Croatia|HU 36 HUF Europe/Budapest Hungary|IE 353 EUR Europe/Dublin Ireland
IL 972 ILS Asia/Jerusalem Israel|IN 91 INR Asia/Kolkata India|IT 39 EUR Europe/Rome Italy
JP 81 JPY Asia/Tokyo Japan|MK 389 EUR Europe/Skopje North Macedonia|NL 31 EUR Europe/Amsterdam Netherlands
NO 47 NOK Europe/Oslo Norway|PL 48 PLN Europe/Warsaw Poland|PT 351 EUR Europe/Lisbon Portugal
RO 40 RON Europe/Bucharest Romania|RS 381 RSD Europe/Belgrade Serbia|SE 46 SEK Europe/Stockholm Sweden
SI 386 EUR Europe/Ljubljana Slovenia|SK 421 EUR Europe/Bratislava Slovakia|TR 90 TRY Europe/Istanbul Türkiye
UA 380 UAH Europe/Kyiv Ukraine|US 1 USD America/New_York United States`;

/**
 * The values have to be locales from `languages`. A country that is missing here gets English: AT
 * leads to 'de' and so to German, while FR falls back to 'en'.
 */
const localLanguages: Record<string, string> = { AT: 'de', BG: 'bg', CH: 'de', DE: 'de', GR: 'el', RO: 'ro', TR: 'tr' };

const businessTypes = ['Barbershop', 'Beauty salon', 'Hair salon', 'Massage', 'Nail studio', 'Spa'];

/**
 * Each of these is combined with each permission group, so one more action adds 32 permissions and
 * one more group adds five.
 */
const ordinaryActions = ['index', 'read', 'create', 'update', 'delete'];

const permissionGroups = [
  ...['appointment-service-employees', 'appointments', 'cash-register-logs', 'cash-registers', 'client-groups'],
  ...['clients', 'commission-logs', 'commission-payments', 'commissions', 'discounts', 'employees', 'locations'],
  ...['marketing-campaigns', 'media', 'notes', 'notification-logs', 'notification-templates', 'payment-categories'],
  ...['payment-methods', 'payments', 'referral-sources', 'resources', 'reviews', 'sale-tips', 'sales'],
  ...['service-categories', 'services', 'taxes', 'user-locations', 'wallet-transactions', 'wallets', 'working-hours'],
];

/**
 * Permissions outside the regular grid. They get the same `v1.` prefix as the others, so it must
 * not be written here.
 */
const furtherPermissions = [
  ...['clients.batch-create', 'clients.merge', 'clients.show-sensitive-information', 'commissions.batch-create'],
  ...['employees.reception', 'employees.send-reset-password', 'reports.analytics.active-users'],
  ...['reports.appointments.by-date', 'reports.appointments.by-month', 'reports.appointments.by-service'],
  ...['reports.appointments.by-staff', 'reports.clients.by-date', 'reports.clients.by-month'],
  ...['reports.clients.last-visits', 'reports.commissions.by-date', 'reports.commissions.by-staff'],
  ...['reports.payments.by-date', 'reports.payments.tips-by-staff', 'wallet-transactions.download-invoice'],
  ...['working-hours.batch-update', 'working-hours.download', 'working-hours.send'],
];

/** Lists without an order of their own begin with the newest record, so the last name of the alphabet comes first. */
export function addReferenceData(store: Store): void {
  // The fixed `created_at` comes after the spread and wins over one that is passed in. As all
  // records share it, time cannot tell them apart and the order of the calls matters.
  const add = (type: string, attributes: Record<string, unknown>, links: Record<string, string> = {}) =>
    store.add(type, { ...attributes, created_at: '2020-01-01T00:00:00.000Z' }, links).id;
  // The position in the list becomes the order, from 0 for 'New' to 8 for 'Cancelled by client',
  // so moving a name renumbers those after it.
  for (const [order_index, name] of statuses.entries()) add('appointment-statuses', { name, order_index });
  for (const name of ['fcm', 'mail', 'sms']) add('notification-channels', { name });
  // `toReversed` makes a copy. Reversing the shared list in place would flip its order at every
  // second call in one process, as happens when tests fill several stores.
  for (const name of businessTypes.toReversed()) add('business-types', { name });

  const languageIds = new Map(
    languages.map(([name, native, locale]) => [locale, add('languages', { name, native, locale })]),
  );
  // Only the first word is the code, and the rest is joined again: 'CHF Swiss franc' gives 'CHF'
  // and 'Swiss franc'.
  const currencyIds = new Map(
    entries(currencies).map(([code = '', ...name]) => [code, add('currencies', { code, name: name.join(' ') })]),
  );
  for (const [iso = '', phone_code, currency = '', timezone, ...name] of entries(countries)) {
    // The `!` hides a miss from the type check: a currency code that is not in `currencies` would
    // leave the link undefined without an error here.
    const links = { currency: currencyIds.get(currency)!, language: languageIds.get(localLanguages[iso] ?? 'en')! };
    add('countries', { name: name.join(' '), iso, phone_code, timezone }, links);
  }

  for (const group of permissionGroups) {
    for (const action of ordinaryActions) add('permissions', { name: `v1.${group}.${action}` });
  }
  for (const name of furtherPermissions) add('permissions', { name: `v1.${name}` });
}

/**
 * Reverses the table, so that what is written from A to Z is added from Z to A. A constant defined
 * this late works because it is first used when `addReferenceData` is called, after the module has
 * loaded.
 */
const entries = (table: string) =>
  table
    .trim()
    .split(/[|\n]/)
    .reverse()
    .map((entry) => entry.split(' '));

/** Finds reference records by what people call them: `named(store, 'countries', 'BG')`. */
export function named(store: Store, type: string, name: string): string {
  // The comparison is exact, including case. An attribute that a type lacks is undefined and never
  // equals the name, so one test serves all types.
  const isNamed = ({ attributes }: Row) =>
    attributes['iso'] === name ||
    attributes['code'] === name ||
    attributes['locale'] === name ||
    attributes['name'] === name;
  const row = store.rows(type).find(isNamed);
  // A misspelt name stops the caller at once instead of leaving a link that leads nowhere.
  if (!row) throw new Error(`The ${type} have no ${name}.`);
  return row.id;
}
