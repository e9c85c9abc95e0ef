import { gapsOfDay, partOfDay, placeSideBySide, type Lane, type Minutes, type Span } from './placement';

/** A person, a room: whatever has a column of its own. */
export interface GridColumn {
  id: string;
  title: string;
  /** Working time. None given leaves the column white, an empty list shades all of it. */
  hours?: readonly Span[];
  /** The only days on which it is there. None given for all. */
  days?: readonly string[];
  /** Shows what is booked, and takes nothing new. */
  isClosed?: boolean;
}

export interface GridEvent extends Span {
  id: string;
  /** Names it where there is room for a few words only. */
  title: string;
  /** The ids of its columns. */
  columns: readonly string[];
  classNames?: string;
  /** Minutes around it in which its columns take nothing else. */
  reserved?: { before: number; after: number; color: string | null };
}

/** One column on one day. */
export interface GridCell<Column, Event> {
  key: string;
  day: string;
  /** The first column of its day. */
  isFirst: boolean;
  column: Column;
  /** Shades what is not working time. */
  shade: string | null;
  boxes: readonly GridBox<Event>[];
  reserved: readonly (GridPlace & { color: string | null })[];
}

/** Percentages of the column. */
export interface GridPlace {
  top: number;
  height: number;
  left: number;
  width: number;
}

export interface GridBox<Event> extends GridPlace {
  event: Event;
  /** Its class names, among them how many lines there is room for. */
  look: string;
}

/** What the grid shows: these days, these hours. */
export interface GridFrame {
  days: readonly string[];
  shown: Minutes;
  /** Minutes that a box takes at least where there is room, so that it can be read and pressed. */
  least: number;
  /** Pixels. */
  minuteHeight: number;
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
      const visible = part && cut(part, shown);
      if (!visible) continue;
      for (const id of event.columns) parts.get(keyOf(day, id))?.push({ ...visible, event });
    }
  }
  return days.flatMap((day) =>
    columnsOfDay(columns, day).map((column, index) => {
      const key = keyOf(day, column.id);
      const placed = placeSideBySide(parts.get(key)!);
      const boxes = placed.map((part) => toBox({ ...part, ...lengthen(part, placed, frame) }, frame));
      return {
        key,
        day,
        isFirst: !index,
        column,
        shade: column.hours ? shadeOf(column.hours, day, shown) : null,
        boxes,
        reserved: placed.flatMap((part) => reservedAround(part, day, shown)),
      };
    }),
  );
}

export function columnsOfDay<Column extends GridColumn>(columns: readonly Column[], day: string): readonly Column[] {
  return columns.filter(({ days }) => !days || days.includes(day));
}

/** How far down something stands, in percent of the shown hours. */
export function shareOf(minutes: number, { from, to }: Minutes): number {
  return ((minutes - from) / (to - from)) * 100;
}

const keyOf = (day: string, id: string) => `${day} ${id}`;

/** What is in sight. A booking without a length takes a moment, so that two of them stand side by side. */
function cut({ from, to }: Minutes, shown: Minutes): Minutes | null {
  const end = Math.max(to, from + 1);
  return from < shown.to && end > shown.from ? { from: Math.max(from, shown.from), to: Math.min(end, shown.to) } : null;
}

/** A short box grows as far as it covers no other: only bookings that share a time may stand side by side. */
function lengthen(part: Minutes & Lane, all: readonly (Minutes & Lane)[], { shown, least }: GridFrame): Minutes {
  const { from, to } = part;
  if (to - from >= least) return part;
  const others = all.filter((other) => other !== part && isInLine(other, part));
  const end = Math.min(
    from + least,
    shown.to,
    ...others.filter((other) => other.from >= to).map((other) => other.from),
  );
  // Only at the end of the day there is no room below.
  const start = end === shown.to ? Math.min(from, end - least) : from;
  return {
    from: Math.max(start, shown.from, ...others.filter((other) => other.to <= from).map((other) => other.to)),
    to: end,
  };
}

/** Whether one stands above the other. */
function isInLine(one: Lane, other: Lane): boolean {
  return one.lane * other.lanes < (other.lane + 1) * one.lanes && other.lane * one.lanes < (one.lane + 1) * other.lanes;
}

function toBox<Event extends GridEvent>(
  part: Minutes & Lane & { event: Event },
  { shown, minuteHeight }: GridFrame,
): GridBox<Event> {
  const { event, from, to, lanes } = part;
  return {
    event,
    ...placeOf(part, shown),
    look: `event ${event.classNames ?? ''} lines-${linesIn((to - from) * minuteHeight)} ${lanes > 2 ? 'is-narrow' : ''}`,
  };
}

function placeOf({ from, to, lane, lanes }: Minutes & Lane, shown: Minutes): GridPlace {
  const top = shareOf(from, shown);
  return { top, height: shareOf(to, shown) - top, left: (lane / lanes) * 100, width: 100 / lanes };
}

function reservedAround({ event, lane, lanes }: Lane & { event: GridEvent }, day: string, shown: Minutes) {
  const part = partOfDay(event, day);
  if (!event.reserved || !part) return [];
  const { before, after, color } = event.reserved;
  return [
    { from: part.from - before, to: part.from },
    { from: part.to, to: part.to + after },
  ]
    .map(({ from, to }) => ({ from: Math.max(from, shown.from), to: Math.min(to, shown.to) }))
    .filter(({ from, to }) => from < to)
    .map((span) => ({ ...placeOf({ ...span, lane, lanes }, shown), color }));
}

/** Below the line with the time. A line is 14 pixels high, and 8 are left around them. */
function linesIn(height: number): number {
  return Math.min(3, Math.max(0, Math.floor((height - 8) / 14) - 1));
}

function shadeOf(hours: readonly Span[], day: string, shown: Minutes): string | null {
  const stops = gapsOfDay(hours, day, shown).flatMap(({ from, to }) => {
    const [start, end] = [from, to].map((minutes) => `${shareOf(minutes, shown)}%`);
    return [`transparent ${start}`, `var(--line-soft) ${start} ${end}`, `transparent ${end}`];
  });
  return stops.length ? `linear-gradient(${stops.join(', ')})` : null;
}
