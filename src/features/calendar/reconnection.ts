import { exhaustMap, filter, fromEvent, interval, merge, Subscription, take } from 'rxjs';
import { environment } from '../../core/environment/environment';

const shortestPause = 5_000;
const longestPause = 80_000;

/** Repeats what failed as soon as the server can be reached again. What fails again has to wait longer. */
export class Reconnection {
  private waiting = Subscription.EMPTY;
  private pause = shortestPause;

  wait(repeat: () => void): void {
    this.stop();
    // A device may be online behind a router that is not: only an answer tells.
    this.waiting = merge(fromEvent(window, 'online'), fromEvent(document, 'visibilitychange'), interval(this.pause))
      .pipe(
        filter(() => !document.hidden),
        exhaustMap(isServerThere),
        filter(Boolean),
        take(1),
      )
      .subscribe(repeat);
    this.pause = Math.min(this.pause * 2, longestPause);
  }

  stop(): void {
    this.waiting.unsubscribe();
  }

  succeed(): void {
    this.pause = shortestPause;
  }
}

/** Past the interceptors, which would tell the user of each failure, and past the service worker, which answers itself. */
async function isServerThere(): Promise<boolean> {
  try {
    await fetch(`${environment.api.url}?ngsw-bypass`, { mode: 'no-cors' });
    return true;
  } catch {
    return false;
  }
}
