/*
 * Registers the dashboard screen with the router and gathers what its template needs. The child
 * route leads to DashboardComponent, which is declared here and so can use in its template
 * whatever this module imports. The tiles are standalone components: they stand among the imports,
 * and a new one has to be added there before the screen's template can use its tag.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../core/texts/lazy-translation.module';
import { LoadAgainComponent } from '../../kit/lists/load-again.component';
import { SharedModule } from '../../record-kit/shared.module';
import { LayoutEnum } from '../../styles/style.enums';
import { DashboardComponent } from './dashboard.component';
import { BirthdaysCountComponent } from './tiles/birthdays-count.component';
import { BusinessStorageComponent } from './tiles/business-storage.component';
import { NewClientsCountComponent } from './tiles/new-clients-count.component';
import { PaymentsByMethodListComponent } from './tiles/payments-by-method-list.component';
import { PaymentsTotalSumComponent } from './tiles/payments-total-sum.component';
import { SupportComponent } from './tiles/support.component';
import { UpcomingAppointmentsComponent } from './tiles/upcoming-appointments.component';
import { UpcomingAppointmentsListComponent } from './tiles/upcoming-appointments-list.component';
import { WalletBalanceComponent } from './tiles/wallet-balance.component';

/**
 * The empty path adds nothing to the URL under which the parent mounts this module. With a full
 * match the route answers only when no segment is left over, so a deeper URL does not open the
 * dashboard. The title is plain route data, which Angular does not put into the window by itself.
 */
const routes: Routes = [{ path: '', pathMatch: 'full', component: DashboardComponent, data: { title: 'Dashboard' } }];

/** One screen for both layouts, with the phone's texts. */
@NgModule({
  imports: [
    LazyTranslationModule,
    LoadAgainComponent,
    RouterModule.forChild(routes),
    SharedModule,
    BirthdaysCountComponent,
    BusinessStorageComponent,
    NewClientsCountComponent,
    PaymentsByMethodListComponent,
    PaymentsTotalSumComponent,
    SupportComponent,
    UpcomingAppointmentsComponent,
    UpcomingAppointmentsListComponent,
    WalletBalanceComponent,
  ],
  declarations: [DashboardComponent],
  providers: [translationForChild('dashboard', LayoutEnum.mobile)],
})
export class DashboardModule {}
