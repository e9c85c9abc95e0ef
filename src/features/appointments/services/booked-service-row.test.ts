/*
 * Checks how booked services are sorted, where the next one may start, and what their rows show.
 * Everything is built in memory by `book`, so a missing `end_at` stands for a service whose end
 * the server has not worked out yet.
 */
import { TestBed } from '@angular/core/testing';
import { AppointmentServicesService, type AppointmentService } from '../../../records/appointments/appointment-service';
import { startServices } from '../../../testing/records';
import { compareStarts, endOfLast, toRows } from './booked-service-row';

describe('booked services', () => {
  beforeEach(() => startServices());

  // Both start attributes get the same text because the code reads both: sorting and gaps use
  // `start_at`, the shown start uses `start_at_input`. Given attributes come last and win over the
  // 30 minutes.
  const book = (start: string, attributes: Partial<AppointmentService['attributes']> = {}) => {
    const booked = TestBed.inject(AppointmentServicesService).new();
    Object.assign(booked.attributes, { start_at: start, start_at_input: start, duration: 30, ...attributes });
    return booked;
  };

  it('stand in the order of the day, whatever the dates and whichever was added first', () => {
    // The times of day are 10:00, 09:00, 10:00 and 08:59. The two at 10:00 keep the order in which
    // they were added, although the second has the earlier date.
    const starts = [
      '2026-10-16T10:00:00.000Z',
      '2026-12-22T09:00:00.000Z',
      '2026-01-01 10:00:00',
      '2026-10-16T08:59:00Z',
    ];

    expect(
      starts
        .map((start) => book(start))
        .sort(compareStarts)
        .map(({ attributes }) => attributes.start_at),
    ).toEqual([starts[3], starts[1], starts[0], starts[2]]);
  });

  // Processing time moves the next start, 11:00 plus 15 giving 11:15, also when the minutes are
  // text. Blocked time is not added.
  it.each([
    ['right after it', {}, '11:00'],
    ['after its processing time', { extra_time_type: 'processing_time_after', extra_time_duration: '15' }, '11:15'],
    ['with its blocked time', { extra_time_type: 'blocked_time_after', extra_time_duration: 15 }, '11:00'],
    ['anywhere while its end is not worked out', { end_at: '' }, undefined],
  ])('let the next one start %s', (_, attributes, start) => {
    // Clocks in much of Europe change on this date, yet the expected digits are simply those of
    // the text plus the minutes.
    const last = book('2026-03-29T10:00:00Z', { end_at: '2026-03-29T11:00:00Z', ...attributes } as object);

    // The first service ends at 12:00, later than the last one, but only the last in the list
    // counts. The slice cuts out hours and minutes.
    expect(endOfLast([book('2026-03-29T09:00:00Z', { end_at: '2026-03-29T12:00:00Z' }), last])?.slice(11, 16)).toBe(
      start,
    );
  });

  it('tell of the time between them, and of their own end before the server has worked it out', () => {
    // From 10:30 to 10:45 makes a gap of 15. The second row shows 10:45 plus 90 minutes, 12:15, as
    // its end, but its gap stays 0 because gaps are reckoned from `end_at` alone. The last has no
    // next service and also gets 0.
    const rows = toRows([
      book('2026-10-16T10:00:00Z', { end_at: '2026-10-16T10:30:00Z' }),
      // Was just added: of its date only the time of day counts.
      book('2026-12-22T10:45:00.000Z', { duration: 90 }),
      book('2026-10-16T13:00:00Z', { end_at: '2026-10-16T13:30:00Z' }),
      book('2026-10-16T13:30:00Z'),
    ]);

    expect(rows.map(({ start, end, gap }) => [start, end, gap])).toEqual([
      ['10:00', '10:30', 15],
      ['10:45', '12:15', 0],
      ['13:00', '13:30', 0],
      ['13:30', '14:00', 0],
    ]);
  });

  // An amount of zero or an empty price type reads as "Free" whatever the other value is, and then
  // no amount is shown. A fixed price needs no word.
  it.each([
    ['fixed', '25.50', null, 25.5],
    ['fixed', '0.00', 'Free', null],
    ['from', 25, 'From', 25],
    ['from', 0, 'Free', null],
    ['free', 25, 'Free', null],
    ['', 25, 'Free', null],
  ] as const)('of the price type "%s" at %s read as "%s" and %s', (price_type, price, priceWord, amount) => {
    expect(toRows([book('2026-10-16T10:00:00Z', { price_type, price })])[0]).toMatchObject({ priceWord, amount });
  });
});
