import type { Routes } from '@angular/router';
import { PaymentsByDateComponent } from './payment-charts';

/** Reports that count. */
export const chartPages: Routes = [
  { path: 'payments/by-date', component: PaymentsByDateComponent, data: { title: 'Payments by date' } },
];
