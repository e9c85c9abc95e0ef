import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { openApplication } from '../tests/helpers/application';

const tries = 9;

/** How long a chart of a year keeps the page busy, against the library alone with the same points. */
export async function yearOnChart(): Promise<{ name: string; ratio: number; limit: number }> {
  const application = await openApplication({ path: '/development/kit/chart' });
  const { page, context } = application;
  const devTools = await context.newCDPSession(page);
  await devTools.send('Performance.enable');
  const measure = async (draw: () => Promise<void>) => {
    const busySeconds = async () => {
      const { metrics } = await devTools.send('Performance.getMetrics');
      return metrics.find(({ name }) => name === 'TaskDuration')!.value;
    };
    const before = await busySeconds();
    await draw();
    await page.waitForTimeout(300);
    return (await busySeconds()) - before;
  };
  // Found once: looking for a button is work too.
  const find = async (name: string) => {
    const button = await page.getByRole('button', { name, exact: true }).elementHandle();
    return () => button.evaluate((element) => (element as HTMLElement).click());
  };
  const [showNothing, showYear] = [await find('Nothing'), await find('One year')];

  // A script tag would not pass the content security policy.
  await page.evaluate(readFileSync('node_modules/chart.js/dist/chart.umd.js', 'utf8'));
  const [own, bare]: [number[], number[]] = [[], []];
  for (let count = 0; count < tries; count++) {
    await measure(showNothing);
    own.push(await measure(showYear));
    bare.push(await measure(() => drawBare(page)));
  }
  await application.close();
  // What else runs on the machine only slows some of them down.
  const ratio = Math.min(...own) / Math.min(...bare);
  return { name: 'A year on a chart, against its library alone', ratio, limit: 1.5 };
}

/** In a place as large as the first chart's, with the library's own look. */
function drawBare(page: Page): Promise<void> {
  const labels = Array.from({ length: 365 }, (_day, index) => `Day ${index + 1}`);
  const counts = labels.map((_day, index) => (index % 4 ? 0 : 1 + (index % 9)));
  const datasets = [
    { type: 'bar', data: counts },
    { type: 'line', data: counts.map((count) => count * 41.5), yAxisID: 'amounts' },
  ];
  return page.evaluate(
    (options) => {
      const { Chart } = window as unknown as { Chart: new (canvas: HTMLCanvasElement, options: object) => object };
      const { clientWidth, clientHeight } = document.querySelector('vn-chart .canvas')!;
      document.querySelector('.bare')?.remove();
      const place = document.createElement('div');
      place.className = 'bare';
      place.style.cssText = `position: fixed; inset: 0 auto auto 0; width: ${clientWidth}px; height: ${clientHeight}px`;
      place.append(document.createElement('canvas'));
      document.body.append(place);
      new Chart(place.querySelector('canvas')!, options);
    },
    { data: { labels, datasets }, options: { animation: false, maintainAspectRatio: false } },
  );
}
