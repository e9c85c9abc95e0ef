/** One share of a pie. */
export interface PieValue {
  name: string;
  value: number;
}

interface Slice extends PieValue {
  /** The outline, as SVG writes it. */
  path: string;
  /** Where the name stands, and on which side. */
  x: number;
  y: number;
  anchor: 'start' | 'end';
}

/** The pie stands in the middle of a box of 160 by 80. */
const center = { x: 80, y: 40 };
const radius = 36;
/** Between a name and the pie, and between two names one below the other. */
const gap = 6;
const line = 12;

/** Clockwise from the top, with each name beside its slice. What is not above 0 has none. */
export function createSlices(values: readonly PieValue[]): Slice[] {
  const shown = values.filter(({ value }) => value > 0);
  const total = shown.reduce((sum, { value }) => sum + value, 0);
  let end = 0;
  const slices = shown.map(({ name, value }): Slice => {
    const start = end;
    end += value / total;
    const middle = pointAt((start + end) / 2, radius + gap);
    return { name, value, path: outline(start, end), ...middle, anchor: middle.x < center.x ? 'end' : 'start' };
  });
  for (const side of ['start', 'end'] as const) spread(slices.filter(({ anchor }) => anchor === side));
  return slices;
}

function outline(start: number, end: number): string {
  const from = pointAt(start, radius);
  // An arc that ends where it begins is none.
  const to = pointAt(Math.min(end, start + 0.9999), radius);
  const isLarge = end - start > 0.5 ? 1 : 0;
  return `M${center.x} ${center.y}L${from.x} ${from.y}A${radius} ${radius} 0 ${isLarge} 1 ${to.x} ${to.y}Z`;
}

function pointAt(share: number, distance: number): { x: number; y: number } {
  const angle = share * 2 * Math.PI;
  return { x: center.x + Math.sin(angle) * distance, y: center.y - Math.cos(angle) * distance };
}

/** Names of thin slices would lie on each other. */
function spread(slices: Slice[]): void {
  slices.sort((a, b) => a.y - b.y);
  for (const [place, slice] of slices.entries()) {
    const above = slices[place - 1];
    if (above) slice.y = Math.max(slice.y, above.y + line);
  }
  const last = slices.at(-1);
  const excess = Math.max(0, (last?.y ?? 0) - (center.y * 2 - gap));
  for (const slice of slices) {
    slice.y -= excess;
    // Beside the pie also where it was moved to: the nearer edge of its line decides.
    const height = Math.max(0, Math.abs(slice.y - center.y) - line / 2);
    const distance = Math.sqrt(Math.max(0, (radius + gap) ** 2 - height ** 2));
    slice.x = center.x + (slice.anchor === 'end' ? -distance : distance);
  }
}
