import { inject, NgModule } from '@angular/core';
import { ROUTES } from '@angular/router';
import { LOADED_LAYOUT } from '../../core/platform/loaded-layout';
import { LazyTranslationModule, translationForChild } from '../../core/texts/lazy-translation.module';
import { FilterAddress } from '../../kit/filters/filter-address.service';
import { LoadAgainComponent } from '../../kit/lists/load-again.component';
import { SharedModule } from '../../record-kit/shared.module';
import { LayoutEnum } from '../../styles/style.enums';
import { ChartReportComponent } from './charts/chart-report.component';
import {
  AppointmentsByDateComponent,
  AppointmentsByMonthComponent,
  AppointmentsByStaffComponent,
} from './charts/appointment-charts';
import { ByServiceComponent } from './charts/by-service.component';
import { ClientsByDateComponent, ClientsByMonthComponent } from './charts/client-charts';
import { CommissionsByDateComponent, CommissionsByStaffComponent } from './charts/commission-charts';
import { PageVisitsComponent } from './charts/page-visits.component';
import { PaymentsByDateComponent, TipsByStaffComponent } from './charts/payment-charts';
import { ReportChartComponent } from './charts/report-chart.component';
import { TableActionsDirective } from './charts/table-actions.directive';
import { ReportAddress } from './frame/report-address.service';
import { ReportPageComponent } from './frame/report-page.component';
import { ReportsService } from './frame/reports.service';
import { ReportsListComponent } from './index/reports-list.component';
import { RecordReportsModule } from './lists/record-reports.module';
import { createReportRoutes } from './reports-routes';
import { ReportsWrapperComponent } from './wrapper/reports-wrapper.component';

/** What the business has earned, booked and paid. Both layouts use the phone texts. */
@NgModule({
  imports: [
    LazyTranslationModule,
    LoadAgainComponent,
    RecordReportsModule,
    ReportChartComponent,
    ReportPageComponent,
    SharedModule,
    TableActionsDirective,
  ],
  declarations: [
    AppointmentsByDateComponent,
    AppointmentsByMonthComponent,
    AppointmentsByStaffComponent,
    ByServiceComponent,
    ChartReportComponent,
    ClientsByDateComponent,
    ClientsByMonthComponent,
    CommissionsByDateComponent,
    CommissionsByStaffComponent,
    PageVisitsComponent,
    PaymentsByDateComponent,
    ReportsListComponent,
    ReportsWrapperComponent,
    TipsByStaffComponent,
  ],
  providers: [
    ReportAddress,
    ReportsService,
    { provide: FilterAddress, useExisting: ReportAddress },
    translationForChild('reports', LayoutEnum.mobile),
    { provide: ROUTES, useFactory: () => createReportRoutes(inject(LOADED_LAYOUT)), multi: true },
  ],
})
export class ReportsModule {}
