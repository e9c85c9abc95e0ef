import type { Routes } from '@angular/router';
import { WaitingComponent } from './waiting.component';

/** For another feature's module: the page gets that module's filters, questions and texts. */
export const pendingClientsRoutes: Routes = [
  { path: '', component: WaitingComponent, data: { title: 'Pending clients' } },
];
