import type { Routes } from '@angular/router';
import { ByClientsComponent } from './by-clients/by-clients.component';
import { recordPages } from './record-pages';

/** Reports that list records. Each page here stands among the declarations of the module too. */
export const listPages: Routes = [
  ...recordPages,
  { path: 'appointments/by-clients', component: ByClientsComponent, data: { title: 'Appointments by clients' } },
];
