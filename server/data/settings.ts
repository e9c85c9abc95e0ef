/*
 * Gives an owner row its settings, one store row for each pair of group and key, and later changes
 * or removes them. addSettings picks the start values by the owner's type, adds the rows and links
 * their ids to the owner. The other functions search through that link, so a setting is found by
 * owner, group and key together. Changing or removing one that the owner lacks throws, so
 * addSettings has to run first.
 */
import type { Row, Store } from '../json-api/store';
import { birthdayGreeting, commissionEarned, messageClasses, visitCompleted } from '../messages/classes';

type Values = Record<string, Record<string, unknown>>;

/**
 * Spread into each message class, where the class becomes the group and each channel a key. With
 * send_at_utc added, birthdayGreeting gives four rows.
 */
const channels = { mail: true, sms: false, fcm: true };

/** `null` until the user moves a tile. */
const tiles = Object.fromEntries(
  [
    ...['wallet_balance', 'birthdays_count', 'upcoming_appointments_count', 'payments_total_sum'],
    ...['payments_by_method_list', 'new_clients_count', 'business_storage', 'upcoming_appointments_list', 'support'],
  ].map((name) => [name, null]),
);

/** Group → key → value of a new owner. Clients change settings, they never bring one into being. */
const startValues: Record<string, Values> = {
  businesses: {
    commissions: { exclude_discount: false, exclude_tax: false },
    payments: { required_cash_register: false },
    integration_google_calendar: { sync_enabled: false },
    ...Object.fromEntries(
      [...messageClasses.clients, ...messageClasses.employees].map((name) => [name, { ...channels }]),
    ),
    [birthdayGreeting]: { ...channels, send_at_utc: 7 },
    [visitCompleted]: { ...channels, minutes_after: 60 },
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
    notifications: { [commissionEarned]: { database: true, fcm: true, mail: false } },
    dashboard_mobile: tiles,
    dashboard_desktop: tiles,
  },
};

export function addSettings(store: Store, owner: Row): void {
  // An owner type without start values yields no ids, and the owner is linked to an empty list.
  const ids = Object.entries(startValues[owner.type] ?? {}).flatMap(([group, values]) =>
    Object.entries(values).map(([key, value]) => {
      // Arrays need the copy, or all locations would share the one list in startValues. typeof
      // null is 'object' too, but structuredClone gives null back.
      const own = typeof value === 'object' ? structuredClone(value) : value;
      return store.add('settings', { group, key, value: own }).id;
    }),
  );
  store.link(owner, 'settings', ids);
}

/**
 * Replaces the whole value and merges nothing. An object passed in is stored itself, not as a
 * copy.
 */
export function changeSetting(store: Store, owner: Row, group: string, key: string, value: unknown): void {
  findSetting(store, owner, group, key).attributes['value'] = value;
}

/** Some accounts are older than a setting. */
export function removeSetting(store: Store, owner: Row, group: string, key: string): void {
  const setting = findSetting(store, owner, group, key);
  const ids = store.linked(owner, 'settings').map(({ id }) => id);
  // The link is rewritten before the row goes, so the owner's list never names a removed setting.
  store.link(
    owner,
    'settings',
    ids.filter((id) => id !== setting.id),
  );
  store.remove(setting);
}

function findSetting(store: Store, owner: Row, group: string, key: string): Row {
  const setting = store
    .linked(owner, 'settings')
    .find(({ attributes }) => attributes['group'] === group && attributes['key'] === key);
  if (!setting) throw new Error(`The ${owner.type} have no setting ${group}/${key}.`);
  return setting;
}
