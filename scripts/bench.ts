import { closeBrowser, openApplication } from '../tests/application';
import { build } from './build';
import { findChromium } from './chromium';
import { growingList } from './list-speed';

interface Figure {
  name: string;
  /** What is measured, divided by what it is measured against in the same run. */
  ratio: number;
  /** The largest ratio that is still good. */
  limit: number;
}

/** Add a figure here; `measure` runs in the order of the list. */
const figures: (() => Promise<Figure>)[] = [firstLoad, growingList];

/** Prints each figure beside its limit. Ratios mean the same on a slow and a fast machine. */
export async function run(): Promise<void> {
  findChromium();
  console.log('Building the application…');
  await build();
  let isSlow = false;
  for (const measure of figures) {
    const { name, ratio, limit } = await measure();
    const isGood = ratio <= limit;
    isSlow ||= !isGood;
    console.log(`${isGood ? '✓' : '✗'} ${name}: ${ratio.toFixed(2)} (at most ${limit})`);
  }
  await closeBrowser();
  if (isSlow) process.exit(1);
}

const firstLoadBudget = 200_000;

/** Script and style over the wire until the first page can be used, as a share of what they may weigh. */
async function firstLoad(): Promise<Figure> {
  const application = await openApplication();
  await application.page.waitForLoadState('networkidle');
  const bytes = await application.page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => /\.(js|css)$/.test(new URL(name).pathname))
      .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0),
  );
  await application.close();
  return { name: 'First load, of 200 kB', ratio: bytes / firstLoadBudget, limit: 1 };
}
