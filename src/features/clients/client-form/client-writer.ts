import { inject, Injectable } from '@angular/core';
import { CurrentSession } from '../../../core/session/current-session';
import type { Client } from '../../../records/clients/client';
import { MediaService } from '../../../records/media';
import { NotificationChannelsService } from '../../../records/messages/notification-channel';
import type { ClientFields } from './client-form-fields';
import type { ChosenPicture } from './client-picture';

/** Puts the form's values into the record that a save sends. */
@Injectable({ providedIn: 'root' })
export class ClientWriter {
  private readonly channels = inject(NotificationChannelsService);
  private readonly media = inject(MediaService);
  private readonly business = inject(CurrentSession).business;

  /** `picture` is undefined while nobody has touched it, and null once it was removed. */
  write(record: Client, fields: ClientFields, stored: Client | null, picture: ChosenPicture | null | undefined): void {
    // Without the locked fields: a save then leaves them alone.
    const values = fields.value;
    record.fillAttributes(values);
    record.addRelationship(this.business(), 'business');
    if (values.phone) record.addRelationship(values.phone_country ?? null, 'phoneCountry');
    record.addRelationship(values.language ?? null, 'language');
    record.addRelationship(values.country ?? null, 'country');
    record.addRelationship(values.referral_source ?? null, 'referralSource');
    this.addGroups(record, fields, stored);
    this.addChannels(record, fields);
    if (picture) this.addPicture(record, picture);
    else if (picture === null) record.clearRelation('avatar');
  }

  /** The list shows the active groups alone, and nothing before it has come: what it lacks stays. */
  private addGroups(record: Client, { controls }: ClientFields, stored: Client | null): void {
    const rows = controls.groups.getRawValue();
    const unlisted = stored?.relationships.groups.data.filter(({ id }) => !rows.some((row) => row.id === id)) ?? [];
    const ticked = rows.flatMap(({ resource, selected }) => (selected ? [resource] : []));
    record.clearRelation('groups');
    for (const group of [...unlisted, ...ticked]) record.addRelationship(group, 'groups');
  }

  /** All of them: the server takes those that are not active for unwanted. */
  private addChannels(record: Client, { controls }: ClientFields): void {
    record.clearCustomRelation('notificationChannels');
    for (const { id, name, selected } of controls.notificationChannels.getRawValue()) {
      const channel = this.channels.new();
      channel.id = id;
      Object.assign(channel.attributes, { name, active: !selected });
      record.addCustomRelationship(channel, 'notificationChannels');
    }
  }

  private addPicture(record: Client, { name, content }: ChosenPicture): void {
    const avatar = this.media.new();
    Object.assign(avatar.attributes, {
      file_content: content,
      file_name: name,
      collection_name: 'avatar',
      business_id: this.business()!.id,
    });
    record.addCustomRelationship(avatar, 'avatar');
  }
}
