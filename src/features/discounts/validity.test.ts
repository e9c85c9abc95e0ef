/*
 * Checks the two conversions between server moments and the business's clock, and the validator
 * that compares start and end. The first table runs each row in both directions, the second builds
 * a small form for each row and looks only at whether it is valid.
 */
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup } from '@angular/forms';
import { DateTimeService } from '../../core/time/date-time.service';
import { checkValidity, toClock, toMoment } from './validity';

describe('when a discount is valid', () => {
  // Sofia is three hours ahead of UTC in July and two in December, so 21:30 becomes 00:30 of the
  // next day or 23:30. In New York 07:00 UTC is the moment when the clock jumps from 02:00 to
  // 03:00.
  it.each([
    ['Europe/Sofia', '2026-07-01T21:30:00.000Z', '2026-07-02T00:30'],
    ['Europe/Sofia', '2026-12-01 21:30:00', '2026-12-01T23:30'],
    ['Asia/Kolkata', '2026-12-01 18:30:00', '2026-12-02T00:00'],
    ['America/New_York', '2026-03-08T07:00:00Z', '2026-03-08T03:00'],
  ])('is entered by the clock of %s and kept as the true moment: %s', (zone, stored, shown) => {
    const dates = TestBed.inject(DateTimeService);
    dates.setTimezone(zone);
    expect(toClock(stored, dates)).toBe(shown);
    // The way back yields a space and no zone, so the stored text is cut to its 19 characters
    // first.
    expect(toMoment(shown, dates)).toBe(stored.slice(0, 19).replace('T', ' '));
  });

  // The first row mixes separators on purpose: compared as plain texts, the space sorts before the
  // "T" and 09:00 would seem to come before 08:59. Equal times are valid.
  it.each([
    [true, '2026-07-02 09:00', '2026-07-02T08:59', false],
    [true, '2026-07-02T09:00', '2026-07-02 09:00', true],
    [true, '2026-07-02T09:00', null, true],
    [false, '2026-07-02T09:00', '2026-07-01T09:00', true],
  ])('has an end after its start, where it is limited: %s, %s to %s', (rules_datetime, from, to, isValid) => {
    const form = new FormGroup(
      {
        rules_datetime: new FormControl(rules_datetime),
        rules_datetime_from: new FormControl(from),
        rules_datetime_to: new FormControl(to),
      },
      checkValidity,
    );
    expect(form.valid).toBe(isValid);
  });
});
