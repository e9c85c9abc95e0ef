import type { Routes } from '@angular/router';
import { AppointmentsListComponent } from './appointments/appointments-list.component';
import { ByClientsComponent } from './by-clients/by-clients.component';
import { CommissionLogsListComponent } from './commission-logs/commission-logs-list.component';
import { CommissionPaymentsListComponent } from './commission-payments/commission-payments-list.component';
import { ReportsDownloadComponent } from './download/reports-download.component';
import { LastVisitsComponent } from './last-visits/last-visits.component';
import { NotificationLogsListComponent } from './notification-logs/notification-logs-list.component';
import { PaymentsListComponent } from './payments/payments-list.component';
import { SalesListComponent } from './sales/sales-list.component';
import { TipsListComponent } from './tips/tips-list.component';

/** Reports that list records. Each page here stands among the declarations of `RecordReportsModule` too. */
export const recordPages: Routes = [
  { path: 'payments/list', component: PaymentsListComponent, data: { title: 'Payments list' } },
  { path: 'payments/tips-list', component: TipsListComponent, data: { title: 'Last tips' } },
  { path: 'appointments/list', component: AppointmentsListComponent, data: { title: 'Appointments list' } },
  { path: 'appointments/by-clients', component: ByClientsComponent, data: { title: 'Appointments by clients' } },
  { path: 'clients/last-visits', component: LastVisitsComponent, data: { title: 'Last visits of clients' } },
  { path: 'commissions/list', component: CommissionLogsListComponent, data: { title: 'Last commissions' } },
  { path: 'commissions/paid', component: CommissionPaymentsListComponent, data: { title: 'Paid commissions' } },
  { path: 'notifications/list', component: NotificationLogsListComponent, data: { title: 'Notifications list' } },
  { path: 'sales/list', component: SalesListComponent, data: { title: 'Sales list' } },
  { path: 'download', component: ReportsDownloadComponent, data: { title: 'Reports download' } },
];
