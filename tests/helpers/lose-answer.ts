import type { BrowserContext } from 'playwright-core';

/**
 * The next such request that changes something gets no answer. The server has done it or, `isOnTheWay`, never heard of it:
 * the press after it has to find out.
 */
export async function loseAnswer(context: BrowserContext, url: string | RegExp, isOnTheWay = false): Promise<void> {
  let isLost = false;
  await context.route(url, async (route) => {
    if (isLost || route.request().method() === 'GET') return route.fallback();
    isLost = true;
    if (!isOnTheWay) await route.fetch();
    return route.abort('connectionreset');
  });
}
