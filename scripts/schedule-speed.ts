import type { Page } from 'playwright-core';
import { openApplication } from '../tests/helpers/application';

const tries = 9;
/** In each of them. A mark takes a few milliseconds, which what runs beside it often doubles. */
const marks = 8;

interface Ratio {
  name: string;
  ratio: number;
  limit: number;
}

interface Costs {
  drawn: number;
  marked: number;
}

let measured: Promise<Record<'few' | 'many', Costs>> | undefined;

/** A month of 200 employees with three shifts a day, drawn on a page, against the same month of 20. */
export async function scheduleDrawn(): Promise<Ratio> {
  const { few, many } = await (measured ??= measure());
  return { name: 'The shifts of 200 employees drawn, against those of 20', ratio: many.drawn / few.drawn, limit: 2 };
}

/** One day marked in each. */
export async function scheduleMarked(): Promise<Ratio> {
  const { few, many } = await (measured ??= measure());
  return { name: 'A day marked among 200 employees, against 20', ratio: many.marked / few.marked, limit: 1.25 };
}

async function measure(): Promise<Record<'few' | 'many', Costs>> {
  const application = await openApplication({ path: '/development/kit/schedule' });
  const { page, context } = application;
  const devTools = await context.newCDPSession(page);
  // Only the page's own time counts, so that other work on the machine changes nothing.
  await devTools.send('Performance.enable', { timeDomain: 'threadTicks' });
  const busySeconds = async () => {
    const { metrics } = await devTools.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'TaskDuration')!.value;
  };
  const press = async (button: string) => {
    const before = await busySeconds();
    await clickAndDraw(page, button);
    return (await busySeconds()) - before;
  };
  await page.getByRole('button', { name: 'Empty' }).waitFor();
  await page.evaluate(() => document.fonts.ready);

  const costs = { few: { drawn: [], marked: [] }, many: { drawn: [], marked: [] } } as Record<
    'few' | 'many',
    Record<keyof Costs, number[]>
  >;
  // The first round only warms the page up.
  for (let count = 0; count <= tries; count++) {
    for (const [team, button] of [
      ['few', '20 employees'],
      ['many', '200 employees'],
    ] as const) {
      const drawn = await press(button);
      const marked: number[] = [];
      for (let mark = 0; mark < marks; mark++) marked.push(await press('box'));
      await press('Empty');
      if (count) {
        costs[team].drawn.push(drawn);
        costs[team].marked.push(...marked);
      }
    }
  }
  await application.close();
  const summary = ({ drawn, marked }: Record<keyof Costs, number[]>) => ({
    drawn: quantile(drawn, 1 / 2),
    // Disturbances only ever make it longer.
    marked: quantile(marked, 1 / 4),
  });
  return { few: summary(costs.few), many: summary(costs.many) };
}

/** Presses a button of that text, or the first day of the grid, and waits until all is painted. */
function clickAndDraw(page: Page, text: string): Promise<void> {
  return page.evaluate(async (wanted) => {
    const buttons = [...document.querySelectorAll<HTMLElement>('app-kit-schedule > vn-form-button button')];
    const button = buttons.find(({ textContent }) => textContent.trim() === wanted);
    (button ?? document.querySelector<HTMLElement>('app-worker-hours input')!).click();
    for (let frames = 0; frames < 5; frames++) await new Promise(requestAnimationFrame);
  }, text);
}

function quantile(values: number[], share: number): number {
  return [...values].sort((one, other) => one - other)[Math.floor(values.length * share)]!;
}
