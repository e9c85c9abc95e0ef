import { inject, Injectable, signal, type WritableSignal } from '@angular/core';
import type { Dayjs } from 'dayjs';
import { AppEventsEnum } from '../../../core/events/app-events.enum';
import { EventQueueService } from '../../../core/events/event-queue.service';
import { Logger } from '../../../core/log/logger';
import { SessionService } from '../../../session/session.service';
import { StorageService } from '../../../core/storage/storage.service';
import { DateTimeService } from '../../../core/time/date-time.service';
import { minutesOf, timeAt } from '../../../core/time/plain-time';
import { BaseCollection } from '../../../json-api/base-collection';
import type { Employee } from '../../../records/staff/employee';
import type { Location } from '../../../records/business/location';
import type { Resource } from '../../../records/services/resource';
import { CalendarViewByEnum, CalendarViewEnum } from './calendar-view.enum';

/** Settings by name. The length of a slot comes in minutes. */
export type CalendarSettings = Partial<
  Pick<
    CalendarSettingsService,
    'viewBy' | 'outsideWorkingHours' | 'initialView' | 'selectedEmployees' | 'selectedResources'
  > & { slotDuration: number; location: Location }
>;

const namespace = 'CalendarSettingsService';

/**
 * How the calendar looks, which the device keeps, and what was picked on it for a new booking.
 *
 * The picked date and time are clock digits of the business. They are held in UTC, where no night lacks an hour, so
 * `format` gives the digits as they were picked.
 */
@Injectable({ providedIn: 'root' })
export class CalendarSettingsService {
  /** The column that was clicked. */
  datePickedResource: Employee | Resource | null = null;
  /** Resolves once the settings that the device keeps are in force. */
  readonly ready: Promise<void>;

  private readonly logger = new Logger('CalendarSettingsService');
  private readonly session = inject(SessionService);
  private readonly storage = inject(StorageService);
  private readonly dates = inject(DateTimeService);

  // Signals, so that an open calendar follows at once.
  private readonly kept = {
    slotDuration: signal('00:15:00'),
    initialView: signal(CalendarViewEnum.resourceTimeGridDay),
    viewBy: signal(CalendarViewByEnum.employees),
    outsideWorkingHours: signal(2),
  };
  private readonly employees = signal(new BaseCollection<Employee>());
  private readonly places = signal(new BaseCollection<Resource>());
  private pickedDate: Dayjs | null = null;
  private pickedTime: Dayjs | null = null;

  constructor() {
    this.ready = this.readFromDevice();
    inject(EventQueueService)
      .on(AppEventsEnum.ProfileLoaded)
      .subscribe({
        next: () => this.takeHoursOfUser(),
        error: (err: unknown) => this.logger.error('err', err),
      });
  }

  /** "HH:mm:ss" */
  get slotDuration(): string {
    return this.kept.slotDuration();
  }

  /** Minutes are kept on the device, a text such as "00:30:00" is not. */
  set slotDuration(duration: string | number) {
    const isText = String(duration).includes(':');
    const text = isText ? String(duration) : `${timeAt(Number(duration))}:00`;
    this.kept.slotDuration.set(text);
    if (!isText) this.keep('slotDuration', text);
  }

  get slotDurationAsMinutes(): number {
    return minutesOf(this.slotDuration);
  }

  get initialView(): CalendarViewEnum {
    return this.kept.initialView();
  }

  set initialView(view: CalendarViewEnum) {
    this.kept.initialView.set(view);
    this.keep('initialView', view);
  }

  get viewBy(): CalendarViewByEnum {
    return this.kept.viewBy();
  }

  set viewBy(viewBy: CalendarViewByEnum) {
    this.kept.viewBy.set(viewBy);
    this.keep('viewBy', viewBy);
  }

  /** Hours shown before and after the working time. */
  get outsideWorkingHours(): number {
    return this.kept.outsideWorkingHours();
  }

  set outsideWorkingHours(hours: number) {
    this.kept.outsideWorkingHours.set(hours);
    this.keep('outsideWorkingHours', hours);
  }

  /** The employees whose columns were picked; none for all. */
  get selectedEmployees(): BaseCollection<Employee> {
    return this.employees();
  }

  set selectedEmployees(employees: BaseCollection<Employee>) {
    this.employees.set(employees);
  }

  get selectedResources(): BaseCollection<Resource> {
    return this.places();
  }

  set selectedResources(resources: BaseCollection<Resource>) {
    this.places.set(resources);
  }

  /** The picks of the kind that is shown. */
  get resources(): BaseCollection<Employee> | BaseCollection<Resource> {
    return this.viewBy === CalendarViewByEnum.employees ? this.selectedEmployees : this.selectedResources;
  }

  /** 0 for Sunday. Monday for users without the setting. */
  get firstDay(): number {
    return this.numberOfUser('week_start_day') ?? 1;
  }

  get location(): Location | null {
    return this.session.location();
  }

  set location(location: Location | null) {
    void this.session.selectLocation(location);
  }

  /** Today until the calendar picks a day, and again after null. */
  get currentDate(): Dayjs {
    return this.pickedDate ?? this.now();
  }

  set currentDate(date: Dayjs | null) {
    this.pickedDate = date && sameDigits(date);
  }

  get currentTime(): Dayjs | null {
    return this.pickedTime;
  }

  set currentTime(time: Dayjs | null) {
    this.pickedTime = time && sameDigits(time);
  }

  /** Takes over settings in the order in which they stand. */
  fill(settings: CalendarSettings): void {
    Object.assign(this, settings);
  }

  /** When a new booking begins: on the picked day, at the picked time or else at the present time of day. */
  getAssembledDateTime(): Dayjs {
    const date = this.currentDate;
    if (this.pickedTime) return date.hour(this.pickedTime.hour()).minute(this.pickedTime.minute());
    const now = this.now();
    return date.startOf('day').add(now.diff(now.startOf('day')));
  }

  clearTime(): void {
    this.pickedTime = null;
  }

  clearDatePickedResource(): void {
    this.datePickedResource = null;
  }

  private now(): Dayjs {
    return sameDigits(this.dates.businessTime());
  }

  private async readFromDevice(): Promise<void> {
    const { slotDuration, initialView, viewBy, outsideWorkingHours } = this.kept;
    await Promise.all([
      this.read('slotDuration', slotDuration),
      this.read('initialView', initialView),
      this.read('viewBy', viewBy),
      this.read('outsideWorkingHours', outsideWorkingHours),
    ]);
    // The profile may have come first, and it knows better than the device.
    this.takeHoursOfUser();
  }

  private async read<Value>(name: string, setting: WritableSignal<Value>): Promise<void> {
    const before = setting();
    try {
      const stored = await this.storage.get(name, before, namespace);
      // A choice made in the meantime stays.
      if (setting() === before) setting.set(stored);
    } catch (err) {
      this.logger.error('err', err);
    }
  }

  private keep(name: string, value: unknown): void {
    this.storage.set(name, value, namespace).catch((err: unknown) => this.logger.error('err', err));
  }

  private takeHoursOfUser(): void {
    const hours = this.numberOfUser('outside_working_hours');
    if (hours !== undefined) this.outsideWorkingHours = hours;
  }

  /** Settings come as numbers or as texts, and some users lack one. */
  private numberOfUser(key: string): number | undefined {
    const value = this.session.user()?.findSetting('calendar', key)?.attributes.value;
    return value === undefined || value === null || value === '' ? undefined : Number(value);
  }
}

/** The clock digits that the date shows, in UTC. */
function sameDigits(date: Dayjs): Dayjs {
  return date.utc(true);
}
