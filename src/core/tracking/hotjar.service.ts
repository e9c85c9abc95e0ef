/*
 * Puts a queueing function in the global place of the recorder, asks for the outside script, and
 * passes on each finished navigation as a state change. Without a site id nothing is loaded or
 * followed. Each run of start adds one more subscription to the router, so a second run would
 * report every page twice.
 */
import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { environment } from '../environment/environment';
import { Logger } from '../log/logger';
import { ScriptLoader } from './script-loader';
import { withoutQuery } from './without-query';

const scriptVersion = 6;

interface Recorder {
  (...args: unknown[]): void;
  q?: unknown[][];
}

declare global {
  var hj: Recorder | undefined;
  var _hjSettings: { hjid: number; hjsv: number } | undefined;
}

/** Records how the pages are used, where a deployment has an account for that. */
@Injectable({ providedIn: 'root' })
export class HotjarService {
  private readonly logger = new Logger('HotjarService');
  private readonly scripts = inject(ScriptLoader);
  private readonly router = inject(Router);

  start(): void {
    const id = environment.hotjar_site_id;
    if (!id) return;
    const recorder: Recorder = (...args) => (recorder.q ??= []).push(args);
    // A function that is already there is kept, along with the calls it may hold.
    globalThis.hj ??= recorder;
    globalThis._hjSettings = { hjid: Number(id), hjsv: scriptVersion };
    this.scripts
      .load(`https://static.hotjar.com/c/hotjar-${encodeURIComponent(id)}.js?sv=${scriptVersion}`)
      .catch((err: unknown) => this.logger.error('err', err));
    this.router.events.subscribe((event) => {
      // Looked up anew at each event, so a function that has replaced the queueing one gets the
      // call.
      if (event instanceof NavigationEnd) globalThis.hj?.('stateChange', withoutQuery(event.urlAfterRedirects));
    });
  }
}
