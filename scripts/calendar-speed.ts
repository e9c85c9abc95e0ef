import { openApplication } from '../tests/helpers/application';

const tries = 7;

interface Ratio {
  name: string;
  ratio: number;
  limit: number;
}

let measured: Promise<{ bare: number; first: number; again: number }> | undefined;

/** A week of 12 people with 600 bookings, drawn on a fresh page, against the same grid with one word in each box. */
export async function calendarDrawn(): Promise<Ratio> {
  const { bare, first } = await (measured ??= measure());
  return { name: 'A full calendar, against the grid with plain boxes', ratio: first / bare, limit: 2.5 };
}

/** The same bookings, loaded again, against drawing them first. */
export async function calendarLoadedAgain(): Promise<Ratio> {
  const { first, again } = await (measured ??= measure());
  return { name: 'The same calendar loaded again, against drawing it', ratio: again / first, limit: 0.25 };
}

async function measure(): Promise<{ bare: number; first: number; again: number }> {
  const bare: number[] = [];
  const first: number[] = [];
  const again: number[] = [];
  for (let count = 0; count < tries; count++) {
    bare.push((await drawTwice('Plain boxes')).first);
    const bookings = await drawTwice('Bookings');
    first.push(bookings.first);
    again.push(bookings.again);
  }
  return { bare: median(bare), first: median(first), again: median(again) };
}

/** Seconds of work on the page until the boxes are painted, after the first press and after the second. */
async function drawTwice(button: string): Promise<{ first: number; again: number }> {
  const application = await openApplication({ path: '/development/kit/calendar' });
  const { page, context } = application;
  const devTools = await context.newCDPSession(page);
  // Only the page's own time counts, so that other work on the machine changes nothing.
  await devTools.send('Performance.enable', { timeDomain: 'threadTicks' });
  const busySeconds = async () => {
    const { metrics } = await devTools.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'TaskDuration')!.value;
  };
  const element = await page.getByRole('button', { name: button, exact: true }).elementHandle();
  await page.evaluate(() => document.fonts.ready);
  await page.waitForTimeout(500);
  const press = async () => {
    const before = await busySeconds();
    await element.evaluate(async (target) => {
      (target as HTMLElement).click();
      // The framework draws in the next frame, the browser lays out what is in sight in the one after it.
      for (let frames = 0; frames < 5; frames++) await new Promise(requestAnimationFrame);
    });
    return (await busySeconds()) - before;
  };
  const first = await press();
  await page.waitForTimeout(500);
  const again = await press();
  await application.close();
  return { first, again };
}

function median(values: number[]): number {
  return [...values].sort((one, other) => one - other)[Math.floor(values.length / 2)]!;
}
