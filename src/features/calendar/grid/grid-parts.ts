import { gapsOfDay, partOfDay, placeSideBySide, type Lane, type Minutes, type Span } from './placement';

/** A person, a room: whatever has a column of its own. */
export interface GridColumn {
  id: string;
  title: string;
  /** Working time. None given leaves the column white, an empty list shades all of it. */
  hours?: readonly Span[];
}

export interface GridEvent extends Span {
  id: string;
  /** Names it where there is room for a few words only. */
  title: string;
  /** The ids of its columns. */
  columns: readonly string[];
  classNames?: string;
}

/** One column on one day. */
export interface GridCell<Column, Event> {
  key: string;
  day: string;
  column: Column;
  /** Shades what is not working time. */
  shade: string | null;
  boxes: readonly GridBox<Event>[];
}

/** Percentages of the column. */
export interface GridBox<Event> {
  event: Event;
  top: number;
  height: number;
  left: number;
  width: number;
  /** Hardly longer than a slot: there is room for one line. */
  isShort: boolean;
  /** Shares its column with two others or more. */
  isNarrow: boolean;
}

/** What the grid shows: these days, these hours. */
export interface GridFrame {
  days: readonly string[];
  shown: Minutes;
  /** Minutes that a box takes at least, so that it can be read and pressed. */
  least: number;
}

/** All columns of all days, with their boxes. */
export function fillCells<Column extends GridColumn, Event extends GridEvent>(
  frame: GridFrame,
  columns: readonly Column[],
  events: readonly Event[],
): GridCell<Column, Event>[] {
  const { days, shown } = frame;
  const parts = new Map<string, (Minutes & { event: Event })[]>();
  for (const day of days) for (const { id } of columns) parts.set(keyOf(day, id), []);
  for (const event of events) {
    for (const day of days) {
      const part = partOfDay(event, day);
      const visible = part && cut(part, frame);
      if (!visible) continue;
      for (const id of event.columns) parts.get(keyOf(day, id))?.push({ ...visible, event });
    }
  }
  return days.flatMap((day) =>
    columns.map((column) => {
      const key = keyOf(day, column.id);
      const boxes = placeSideBySide(parts.get(key)!).map((part) => toBox(part, frame));
      return { key, day, column, shade: column.hours ? shadeOf(column.hours, day, shown) : null, boxes };
    }),
  );
}

/** How far down something stands, in percent of the shown hours. */
export function shareOf(minutes: number, { from, to }: Minutes): number {
  return ((minutes - from) / (to - from)) * 100;
}

const keyOf = (day: string, id: string) => `${day} ${id}`;

function cut({ from, to }: Minutes, { shown, least }: GridFrame): Minutes | null {
  const end = Math.min(Math.max(to, from + least), shown.to);
  const start = Math.max(Math.min(from, end - least), shown.from);
  // A box grows only when something of it is in sight, be it a moment.
  return from < shown.to && Math.max(to, from + 1) > shown.from ? { from: start, to: end } : null;
}

function toBox<Event>(part: Minutes & Lane & { event: Event }, { shown, least }: GridFrame): GridBox<Event> {
  const { event, from, to, lane, lanes } = part;
  const top = shareOf(from, shown);
  return {
    event,
    top,
    height: shareOf(to, shown) - top,
    left: (lane / lanes) * 100,
    width: 100 / lanes,
    isShort: to - from < least * 1.4,
    isNarrow: lanes > 2,
  };
}

function shadeOf(hours: readonly Span[], day: string, shown: Minutes): string | null {
  const stops = gapsOfDay(hours, day, shown).flatMap(({ from, to }) => {
    const [start, end] = [from, to].map((minutes) => `${shareOf(minutes, shown)}%`);
    return [`transparent ${start}`, `var(--line-soft) ${start} ${end}`, `transparent ${end}`];
  });
  return stops.length ? `linear-gradient(${stops.join(', ')})` : null;
}
