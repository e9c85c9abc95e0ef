/*
 * Keeps the reminders in the form array that the parent passes in; the component has no list of
 * its own. Adding, editing, removing and taking a suggested set all end in `write`, which puts
 * fresh copies into the rows, and `appointmentNotifications` reads them back from there. Dialogs
 * and requests work through promises, and the two signals that hold a promise stand for the latest
 * load or top-up. The wallet decides only `canPay`; no change to the rows depends on it here.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  Injector,
  input,
  signal,
  viewChild,
} from '@angular/core';
import type { FormArray } from '@angular/forms';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { followed } from '../../../kit/forms/followed';
import type { AppointmentNotification } from '../../../records/appointments/appointment-notification';
import { DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import { WalletsService } from '../../../records/business/wallet';
import { ActionSheet } from '../../../kit/menus/action-sheet/action-sheet';
import { ConfirmationService } from '../../../kit/dialogs/confirmation/confirmation.service';
import { BusinessWallet } from '../../wallet/shared/business-wallet.service';
import type { PickedRow } from '../../../record-kit/searches/record-picker';
import { recordsIn, replaceRecords } from '../../../record-kit/searches/record-rows';
import { AppointmentNotificationFormComponent } from './appointment-notification-form.component';
import { LatestReminders } from './latest-reminders.service';

/** The reminders of an appointment that is being written. The form keeps them also while they cannot be paid. */
@Component({
  selector: 'vn-appointment-reminders',
  standalone: false,
  templateUrl: './appointment-reminders.component.html',
  styleUrl: './appointment-reminders.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [LatestReminders],
})
export class AppointmentRemindersComponent {
  readonly rows = input.required<FormArray<PickedRow<AppointmentNotification>>>();

  protected readonly icons = IconsEnum;
  /**
   * The input signal by itself notifies only when another array is bound, so changes inside the
   * array have to get here through `followed`.
   */
  protected readonly appointmentNotifications = computed(() => recordsIn(followed(this.rows())));
  protected readonly latest = inject(LatestReminders);
  protected readonly loadingLatest = signal<Promise<void> | null>(null);
  protected readonly toppingUp = signal<Promise<void> | null>(null);
  /** Null while the balance is not known. */
  protected readonly canPay = computed(() => {
    // The body runs at the first read, after the field initialisers, which is why `business` may
    // be declared further down. A balance of 1 is enough, 0.99 is not.
    const wallet = this.business.wallet();
    return wallet && Number(wallet.attributes.balance) >= 1;
  });

  private readonly business = inject(BusinessWallet);
  private readonly wallets = inject(WalletsService);
  private readonly dialogs = inject(DialogOpener);
  private readonly confirmation = inject(ConfirmationService);
  private readonly injector = inject(Injector);
  private readonly suggestions = viewChild(ActionSheet);

  protected async add(): Promise<void> {
    // Null means that the dialog gave no reminder; the rows then stay as they are and are not
    // marked dirty.
    const added = await this.openForm(null);
    if (added) this.write([...this.appointmentNotifications(), added]);
  }

  /** The form changes the reminder itself. */
  protected async edit(reminder: AppointmentNotification): Promise<void> {
    // The result serves only as a sign that something was saved. The same list is written again,
    // and the copies made there carry the change into the rows.
    if (await this.openForm(reminder)) this.write(this.appointmentNotifications());
  }

  protected remove(reminder: AppointmentNotification): void {
    // The list is read after the confirmation, and the reminder is found by identity, so it has to
    // be an object from the present rows: `write` replaces them with copies. A rejected promise
    // counts as "no" and changes nothing.
    this.confirmation
      .setTitle('Remove notifications')
      .setLabel('Are you sure you want to remove this notification from the appointment?')
      .open()
      .then(
        () => this.write(this.appointmentNotifications().filter((other) => other !== reminder)),
        () => undefined,
      );
  }

  protected showLatest(): void {
    // `load` resolves after a failure too, so the sheet opens either way. The view child is looked
    // up only then, and is undefined while the template shows no sheet.
    this.loadingLatest.set(this.latest.load().then(() => this.suggestions()?.open()));
  }

  /** They take the place of the present ones. */
  protected take(group: readonly AppointmentNotification[]): void {
    // Since `write` copies, later edits do not reach into the suggested set, which can be taken
    // again unchanged.
    this.write(group);
  }

  protected topUp(): void {
    const wallet = this.business.wallet();
    if (!wallet) return;
    // Only a form that resolves leads to a new load of the wallet, from which `canPay` is worked
    // out again; a rejected one ends quietly.
    this.toppingUp.set(
      this.wallets.openForm(wallet).then(
        () => this.business.load(),
        () => undefined,
      ),
    );
  }

  private openForm(reminder: AppointmentNotification | null): Promise<AppointmentNotification | null> {
    // Null opens the form for a new reminder. Each rejection becomes null as well, so callers have
    // a single case for "nothing to write".
    return this.dialogs
      .openDialog<AppointmentNotificationFormComponent, AppointmentNotification>(
        AppointmentNotificationFormComponent,
        { appointmentNotification: reminder },
        sliding,
        this.injector,
      )
      .catch(() => null);
  }

  /** Copies, so that the rows show what has changed inside a reminder. */
  private write(reminders: readonly AppointmentNotification[]): void {
    // Angular does not mark a form array dirty when code changes it, so it has to be said here.
    this.rows().markAsDirty();
    replaceRecords(
      this.rows(),
      reminders.map((reminder) => reminder.copy()),
    );
  }
}
