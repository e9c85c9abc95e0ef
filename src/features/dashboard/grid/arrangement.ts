/** Where a tile stands and how large it is, in cells counted from 0. */
export interface Place {
  x: number;
  y: number;
  cols: number;
  rows: number;
}

/** The places of all tiles by their names. None overlap, and none could move up or left. */
export type Arrangement = ReadonlyMap<string, Place>;

type Wanted = readonly [name: string, place: Place];

/** Gives each tile its wanted place, or the next free one after it, first come, first served. Then gaps close. */
export function arrange(wanted: readonly Wanted[], columns: number): Arrangement {
  const taken: Place[] = [];
  const places = wanted.map(([name, place]): Wanted => {
    const free = findFree(fit(place, columns), taken, columns);
    taken.push(free);
    return [name, free];
  });
  return new Map(closeGaps(places));
}

/** What lies at the new place goes where the tile was; what is in the way there moves on. */
export function moveTile(current: Arrangement, name: string, to: Pick<Place, 'x' | 'y'>, columns: number): Arrangement {
  const from = current.get(name)!;
  const moved = fit({ ...from, ...to }, columns);
  const others = inReadingOrder(current).filter(([other]) => other !== name);
  const covered = others
    .filter(([, place]) => overlap(place, moved))
    .map(([other, place]): Wanted => {
      const x = giveWay([place.x, place.cols], [from.x, from.cols], moved.x);
      const y = giveWay([place.y, place.rows], [from.y, from.rows], moved.y);
      return [other, { ...place, x, y }];
    });
  const rest = others.filter(([, place]) => !overlap(place, moved));
  return makeRoom([[name, moved], ...covered], rest, columns);
}

/** Its place stays; those below make room. */
export function resizeTile(current: Arrangement, name: string, rows: number, columns: number): Arrangement {
  const others = inReadingOrder(current).filter(([other]) => other !== name);
  return makeRoom([[name, { ...current.get(name)!, rows }]], others, columns);
}

const steps: Partial<Record<string, readonly ['x' | 'y', 'cols' | 'rows', -1 | 1]>> = {
  ArrowLeft: ['x', 'cols', -1],
  ArrowRight: ['x', 'cols', 1],
  ArrowUp: ['y', 'rows', -1],
  ArrowDown: ['y', 'rows', 1],
};

/** The place past the neighbour in that direction; none at the edge of the grid and for other keys. */
export function findStep(current: Arrangement, name: string, key: string): Pick<Place, 'x' | 'y'> | null {
  const step = steps[key];
  if (!step) return null;
  const [axis, size, direction] = step;
  const place = current.get(name)!;
  const beside = { x: place.x, y: place.y, cols: 1, rows: 1 };
  beside[axis] = direction > 0 ? place[axis] + place[size] : place[axis] - 1;
  const neighbour = [...current.values()].find((other) => overlap(other, beside));
  if (!neighbour) return null;
  const target = direction > 0 ? neighbour[axis] + neighbour[size] - place[size] : neighbour[axis];
  return { x: place.x, y: place.y, [axis]: target };
}

/** Line by line, as the keyboard and a screen reader go through them. */
export function inReadingOrder(places: Iterable<Wanted>): Wanted[] {
  return [...places].sort(([, a], [, b]) => a.y - b.y || a.x - b.x);
}

/** Of the others only those in the way look for a new place. */
function makeRoom(first: readonly Wanted[], others: readonly Wanted[], columns: number): Arrangement {
  const isInWay = ([, place]: Wanted) => first.some(([, other]) => overlap(place, other));
  const staying = others.filter((other) => !isInWay(other));
  return arrange([...first, ...staying, ...others.filter(isInWay)], columns);
}

/** Along one axis: a larger tile moves up to the edge that came free, a smaller one keeps its place within the other. */
function giveWay([start, size]: [number, number], [from, length]: [number, number], to: number): number {
  if (to === from) return start;
  if (size <= length) return start - to + from;
  return to > from ? from : from + length - size;
}

function fit(place: Place, columns: number): Place {
  const cols = Math.min(place.cols, columns);
  return { ...place, cols, x: Math.max(0, Math.min(place.x, columns - cols)), y: Math.max(0, place.y) };
}

function findFree(place: Place, taken: readonly Place[], columns: number): Place {
  for (let { x, y } = place; ; y++, x = 0) {
    for (; x + place.cols <= columns; x++) {
      const free = { ...place, x, y };
      if (!taken.some((other) => overlap(other, free))) return free;
    }
  }
}

function closeGaps(places: readonly Wanted[]): Wanted[] {
  const closed = places.map(([name, place]): Wanted => [name, { ...place }]);
  const isFree = (place: Place) => !closed.some(([, other]) => other !== place && overlap(other, place));
  for (let hasMoved = true; hasMoved;) {
    hasMoved = false;
    for (const [, place] of inReadingOrder(closed)) {
      for (const axis of ['y', 'x'] as const) {
        while (place[axis] > 0) {
          place[axis]--;
          if (!isFree(place)) {
            place[axis]++;
            break;
          }
          hasMoved = true;
        }
      }
    }
  }
  return closed;
}

function overlap(a: Place, b: Place): boolean {
  return a.x < b.x + b.cols && b.x < a.x + a.cols && a.y < b.y + b.rows && b.y < a.y + a.rows;
}
