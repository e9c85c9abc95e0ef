/*
 * Turns the notification settings of the signed-in user into groups of checkboxes, one group for
 * each setting and one box for each channel named in its value. The groups are built once, when
 * the component is created, and each one that has channels is handed to KeptSettings, which
 * connects it to the stored setting. The template then only walks through the finished groups.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormRecord } from '@angular/forms';
import { CurrentSession } from '../../../core/session/current-session';
import type { Setting } from '../../../records/setting';
import { KeptSettings } from '../../notifications/shared/kept-settings.service';

const group = 'notifications';

/** By channel whether the user is told there. */
type Channels = Record<string, boolean>;

interface Kind {
  key: string;
  channels: FormRecord<FormControl<boolean>>;
}

/** On which ways the user hears of each kind of event. Every tick is saved at once. */
@Component({
  selector: 'app-notifications-settings',
  standalone: false,
  template: `
    <vn-mobile-modal [autoShowLoader]="false" [title]="'Notification settings' | translate">
      <vn-mobile-modal-body>
        @for (kind of settings; track kind.key) {
          <fieldset [formGroup]="kind.channels">
            <legend>{{ 'notification_settings_form_' + kind.key | translate }}</legend>
            @for (channel of getControlKeys(kind); track channel) {
              <vn-form-checkbox
                [formControlName]="channel"
                [label]="'notification_settings_form_' + channel | translate"
              />
            }
          </fieldset>
        }
      </vn-mobile-modal-body>
    </vn-mobile-modal>
  `,
  styleUrl: './notifications-settings.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationsSettingsComponent {
  /**
   * Read once, so a user must be in the session before this component is created, and one who
   * replaces them later is not followed.
   */
  private readonly user = inject(CurrentSession).user()!;
  private readonly kept = inject(KeptSettings);
  /**
   * Has to stay below user and kept: fields are set from top to bottom, and building the groups
   * already uses both.
   */
  protected readonly settings = this.getSettingFromSession().map(({ attributes }) => this.createKind(attributes));

  protected getControlKeys({ channels }: Kind): string[] {
    return Object.keys(channels.controls);
  }

  private getSettingFromSession(): Setting[] {
    return this.user.relationships.settings.data.filter(({ attributes }) => attributes.group === group);
  }

  private createKind({ key, value }: Setting['attributes']): Kind {
    // The stored value names the channels. For example { email: true, sms: false } gives two
    // boxes, email and sms, while null gives none.
    const names = Object.keys((value as Channels | null) ?? {});
    // A FormRecord, since the names are known only at run time. Each box starts unticked; its
    // stored state is not set here.
    const channels = new FormRecord(
      Object.fromEntries(names.map((name) => [name, new FormControl(false, { nonNullable: true })])),
    );
    // Without channels there is nothing to keep, and the group shows only its legend.
    if (names.length) {
      this.kept.keep(channels, {
        owner: this.user,
        name: [group, key],
        // Gives out a copy, so that the form's values and the user's record do not share one
        // object.
        read: (stored) => ({ ...(stored as Channels) }),
      });
    }
    return { key, channels };
  }
}
