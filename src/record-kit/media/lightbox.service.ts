/*
 * Opens the lightbox dialog with the addresses of an album's pictures and the position to start
 * from.
 */
import { inject, Injectable } from '@angular/core';
import type { Media } from '../../records/media';
import { DialogStack } from '../../kit/dialogs/dialog-stack.service';
import { LightboxComponent } from './lightbox.component';

/** Shows pictures in full size, one at a time. */
@Injectable({ providedIn: 'root' })
export class LightboxService {
  private readonly dialogs = inject(DialogStack);

  /** `index` counts from 0. */
  open(album: readonly Media[], index: number): void {
    const inputs = { pictures: album.map(({ attributes }) => attributes.url), index };
    const { result } = this.dialogs.open(LightboxComponent, inputs, { windowClass: 'modal-lightbox' });
    // Nobody waits for the result, so a rejection is swallowed here and does not surface as an
    // unhandled one.
    result.catch(() => undefined);
  }
}
