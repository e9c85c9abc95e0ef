import { openApplication, type ApplicationOptions } from '../tests/helpers/application';

interface Ratio {
  name: string;
  ratio: number;
  limit: number;
}

/** Whatever moves to greet the user has come to its end by then. */
const secondsToSettle = 8;
const secondsMeasured = 5;

const layouts = ['desktop', 'phone'] as const;
const windows: ApplicationOptions[] = [
  ...layouts.map((layout) => ({ layout, path: '/auth/login' })),
  ...layouts.map((layout) => ({ layout, path: '/calendar', user: 'owner' })),
  ...layouts.map((layout) => ({ layout, path: '/clients', user: 'owner' })),
  { layout: 'phone', path: '/intro' },
];

/** How much of a core each open window takes while nobody touches it. */
export const idleWindows = windows.map((options) => async (): Promise<Ratio> => {
  const application = await openApplication({ ...options, withMovement: true });
  const { page, context } = application;
  await page.waitForLoadState('networkidle');
  const devTools = await context.browser()!.newBrowserCDPSession();
  const busySeconds = async () => {
    const { processInfo } = await devTools.send('SystemInfo.getProcessInfo');
    return new Map(processInfo.filter(({ type }) => type === 'renderer').map(({ id, cpuTime }) => [id, cpuTime]));
  };
  await page.waitForTimeout(secondsToSettle * 1000);
  const before = await busySeconds();
  await page.waitForTimeout(secondsMeasured * 1000);
  const after = await busySeconds();
  await application.close();
  // Other renderers stand ready for windows to come.
  const ratio = Math.max(...[...after].map(([id, seconds]) => seconds - (before.get(id) ?? 0))) / secondsMeasured;
  return { name: `${options.path} on a ${options.layout} that nobody touches, of a core`, ratio, limit: 0.05 };
});
