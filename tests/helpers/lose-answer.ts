import type { BrowserContext } from 'playwright-core';

/** The next such request arrives, and its answer does not. The press after it has to find out. */
export async function loseAnswer(context: BrowserContext, url: string | RegExp, method = 'POST'): Promise<void> {
  let isLost = false;
  await context.route(url, async (route) => {
    if (isLost || route.request().method() !== method) return route.fallback();
    isLost = true;
    await route.fetch();
    return route.abort('connectionreset');
  });
}
