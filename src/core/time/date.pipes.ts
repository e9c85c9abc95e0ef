import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { ConfigType, Dayjs } from 'dayjs';
import { DateFormats } from './date-formats.enum';
import { DateTimeService } from './date-time.service';

/**
 * Shows a date in the language and, where it counts, the time zone of the moment. Impure, so that an open screen
 * follows a change of either; the last text is kept, so that nothing is formatted twice.
 */
abstract class DateTextPipe {
  protected readonly dates = inject(DateTimeService);
  private last: { key: readonly unknown[]; text: string } = { key: [], text: '' };

  transform(value: ConfigType, format: string = DateFormats.date_time): string {
    const key = [value, format, this.dates.locale(), this.dates.timezone()];
    if (key.some((part, index) => part !== this.last.key[index])) {
      this.last = { key, text: (this.dates.plainDay(value) ?? this.read(value)).format(format) };
    }
    return this.last.text;
  }

  protected abstract read(value: ConfigType): Dayjs;
}

/** The business's clock digits, as the server marks them. */
@Pipe({ name: 'utcDate', pure: false })
export class UtcDatePipe extends DateTextPipe implements PipeTransform {
  protected override read(value: ConfigType): Dayjs {
    return this.dates.utcTime(value);
  }
}

/** A true instant on the business's clock. */
@Pipe({ name: 'timezoneDate', pure: false })
export class TimezoneDatePipe extends DateTextPipe implements PipeTransform {
  protected override read(value: ConfigType): Dayjs {
    return this.dates.businessTime(value);
  }
}

/** A true instant on the device's clock. */
@Pipe({ name: 'dateFormat', pure: false })
export class DateFormatPipe extends DateTextPipe implements PipeTransform {
  protected override read(value: ConfigType): Dayjs {
    return this.dates.localTime(value);
  }
}

@Pipe({ name: 'fromNow', pure: false })
export class FromNowPipe implements PipeTransform {
  private readonly dates = inject(DateTimeService);

  transform(value: string | null | undefined): string {
    const date = value ? this.dates.localTime(value) : null;
    return date?.isValid() ? date.locale(this.dates.locale()).fromNow() : '';
  }
}
