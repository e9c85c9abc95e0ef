import type { Page } from 'playwright-core';

/** The next such request is on its way until the returned function is called: what a user does on a slow line meanwhile. */
export async function holdAnswer(page: Page, url: RegExp): Promise<() => void> {
  let arrive!: () => void;
  const arrival = new Promise<void>((resolve) => (arrive = resolve));
  await page.route(
    url,
    async (route) => {
      await arrival;
      await route.fallback();
    },
    { times: 1 },
  );
  return arrive;
}
