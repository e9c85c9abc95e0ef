/*
 * Puts a global function in place that queues commands until it has a callMethod, and from then on
 * hands them straight over. The init command is given before the script is asked for, so it comes
 * first in the queue. Events tracked while there is no such function are dropped silently.
 */
import { inject, Injectable } from '@angular/core';
import { environment, settings } from '../environment/environment';
import { Logger } from '../log/logger';
import { ScriptLoader } from './script-loader';

interface Pixel {
  (command: 'init' | 'trackCustom', value: string): void;
  /** Calls made before the library takes over. */
  queue?: unknown[][];
  callMethod?: (...args: unknown[]) => void;
  version?: string;
}

declare global {
  var fbq: Pixel | undefined;
}

/** The advertising pixel; production sites with a pixel id have one. */
@Injectable({ providedIn: 'root' })
export class PixelService {
  private readonly logger = new Logger('PixelService');
  private readonly scripts = inject(ScriptLoader);

  start(): void {
    // A function that is already there ends the start, so a second call neither empties the queue
    // nor sends init again.
    if (!environment.production || !settings.facebookPixelId || globalThis.fbq) return;
    const pixel: Pixel = (...args) => {
      if (pixel.callMethod) pixel.callMethod(...args);
      else pixel.queue?.push(args);
    };
    pixel.queue = [];
    pixel.version = '2.0';
    globalThis.fbq = pixel;
    pixel('init', settings.facebookPixelId);
    this.scripts
      .load('https://connect.facebook.net/en_US/fbevents.js')
      .catch((err: unknown) => this.logger.error('err', err));
  }

  trackCustom(event: string): void {
    globalThis.fbq?.('trackCustom', event);
  }
}
