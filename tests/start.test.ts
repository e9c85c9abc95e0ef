/*
 * Checks the first page in both layouts, and that it starts again from the worker's cache once the
 * server is closed. The order matters in the second test: the worker is installed, a reload puts
 * it in control, and only then does the server go.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests } from './application';

const open = applicationForTests();

describe('the first page', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`shows the application’s name on a ${layout}, under a strict security policy`, async () => {
      const { page, errors } = await open({ layout, path: '/anything/below' });

      await page.getByRole('heading', { name: 'Business Varnel' }).waitFor();
      // The heading alone is not enough: errors gathered while the page started fail the test too.
      assert.deepEqual(errors, []);
    });
  }

  it('starts without a network after the first visit, with the settings it last had', async () => {
    const { page, server } = await open({ settings: { sw: true, production: true } });
    await page.evaluate(async () => {
      await navigator.serviceWorker.ready;
    });
    // The worker answers from the second load on; then it keeps the settings too.
    await page.waitForFunction(async () => (await caches.keys()).some((name) => name.includes(':assets:application')));
    await page.reload();
    await page.waitForFunction(() => navigator.serviceWorker.controller);
    // From here on the page and its settings can come only from what the browser keeps.
    await server.close();
    await page.reload();

    await page.getByRole('heading', { name: 'Business Varnel' }).waitFor();
    assert.equal(await page.evaluate<string>('varnelSettings.apiUrl'), server.apiUrl);
  });
});
