import { inject, NgModule } from '@angular/core';
import { ROUTES } from '@angular/router';
import { LOADED_LAYOUT } from '../../core/platform/loaded-layout';
import { LazyTranslationModule, translationForChild } from '../../core/texts/lazy-translation.module';
import { LoadAgainComponent } from '../../kit/lists/load-again.component';
import { SharedModule } from '../../record-kit/shared.module';
import { LayoutEnum } from '../../styles/style.enums';
import { ChartReportComponent } from './charts/chart-report.component';
import { PaymentsByDateComponent } from './charts/payment-charts';
import { ReportChartComponent } from './charts/report-chart.component';
import { RowLinkDirective } from './charts/row-link.directive';
import { ReportPageComponent } from './frame/report-page.component';
import { ReportsService } from './frame/reports.service';
import { ReportsListComponent } from './index/reports-list.component';
import { ByClientsComponent } from './lists/by-clients/by-clients.component';
import { createReportRoutes } from './reports-routes';
import { ReportsWrapperComponent } from './wrapper/reports-wrapper.component';

/** What the business has earned, booked and paid. Both layouts use the phone texts. */
@NgModule({
  imports: [
    LazyTranslationModule,
    LoadAgainComponent,
    ReportChartComponent,
    ReportPageComponent,
    RowLinkDirective,
    SharedModule,
  ],
  declarations: [
    ByClientsComponent,
    ChartReportComponent,
    PaymentsByDateComponent,
    ReportsListComponent,
    ReportsWrapperComponent,
  ],
  providers: [
    ReportsService,
    translationForChild('reports', LayoutEnum.mobile),
    { provide: ROUTES, useFactory: () => createReportRoutes(inject(LOADED_LAYOUT)), multi: true },
  ],
})
export class ReportsModule {}
