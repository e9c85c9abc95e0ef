import { ChangeDetectionStrategy, Component, inject, model, signal, type OnInit } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { lastValueFrom } from 'rxjs';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { Logger } from '../../../core/log/logger';
import { DateTimeService } from '../../../core/time/date-time.service';
import { FormSave } from '../../../kit/forms/form-save';
import { FormService } from '../../../kit/forms/form.service';
import { ConfirmedChange } from '../../../kit/dialogs/confirmation/confirmed-change';
import type { Employee } from '../../../records/staff/employee';
import type { Location } from '../../../records/business/location';
import { WorkingHoursService, type WorkingHour } from '../../../records/staff/working-hour';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import { MobileModalService } from '../../../kit/dialogs/mobile-modal/mobile-modal.service';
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
export class FormComponent extends BaseModal implements OnInit {
  readonly blockedTimeId = model<string | null>(null);
  readonly employee = model<Employee | null>(null);
  readonly location = model<Location | null>(null);

  protected readonly form = this.createForm();
  private readonly logger = new Logger('app-employee-breaks-form');
  protected readonly saving = new FormSave(this.logger);
  protected readonly deleting = signal<Promise<void> | null>(null);

  private readonly workingHours = inject(WorkingHoursService);
  private readonly forms = inject(FormService);
  private readonly changes = inject(ConfirmedChange);
  private readonly events = inject(EventQueueService);
  private readonly dates = inject(DateTimeService);
  private readonly calendar = inject(CalendarSettingsService);
  private readonly frames = inject(MobileModalService);
  private blockedTime?: WorkingHour;

  ngOnInit(): void {
    const day = this.calendar.currentDate.format(DateFormats.date_system);
    this.form.patchValue({ employees: this.employee(), location: this.location(), from_date: day, to_date: day });
    const id = this.blockedTimeId();
    if (id) void this.loadDataFromServer(id);
  }

  protected submit(): void {
    this.saving.start(() => this.saveForm());
  }

  protected delete(): void {
    const question = { title: 'Delete blocked time', label: 'Are you sure you want to delete this blocked time?' };
    const outcome = this.changes.ask(() => this.blockedTime!.delete(), question);
    this.deleting.set(outcome);
    outcome.then(
      () => this.finish(),
      () => undefined,
    );
  }

  private createForm() {
    return new FormGroup(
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
  }

  private async loadDataFromServer(id: string): Promise<void> {
    try {
      const loaded = await lastValueFrom(this.workingHours.get(id, { include: ['employee', 'location'] }));
      this.blockedTime = loaded.copy();
      const { attributes, relationships } = this.blockedTime;
      // Clock digits of the business, marked as UTC.
      const [start, end] = [this.dates.utcTime(attributes.start), this.dates.utcTime(attributes.end)];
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
      this.frames.hideLoader();
    } catch (err) {
      this.logger.error('err', err);
      this.close();
    }
  }

  private async saveForm(): Promise<void> {
    await this.forms.isValid(this.form);
    // A copy at each attempt: a failed one leaves nothing behind.
    const record = (this.blockedTime ?? this.workingHours.new()).copy();
    this.fillFormDataToResource(record);
    await lastValueFrom(record.save());
    this.finish();
  }

  private fillFormDataToResource(record: WorkingHour): void {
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
    record.relationships.location = { data: location };
    record.relationships.employee = { data: employees };
  }

  private finish(): void {
    this.events.publish(AppEventsEnum.CalendarChange);
    this.save();
  }
}
