import { openApplication } from '../tests/helpers/application';

const tries = 7;

/**
 * How long a further page of 15 rows keeps the page busy when a phone list holds 1,000 rows already, against the same
 * page in an empty list.
 */
export async function growingList(): Promise<{ name: string; ratio: number; limit: number }> {
  const application = await openApplication({ layout: 'phone', path: '/development/kit/long-list' });
  const { page, context } = application;
  const devTools = await context.newCDPSession(page);
  await devTools.send('Performance.enable');
  const busySeconds = async () => {
    const { metrics } = await devTools.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'TaskDuration')!.value;
  };
  // Found once: looking for a button in a long list is work too.
  const find = async (name: string) => {
    const button = await page.getByRole('button', { name, exact: true }).elementHandle();
    return async () => {
      const before = await busySeconds();
      await button.evaluate((element) => (element as HTMLElement).click());
      await page.waitForTimeout(200);
      return (await busySeconds()) - before;
    };
  };
  const [addPage, addMany, empty] = [await find('Add 15'), await find('Add 1000'), await find('Empty')];

  const inEmpty: number[] = [];
  const inLong: number[] = [];
  for (let count = 0; count < tries; count++) {
    await empty();
    inEmpty.push(await addPage());
  }
  await addMany();
  await page.waitForTimeout(1000);
  for (let count = 0; count < tries; count++) inLong.push(await addPage());
  await application.close();
  return {
    name: 'A page joins a phone list of 1,000 rows, against an empty one',
    ratio: median(inLong) / median(inEmpty),
    limit: 2,
  };
}

function median(values: number[]): number {
  return [...values].sort((one, other) => one - other)[Math.floor(values.length / 2)]!;
}
