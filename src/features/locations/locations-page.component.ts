/*
 * Shows the business choice under a "Locations" title, with a text asking for a location if the
 * session has none.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SessionService } from '../../core/session/session.service';
import { PageTitleComponent } from '../../core/shell/page-title.component';
import { BusinessChoiceComponent } from '../businesses/business-choice/business-choice.component';

/** Where the session leads when it has no location. */
@Component({
  selector: 'app-list',
  imports: [BusinessChoiceComponent, PageTitleComponent],
  template: '<vn-page-title title="Locations" /><vn-business-choice [missing]="missing" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationsPageComponent {
  /**
   * Worked out once, when the page is created: one available location is enough for an empty text.
   */
  protected readonly missing = inject(SessionService).availableLocations().data.length
    ? ''
    : 'Please add at least one location!';
}
