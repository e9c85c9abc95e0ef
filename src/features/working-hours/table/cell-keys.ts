/** By lines and days. */
const steps: Partial<Record<string, readonly [lines: number, days: number]>> = {
  ArrowUp: [-1, 0],
  ArrowDown: [1, 0],
  ArrowLeft: [0, -1],
  ArrowRight: [0, 1],
  PageUp: [0, -7],
  PageDown: [0, 7],
};

/** The boxes of each period and the buttons behind them, in the order in which the arrow keys go through them. */
export function cellsIn(place: Element): HTMLElement[][] {
  const periods = [...place.querySelectorAll('.period')];
  return periods.map((period) => [...period.querySelectorAll<HTMLElement>('input, button')]);
}

/** Where a key leads from a box, across all people of the table. `isUpright`: the days stand one below the other. */
export function findNextCell(
  { key, target }: KeyboardEvent,
  table: Element,
  isUpright: boolean,
): HTMLElement | undefined {
  const lines = cellsIn(table);
  const line = lines.findIndex((cells) => cells.includes(target as HTMLElement));
  const cells = lines[line] ?? [];
  const place = cells.indexOf(target as HTMLElement);
  if (key === 'Home') return cells[0];
  if (key === 'End') return cells.at(-1);
  const step = steps[key];
  if (!step) return undefined;
  const [down, along] = isUpright && key.startsWith('Arrow') ? [step[1], step[0]] : step;
  return lines[line + down]?.[place + along];
}
