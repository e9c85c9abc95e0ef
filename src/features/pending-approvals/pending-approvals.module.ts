/*
 * Wires the two pages for online requests to the paths `appointments` and `clients` and gives them
 * their texts. The parts of the appointments page are declared here, while the clients page comes
 * in through `PendingClientsModule`, since Angular lets a component be declared in one module only
 * and another module uses that page too.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LayoutEnum } from '../../styles/style.enums';
import { LazyTranslationModule, translationForChild } from '../../core/texts/lazy-translation.module';
import { SharedModule } from '../../record-kit/shared.module';
import { AppointmentStatusSelectComponent } from '../appointments/shared/appointment-status-select.component';
import { ShowInCalendarComponent } from '../calendar/shared/show-in-calendar.component';
import { BookedPriceComponent } from './appointments/booked-price.component';
import { BookedServicesComponent } from './appointments/booked-services.component';
import { BookingCardComponent } from './appointments/booking-card.component';
import { BookingClientComponent } from './appointments/booking-client.component';
import { BookingStatusComponent } from './appointments/booking-status.component';
import { WaitingComponent as WaitingAppointmentsComponent } from './appointments/waiting.component';
import { PendingClientsModule } from './clients/pending-clients.module';
import { WaitingComponent as WaitingClientsComponent } from './clients/waiting.component';
import { PendingListModule } from './list/pending-list.module';

/**
 * Both classes are called `WaitingComponent`, so the imports rename them; mixing up the two names
 * would put the wrong page under a path. The router makes each from its class, so their shared
 * selector does not matter.
 */
const routes: Routes = [
  { path: 'appointments', component: WaitingAppointmentsComponent, data: { title: 'Waiting appointments' } },
  { path: 'clients', component: WaitingClientsComponent, data: { title: 'Waiting clients' } },
];

/** What clients have booked or asked for online. Both layouts use the phone texts. */
@NgModule({
  declarations: [
    BookedPriceComponent,
    BookedServicesComponent,
    BookingCardComponent,
    BookingClientComponent,
    BookingStatusComponent,
    WaitingAppointmentsComponent,
  ],
  imports: [
    AppointmentStatusSelectComponent,
    LazyTranslationModule,
    PendingClientsModule,
    PendingListModule,
    RouterModule.forChild(routes),
    SharedModule,
    ShowInCalendarComponent,
  ],
  providers: [translationForChild('pending-approvals', LayoutEnum.mobile)],
})
export class PendingApprovalsModule {}
