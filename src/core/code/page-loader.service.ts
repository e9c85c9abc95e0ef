import { computed, Injectable, signal } from '@angular/core';

/** Counts what the application is waiting for: requests, and the code of pages and dialogs. */
@Injectable({ providedIn: 'root' })
export class PageLoaderService {
  private readonly running = signal(0);
  readonly isVisible = computed(() => this.running() > 0);

  /** Call what it gives when the work has ended. */
  begin(): () => void {
    this.running.update((count) => count + 1);
    let hasEnded = false;
    return () => {
      if (!hasEnded) this.running.update((count) => count - 1);
      hasEnded = true;
    };
  }
}
