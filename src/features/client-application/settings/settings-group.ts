import { FormControl } from '@angular/forms';
import { changeSetting, showSetting, type SettingName } from '../../../kit/forms/setting-control';
import type { Location } from '../../../records/business/location';

/** The settings of a location that say how clients find and book it online. */
export const sharedMobileApplication = 'shared_mobile_application';

const prefix = `${sharedMobileApplication}_`;
/** Stored is whether everybody may see them, asked is whether to hide them. */
const inverted = ['access_public_location', 'access_public_services'];

/** The controls are named after the settings that they edit. */
export const createSettingControls = () => ({
  shared_mobile_application_enabled: new FormControl<boolean | null>(null),
  shared_mobile_application_time_slot_interval: new FormControl<number | null>(null),
  shared_mobile_application_access_public_location: new FormControl<boolean | null>(null),
  shared_mobile_application_new_client_status: new FormControl('waiting'),
  shared_mobile_application_new_appointment_notification_employee_type: new FormControl('related'),
  shared_mobile_application_new_appointment_status_id: new FormControl('1'),
  shared_mobile_application_max_advance_availability_time: new FormControl<number | null>(null),
  shared_mobile_application_min_advance_appointment_time: new FormControl<number | null>(null),
  shared_mobile_application_allow_employee_selection: new FormControl<boolean | null>(null),
  shared_mobile_application_access_public_services: new FormControl<boolean | null>(null),
  shared_mobile_application_all_slots_availability: new FormControl<boolean | null>(null),
  shared_mobile_application_appointment_info_message: new FormControl<string | null>(null),
});

type SettingControls = ReturnType<typeof createSettingControls>;

/** Without a value nothing is public: the switch shows on. */
export function showSettings(controls: SettingControls, location: Location): void {
  for (const [control, name] of named(controls)) {
    showSetting<unknown>(control, location, name, (stored) => (isInverted(name) ? !stored : stored));
  }
}

/** The next save of the location carries those that differ from what is stored. */
export function changeSettings(controls: SettingControls, location: Location): void {
  for (const [control, name] of named(controls)) {
    if (control.enabled) changeSetting(location, name, isInverted(name) ? !control.value : control.value);
  }
}

function named(controls: SettingControls): [FormControl<unknown>, SettingName][] {
  return Object.entries(controls).map(([name, control]) => [
    control as FormControl<unknown>,
    [sharedMobileApplication, name.slice(prefix.length)],
  ]);
}

function isInverted([, key]: SettingName): boolean {
  return inverted.includes(key);
}
