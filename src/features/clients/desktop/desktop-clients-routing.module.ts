/*
 * Maps the addresses of the clients' area: the bare one shows the list, and `waiting` loads its
 * module only when it is opened.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { pageCode } from '../../../core/code/page-code';
import { DesktopClientsListComponent } from './desktop-clients-list.component';

/**
 * `pathMatch: 'full'` keeps the list to the bare address, since an empty path otherwise matches
 * the start of every address.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: DesktopClientsListComponent, data: { title: 'Clients' } },
  {
    path: 'waiting',
    loadChildren: pageCode(() =>
      import('../../pending-approvals/clients/pending-clients-page.module').then(
        (file) => file.PendingClientsPageModule,
      ),
    ),
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)], exports: [RouterModule] })
export class DesktopClientsRoutingModule {}
