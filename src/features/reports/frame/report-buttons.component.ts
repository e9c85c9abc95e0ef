/*
 * Shows the buttons of a report according to what its page offers: the change of view needs a
 * chart, the download an export address, and the filter button has no condition. Changing the view
 * loads the screen again, while new filters go through applyFilters().
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FilterButtonComponent } from '../../../kit/filters/filter-button.component';
import type { ReportPageComponent } from './report-page.component';
import { ReportsChangeViewButtonComponent } from './reports-change-view-button.component';
import { ReportsDownloadButtonComponent } from './reports-download-button.component';

/** What a report offers over its rows. */
@Component({
  selector: 'app-report-buttons',
  imports: [FilterButtonComponent, ReportsChangeViewButtonComponent, ReportsDownloadButtonComponent],
  template: `
    @let page = this.page();
    @if (page.hasChart()) {
      <vn-reports-change-view-button (loader)="page.screen().load()" />
    }
    @if (page.exportUrl(); as url) {
      <vn-reports-download-button [url]="url" />
    }
    <vn-filter-button (applied)="page.screen().applyFilters()" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportButtonsComponent {
  /**
   * The page itself is passed in, so that screen() is asked for when an event comes.
   */
  readonly page = input.required<ReportPageComponent>();
}
