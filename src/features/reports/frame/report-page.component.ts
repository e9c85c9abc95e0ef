import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import type { BaseResource } from '../../../json-api/base-resource';
import { MobileContentComponent } from '../../../kit/page/mobile-page/mobile-content.component';
import { MobileHeaderComponent } from '../../../kit/page/mobile-page/mobile-header.component';
import { SelectedFiltersComponent } from '../../../record-kit/filters/selected-filters/selected-filters.component';
import { ReportButtonsComponent } from './report-buttons.component';
import type { ReportScreen } from './report-screen';

/** The frame of a report: its filters and buttons above, and below them what stands between its tags. */
@Component({
  selector: 'app-report-page',
  imports: [
    MobileContentComponent,
    MobileHeaderComponent,
    ReportButtonsComponent,
    SelectedFiltersComponent,
    TranslatePipe,
  ],
  template: `
    @let screen = this.screen();
    @if (screen.isMobile) {
      <vn-mobile-header [title]="screen.title | translate">
        <app-report-buttons right [page]="this" />
      </vn-mobile-header>
    } @else {
      <div class="bar">
        <vn-selected-filters (update)="screen.load()" />
        <app-report-buttons class="buttons" [page]="this" />
      </div>
    }
    <vn-mobile-content class="content" [background]="true"><ng-content /></vn-mobile-content>
  `,
  styleUrl: './report-page.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportPageComponent {
  readonly screen = input.required<Pick<ReportScreen<BaseResource>, 'isMobile' | 'title' | 'load' | 'applyFilters'>>();
  /** Where the rows of a report come from that can be exported. */
  readonly exportUrl = input<string>();
  /** The report has a chart too. */
  readonly hasChart = input(false, { transform: booleanAttribute });
}
