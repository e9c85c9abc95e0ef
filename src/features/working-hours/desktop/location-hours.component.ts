import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { OpenDialog } from '../../../kit/dialogs/open-dialog';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { LocationHours } from '../location-hours/location-hours';

/** The opening hours of all locations, on desktops: a page, and the dialog in which a new business sets its first. */
@Component({
  selector: 'app-location-hours',
  standalone: false,
  templateUrl: './location-hours.component.html',
  styleUrls: ['./schedule-page.css', './location-hours.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.dialog]': 'fromModal()' },
})
export class LocationHoursComponent extends LocationHours {
  /** Whether it stands in a dialog. */
  readonly fromModal = model(false);

  protected readonly frame = inject(OpenDialog, { optional: true });
  private readonly activeModal = inject(NgbActiveModal, { optional: true });

  constructor() {
    super();
    if (!this.activeModal) inject(TopMenuService).setTitle('By Location');
    this.load();
  }

  protected closeEvent(): void {
    this.frame?.leave(() => this.activeModal?.dismiss());
  }

  protected override finish(): void {
    this.toasts.success('The work schedule was saved successfully!', '', { timeOut: 3000 });
    this.activeModal?.close();
  }
}
