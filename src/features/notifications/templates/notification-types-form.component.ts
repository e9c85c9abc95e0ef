/*
 * Sets the channels and the time of one kind of notification and manages its templates. On init
 * the controls are bound to settings of the business through KeptSettings, which fills them and
 * saves their changes, so nothing here submits the form. Templates take another path: a list loads
 * them by query, `templatesOf` picks those of one channel, and a change of the records loads the
 * list again. Adding and editing happen in a dialog of their own.
 */
import { ChangeDetectionStrategy, Component, inject, Injector, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup, FormRecord, Validators } from '@angular/forms';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { Translator } from '../../../core/texts/translator';
import { DateTimeService } from '../../../core/time/date-time.service';
import { followChanges } from '../../../json-api/record-changes';
import type { ListQuery } from '../../../json-api/request';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { centred, DialogOpener } from '../../../kit/dialogs/dialog-opener';
import { PhoneList } from '../../../kit/lists/phone-list';
import {
  NotificationTemplatesService,
  type NotificationTemplate,
  type NotificationType,
  type TypeChannel,
} from '../../../records/messages/notification-template';
import { ModalStyleEnum } from '../../../styles/style.enums';
import { KeptSettings } from '../shared/kept-settings.service';
import { NotificationFormComponent } from './notification-form.component';

/**
 * Compared as a whole with the type's `notification`, so it must match to the letter. Each double
 * backslash is a single one in the string.
 */
const birthday = 'App\\Notifications\\Clients\\BirthdayNotification';
const completed = 'App\\Notifications\\Clients\\AppointmentCompletedNotification';

/** When and how one kind of notification goes out, and the business's own texts for it. Every change is saved at once. */
@Component({
  selector: 'app-notification-types-form',
  standalone: false,
  templateUrl: './notification-types-form.component.html',
  styleUrl: './notification-types-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationTypesFormComponent extends BaseModal implements OnInit {
  readonly notificationType = model.required<NotificationType>();

  /** By the name of the channel. */
  protected readonly channels = new FormRecord<FormControl<boolean>>({});
  /**
   * Both time controls exist for every kind of notification, but ngOnInit binds each only for the
   * kind that uses it. An unbound one stays null here and saves nothing.
   */
  protected readonly formGroup = new FormGroup({
    channels: this.channels,
    send_at_utc: new FormControl<number | null>(null),
    minutes_after: new FormControl<string | number | null>(null, Validators.min(0)),
  });
  protected isBirthDay = false;
  protected appointmentCompleted = false;
  protected readonly hours = Array.from({ length: 24 }, (_hour, hour) => hour);
  protected readonly optionValue = (hour: number) => hour;
  /**
   * `translator` is initialised further down, which works because this function runs only when a
   * label is wanted.
   */
  protected readonly optionLabel = (hour: number) => `${hour} ${this.translator.translate('hour')}`;

  /**
   * The query is built inside the callback, at each load. Built right here, it would read the
   * required notificationType before it is set, which throws.
   */
  protected readonly templates = new PhoneList<NotificationTemplate>(() => this.service.all(this.createQuery()));
  private readonly logger = new Logger('DESKTOP NotificationTypesFormComponent');
  private readonly service = inject(NotificationTemplatesService);
  private readonly business = inject(CurrentSession).business;
  private readonly translator = inject(Translator);
  private readonly dates = inject(DateTimeService);
  private readonly settings = inject(KeptSettings);
  private readonly dialogs = inject(DialogOpener);
  private readonly injector = inject(Injector);

  constructor() {
    super();
    // The form dialog hands no result back to this one, so a saved template reaches the list by
    // way of the changed records.
    followChanges([this.service], () => this.templates.load());
  }

  ngOnInit(): void {
    const { notification, channels } = this.notificationType();
    // Settings are read from and saved on the business, so one must be there when the dialog
    // opens.
    const owner = this.business()!;
    this.isBirthDay = notification === birthday;
    this.appointmentCompleted = notification === completed;
    for (const { name } of channels) {
      const control = new FormControl(false, { nonNullable: true });
      this.channels.addControl(name, control);
      // The kind and the channel's name together form the setting's name. `Boolean` turns a
      // missing value into false, so the control holds a plain true or false.
      this.settings.keep(control, { owner, name: [notification, name], read: Boolean });
    }
    const { send_at_utc, minutes_after } = this.formGroup.controls;
    if (this.isBirthDay) {
      this.settings.keep(send_at_utc, {
        owner,
        name: [notification, 'send_at_utc'],
        read: (stored) => this.toBusinessHour(Number(stored)),
        write: (hour) => this.toUtcHour(Number(hour)),
      });
    }
    if (this.appointmentCompleted) {
      // This value is typed, not picked, so a save waits for a second without a change: 1 and then
      // 5 in quick succession save 15 only. A negative number makes the control invalid, and
      // KeptSettings sends nothing then.
      this.settings.keep(minutes_after, {
        owner,
        name: [notification, 'minutes_after'],
        read: (stored) => stored as number | null,
        // An emptied field may give null or '', and both are stored as null. Number('') would make
        // 0 of it, which is a valid number of minutes; "15" becomes 15.
        write: (typed) => (typed === null || typed === '' ? null : Number(typed)),
        pause: 1000,
      });
    }
    // followChanges reports only later changes, so the first load is started here, where the
    // inputs are set.
    this.templates.load();
  }

  protected templatesOf({ name }: TypeChannel): NotificationTemplate[] {
    // Works on the list already loaded and requests nothing. A template without a channel matches
    // none and is left out.
    return this.templates.list.data.filter(
      ({ relationships }) => relationships.notificationChannel.data?.attributes.name === name,
    );
  }

  protected addTemplate(channel: TypeChannel): void {
    this.openTemplate('xl', channel, null);
  }

  protected editTemplate(channel: TypeChannel, template: NotificationTemplate): void {
    this.openTemplate('lg', channel, template);
  }

  /**
   * Adding and editing differ only in the size and in the template: null makes the form start a
   * new one.
   */
  private openTemplate(size: 'lg' | 'xl', channel: TypeChannel, notification: NotificationTemplate | null): void {
    const inputs = { notificationType: this.notificationType(), channel, notification };
    this.dialogs
      .openDialog(NotificationFormComponent, inputs, centred(size, ModalStyleEnum.style2), this.injector)
      .catch((reason: unknown) => this.logger.debug('closed', reason));
  }

  /** The server keeps whole hours of UTC. */
  private toBusinessHour(hour: number): number {
    // Sets the hour on the UTC clock and reads the same moment on the business's. Two hours ahead
    // of UTC, 7 gives 9 and 23 gives 1, since only the hour is kept and the day is dropped.
    return this.dates.businessTime(this.dates.utcTime().hour(hour)).hour();
  }

  /**
   * Must stay the reverse of toBusinessHour, or the hour shown after saving would differ from the
   * chosen one. Two hours ahead of UTC, 9 gives 7 and 1 gives 23.
   */
  private toUtcHour(hour: number): number {
    return this.dates.businessTime().hour(hour).utc().hour();
  }

  /**
   * The relationships stand under `fields` as well as `include`, because JSON:API leaves out those
   * that a field list does not name. Without the channel and its name, templatesOf would find
   * nothing.
   */
  private createQuery(): ListQuery {
    return {
      fields: {
        'notification-templates': ['notification', 'settings', 'language', 'notificationChannel', 'active'],
        'notification-channels': ['name'],
      },
      include: ['language', 'notificationChannel'],
      remotefilter: { business_id: this.business()?.id, notification: this.notificationType().notification },
    };
  }
}
