import { dayOf, minutesOf } from '../../../core/time/plain-time';

/** From one clock time to another, "2024-03-05T09:30". Texts, since no time zone may move them. */
export interface Span {
  start: string;
  end: string;
}

/** Minutes from midnight. */
export interface Minutes {
  from: number;
  to: number;
}

/** Where a box lies beside those that share its time. */
export interface Lane {
  lane: number;
  lanes: number;
}

const wholeDay = 24 * 60;

/** The part of a span that lies on a day; nothing when none does. What ends before it starts counts as its start. */
export function partOfDay({ start, end }: Span, day: string): Minutes | null {
  const startDay = dayOf(start);
  const last = end < start ? start : end;
  const endDay = dayOf(last);
  if (startDay > day || endDay < day) return null;
  const from = startDay < day ? 0 : minutesOf(start);
  const to = endDay > day ? wholeDay : minutesOf(last);
  // At midnight yesterday's last booking is over.
  return to === 0 && startDay < day ? null : { from, to };
}

/** Puts boxes that share a time beside each other; the others keep the whole width. They come back in order of time. */
export function placeSideBySide<Part extends Minutes>(parts: readonly Part[]): (Part & Lane)[] {
  const sorted = [...parts].sort((one, other) => one.from - other.from || other.to - one.to);
  const placed: (Part & Lane)[] = [];
  let group: (Part & Lane)[] = [];
  /** When each lane of the group is free again. */
  let ends: number[] = [];
  for (const part of sorted) {
    if (ends.every((end) => end <= part.from)) {
      group = [];
      ends = [];
    }
    const free = ends.findIndex((end) => end <= part.from);
    const lane = free < 0 ? ends.length : free;
    ends[lane] = part.to;
    const box = { ...part, lane, lanes: ends.length };
    group.push(box);
    placed.push(box);
    for (const neighbour of group) neighbour.lanes = ends.length;
  }
  return placed;
}

/** The minutes of a day, within `shown`, that no span covers. */
export function gapsOfDay(spans: readonly Span[], day: string, shown: Minutes): Minutes[] {
  const parts = spans
    .map((span) => partOfDay(span, day))
    .filter((part) => part !== null)
    .sort((one, other) => one.from - other.from);
  const gaps: Minutes[] = [];
  let { from } = shown;
  for (const part of [...parts, { from: shown.to, to: shown.to }]) {
    const to = Math.min(part.from, shown.to);
    if (to > from) gaps.push({ from, to });
    from = Math.max(from, part.to);
  }
  return gaps;
}
