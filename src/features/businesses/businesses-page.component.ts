import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SessionService } from '../../core/session/session.service';
import { PageTitleComponent } from '../../core/shell/page-title.component';
import { BusinessChoiceComponent } from './business-choice/business-choice.component';

/** Where the session leads when it has no active business. */
@Component({
  selector: 'app-list',
  imports: [BusinessChoiceComponent, PageTitleComponent],
  template: '<vn-page-title title="Businesses" /><vn-business-choice [missing]="missing" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BusinessesPageComponent {
  protected readonly missing = inject(SessionService).business(false)?.attributes.active
    ? ''
    : 'Please select business!';
}
