/*
 * Passes the address of a report and the kind of file to ReportsService.download(), which adds the
 * current filters, asks the user to confirm and sends the request.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '../../../core/texts/translator';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { ReportButtonComponent } from './report-button.component';
import { ReportsService } from './reports.service';

/** Asks for all rows of a report as a file. */
@Component({
  selector: 'vn-reports-download-button',
  imports: [ReportButtonComponent, TranslatePipe],
  template: `
    <app-report-button
      [icon]="icons.download"
      [label]="'Generate report' | translate"
      (click)="reports.download(url(), export())"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportsDownloadButtonComponent {
  /** Where the report's own rows come from. */
  readonly url = input.required<string>();
  /**
   * The kind of file, sent along with the filters: the default goes out as filter[type]=excel.
   */
  readonly export = input('excel');

  protected readonly icons = IconsEnum;
  protected readonly reports = inject(ReportsService);
}
