/*
 * Declares the record types for businesses and their locations: fields with their defaults, links
 * to other records, and the functions that guard and complete them. A change to a business passes
 * through its refuse function, which lets people other than the owner touch just the shared parts.
 * A new business goes to openBusiness, which gives it settings, a wallet, a cash payment method
 * and a first location. Locations derive their weekly hours from the linked working hours, and one
 * of their filters goes through mayUse to leave out places where the user may not work.
 */
import { addSettings } from '../data/settings';
import type { Context } from '../json-api/context';
import type { RecordType } from '../json-api/record-type';
import { demandOwner, employeeOf, isOwner, permissionsIn, worksIn } from '../json-api/rights';
import type { Row } from '../json-api/store';

/** What others than the owner have pages for. */
const sharedParts = [
  ...['settings', 'notificationChannels', 'taxServices', 'taxProducts'],
  ...['tax_calculation_type', 'tax_apply_to_all_products', 'tax_apply_to_all_services'],
];

/**
 * Both types use these zeros: businesses spread them in beside their own computed fields,
 * locations take the object as it is. A key added here therefore shows up in both.
 */
const reviewTotals = { reviews_avg_rating: 0, reviews_count: 0 };

export const businessTypes: RecordType[] = [
  {
    type: 'businesses',
    attributes: {
      name: '',
      address: '',
      address_details: '',
      city: '',
      email: '',
      phone: '',
      timezone: 'Europe/Sofia',
      active: true,
      order_index: 0,
      tax_calculation_type: 'include',
      tax_apply_to_all_products: false,
      tax_apply_to_all_services: false,
      deleted_at: null,
    },
    computed: { business_id: '', owner_id: 0, ...reviewTotals },
    one: {
      language: 'languages',
      country: 'countries',
      currency: 'currencies',
      phoneCountry: 'countries',
      businessType: 'business-types',
      taxServices: 'taxes',
      taxProducts: 'taxes',
      wallet: 'wallets',
    },
    many: {
      settings: 'settings',
      notificationChannels: 'notification-channels',
      locations: 'locations.business',
      employees: 'employees.business',
      services: 'services.business',
      serviceCategories: 'service-categories.business',
      clients: 'clients.business',
      appointments: 'appointments.business',
    },
    derived: { permissions: permissionsIn },
    required: ['name'],
    // Forms may nest relationships inside the attributes, so these are taken out first and their
    // names checked one by one; otherwise the word "relationships" itself would count as a part
    // that is not shared. A change of tax_calculation_type alone passes, but together with name it
    // needs the owner, because one name outside the list is enough. On creation there is no
    // business yet and nothing to demand. The empty result means that no field is at fault.
    refuse: (_, context, business, { attributes = {}, relationships = {} }) => {
      const { relationships: nested = {}, ...own } = attributes;
      const names = Object.keys({ ...own, ...nested, ...relationships });
      if (business && names.some((name) => !sharedParts.includes(name))) demandOwner(business, context);
      return {};
    },
    created: openBusiness,
  },
  {
    type: 'locations',
    attributes: {
      name: '',
      city: '',
      address: '',
      address_details: '',
      phone: '',
      email: '',
      description: '',
      lat: 0,
      long: 0,
      active: true,
      business_id: '',
      order_index: 0,
      services_suitable_gender: 'everyone',
      deleted_at: null,
      postcode: '',
    },
    computed: reviewTotals,
    one: { country: 'countries', phoneCountry: 'countries', business: 'businesses' },
    many: { settings: 'settings', media: 'media.model', hours: 'working-hours.location' },
    derived: { workingHours: weeklyHours },
    required: ['name'],
    filters: { with_permissions: (location, value, context) => value !== '1' || mayUse(location, context) },
    // Covers locations that are created on their own. The first location of a business is added
    // straight to the store by openBusiness, which calls addSettings for it itself.
    created: (location, { store }) => addSettings(store, location),
  },
];

/** Without the shifts that employees have at the location. */
export function weeklyHours(location: Row, { store }: Context): Row[] {
  // Weekly hours are told apart by the form of their start: "09:00" passes, while a full date and
  // time such as "2024-01-02T09:00:00.000Z" does not. A weekly hour stored with seconds would drop
  // out of the result.
  return store
    .linked(location, 'hours')
    .filter((hours) => !hours.attributes['deleted_at'] && /^\d\d:\d\d$/.test(String(hours.attributes['start'])));
}

/**
 * Decides for the filter with_permissions=1; other values of that filter keep every location. The
 * owner may use all locations of the business, an employee just those linked to them. The last
 * test looks for the row object itself, not for an equal id.
 */
function mayUse(location: Row, context: Context): boolean {
  const business = context.store.linkedOne(location, 'business');
  if (!business || !context.user || !worksIn(business, context)) return false;
  if (isOwner(business, context.user)) return true;
  const employee = employeeOf(business, context);
  return Boolean(employee && context.store.linked(employee, 'locations').includes(location));
}

/** A new business has its user as the owner, a first location, an empty wallet, every channel, and takes cash. */
function openBusiness(business: Row, { store, user }: Context): void {
  business.attributes['owner_id'] = Number(user?.id);
  addSettings(store, business);
  store.link(business, 'wallet', store.add('wallets', {}, { business: business.id }).id);
  store.add('payment-methods', { name: 'Cash', default: true }, { business: business.id });
  // Channels that were sent with the new business stay, even an empty list. The full set is filled
  // in when the link is null or undefined.
  business.links['notificationChannels'] ??= store.rows('notification-channels').map(({ id }) => id);
  const { name, city } = business.attributes;
  const { country, phoneCountry } = business.links;
  // The location starts with the name, city and countries that the business has at this moment.
  // Links that were not sent become null instead of undefined.
  const links = { business: business.id, country: country ?? null, phoneCountry: phoneCountry ?? null };
  addSettings(store, store.add('locations', { name, city }, links));
}
