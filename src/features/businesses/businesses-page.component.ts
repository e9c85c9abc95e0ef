import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SessionService } from '../../core/session/session.service';
import { PageTitleComponent } from '../../core/shell/page-title.component';
import { MobileContentComponent } from '../../ui/mobile-page/mobile-content.component';
import { BusinessChoiceComponent } from './business-choice/business-choice.component';

/** Where the session leads when it has no active business. */
@Component({
  selector: 'app-list',
  imports: [BusinessChoiceComponent, MobileContentComponent, PageTitleComponent],
  template:
    '<vn-page-title title="Businesses" /><vn-mobile-content><vn-business-choice [missing]="missing" /></vn-mobile-content>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BusinessesPageComponent {
  protected readonly missing = inject(SessionService).business(false)?.attributes.active
    ? ''
    : 'Please select business!';
}
