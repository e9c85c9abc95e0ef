import { FormArray, FormControl, FormGroup, Validators } from '@angular/forms';
import type { RecordLike } from '../../../kit/inputs/compare-values';
import { replaceRows, selectionRow, type SelectionRow } from '../../../kit/inputs/selection-row';
import type { Business } from '../../../records/business/business';
import type { Client } from '../../../records/clients/client';
import type { ClientGroup } from '../../../records/clients/client-group';
import type { Country } from '../../../records/country';
import type { Language } from '../../../records/language';
import type { NotificationChannel } from '../../../records/messages/notification-channel';
import type { ReferralSource } from '../../../records/clients/referral-source';
import { escapeMarkup } from '../../../kit/dialogs/confirmation/escape-markup';

export type ClientFields = ReturnType<typeof createClientFields>;
export type AdditionalFields = ReturnType<typeof copyAdditionalFields>;

const filled = { nonNullable: true } as const;

/** In the order in which a wrong field is named to the user. */
export function createClientFields(phoneCountry: Country | null) {
  return new FormGroup({
    active: new FormControl(true, filled),
    favorite: new FormControl(false, filled),
    first_name: new FormControl<string | null>('', Validators.required),
    last_name: new FormControl<string | null>(''),
    phone: new FormControl<string | null>(''),
    phone_country: new FormControl<Country | null>(phoneCountry),
    email: new FormControl<string | null>('', Validators.email),
    language: new FormControl<Language | null>(null),
    /** All channels of the business; ticked are those that the client does not want. */
    notificationChannels: new FormArray<SelectionRow<NotificationChannel>>([]),
    accept_online_appointments: new FormControl(true, filled),
    birthdate: new FormControl<string | null>(''),
    gender: new FormControl<string | null>(null),
    city: new FormControl<string | null>(''),
    address: new FormControl<string | null>(''),
    referral_source: new FormControl<ReferralSource | null>(null),
    country: new FormControl<Country | null>(null),
    /** The client's own groups until the list of all has come: an early save takes none away. */
    groups: new FormArray<SelectionRow<ClientGroup>>([]),
    accept_marketing_notifications: new FormControl(true, filled),
    trusted: new FormControl(false, filled),
  });
}

export function showClient(fields: ClientFields, { attributes, relationships }: Client): void {
  fields.patchValue(attributes);
  fields.patchValue({
    language: relationships.language.data ?? null,
    country: relationships.country.data ?? null,
    referral_source: relationships.referralSource.data ?? null,
  });
  const { data: phoneCountry } = relationships.phoneCountry;
  if (phoneCountry) fields.controls.phone_country.setValue(phoneCountry);
  const groups = relationships.groups.data.map((group) =>
    selectionRow(group, escapeMarkup(group.attributes.name), true),
  );
  replaceRows(fields.controls.groups, groups);
}

/** `client` is the stored one, if there is one. */
export function showChannels(fields: ClientFields, business: Business | null, client: Client | null): void {
  const unwanted = client?.relationships.disabledNotificationChannels.data ?? [];
  const rows = business?.relationships.notificationChannels.data.map((channel) =>
    selectionRow(
      channel,
      channel.attributes.name,
      unwanted.some(({ id }) => id === channel.id),
    ),
  );
  replaceRows(fields.controls.notificationChannels, rows ?? []);
}

/** For the dialog in which phones show these fields: what is typed there counts only once it is saved. */
export function copyAdditionalFields({ controls }: ClientFields) {
  return new FormGroup({
    country: new FormControl(controls.country.value),
    city: new FormControl(controls.city.value),
    address: new FormControl(controls.address.value),
    language: new FormControl(controls.language.value),
    referral_source: new FormControl(controls.referral_source.value),
    groups: new FormArray(controls.groups.controls.map(copyRow)),
    notificationChannels: new FormArray(controls.notificationChannels.controls.map(copyRow)),
  });
}

export function takeAdditionalFields({ controls }: ClientFields, edited: AdditionalFields): void {
  const { groups, notificationChannels, ...others } = edited.controls;
  for (const [name, control] of Object.entries(others)) {
    (controls[name as keyof typeof others] as FormControl<unknown>).setValue(control.value);
  }
  replaceRows(controls.groups, groups.controls);
  replaceRows(controls.notificationChannels, notificationChannels.controls);
}

function copyRow<Item extends RecordLike>(row: SelectionRow<Item>): SelectionRow<Item> {
  const { resource, name, selected } = row.getRawValue();
  return selectionRow(resource, name, selected);
}
