import { NgModule } from '@angular/core';
import { LayoutEnum } from '../../../core/enums/style.enums';
import { LazyTranslationModule, translationForChild } from '../../../core/i18n/lazy-translation.module';
import { SharedModule } from '../../../ui/shared.module';
import { ListNotesComponent } from '../../notes/list-notes/list-notes.component';
import { ClientChannelsComponent } from '../channels/client-channels.component';
import { ClientFactComponent } from '../profile/desktop/client-fact.component';
import { ClientVisitsComponent } from '../profile/desktop/client-visits.component';
import { DesktopClientsViewComponent } from '../profile/desktop/clients-view.component';
import { ClientPortraitComponent } from '../profile/portrait/client-portrait.component';
import { ClientVisitStatusComponent } from '../profile/visit/client-visit-status.component';
import { SalePaidStatusComponent } from '../profile/visit/sale-paid-status.component';
import { UserBoxComponent } from '../user-box/user-box.component';
import { DesktopClientsListComponent } from './clients-list.component';
import { DesktopClientsRoutingModule } from './clients-routing.module';

@NgModule({
  imports: [
    ClientChannelsComponent,
    ClientFactComponent,
    ClientPortraitComponent,
    ClientVisitStatusComponent,
    DesktopClientsRoutingModule,
    LazyTranslationModule,
    ListNotesComponent,
    SalePaidStatusComponent,
    SharedModule,
    UserBoxComponent,
  ],
  declarations: [
    ClientVisitsComponent,
    DesktopClientsListComponent,
    DesktopClientsViewComponent, //
  ],
  providers: [translationForChild('clients', LayoutEnum.desktop)],
})
export class ClientsModule {}
