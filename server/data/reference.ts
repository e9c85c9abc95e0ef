import type { Store } from '../json-api/store';

const languages = [
  { name: 'English', native: 'English', locale: 'en' },
  { name: 'Bulgarian', native: 'Български', locale: 'bg' },
];

const currencies = [
  { name: 'Euro', code: 'EUR' },
  { name: 'US dollar', code: 'USD' },
  { name: 'Indian rupee', code: 'INR' },
  { name: 'Pound sterling', code: 'GBP' },
];

const countries = [
  { name: 'Bulgaria', iso: 'BG', phone_code: '359', timezone: 'Europe/Sofia', currency: 'EUR', language: 'bg' },
  { name: 'Germany', iso: 'DE', phone_code: '49', timezone: 'Europe/Berlin', currency: 'EUR', language: 'en' },
  { name: 'Greece', iso: 'GR', phone_code: '30', timezone: 'Europe/Athens', currency: 'EUR', language: 'en' },
  { name: 'India', iso: 'IN', phone_code: '91', timezone: 'Asia/Kolkata', currency: 'INR', language: 'en' },
  { name: 'United Kingdom', iso: 'GB', phone_code: '44', timezone: 'Europe/London', currency: 'GBP', language: 'en' },
  { name: 'United States', iso: 'US', phone_code: '1', timezone: 'America/New_York', currency: 'USD', language: 'en' },
];

const businessTypes = ['Barbershop', 'Beauty salon', 'Hair salon', 'Massage', 'Nail studio', 'Spa'];

const ordinaryActions = ['index', 'read', 'create', 'update', 'delete'];

const permissionGroups = [
  ...['appointments', 'cash-register-logs', 'cash-registers', 'client-groups', 'clients', 'commission-logs'],
  ...['commission-payments', 'commissions', 'discounts', 'employees', 'locations', 'marketing-campaigns', 'media'],
  ...['notes', 'notification-logs', 'notification-templates', 'payment-categories', 'payment-methods', 'payments'],
  ...['referral-sources', 'resources', 'reviews', 'sale-tips', 'sales', 'service-categories', 'services', 'taxes'],
  ...['user-locations', 'wallet-transactions', 'wallets', 'working-hours'],
];

const furtherPermissions = [
  'v1.clients.merge',
  'v1.clients.show-sensitive-information',
  'v1.employees.reception',
  'v1.employees.send-reset-password',
  'v1.commissions.batch-create',
  'v1.reports.analytics.active-users',
  'v1.reports.appointments.by-date',
  'v1.reports.appointments.by-month',
  'v1.reports.appointments.by-service',
  'v1.reports.appointments.by-staff',
  'v1.reports.clients.by-date',
  'v1.reports.clients.by-month',
  'v1.reports.clients.last-visits',
  'v1.reports.commissions.by-date',
  'v1.reports.commissions.by-staff',
  'v1.reports.payments.by-date',
  'v1.reports.payments.tips-by-staff',
  'v1.wallet-transactions.download-invoice',
  'v1.working-hours.batch-update',
  'v1.working-hours.download',
  'v1.working-hours.send',
];

export function addReferenceData(store: Store): void {
  const languageIds = new Map(languages.map((language) => [language.locale, store.add('languages', language).id]));
  const currencyIds = new Map(currencies.map((currency) => [currency.code, store.add('currencies', currency).id]));
  for (const { currency, language, ...country } of countries) {
    const links = { currency: currencyIds.get(currency)!, language: languageIds.get(language)! };
    store.add('countries', country, links);
  }
  for (const name of businessTypes) store.add('business-types', { name });
  for (const name of ['fcm', 'mail', 'sms']) store.add('notification-channels', { name });
  for (const group of permissionGroups) {
    for (const action of ordinaryActions) store.add('permissions', { name: `v1.${group}.${action}` });
  }
  for (const name of furtherPermissions) store.add('permissions', { name });
}

/** Finds reference records by what people call them: `named(store, 'countries', 'BG')`. */
export function named(store: Store, type: string, name: string): string {
  const row = store
    .rows(type)
    .find(({ attributes }) =>
      [attributes['iso'], attributes['code'], attributes['locale'], attributes['name']].includes(name),
    );
  if (!row) throw new Error(`The ${type} have no ${name}.`);
  return row.id;
}
