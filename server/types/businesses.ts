import type { Context } from '../json-api/context';
import type { RecordType } from '../json-api/record-type';
import { employeeOf, isOwner, worksIn } from '../json-api/rights';
import type { Row } from '../json-api/store';
import { addSettings } from '../data/settings';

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
    computed: { business_id: '', owner_id: 0, reviews_avg_rating: 0, reviews_count: 0 },
    one: {
      language: 'languages',
      country: 'countries',
      currency: 'currencies',
      phoneCountry: 'countries',
      businessType: 'business-types',
    },
    many: {
      settings: 'settings',
      locations: 'locations.business',
      notificationChannels: 'notification-channels',
      employees: 'employees.business',
    },
    derived: { permissions },
    required: ['name'],
    saved: (business, context, { created }) => {
      if (created) openBusiness(business, context);
    },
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
    computed: { reviews_avg_rating: 0, reviews_count: 0 },
    one: { country: 'countries', phoneCountry: 'countries', business: 'businesses' },
    many: { settings: 'settings' },
    required: ['name'],
    filters: { with_permissions: (location, _, context) => mayUse(location, context) },
    saved: (location, { store }, { created }) => {
      if (created) addSettings(store, location);
    },
  },
];

/** Those of the user who asks: all for the owner. */
function permissions(business: Row, context: Context): Row[] {
  if (context.user && isOwner(business, context.user)) return context.store.rows('permissions');
  const employee = employeeOf(business, context);
  return employee ? context.store.linked(employee, 'permissions') : [];
}

function mayUse(location: Row, context: Context): boolean {
  const business = context.store.linkedOne(location, 'business');
  if (!business || !context.user || !worksIn(business, context)) return false;
  const employee = employeeOf(business, context);
  return (
    isOwner(business, context.user) ||
    Boolean(employee && context.store.linked(employee, 'locations').some(({ id }) => id === location.id))
  );
}

/** A new business starts with its first location and with the user as its owner. */
function openBusiness(business: Row, { store, user }: Context): void {
  business.attributes['owner_id'] = Number(user?.id);
  addSettings(store, business);
  const { name, city } = business.attributes;
  addSettings(store, store.add('locations', { name, city }, { business: business.id }));
}
