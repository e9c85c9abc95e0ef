import type { Row, Store } from '../json-api/store';

type Values = Record<string, Record<string, unknown>>;

/** Group → key → value of a new owner. Clients change settings, they never bring one into being. */
const startValues: Record<string, Values> = {
  businesses: {
    commissions: { exclude_discount: false, exclude_tax: false },
    payments: { required_cash_register: false },
    integration_google_calendar: { sync_enabled: false },
  },
  employees: { integration_google_calendar: { sync_enabled: false } },
  locations: {
    shared_mobile_application: {
      enabled: false,
      time_slot_interval: 15,
      min_advance_appointment_time: 60,
      max_advance_availability_time: 43200,
      access_public_location: true,
      access_public_services: true,
      allow_employee_selection: true,
      all_slots_availability: false,
      new_client_status: 'waiting',
      new_appointment_status_id: '1',
      new_appointment_notification_employee_type: 'related',
      new_appointment_notification_employees: [],
      new_client_notification_employees: [],
      appointment_info_message: null,
      google_reserve_enabled: false,
      google_analytics_ga4_id: null,
      facebook_pixel_id: null,
    },
  },
  users: {
    calendar: { week_start_day: 1, outside_working_hours: 1 },
    news: { read_at: null },
  },
};

export function addSettings(store: Store, owner: Row): void {
  const settings = Object.entries(startValues[owner.type] ?? {}).flatMap(([group, values]) =>
    Object.entries(values).map(([key, value]) => store.add('settings', { group, key, value })),
  );
  store.link(
    owner,
    'settings',
    settings.map(({ id }) => id),
  );
}

export function changeSetting(store: Store, owner: Row, group: string, key: string, value: unknown): void {
  const setting = findSetting(store, owner, group, key);
  if (setting) setting.attributes['value'] = value;
}

/** Some accounts are older than a setting. */
export function removeSetting(store: Store, owner: Row, group: string, key: string): void {
  const setting = findSetting(store, owner, group, key);
  if (setting) store.remove(setting);
}

function findSetting(store: Store, owner: Row, group: string, key: string): Row | undefined {
  return store
    .linked(owner, 'settings')
    .find(({ attributes }) => attributes['group'] === group && attributes['key'] === key);
}
