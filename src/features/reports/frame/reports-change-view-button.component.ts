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
    @if (reports.isTableView()) {
      <app-report-button [icon]="icons.chart" [label]="'Switch to chart view' | translate" (click)="switchView()" />
    } @else {
      <app-report-button [icon]="icons.table" [label]="'Switch to table view' | translate" (click)="switchView()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportsChangeViewButtonComponent {
  /** The report has to load in its new view. */
  readonly loader = output();

  protected readonly icons = IconsEnum;
  protected readonly reports = inject(ReportsService);

  protected switchView(): void {
    this.reports.switchView();
    this.loader.emit();
  }
}
