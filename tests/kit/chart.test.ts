/*
 * Drives the chart's development page in a real browser and compares the two forms the same
 * figures take: the drawn canvas and the table beside it. The first test changes the figures with
 * the page's buttons and then narrows the window. The second cuts off the chart library's code and
 * expects the table to stand in for the picture. Drawing and loading take time, so values are
 * polled until they fit.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

const open = applicationForTests();

describe('a chart', () => {
  it('shows new figures in the picture and in the table for screen readers, as wide as there is room', async () => {
    const { page, errors } = await open({ path: '/development/kit/chart' });
    const chart = page.locator('vn-chart').first();
    const canvas = chart.locator('canvas');
    // The length of the encoded image stands for how much is drawn, since a canvas with little on
    // it packs into a shorter string. That spares the test a stored picture to compare with.
    const picture = () => canvas.evaluate((element) => (element as HTMLCanvasElement).toDataURL().length);
    const rows = chart.getByRole('table').getByRole('row');
    await expectEventually(async () => (await picture()) > 20_000, true);
    // Row 0 is the header, so index 2 is the second day of figures.
    const third = () => rows.nth(2).locator('th, td').allTextContents();
    await expectEventually(third, ['2 Oct, 26', '27', '€1,053.50']);

    await page.getByRole('button', { name: 'One week' }).click();
    // Seven days and the header make 8 rows; with no figures the header alone is left, hence the 1
    // further down.
    await expectEventually(() => rows.count(), 8);
    const full = await picture();
    await page.getByRole('button', { name: 'Nothing' }).click();
    await expectEventually(async () => (await picture()) < full, true);
    await expectEventually(() => rows.count(), 1);

    await page.setViewportSize({ width: 700, height: 900 });
    // The canvas has to follow the window: 700 pixels less 33 on either side leaves 634.
    await expectEventually(async () => Math.round((await canvas.boundingBox())!.width), 700 - 2 * 33);
    assert.deepEqual(errors, []);
  });

  it('is a table for everybody where its code does not load', async () => {
    const { page, context } = await open({ path: '/development/buttons' });
    // Scripts are fetched and read before they are passed on, because their file names do not tell
    // which one holds the library. The route has to stand before the chart's page is opened, so
    // the test starts on another page.
    await context.route('**/*.js', async (route) => {
      const answer = await route.fetch();
      // The library names itself in its code.
      return (await answer.text()).includes('LinearScale') ? route.abort() : route.fulfill({ response: answer });
    });
    await page.goto('/development/kit/chart');
    await page.getByRole('cell', { name: '€1,053.50' }).first().waitFor();
    assert.ok((await page.getByRole('table').first().boundingBox())!.height > 500);
    // The application goes on fetching code ahead.
    await context.unrouteAll({ behavior: 'ignoreErrors' });
  });
});
