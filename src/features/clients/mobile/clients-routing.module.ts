import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { MobileClientsListComponent } from './clients-list.component';

const routes: Routes = [
  { path: '', pathMatch: 'full', component: MobileClientsListComponent, data: { title: 'Clients' } }, //
];

@NgModule({ imports: [RouterModule.forChild(routes)], exports: [RouterModule] })
export class ClientsRoutingModule {}
