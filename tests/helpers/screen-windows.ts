import { emptyPage, openApplication, windows, type Application, type ApplicationOptions } from './application';
import type { Screen } from './screen';

interface ScreenWindow extends Application {
  /** What the browser kept when the window was new. */
  kept: Record<string, string>;
}

/** Shows one screen after the other in the same few windows: opening one and signing in takes longer than most. */
export class ScreenWindows {
  private readonly free = new Map<string, ScreenWindow[]>();

  /** Gives what `look` finds on the prepared screen. A window in which something failed is not used again. */
  async show<Found>(
    { path, user, time, prepare }: Screen,
    options: Pick<ApplicationOptions, 'layout' | 'language'>,
    look: (application: Application) => Promise<Found>,
  ): Promise<Found> {
    const key = JSON.stringify([options, user, time]);
    const window = this.free.get(key)?.pop() ?? (await this.open({ ...options, user }, time));
    const { page } = window;
    try {
      await this.renew(window, options);
      await page.goto(path);
      await page.waitForLoadState('networkidle');
      await prepare?.(page);
      const found = await look(window);
      this.free.set(key, [...(this.free.get(key) ?? []), window]);
      return found;
    } catch (err) {
      await window.close();
      throw err;
    }
  }

  async close(): Promise<void> {
    await Promise.all([...this.free.values()].flat().map((window) => window.close()));
    this.free.clear();
  }

  private async open(options: ApplicationOptions, time: Screen['time']): Promise<ScreenWindow> {
    const application = await openApplication({ ...options, path: emptyPage });
    const { page } = application;
    if (time) await page.clock.setFixedTime(await page.evaluate((time) => new Date().setHours(...time), time));
    return { ...application, kept: await page.evaluate(() => ({ ...localStorage })) };
  }

  private async renew({ page, errors, kept }: ScreenWindow, { layout }: ApplicationOptions): Promise<void> {
    await page.goto(emptyPage);
    await page.evaluate(putBack, kept);
    await page.setViewportSize(windows[layout ?? 'desktop'].viewport);
    errors.length = 0;
  }
}

function putBack(kept: Record<string, string>): void {
  sessionStorage.clear();
  localStorage.clear();
  Object.assign(localStorage, kept);
}
