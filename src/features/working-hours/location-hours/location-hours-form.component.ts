/*
 * Loads the hours on construction and lifts the surrounding loader once the answer or a failure is
 * in. After a successful save the inherited code calls `finish()`, which tells the user and closes
 * the dialog.
 */
import { ChangeDetectionStrategy, Component, effect, inject } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { MobileModalService } from '../../../kit/dialogs/mobile-modal/mobile-modal.service';
import { LocationHours } from './location-hours';

/** The opening hours of all locations, on phones. */
@Component({
  selector: 'app-location-form',
  standalone: false,
  templateUrl: './location-hours-form.component.html',
  styleUrl: '../phone-schedule.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationHoursFormComponent extends LocationHours {
  protected readonly icons = IconsEnum;
  private readonly dialog = inject(NgbActiveModal);
  private readonly frames = inject(MobileModalService);

  constructor() {
    super();
    this.load();
    effect(() => {
      // `loading` starts as true, and `follow()` clears it on failure too, so the loader does not
      // stay over a failed load.
      if (!this.loading()) this.frames.hideLoader();
    });
  }

  protected override finish(): void {
    this.toasts.success('The Work Schedule was saved successfully!', '', { timeOut: 3000 });
    this.dialog.close();
  }
}
