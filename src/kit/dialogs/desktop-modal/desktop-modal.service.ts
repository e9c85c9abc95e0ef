import { Injectable } from '@angular/core';
import { FrameCover } from '../frame-cover';

/** One loader flag for all desktop dialogs. */
@Injectable({ providedIn: 'root' })
export class DesktopModalService extends FrameCover {
  hasLoader(): boolean {
    return this.loader();
  }
}
