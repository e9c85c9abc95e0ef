import { addSettings } from '../data/settings';
import type { RecordType } from '../json-api/record-type';

export const employeeTypes: RecordType[] = [
  {
    type: 'employees',
    attributes: {
      first_name: '',
      last_name: null,
      title: '',
      active: true,
      online_booking: true,
      phone: '',
      email: null,
      order_index: 0,
      in_appointments: true,
      deleted_at: null,
      color: '',
    },
    computed: { user_id: null, reviews_avg_rating: 0, reviews_count: 0, commission_balance: null },
    one: { phoneCountry: 'countries', business: 'businesses' },
    many: { locations: 'locations', permissions: 'permissions', settings: 'settings' },
    required: ['first_name'],
    saved: (employee, { store }, { created }) => {
      if (created) addSettings(store, employee);
      const { email } = employee.attributes;
      const account = store.rows('users').find((user) => email && user.attributes['email'] === email);
      employee.attributes['user_id'] ??= account?.id ?? null;
    },
  },
];
