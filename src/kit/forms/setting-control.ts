import type { AbstractControl } from '@angular/forms';
import type { BaseResource } from '../../json-api/base-resource';
import { isSame } from '../../json-api/values';
import { refreshFollowers } from './followed';

/** Where a setting stands among those of its owner. */
export type SettingName = readonly [group: string, key: string];

/**
 * Shows a setting of a business, location, employee or user, which saves nothing. Without the setting the control keeps
 * its value and is disabled. `read` makes the control's value of the stored one.
 */
export function showSetting<Value>(
  control: AbstractControl<Value>,
  owner: BaseResource | null,
  name: SettingName,
  read = (stored: unknown) => stored as Value,
): void {
  const setting = owner?.findSetting(...name);
  const silent = { emitEvent: false };
  if (setting) {
    control.enable(silent);
    control.setValue(read(setting.attributes.value), silent);
  } else {
    control.disable(silent);
  }
  refreshFollowers(control);
}

/** The next save of the owner carries the setting, if there is one and its value is another. */
export function changeSetting(owner: BaseResource, name: SettingName, value: unknown): void {
  const setting = owner.findSetting(...name);
  if (setting && !isStored(value, setting.attributes.value)) owner.setSetting(...name, value);
}

/** Numbers may be stored as texts. */
function isStored(value: unknown, stored: unknown): boolean {
  return isSame(value, stored) || (typeof value === 'number' && String(value) === stored);
}
