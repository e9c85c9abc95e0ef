import { ApplicationRef, inject, Injectable } from '@angular/core';
import { fetchCode } from '../core/code/fetch-code';
import { PageLoaderService } from '../core/code/page-loader.service';
import { environment } from '../core/environment/environment';
import { Logger } from '../core/log/logger';
import { LOADED_LAYOUT } from '../core/platform/loaded-layout';
import { LayoutEnum } from '../styles/style.enums';

/** Names the version of which this browser has all files. */
const storageKey = 'kept_version';
const version = `${environment.appBuild} ${environment.appBuildDate}`;

/** What most people open next: the frame and the calendar while they sign in, then the clients. */
const next = [
  () => import('./pages'),
  () => import('../features/calendar/calendar.module'),
  () => import('intl-messageformat'),
];
const clients = {
  [LayoutEnum.mobile]: () => import('../features/clients/mobile/clients.module'),
  [LayoutEnum.desktop]: () => import('../features/clients/desktop/clients.module'),
};

/**
 * Fetches code before it is wanted, whenever nobody waits for anything else. The service worker keeps only what passes
 * through it: so that the application starts without a network, all files do.
 */
@Injectable({ providedIn: 'root' })
export class CodeAhead {
  private readonly logger = new Logger('CodeAhead');
  private readonly application = inject(ApplicationRef);
  private readonly loader = inject(PageLoaderService);
  private readonly layout = inject(LOADED_LAYOUT);

  async start(): Promise<void> {
    try {
      for (const load of next) {
        await this.quiet();
        await fetchCode(load);
        // Run while somebody types a password, the code is ready when they press "Sign In".
        await load();
      }
      await this.quiet();
      await fetchCode(clients[this.layout]);
      if (!environment.sw || localStorage.getItem(storageKey) === version) return;
      await workerIsInCharge();
      await this.fetchAll();
      localStorage.setItem(storageKey, version);
    } catch (err) {
      // Everything is fetched again when it is wanted.
      this.logger.warn('err', err);
    }
  }

  /** All files of the newest version, one after the other. */
  async fetchAll(): Promise<void> {
    const response = await fetch('ngsw.json', { cache: 'no-cache' });
    const { assetGroups } = (await response.json()) as { assetGroups: { name: string; urls: string[] }[] };
    for (const url of assetGroups.find(({ name }) => name === 'application')?.urls ?? []) {
      await this.quiet();
      // Reading it to the end frees the connection.
      await (await fetch(url)).arrayBuffer();
    }
  }

  private async quiet(): Promise<void> {
    await this.application.whenStable();
    while (this.loader.isVisible()) await new Promise((resolve) => setTimeout(resolve, 300));
  }
}

async function workerIsInCharge(): Promise<void> {
  if (navigator.serviceWorker.controller) return;
  await new Promise((resolve) => navigator.serviceWorker.addEventListener('controllerchange', resolve, { once: true }));
}
