/*
 * Wraps the choice of a business in a page with a title, and tells it whether the session lacks a
 * usable business.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SessionService } from '../../session/session.service';
import { PageTitleComponent } from '../../kit/page/page-title.component';
import { MobileContentComponent } from '../../kit/page/mobile-page/mobile-content.component';
import { BusinessChoiceComponent } from './shared/business-choice.component';

/** Where the session leads when it has no active business. */
@Component({
  selector: 'app-list',
  imports: [BusinessChoiceComponent, MobileContentComponent, PageTitleComponent],
  template:
    '<vn-page-title title="Businesses" /><vn-mobile-content><vn-business-choice [missing]="missing" /></vn-mobile-content>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BusinessesPageComponent {
  /**
   * Decided once, when the page is created. No business at all and an inactive one lead to the
   * same request to select one.
   */
  protected readonly missing = inject(SessionService).business(false)?.attributes.active
    ? ''
    : 'Please select business!';
}
