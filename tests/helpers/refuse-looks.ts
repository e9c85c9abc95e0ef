import type { BrowserContext, Request } from 'playwright-core';

/**
 * The server answers a user who may save, but look at nothing: until a change has its answer, whatever else is asked fails
 * with this status. Call it right before the press that saves.
 */
export async function refuseLooks(context: BrowserContext, status = 403): Promise<void> {
  let isSaved = false;
  const isChange = (request: Request) =>
    !['GET', 'OPTIONS'].includes(request.method()) && !/calculate/.test(request.url());
  context.on('response', (response) => {
    isSaved ||= response.ok() && isChange(response.request());
  });
  await context.route(/\/v1\//, (route) =>
    isSaved || route.request().method() !== 'GET'
      ? route.fallback()
      : route.fulfill({ status, headers: { 'Access-Control-Allow-Origin': '*' }, json: {} }),
  );
}
