import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormRecord } from '@angular/forms';
import { CurrentSession } from '../../../core/session/current-session';
import { SaveQueue } from '../../../json-api/saving/save-queue.service';
import { saveAtOnce } from '../../../kit/forms/save-at-once';
import { showSetting, type SettingName } from '../../../kit/forms/setting-control';
import type { Setting } from '../../../records/setting';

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
  private readonly user = inject(CurrentSession).user()!;
  private readonly queue = inject(SaveQueue);
  protected readonly settings = this.getSettingFromSession().map(({ attributes }) => this.createKind(attributes));

  protected getControlKeys({ channels }: Kind): string[] {
    return Object.keys(channels.controls);
  }

  private getSettingFromSession(): Setting[] {
    return this.user.relationships.settings.data.filter(({ attributes }) => attributes.group === group);
  }

  private createKind({ key, value }: Setting['attributes']): Kind {
    const names = Object.keys((value as Channels | null) ?? {});
    const channels = new FormRecord(
      Object.fromEntries(names.map((name) => [name, new FormControl(false, { nonNullable: true })])),
    );
    const name: SettingName = [group, key];
    const restore = () => showSetting(channels, this.user, name, (stored) => ({ ...(stored as Channels) }));
    if (names.length) restore();
    saveAtOnce(channels, {
      save: (chosen) => this.queue.add(this.user, () => this.user.saveSetting(group, key, chosen)),
      restore,
    });
    return { key, channels };
  }
}
