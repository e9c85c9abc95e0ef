import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SessionService } from '../../core/session/session.service';
import { TopMenuService } from '../../core/lazy-loading/top-menu.service';
import { BusinessChoiceComponent } from '../businesses/business-choice/business-choice.component';

/** Where the session leads when it has no location. */
@Component({
  selector: 'app-list',
  imports: [BusinessChoiceComponent],
  template: '<vn-business-choice [missing]="missing" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationsPageComponent {
  protected readonly missing = inject(SessionService).availableLocations().data.length
    ? ''
    : 'Please add at least one location!';

  constructor() {
    inject(TopMenuService).setTitle('Locations');
  }
}
