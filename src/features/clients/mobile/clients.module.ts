import { NgModule } from '@angular/core';
import { LayoutEnum } from '../../../core/enums/style.enums';
import { LazyTranslationModule, translationForChild } from '../../../core/i18n/lazy-translation.module';
import { SharedModule } from '../../../ui/shared.module';
import { MobileClientsListComponent } from './clients-list.component';
import { ClientsRoutingModule } from './clients-routing.module';

@NgModule({
  imports: [ClientsRoutingModule, LazyTranslationModule, SharedModule],
  declarations: [
    MobileClientsListComponent, //
  ],
  providers: [translationForChild('clients', LayoutEnum.mobile)],
})
export class ClientsModule {}
