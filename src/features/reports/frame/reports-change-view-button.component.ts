/*
 * Flips the report between table and chart and then asks its host to load. The view lives in the
 * shared ReportsService, so the icon and the label follow its signal, and the button holds no
 * state of its own.
 */
import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { ReportButtonComponent } from './report-button.component';
import { ReportsService } from './reports.service';

/** Turns a report from its chart to its table and back. */
@Component({
  selector: 'vn-reports-change-view-button',
  imports: [ReportButtonComponent, TranslatePipe],
  template: `
    <!-- One button for both, so that it keeps the focus. -->
    @let isTable = reports.isTableView();
    <app-report-button
      [icon]="isTable ? icons.chart : icons.table"
      [label]="(isTable ? 'Switch to chart view' : 'Switch to table view') | translate"
      (click)="switchView()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportsChangeViewButtonComponent {
  /** The report has to load in its new view. */
  readonly loader = output();

  protected readonly icons = IconsEnum;
  protected readonly reports = inject(ReportsService);

  protected switchView(): void {
    // The view has to change before the event goes out: emit() calls its listeners at once, and a
    // ReportsBaseClass report that loads then picks its page size by the view, 100 rows for a
    // chart and 15 for a table.
    this.reports.switchView();
    this.loader.emit();
  }
}
