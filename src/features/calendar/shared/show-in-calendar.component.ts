/*
 * A click on this button takes the user from one appointment to the calendar. It loads the
 * appointment with its relations, asks for consent if the calendar might not show it, leaves the
 * open dialogs, goes to the appointment's place and opens the calendar with the state built from
 * it. The steps run strictly one after another, and a refusal in the question or from the dialogs
 * ends the run. The loaded appointment is kept, so a later click asks the server nothing.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal, type OnInit } from '@angular/core';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { lastValueFrom } from 'rxjs';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import type { ColorEnum } from '../../../styles/style.enums';
import { TranslatePipe } from '../../../core/texts/translator';
import { Logger } from '../../../core/log/logger';
import { DateTimeService } from '../../../core/time/date-time.service';
import { PermissionsEnum } from '../../../records/staff/permissions.enum';
import { SessionService } from '../../../session/session.service';
import { AppointmentsService, type Appointment } from '../../../records/appointments/appointment';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { ConfirmationService } from '../../../kit/dialogs/confirmation/confirmation.service';
import { DialogStack } from '../../../kit/dialogs/dialog-stack.service';
import { CalendarLinkService, type CalendarStateParams } from './calendar-link.service';

/**
 * Needed together: isWanted checks them with every(), so one of the two is not enough.
 */
const seesAllBookings = [PermissionsEnum.employeesReception, PermissionsEnum.employeesIndex];

/** Leads from an appointment, wherever it is shown, to its place on the calendar. */
@Component({
  selector: 'vn-show-in-calendar',
  imports: [FormButtonComponent, NgbTooltip, TranslatePipe],
  templateUrl: './show-in-calendar.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShowInCalendarComponent implements OnInit {
  readonly appointmentId = input.required<string>();
  readonly color = input<`${ColorEnum}`>('primary');
  readonly size = input<'small' | 'normal' | 'large'>('normal');

  protected readonly icons = IconsEnum;
  /**
   * Covers the request alone, not the question or the navigation after it.
   */
  protected readonly isLoading = signal(false);

  private readonly logger = new Logger('ShowInCalendarComponent');
  private readonly appointments = inject(AppointmentsService);
  private readonly confirmation = inject(ConfirmationService);
  private readonly dialogs = inject(DialogStack);
  private readonly session = inject(SessionService);
  private readonly dates = inject(DateTimeService);
  private readonly links = inject(CalendarLinkService);
  /**
   * Assigned only when a load succeeds; after a failed one the next click requests it again.
   */
  private appointment?: Appointment;

  /**
   * A required input only forces the parent to bind it, and the bound value can still be empty at
   * runtime. Inputs have no value in the constructor yet, so this is the first place to check.
   */
  ngOnInit(): void {
    if (this.appointmentId()) return;
    throw new Error(
      `Can not use vn-show-in-calendar without valid appointmentId. You pass ${this.appointmentId()} as appointmentId`,
    );
  }

  protected async show(click: Event): Promise<void> {
    // Keeps handlers on the elements around the button from reacting to the same click.
    click.stopPropagation();
    if (this.isLoading()) return;
    try {
      const appointment = (this.appointment ??= await this.load());
      if (!(await this.isWanted(appointment))) return;
      // The screen with this button ends here, the steps go on.
      if (!(await this.dialogs.leaveAll())) return;
      // Awaited before open: if this step rejects, the calendar is not opened and the error goes
      // to the log.
      await this.links.goToPlaceOf(appointment);
      await this.links.open(this.stateOf(appointment));
    } catch (err) {
      this.logger.error('err', err);
    }
  }

  private async load(): Promise<Appointment> {
    this.isLoading.set(true);
    try {
      // Both isWanted and stateOf read services.employees and would lack their data without it.
      const include = ['location', 'business', 'services.employees'];
      return await lastValueFrom(this.appointments.get(this.appointmentId(), { include }));
    } finally {
      // Also runs after a failed request; otherwise show would ignore every further click.
      this.isLoading.set(false);
    }
  }

  /** Whoever sees the columns of some employees only sees no service without an employee. */
  private isWanted({ relationships }: Appointment): Promise<boolean> {
    // One service without employees is enough for false: counts of 2 and 0 fail. An appointment
    // with no services passes, as every() is true for an empty list.
    const hasColumns = relationships.services.data.every((booked) => booked.relationships.employees.data.length);
    if (hasColumns || seesAllBookings.every((name) => this.session.hasPermission(name))) return Promise.resolve(true);
    // A rejected dialog promise means "no" here, so staying is not logged as an error by show.
    return this.confirmation
      .setTitle('No employee')
      .setLabel(
        'Without an employee you can`t see the appointment in the calendar. Are you sure you want to go Calendar?',
      )
      .setConfirmButtonLabel('Go to')
      .setCloseButtonLabel('Stay here')
      .open()
      .then(
        () => true,
        () => false,
      );
  }

  /**
   * The day comes from the first service, and the employees from all of them in order: services
   * with employees [3] and [3, 5] give "3,3,5". Without services the date is null, and without
   * employees the list is null instead of an empty string.
   */
  private stateOf({ id, relationships }: Appointment): CalendarStateParams {
    const booked = relationships.services.data;
    const start = booked[0]?.attributes.start_at;
    const employees = booked.flatMap((service) => service.relationships.employees.data.map((employee) => employee.id));
    return {
      appointmentId: id,
      date: start ? this.dates.utcTime(start).format(DateFormats.date_system) : null,
      employees: employees.join(',') || null,
    };
  }
}
