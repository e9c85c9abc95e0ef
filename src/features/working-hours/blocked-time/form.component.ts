/*
 * Creates or edits one entry of blocked time. At the start the controls receive the calendar's day
 * and the employee and location handed in; with an id the record is loaded too, and its values
 * replace these. On saving, the controls are written back into the record, and the calendar hears
 * of the change at the end. The base class calls the overridden methods at each of these stages.
 */
import { ChangeDetectionStrategy, Component, inject, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { Logger } from '../../../core/log/logger';
import { DateTimeService } from '../../../core/time/date-time.service';
import { RecordForm } from '../../../kit/forms/record-form';
import type { Employee } from '../../../records/staff/employee';
import type { Location } from '../../../records/business/location';
import { WorkingHoursService, type WorkingHour } from '../../../records/staff/working-hour';
import { CalendarSettingsService } from '../../calendar/shared/calendar-settings.service';
import { timeValidator } from './time.validator';

/** Closes an employee's time, for a break or a day off, at one location or at all of them. */
@Component({
  selector: 'app-employee-breaks-form',
  standalone: false,
  templateUrl: './form.component.html',
  styleUrl: './form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormComponent extends RecordForm<WorkingHour> implements OnInit {
  /**
   * Without an id nothing is loaded, and the form describes a new entry.
   */
  readonly blockedTimeId = model<string | null>(null);
  readonly employee = model<Employee | null>(null);
  readonly location = model<Location | null>(null);

  override readonly thing = 'blocked time';
  protected override readonly logger = new Logger('app-employee-breaks-form');
  protected override readonly records = inject(WorkingHoursService);
  protected override readonly include = ['employee', 'location'];
  /**
   * The location may stay empty, which closes the time at all of them. The validator sits on the
   * group because it compares four controls with each other.
   */
  protected override readonly form = new FormGroup(
    {
      location: new FormControl<Location | null>(null),
      employees: new FormControl<Employee | null>(null, Validators.required),
      note: new FormControl<string | null>(null),
      color: new FormControl<string | null>(null),
      from_date: new FormControl('', Validators.required),
      to_date: new FormControl('', Validators.required),
      periodStart: new FormControl<string | null>(null, Validators.required),
      periodEnd: new FormControl<string | null>(null, Validators.required),
    },
    timeValidator,
  );

  private readonly events = inject(EventQueueService);
  private readonly dates = inject(DateTimeService);
  private readonly calendar = inject(CalendarSettingsService);

  /**
   * The inputs are read here since they have no values yet during construction. Both dates begin
   * on the day shown in the calendar; the times stay empty, so a new entry is invalid until both
   * are chosen.
   */
  ngOnInit(): void {
    const day = this.calendar.currentDate.format(DateFormats.date_system);
    this.form.patchValue({ employees: this.employee(), location: this.location(), from_date: day, to_date: day });
    const id = this.blockedTimeId();
    if (id) this.loadDataFromServer(id);
  }

  protected override fill({ attributes, relationships }: WorkingHour): void {
    // Clock digits of the business, marked as UTC.
    const [start, end] = [this.dates.utcTime(attributes.start), this.dates.utcTime(attributes.end)];
    // Every control must be named, since setValue throws when one is missing; a new control needs
    // its line here too. A start of 2026-12-19T23:30:00.000Z becomes the date 2026-12-19 and the
    // time 23:30.
    this.form.setValue({
      location: relationships.location.data ?? null,
      employees: relationships.employee.data ?? null,
      note: attributes.note,
      color: attributes.color,
      from_date: start.format(DateFormats.date_system),
      to_date: end.format(DateFormats.date_system),
      periodStart: start.format(DateFormats.time),
      periodEnd: end.format(DateFormats.time),
    });
  }

  /**
   * Joins the chosen digits as text, without a date object that could shift them: 2026-12-21 and
   * 02:07 become 2026-12-21 02:07:00. This is the reverse of fill, so both must keep to the same
   * notation.
   */
  protected override write(record: WorkingHour): void {
    const { location, employees, note, color, from_date, to_date, periodStart, periodEnd } = this.form.getRawValue();
    record.fillAttributes({
      note,
      color,
      working_hour_type: 'break',
      start: `${from_date} ${periodStart}:00`,
      end: `${to_date} ${periodEnd}:00`,
      // It belongs to its dates, not to a weekday.
      day: null,
    });
    // Null is written as well, so that clearing the location of an existing entry takes effect on
    // the record.
    record.relationships.location = { data: location };
    record.relationships.employee = { data: employees };
  }

  /**
   * Left open, the form would show the default day and empty times in place of the entry that was
   * asked for.
   */
  protected override loadFailed(): void {
    this.close();
  }

  protected override finish(): void {
    // The event has no data; it only tells listeners that the calendar's content has changed.
    this.events.publish(AppEventsEnum.CalendarChange);
    this.save();
  }
}
