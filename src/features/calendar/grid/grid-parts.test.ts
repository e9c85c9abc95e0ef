/*
 * Checks where `fillCells` puts boxes within one column: short bookings that grow without covering
 * the next one in their lane, and the time reserved around a booking. `draw` turns the boxes back
 * into minutes, so that the table can be read as times of day.
 */
import { fillCells, type GridEvent } from './grid-parts';

const day = '2024-03-05';
/** From 09:00 to 12:00 with slots of an hour. */
const frame = { days: [day], shown: { from: 540, to: 720 }, least: 60, minuteHeight: 0.3 };

const draw = (...times: [start: string, end: string][]) => {
  const events = times.map(([start, end], index): GridEvent => {
    return { id: String(index), title: '', columns: ['1'], start: `${day}T${start}`, end: `${day}T${end}` };
  });
  const [cell] = fillCells(frame, [{ id: '1', title: 'Ana' }], events);
  return cell!.boxes.map(({ top, height, left, width }) => {
    // Places are percentages of the 180 shown minutes, so one percent is 1.8 minutes: a top of 50
    // gives 540 + 90 = 630, which is 10:30.
    const [from, to] = [top, top + height].map((share) => Math.round(540 + share * 1.8));
    return [from, to, Math.round(left), Math.round(width)];
  });
};

describe('boxes of bookings that are shorter than a slot', () => {
  // Expected boxes are [from, to, left, width], the first two in minutes from midnight, the others
  // in percent of the column.
  it.each<[string, [string, string][], number[][]]>([
    [
      'stand below each other when one follows the other',
      [
        ['09:00', '09:30'],
        ['09:30', '09:45'],
        ['11:00', '11:30'],
      ],
      [
        [540, 570, 0, 100],
        [570, 630, 0, 100],
        [660, 720, 0, 100],
      ],
    ],
    [
      'grow past a neighbour in another lane, up to the next one in their own',
      [
        ['09:00', '10:00'],
        ['09:00', '09:15'],
        ['09:30', '10:00'],
      ],
      [
        [540, 600, 0, 50],
        [540, 570, 50, 50],
        [570, 630, 50, 50],
      ],
    ],
    [
      'grow upwards at the end of the day, where nothing stands',
      [
        ['11:00', '11:30'],
        ['11:45', '12:00'],
      ],
      [
        [660, 705, 0, 100],
        [690, 720, 0, 100],
      ],
    ],
    [
      'stand side by side without a length at the same time',
      [
        ['09:00', '09:00'],
        ['09:00', '09:00'],
      ],
      [
        [540, 600, 0, 50],
        [540, 600, 50, 50],
      ],
    ],
  ])('%s', (_, times, expected) => {
    expect(draw(...times)).toEqual(expected);
  });
});

it('minutes reserved around a booking lie in its lane, within the shown hours', () => {
  // Two bookings with the same span share the column in two lanes of 50 percent. The 45 minutes
  // after 11:30 would reach 12:15 and are cut at 12:00, hence the 100 below.
  const span = { start: `${day}T11:00`, end: `${day}T11:30`, columns: ['1'], title: '' };
  const reserved = { before: 15, after: 45, color: null };
  const [cell] = fillCells(
    frame,
    [{ id: '1', title: 'Ana' }],
    [
      { ...span, id: '1', reserved },
      { ...span, id: '2' },
    ],
  );
  const places = cell!.reserved.map(({ top, height, left, width }) => [top, top + height, left, width].map(Math.round));
  // 10:45 to 11:00 and 11:30 to 12:00.
  expect(places).toEqual([
    [58, 67, 0, 50],
    [83, 100, 0, 50],
  ]);
});
