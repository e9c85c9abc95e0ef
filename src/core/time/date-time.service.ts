import { effect, inject, Injectable, signal } from '@angular/core';
import type { ConfigType, Dayjs } from 'dayjs';
import { DateFormats } from './date-formats.enum';
import { CurrentLanguage } from '../texts/translator';
import { Logger } from '../log/logger';
import { dayjs } from './dayjs';
import { dayOf } from './plain-time';

const locales: Record<string, () => Promise<unknown>> = {
  en: () => import('dayjs/locale/en'),
  bg: async () => {
    const { default: locale } = await import('dayjs/locale/bg');
    // The library's own plural reads as a mistake.
    Object.assign(locale.relativeTime, { d: '1 ден', dd: '%d дни' });
  },
};

/**
 * The one entry to dates and times. The server speaks of three kinds: the business's clock digits, marked as UTC
 * (`utcTime`), true instants (`businessTime`, `localTime`) and plain days, which no time zone may touch (`plainDay`).
 */
@Injectable({ providedIn: 'root' })
export class DateTimeService {
  /** The language of day and month names. */
  readonly locale = signal('en');

  private readonly logger = new Logger('DateTimeService');
  private readonly businessZone = signal<string | undefined>(undefined);
  private wantedLocale = 'en';

  constructor() {
    const language = inject(CurrentLanguage);
    effect(() => this.setLocale(language.key()));
  }

  /** The time zone of the selected business; none before the first selection. */
  timezone(): string | undefined {
    return this.businessZone();
  }

  setTimezone(zone: string): void {
    this.logger.debug('setTimezone', zone);
    this.businessZone.set(zone);
    dayjs.tz.setDefault(zone);
  }

  setLocale(language: string): void {
    const load = locales[language];
    if (!load) throw new Error(`The date locale "${language}" is not loaded.`);
    this.wantedLocale = language;
    load()
      .then(() => {
        if (this.wantedLocale !== language) return;
        dayjs.locale(language);
        this.locale.set(language);
      })
      .catch((err: unknown) => this.logger.error('err', err));
  }

  /** A moment on the device's clock. */
  localTime(value?: ConfigType): Dayjs {
    return dayjs(value);
  }

  /** A moment on the business's clock. */
  businessTime(value?: ConfigType): Dayjs {
    return this.localTime(value).tz(this.businessZone());
  }

  utcTime(value?: ConfigType): Dayjs {
    return this.localTime(value).utc();
  }

  /** A plain day as a date whose digits are that day's wherever the device is; none for anything else. */
  plainDay(value: unknown): Dayjs | null {
    return value && dayOf(value) === value ? dayjs.utc(value) : null;
  }

  /** Every day from `start` to `end`, both included, as texts. */
  createRange(start: ConfigType, end: ConfigType, format: string = DateFormats.date_short): string[] {
    const first = this.localTime(start);
    const last = this.localTime(end);
    if (!first.isValid()) throw new Error(`DateTimeService: Invalid startOfRange ${String(start)}`);
    if (!last.isValid()) throw new Error(`DateTimeService: Invalid endOfRange ${String(end)}`);
    if (last.isBefore(first)) {
      throw new Error(`DateTimeService: endOfRange ${String(end)} is before startOfRange ${String(start)}`);
    }
    const days: string[] = [];
    for (let day = first; !day.isAfter(last); day = first.add(days.length, 'day')) days.push(day.format(format));
    return days;
  }
}
