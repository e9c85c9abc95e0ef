import { NgModule } from '@angular/core';
import { SharedModule } from '../../../record-kit/shared.module';
import { ShowInCalendarComponent } from '../../calendar/shared/show-in-calendar.component';
import { SalePaidStatusComponent } from '../../sales/shared/sale-paid-status.component';
import { WalletComponent } from '../../wallet/shared/wallet.component';
import { ReportPageComponent } from '../frame/report-page.component';
import { AppointmentsListComponent } from './appointments/appointments-list.component';
import { ByClientsComponent } from './by-clients/by-clients.component';
import { CommissionLogsListComponent } from './commission-logs/commission-logs-list.component';
import { CommissionPaymentsListComponent } from './commission-payments/commission-payments-list.component';
import { ReportsDownloadComponent } from './download/reports-download.component';
import { LastVisitsComponent } from './last-visits/last-visits.component';
import { NotificationLogsListComponent } from './notification-logs/notification-logs-list.component';
import { PaymentAmountComponent, PaymentKindComponent, PaymentPlaceComponent } from './payments/payment-cells';
import { PaymentsListComponent } from './payments/payments-list.component';
import { SalesListComponent } from './sales/sales-list.component';
import { TipsListComponent } from './tips/tips-list.component';

/** Part of the module of the reports, whose filters and texts its pages get. */
@NgModule({
  declarations: [
    AppointmentsListComponent,
    ByClientsComponent,
    CommissionLogsListComponent,
    CommissionPaymentsListComponent,
    LastVisitsComponent,
    NotificationLogsListComponent,
    PaymentsListComponent,
    ReportsDownloadComponent,
    SalesListComponent,
    TipsListComponent,
  ],
  imports: [
    PaymentAmountComponent,
    PaymentKindComponent,
    PaymentPlaceComponent,
    ReportPageComponent,
    SalePaidStatusComponent,
    SharedModule,
    ShowInCalendarComponent,
    WalletComponent,
  ],
})
export class RecordReportsModule {}
