import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { LocationHours } from '../location-hours/location-hours';

/** The opening hours of all locations, on desktops. */
@Component({
  selector: 'app-location-hours',
  standalone: false,
  template: '<app-schedule-board type="weekly" [editor]="this" />',
  styleUrl: './schedule-page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationHoursComponent extends LocationHours {
  constructor() {
    super();
    inject(TopMenuService).setTitle('By Location');
    this.load();
  }

  protected override finish(): void {
    this.toasts.success('The work schedule was saved successfully!', '', { timeOut: 3000 });
  }
}
