import { NgModule } from '@angular/core';
import { LayoutEnum } from '../../../core/enums/style.enums';
import { LazyTranslationModule, translationForChild } from '../../../core/i18n/lazy-translation.module';
import { SharedModule } from '../../../ui/shared.module';
import { DesktopClientsListComponent } from './clients-list.component';
import { DesktopClientsRoutingModule } from './clients-routing.module';

@NgModule({
  imports: [DesktopClientsRoutingModule, LazyTranslationModule, SharedModule],
  declarations: [
    DesktopClientsListComponent, //
  ],
  providers: [translationForChild('clients', LayoutEnum.desktop)],
})
export class ClientsModule {}
