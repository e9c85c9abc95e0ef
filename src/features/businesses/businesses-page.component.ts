import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SessionService } from '../../core/session/session.service';
import { TopMenuService } from '../../core/lazy-loading/top-menu.service';
import { BusinessChoiceComponent } from './business-choice/business-choice.component';

/** Where the session leads when it has no active business. */
@Component({
  selector: 'app-list',
  imports: [BusinessChoiceComponent],
  template: '<vn-business-choice [missing]="missing" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BusinessesPageComponent {
  protected readonly missing = inject(SessionService).business(false)?.attributes.active
    ? ''
    : 'Please select business!';

  constructor() {
    inject(TopMenuService).setTitle('Businesses');
  }
}
