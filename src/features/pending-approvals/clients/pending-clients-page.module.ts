import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { PendingClientsModule } from './pending-clients.module';
import { WaitingComponent } from './waiting.component';

const routes: Routes = [{ path: '', component: WaitingComponent, data: { title: 'Pending clients' } }];

/** For the route of another feature, whose texts the page gets. */
@NgModule({ imports: [PendingClientsModule, RouterModule.forChild(routes)] })
export class PendingClientsPageModule {}
