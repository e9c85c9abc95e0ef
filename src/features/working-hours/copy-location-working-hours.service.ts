import { DOCUMENT, inject, Injectable, Injector } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { DateFormats } from '../../core/time/date-formats.enum';
import { PermissionsEnum } from '../../records/staff/permissions.enum';
import { Translator } from '../../core/texts/translator';
import { Logger } from '../../core/log/logger';
import { isMobile } from '../../core/platform/is-mobile';
import { SessionService } from '../../session/session.service';
import { DateTimeService } from '../../core/time/date-time.service';
import { ToastService } from '../../core/toast/toast.service';
import { quietly } from '../../json-api/guarding';
import type { BaseCollection } from '../../json-api/base-collection';
import { EmployeesService, type Employee } from '../../records/staff/employee';
import { LocationsService, type Location } from '../../records/business/location';
import { WorkingHoursService, type WorkingHour } from '../../records/staff/working-hour';
import { ConfirmationService } from '../../kit/dialogs/confirmation/confirmation.service';
import { ScheduleMonth } from './schedule';
import { repeatWeekly } from './shift-sources';
import { WorkScheduleService } from './work-schedule.service';

/** A month, or several, for which nobody at the location has shifts. */
interface EmptyMonth {
  locationId: string;
  month: ScheduleMonth;
  employees: BaseCollection<Employee>;
  /** What the user is told of it. */
  text: string;
}

const onlineBooking = 'shared_mobile_application';
const nobodyToBookOnline =
  "There is no set work schedule of <strong>employees</strong> for <strong>{month}</strong>! It's needed for the correct display of the free slots when booking an online appointment.";
const nobodyInCalendar =
  'There is no set work schedule of <strong>employees</strong> for <strong>{month}</strong>! Without it the calendar shows that nobody works.';
const needed = [
  PermissionsEnum.workingHoursBatchUpdate,
  PermissionsEnum.workingHoursCreate,
  PermissionsEnum.workingHoursUpdate,
];

/**
 * Clients book online only where employees have shifts, and in the calendar nobody else works. This looks at a month, and
 * when it is empty offers to fill it.
 */
@Injectable({ providedIn: 'root' })
export class CopyLocationWorkingHoursService {
  /** Stands in the browser's own storage, so that it survives a sign-out. */
  readonly localStorageVariableName = 'check_employees_calendar_working_hours';
  readonly showUpTimeInMinutes = 1440;

  private readonly logger = new Logger('CopyLocationWorkingHoursService');
  private readonly storage = inject(DOCUMENT).defaultView!.localStorage;
  private readonly session = inject(SessionService);
  private readonly dates = inject(DateTimeService);
  private readonly translator = inject(Translator);
  private readonly toasts = inject(ToastService);
  private readonly locations = inject(LocationsService);
  private readonly employees = inject(EmployeesService);
  private readonly workingHours = inject(WorkingHoursService);
  private readonly schedules = inject(WorkScheduleService);
  // One of its own, so that no other open sheet can answer for this question.
  private readonly confirmation = Injector.create({
    providers: [ConfirmationService],
    parent: inject(Injector),
  }).get(ConfirmationService);

  /**
   * The last month that clients can book. With `checkTime` a location is looked at once a day. Resolves when the user has
   * answered, if asked at all.
   */
  async areWorkingHoursEmpty(locationId: string, checkTime = false): Promise<void> {
    if (checkTime && this.isAfterLastTimeClose(locationId)) return;
    if (!this.maySaveShifts()) return;
    const location = await this.loadSettings(locationId);
    if (!isBookedOnline(location)) return this.setDateInLocalStorage(locationId);
    const month = this.generateFromToDates(location);
    this.setDateInLocalStorage(locationId);
    await this.askWhenEmpty(locationId, month, nobodyToBookOnline);
  }

  /**
   * The present month and the next, booked online or not: a new business has opening hours, and nobody who works in them.
   * Whoever begins late in a month would soon find the calendar closed again.
   */
  async offerFirstMonths(locationId: string): Promise<void> {
    if (!this.maySaveShifts()) return;
    const location = await this.loadSettings(locationId);
    const text = isBookedOnline(location) ? nobodyToBookOnline : nobodyInCalendar;
    await this.askWhenEmpty(locationId, this.monthIn(0, 2), text);
  }

  private maySaveShifts(): boolean {
    return needed.every((permission) => this.session.hasPermission(permission));
  }

  private loadSettings(locationId: string): Promise<Location> {
    return quietly(() => lastValueFrom(this.locations.get(locationId, { include: ['settings'] })));
  }

  private async askWhenEmpty(locationId: string, month: ScheduleMonth, text: string): Promise<void> {
    try {
      const employees = await this.loadEmployeesWorkingHoursFromServer(locationId, month);
      if (this.areEmployeesWorkingHoursEmpty(employees)) await this.copy({ locationId, month, employees, text });
    } catch (err) {
      this.logger.error('err', err);
    }
  }

  private areEmployeesWorkingHoursEmpty({ data }: BaseCollection<Employee>): boolean {
    return data.length > 0 && data.every(({ relationships }) => !relationships.workingHours.data.length);
  }

  /** The last month that clients can book. */
  private generateFromToDates(location: Location): ScheduleMonth {
    const minutes = Number(location.getSettingValue(onlineBooking, 'max_advance_availability_time'));
    if (Number.isNaN(minutes)) throw new Error('The setting "max_advance_availability_time" is no number.');
    return this.monthIn(minutes);
  }

  /** On the business's calendar. */
  private monthIn(minutes: number, count = 1): ScheduleMonth {
    const moment = this.dates.utcTime().add(minutes, 'minute');
    return new ScheduleMonth(this.dates.businessTime(moment).format(DateFormats.date_system), count);
  }

  private loadEmployeesWorkingHoursFromServer(locationId: string, month: ScheduleMonth) {
    const query = {
      fields: { employees: ['workingHours'] },
      remotefilter: {
        location_id: locationId,
        business_id: this.session.business()?.id,
        in_appointments: 1,
        active: 1,
        working_hours_between: month.between(),
        working_hours_type: 'work',
      },
      page: { number: 1, size: 1000 },
      include: ['workingHours'],
    };
    return quietly(() => lastValueFrom(this.employees.all(query)));
  }

  /** Asks how to fill the month. */
  private async copy(empty: EmptyMonth): Promise<void> {
    const { first, last } = empty.month;
    const names = [first, last].map((day) => day.format('MMMM').toLocaleUpperCase(this.dates.locale()));
    const month = [...new Set(names)].join(' – ');
    await this.confirmation
      .setTitle('Set Work Schedule')
      .setLabel(this.translator.translate(empty.text, { month }))
      .setImage('assets/images/working-hours/no-hours.svg')
      .setButtonsPosition(isMobile() ? 'column' : 'row')
      .setConfirmButtonLabel('Set work schedule')
      .setConfirmButtonEvent(() =>
        this.workingHours.openEmployeeForm(null, empty.month.first.format(DateFormats.date_system)),
      )
      .setCloseButtonLabel('Use from location')
      .setCloseButtonEvent(() => this.copyWorkingHoursFromLocation(empty))
      .open()
      .catch((reason: unknown) => this.logger.debug('dismissed', reason));
  }

  /** Gives every employee the opening hours of the location. The sheet closes whatever happens. */
  private async copyWorkingHoursFromLocation({ locationId, month, employees }: EmptyMonth): Promise<void> {
    try {
      const hours = await this.loadLocationWorkingHoursFromServer(locationId);
      if (!hours.length) return this.toasts.error('This location has no work schedule. Create one.');
      const shifts = repeatWeekly(hours, month.days());
      const worked = employees.data.map(({ id }) => ({ id: Number(id), shifts }));
      this.schedules.saveShifts(month, locationId, worked).subscribe({
        next: () => this.toasts.success('The work schedule was saved successfully!', '', { timeOut: 3000 }),
        error: (err: unknown) => this.logger.error('err', err),
      });
      this.toasts.info('Location`s work schedule is being copied...');
    } catch (err) {
      this.logger.error('err', err);
    }
  }

  private async loadLocationWorkingHoursFromServer(locationId: string): Promise<WorkingHour[]> {
    const query = { fields: { locations: ['workingHours'] }, include: ['workingHours'] };
    const location = await lastValueFrom(this.locations.get(locationId, query));
    return location.relationships.workingHours.data;
  }

  /** Whether the last look at the location lies less than a day back. */
  private isAfterLastTimeClose(locationId: string): boolean {
    const last = this.getDateInLocalStorage().get(locationId);
    return last !== undefined && this.dates.localTime().diff(last, 'minute') < this.showUpTimeInMinutes;
  }

  private setDateInLocalStorage(locationId: string): void {
    const dates = this.getDateInLocalStorage().set(locationId, this.dates.utcTime().toISOString());
    this.storage.setItem(this.localStorageVariableName, JSON.stringify([...dates]));
  }

  /** When each location was last looked at. */
  private getDateInLocalStorage(): Map<string, string> {
    try {
      const stored = this.storage.getItem(this.localStorageVariableName) ?? '[]';
      return new Map(JSON.parse(stored) as [string, string][]);
    } catch {
      // Something else has written there: begin anew.
      return new Map();
    }
  }
}

function isBookedOnline(location: Location): boolean {
  return Boolean(location.getSettingValue(onlineBooking, 'enabled'));
}
