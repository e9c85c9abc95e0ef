/*
 * Renders an instant and a plain day through the date pipes while the business's zone changes,
 * then calls the service and the remaining pipes directly. The pipes read zone and language from
 * signals of `DateTimeService`. dayjs keeps its locale and default zone globally, outside the
 * injector, so a test that counts on a zone sets it itself.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DateFormats } from './date-formats.enum';
import { dayjs } from './dayjs';
import { DateTimeService } from './date-time.service';
import { DateFormatPipe, FromNowPipe, TimezoneDatePipe, UtcDatePipe } from './date.pipes';
import { CurrentLanguage } from '../texts/translator';
import { ConvertDurationPipe, IntegerPipe, TruncatePipe } from '../texts/text.pipes';

/**
 * The bars part four readings: the instant in UTC, the instant in the business's zone, and the
 * plain day through two pipes.
 */
@Component({
  imports: [UtcDatePipe, TimezoneDatePipe, DateFormatPipe, FromNowPipe, ConvertDurationPipe],
  template: `{{ value() | utcDate: format }}|{{ value() | timezoneDate: format }}|{{ plain | timezoneDate: format }}|{{
      plain | dateFormat: format
    }}`,
})
class DatesComponent {
  readonly value = signal('2024-03-05T22:30:00Z');
  readonly plain = '2024-03-05';
  readonly format = 'DD MMM HH:mm';
}

describe('dates', () => {
  // The library keeps the language of whatever ran before.
  beforeEach(() => dayjs.locale('en'));

  it('shows clock digits as they stand, instants on the business’s clock and plain days untouched', async () => {
    const dates = TestBed.inject(DateTimeService);
    const fixture = TestBed.createComponent(DatesComponent);
    // The pipes read the zone while rendering, so the text is compared only after the fixture has
    // settled.
    const text = async () => {
      await fixture.whenStable();
      return (fixture.nativeElement as HTMLElement).textContent;
    };
    // 22:30 UTC is 00:30 on the 6th in Sofia, two hours ahead, and 17:30 in New York, five behind.
    // The plain day goes through `plainDay` and never meets a zone.
    dates.setTimezone('Europe/Sofia');
    expect(await text()).toBe('05 Mar 22:30|06 Mar 00:30|05 Mar 00:00|05 Mar 00:00');

    dates.setTimezone('America/New_York');
    expect(await text()).toBe('05 Mar 22:30|05 Mar 17:30|05 Mar 00:00|05 Mar 00:00');
  });

  it('keeps the digits of the night when clocks change', () => {
    const dates = TestBed.inject(DateTimeService);
    dates.setTimezone('Europe/Sofia');

    // At 01:00 UTC on this night Sofia's clock jumps from 03:00 to 04:00. It never shows 03:15,
    // yet `utcTime` must keep those digits.
    expect(dates.utcTime('2026-03-29T03:15:00Z').format('HH:mm')).toBe('03:15');
    expect(dates.businessTime('2026-03-29T00:59:00Z').format('HH:mm')).toBe('02:59');
    expect(dates.businessTime('2026-03-29T01:00:00Z').format('HH:mm')).toBe('04:00');
  });

  it('lists every day of a range, over a leap day and a change of clocks', () => {
    const dates = TestBed.inject(DateTimeService);

    expect(dates.createRange('2024-02-28', '2024-03-01', DateFormats.date_system)).toEqual([
      '2024-02-28',
      '2024-02-29',
      '2024-03-01',
    ]);
    // March has 31 days and April 30. A reversed range throws, where `daysBetween` would give an
    // empty list.
    expect(dates.createRange('2024-03-01', '2024-04-30')).toHaveLength(61);
    expect(() => dates.createRange('2024-03-02', '2024-03-01')).toThrow('endOfRange');
    expect(() => dates.createRange('soon', '2024-03-01')).toThrow('Invalid startOfRange');
  });

  it('refuses a language without day names', () => {
    // The throw comes before any import starts, so it reaches the caller instead of the log.
    expect(() => TestBed.inject(DateTimeService).setLocale('de')).toThrow('de');
  });

  it('counts the days that have passed as people say it', async () => {
    const dates = TestBed.inject(DateTimeService);
    const pipe = TestBed.runInInjectionContext(() => new FromNowPipe());
    TestBed.inject(CurrentLanguage).key.set('bg');
    // The tick runs the service's effect, which starts importing the locale; `locale` changes only
    // after that, hence the polling.
    TestBed.tick();
    await vi.waitFor(() => expect(dates.locale()).toBe('bg'));
    const daysAgo = (days: number) => pipe.transform(new Date(Date.now() - days * 86_400_000).toISOString());

    // 25 is the last count the library still gives in days; from 26 on it speaks of a month.
    expect([daysAgo(1), daysAgo(2), daysAgo(25)]).toEqual(['преди 1 ден', 'преди 2 дни', 'преди 25 дни']);
  });

  it('says nothing about how long ago no date was', () => {
    const pipe = TestBed.runInInjectionContext(() => new FromNowPipe());

    expect([pipe.transform(''), pipe.transform(null), pipe.transform('soon')]).toEqual(['', '', '']);
    expect(pipe.transform(new Date(Date.now() - 3 * 3600_000).toISOString())).toBe('3 hours ago');
  });
});

describe('text pipes', () => {
  it('writes minutes as hours and minutes', () => {
    const pipe = TestBed.runInInjectionContext(() => new ConvertDurationPipe());

    expect([45, 59, 60, 90, '120'].map((minutes) => pipe.transform(minutes))).toEqual([
      '45min',
      '59min',
      '1h 0min',
      '1h 30min',
      '2h 0min',
    ]);
  });

  it('cuts long texts and reads whole numbers', () => {
    // The limit does not include the dots: cut at 9, the result has 12 characters.
    expect([new TruncatePipe().transform('0123456789', 10), new TruncatePipe().transform('0123456789', 9)]).toEqual([
      '0123456789',
      '012345678...',
    ]);
    // Fractions are cut off, not rounded, and an empty value counts as 0.
    expect([null, '', '0042', '12.7'].map((value) => new IntegerPipe().transform(value))).toEqual([0, 0, 42, 12]);
  });
});
