/*
 * Maps the addresses below the clients' own path to the client list and the client groups.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { ClientGroupsListComponent } from '../groups/client-groups-list.component';
import { pageFrame } from '../../../kit/dialogs/page-frame';
import { MobileClientsListComponent } from './mobile-clients-list.component';

/**
 * An empty path taken as a prefix matches any address; 'full' limits it to the bare one.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: MobileClientsListComponent, data: { title: 'Clients' } },
  {
    path: 'groups',
    pathMatch: 'full',
    component: ClientGroupsListComponent,
    providers: pageFrame,
    data: { title: 'Client groups' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)], exports: [RouterModule] })
export class ClientsRoutingModule {}
