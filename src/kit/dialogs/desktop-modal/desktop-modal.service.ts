import { Injectable, signal } from '@angular/core';

/** One loader flag for all desktop dialogs. */
@Injectable({ providedIn: 'root' })
export class DesktopModalService {
  private readonly loader = signal(false);

  showLoader(): void {
    this.loader.set(true);
  }

  hasLoader(): boolean {
    return this.loader();
  }

  hideLoader(): void {
    this.loader.set(false);
  }
}
