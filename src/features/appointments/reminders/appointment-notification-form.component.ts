/*
 * Lets the user enter when a reminder goes out, to whom and through which channel, and copies that
 * into a reminder record. On start an existing reminder fills the form while the allowed channels
 * are loaded; the choice of channels then follows the recipient and the time. The record stores
 * the time as one signed number, negative for before the appointment, whereas the form splits it
 * into a positive amount and a direction. On submit a valid form is turned back into that shape
 * and handed to the inherited save.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  model,
  signal,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { merge } from 'rxjs';
import type { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { followed } from '../../../kit/forms/followed';
import { FormService } from '../../../kit/forms/form.service';
import {
  AppointmentNotificationsService,
  type AppointmentNotification,
} from '../../../records/appointments/appointment-notification';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { MobileModalService } from '../../../kit/dialogs/mobile-modal/mobile-modal.service';
import { OpenDialog } from '../../../kit/dialogs/open-dialog';
import { AllowedChannels, type AllowedChannel } from '../allowed-channels.service';

/**
 * Bound so that the static method keeps its class when it is passed on as a plain function.
 */
const required = Validators.required.bind(Validators);

/** Writes one reminder. It is saved together with its appointment. */
@Component({
  selector: 'app-form-appointment-notification',
  standalone: false,
  templateUrl: './appointment-notification-form.component.html',
  styleUrl: './appointment-notification-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppointmentNotificationFormComponent extends BaseModal implements OnInit {
  /** None for a new reminder. */
  readonly appointmentNotification = model<AppointmentNotification | null>(null);

  /**
   * The amount has no sign here, from 1 to 9999; the direction is held by appointment_time alone.
   */
  protected readonly form = new FormGroup({
    appointment_time: new FormControl<'before' | 'after'>('before', { validators: required, nonNullable: true }),
    value: new FormControl<number | null>(null, [required, Validators.min(1), Validators.max(9999)]),
    unit: new FormControl<AppointmentNotification['attributes']['unit']>('hours', {
      validators: required,
      nonNullable: true,
    }),
    to: new FormControl<AppointmentNotification['attributes']['to']>('clients', { nonNullable: true }),
    channel: new FormControl<string | null>(null, required),
  });
  protected readonly timeTypes = [
    { title: 'Minutes', value: 'minutes' },
    { title: 'Hours', value: 'hours' },
    { title: 'Days', value: 'days' },
    { title: 'Weeks', value: 'weeks' },
    { title: 'Months', value: 'months' },
  ];
  protected readonly readUnit = (_index: number, { value }: { value: string }) => value;

  /** The business's own; without any no reminder can be sent. */
  protected readonly channels = inject(CurrentSession).business()?.relationships.notificationChannels;
  /**
   * Holds a function, not a list. Until the channels are loaded it answers with an empty list, so
   * activeChannels is empty too.
   */
  private readonly channelsOf = signal<(notification: string) => AllowedChannel[]>(() => []);
  /**
   * Builds the name of a notification and looks up its channels: clients and before give
   * Clients\AppointmentReminderBeforeNotification. The two controls are read through followed
   * because their plain values are not signals, and a change of them would not recompute this
   * list. Ids become strings to match the channel control.
   */
  protected readonly activeChannels = computed(() => {
    const { appointment_time, to } = this.form.controls;
    const party = followed(to).value === 'employees' ? 'Employees' : 'Clients';
    const time = followed(appointment_time).value === 'after' ? 'After' : 'Before';
    return this.channelsOf()(`${party}\\AppointmentReminder${time}Notification`).map((channel) => ({
      id: String(channel.notification_channel_id),
      name: channel.name as keyof typeof IconsEnum,
      enabled: channel.enabled,
    }));
  });

  private readonly logger = new Logger('app-form-appointment-notification NotificationChannel');
  private readonly reminders = inject(AppointmentNotificationsService);
  private readonly allowed = inject(AllowedChannels);
  private readonly forms = inject(FormService);
  private readonly frames = inject(MobileModalService);
  private readonly dialog = inject(OpenDialog);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * The listener that empties the channel is in place before the form is filled, so show has to
   * set the channel after the other fields.
   */
  ngOnInit(): void {
    const { appointment_time, to, channel } = this.form.controls;
    // Each kind of reminder has channels of its own.
    merge(appointment_time.valueChanges, to.valueChanges)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => channel.setValue(null));
    const reminder = this.appointmentNotification();
    if (reminder) this.show(reminder);
    this.loadNotificationsData();
  }

  /**
   * Stops without touching the record when the form is not valid.
   */
  protected async submit(): Promise<void> {
    try {
      await this.forms.isValid(this.form);
    } catch {
      // The user has been told.
      return;
    }
    // An existing reminder is changed in place, so whoever holds the same record sees the new
    // values.
    const reminder = this.appointmentNotification() ?? this.reminders.new();
    this.fillFormDataToResource(reminder);
    this.save(reminder);
  }

  /**
   * Also serves as the retry that is handed to fail, so it has to be repeatable; each call makes a
   * subscription of its own that ends with the component.
   */
  private loadNotificationsData(): void {
    this.allowed
      .load()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (channelsOf) => {
          // Set before the loader goes, so that the channels are there once the form appears.
          this.channelsOf.set(channelsOf);
          this.frames.hideLoader();
        },
        error: (err: unknown) => {
          this.logger.error('err', err);
          this.frames.fail(this.dialog, err, () => this.loadNotificationsData());
        },
      });
  }

  /**
   * Splits the signed number: -2 becomes 2 and before, 2 becomes 2 and after. A 0 would count as
   * before and fail the minimum of 1.
   */
  private show({ attributes, relationships }: AppointmentNotification): void {
    const { value, unit, to } = attributes;
    this.form.patchValue({ value: Math.abs(value), unit, to, appointment_time: value > 0 ? 'after' : 'before' });
    // Last, because the others empty it.
    this.form.controls.channel.setValue(relationships.channel.data?.id ?? null);
  }

  /**
   * The reverse of show: 2 and before are stored as -2, 2 and after as 2. The absolute value keeps
   * the sign dependent on the direction alone.
   */
  private fillFormDataToResource(reminder: AppointmentNotification): void {
    const { appointment_time, value, unit, to, channel } = this.form.getRawValue();
    const amount = Math.abs(Number(value));
    reminder.fillAttributes({ value: appointment_time === 'before' ? -amount : amount, unit, to });
    // The control holds only an id, so the record is looked up among the business's own channels;
    // without a match the reminder has no channel.
    reminder.relationships.channel.data = this.channels?.find(channel ?? '') ?? null;
  }
}
