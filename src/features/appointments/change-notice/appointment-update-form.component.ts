/*
 * Turns the allowed channels into rows that can be ticked, one list for clients and one for
 * employees, and on submit turns the ticked rows back into the business's own channel records.
 * Opening the dialog starts the load that fills both lists, and channelsState tells how far it has
 * come. The form holds all choices until submit reads it and passes the pair of collections to
 * save. Ids link the two sides: a row carries only the id, and the record is looked up at the end.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, model, signal, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormArray, FormControl, FormGroup } from '@angular/forms';
import type { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { followed } from '../../../kit/forms/followed';
import { replaceRows } from '../../../kit/inputs/selection-row';
import { BaseCollection } from '../../../json-api/base-collection';
import { quietly } from '../../../json-api/guarding';
import type { NotificationChannel } from '../../../records/messages/notification-channel';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { AllowedChannels, type AllowedChannel } from '../allowed-channels.service';

/** Those for the clients, then those for the employees. */
export type ChosenChannels = [BaseCollection<NotificationChannel>, BaseCollection<NotificationChannel>];

/**
 * Here disabled is an ordinary value beside the others, not the state of an Angular control, so
 * the row's controls stay enabled and keep their values.
 */
type ChannelRow = FormGroup<{
  id: FormControl<string>;
  name: FormControl<keyof typeof IconsEnum>;
  selected: FormControl<boolean>;
  disabled: FormControl<boolean>;
}>;

/** Asks who is to hear that an appointment has changed, and how. It sends nothing itself. */
@Component({
  selector: 'app-appointment-update-form',
  standalone: false,
  templateUrl: './appointment-update-form.component.html',
  styleUrl: './appointment-update-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppointmentUpdateFormComponent extends BaseModal implements OnInit {
  /** A translation key. */
  readonly title = model('Update appointment');

  protected readonly form = new FormGroup({
    notify_client: new FormControl(false, { nonNullable: true }),
    updatedClientsNotificationChannels: new FormArray<ChannelRow>([]),
    notify_employee: new FormControl(false, { nonNullable: true }),
    updatedEmployeesNotificationChannels: new FormArray<ChannelRow>([]),
  });
  /**
   * The const assertion keeps the control names as literal types, which lets isOn and rowsOf index
   * the form with them under the compiler's check.
   */
  protected readonly parties = [
    {
      notify: 'notify_client',
      channels: 'updatedClientsNotificationChannels',
      label: 'Notify client about this update',
      subtext: 'When enabled, you can notify the client of upcoming changes',
      /** Says so under a channel that is switched off. */
      unavailable: 'unactive',
    },
    {
      notify: 'notify_employee',
      channels: 'updatedEmployeesNotificationChannels',
      label: 'Notify employee about this update',
      subtext: 'When enabled, you can notify the employee of upcoming changes',
      unavailable: 'notification',
    },
  ] as const;

  /** Whether the allowed channels are there: until then nobody may say that there are none. */
  protected readonly channelsState = signal<'loading' | 'loaded' | 'failed'>('loading');

  private readonly logger = new Logger('AppointmentUpdateFormComponent');
  /**
   * Taken once, when the dialog is created. Without a business it is undefined, and every lookup
   * on submit then finds nothing.
   */
  private readonly notificationChannels = inject(CurrentSession).business()?.relationships.notificationChannels;
  private readonly allowed = inject(AllowedChannels);
  private readonly destroyRef = inject(DestroyRef);

  ngOnInit(): void {
    // Many may change an appointment who may not look at the settings of notifications.
    quietly(() => this.loadChannels());
  }

  /**
   * Can be called again after a failure. Each successful load builds new rows with nothing ticked,
   * so earlier ticks do not carry over.
   */
  protected loadChannels(): void {
    this.channelsState.set('loading');
    this.allowed
      .load()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (channelsOf) => {
          const { updatedClientsNotificationChannels, updatedEmployeesNotificationChannels } = this.form.controls;
          // The lookup adds the prefix App\Notifications\ itself, and gives an empty list for a
          // notification it does not know.
          const clients = channelsOf('Clients\\AppointmentUpdatedNotification');
          const employees = channelsOf('Employees\\AppointmentUpdatedNotification');
          replaceRows(updatedClientsNotificationChannels, clients.map(toRow));
          replaceRows(updatedEmployeesNotificationChannels, employees.map(toRow));
          // Comes after both lists are filled, so the state never says loaded while the rows are
          // still the old ones.
          this.channelsState.set('loaded');
        },
        error: (err: unknown) => {
          this.logger.error('err', err);
          this.channelsState.set('failed');
        },
      });
  }

  protected submit(): void {
    const { controls } = this.form;
    // Both places are always filled: a party that is switched off gives an empty collection, so
    // the order can be relied on.
    const result: ChosenChannels = [
      this.readChosen(controls.notify_client, controls.updatedClientsNotificationChannels),
      this.readChosen(controls.notify_employee, controls.updatedEmployeesNotificationChannels),
    ];
    this.save(result);
  }

  protected isOn(notify: (typeof this.parties)[number]['notify']): boolean {
    return followed(this.form.controls[notify]).value;
  }

  protected rowsOf(channels: (typeof this.parties)[number]['channels']): readonly ChannelRow[] {
    // The copy is a new array at each call, whereas a form array changes its own list in place.
    return [...followed(this.form.controls[channels]).controls];
  }

  /**
   * Ticks count only while the party's switch is on. With rows 1 and 3 ticked and 2 not, the ids 1
   * and 3 are looked up; if the business has no channel 3, the result holds channel 1 alone. With
   * the switch off it is empty, though the ticks remain in the form.
   */
  private readChosen(notify: FormControl<boolean>, rows: FormArray<ChannelRow>): BaseCollection<NotificationChannel> {
    const chosen = new BaseCollection<NotificationChannel>();
    const ticked = notify.value ? rows.getRawValue().filter(({ selected }) => selected) : [];
    // An id without a record becomes an empty list, which flatMap drops, so no gaps get into the
    // collection.
    chosen.data = ticked.flatMap(({ id }) => this.notificationChannels?.find(id) ?? []);
    return chosen;
  }
}

/**
 * Makes the id a string for the later lookup and turns enabled round: channel 3 with enabled false
 * becomes id '3', disabled true and not ticked.
 */
function toRow({ notification_channel_id, name, enabled }: AllowedChannel): ChannelRow {
  const options = { nonNullable: true } as const;
  return new FormGroup({
    id: new FormControl(String(notification_channel_id), options),
    name: new FormControl(name as keyof typeof IconsEnum, options),
    selected: new FormControl(false, options),
    disabled: new FormControl(!enabled, options),
  });
}
