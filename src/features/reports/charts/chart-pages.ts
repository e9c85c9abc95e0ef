import type { Routes } from '@angular/router';
import {
  AppointmentsByDateComponent,
  AppointmentsByMonthComponent,
  AppointmentsByStaffComponent,
} from './appointment-charts';
import { ByServiceComponent } from './by-service.component';
import { ClientsByDateComponent, ClientsByMonthComponent } from './client-charts';
import { CommissionsByDateComponent, CommissionsByStaffComponent } from './commission-charts';
import { PageVisitsComponent } from './page-visits.component';
import { PaymentsByDateComponent, TipsByStaffComponent } from './payment-charts';

/** Reports that count. */
export const chartPages: Routes = [
  { path: 'payments/tips-by-staff', component: TipsByStaffComponent, data: { title: 'Tips by Employees list' } },
  { path: 'payments/by-date', component: PaymentsByDateComponent, data: { title: 'Payments by date' } },
  {
    path: 'appointments/by-staff',
    component: AppointmentsByStaffComponent,
    data: { title: 'Appointments by employees' },
  },
  { path: 'appointments/by-service', component: ByServiceComponent, data: { title: 'Appointments by service' } },
  { path: 'appointments/by-date', component: AppointmentsByDateComponent, data: { title: 'Appointments by date' } },
  { path: 'appointments/by-month', component: AppointmentsByMonthComponent, data: { title: 'Appointments by month' } },
  { path: 'clients/by-date', component: ClientsByDateComponent, data: { title: 'New clients by date' } },
  { path: 'clients/by-month', component: ClientsByMonthComponent, data: { title: 'New clients by month' } },
  {
    path: 'commissions/by-staff',
    component: CommissionsByStaffComponent,
    data: { title: 'Commissions by employees' },
  },
  { path: 'commissions/by-date', component: CommissionsByDateComponent, data: { title: 'Commissions by date' } },
  {
    path: 'online-bookings/page-visits',
    component: PageVisitsComponent,
    data: { title: 'Online booking page visits' },
  },
];
