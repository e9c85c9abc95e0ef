import type { Routes } from '@angular/router';
import { ByClientsComponent } from './by-clients/by-clients.component';

/** Reports that list records. Each page here stands among the declarations of the module too. */
export const listPages: Routes = [
  { path: 'appointments/by-clients', component: ByClientsComponent, data: { title: 'Appointments by clients' } },
];
