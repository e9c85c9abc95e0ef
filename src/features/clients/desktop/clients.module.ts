import { NgModule } from '@angular/core';
import { LayoutEnum } from '../../../core/enums/style.enums';
import { LazyTranslationModule, translationForChild } from '../../../core/i18n/lazy-translation.module';
import { SharedModule } from '../../../ui/shared.module';
import { ClientChannelsComponent } from '../channels/client-channels.component';
import { FavouriteButtonComponent } from '../favourite-button/favourite-button.component';
import { UserBoxComponent } from '../user-box/user-box.component';
import { ClientCardComponent } from './client-card/client-card.component';
import { ClientGroupsComponent } from './client-groups/client-groups.component';
import { DesktopClientsListComponent } from './clients-list.component';
import { DesktopClientsRoutingModule } from './clients-routing.module';

@NgModule({
  imports: [
    ClientChannelsComponent,
    DesktopClientsRoutingModule,
    FavouriteButtonComponent,
    LazyTranslationModule,
    SharedModule,
    UserBoxComponent,
  ],
  declarations: [
    ClientCardComponent, //
    ClientGroupsComponent,
    DesktopClientsListComponent,
  ],
  providers: [translationForChild('clients', LayoutEnum.desktop)],
})
export class ClientsModule {}
