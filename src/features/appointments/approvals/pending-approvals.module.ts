/*
 * Offers one page, the waiting clients, under the path clients, and registers the texts called
 * pending-approvals for it.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LayoutEnum } from '../../../core/enums/style.enums';
import { LazyTranslationModule, translationForChild } from '../../../core/i18n/lazy-translation.module';
import { SharedModule } from '../../../ui/shared.module';
import { PendingClientsModule } from './clients/pending-clients.module';
import { WaitingComponent as WaitingClientsComponent } from './clients/waiting.component';

/**
 * The path is relative to the place where this module is mounted. The title lies in the route's
 * data, which the router does not put into the document by itself; other code has to read it.
 */
const routes: Routes = [{ path: 'clients', component: WaitingClientsComponent, data: { title: 'Waiting clients' } }];

/** What clients have booked or asked for online. Both layouts use the phone texts. */
@NgModule({
  imports: [LazyTranslationModule, PendingClientsModule, RouterModule.forChild(routes), SharedModule],
  providers: [translationForChild('pending-approvals', LayoutEnum.mobile)],
})
export class PendingApprovalsModule {}
