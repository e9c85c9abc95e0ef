/*
 * Binds the phone's notification pages to their paths and declares the components around them. The
 * routes are registered with forChild, so they join the router that the application already has,
 * and the texts of 'notifications' are provided next to them. The two price dialogs have no path
 * of their own; they are declared here and also exported, so that an opener gets module and
 * component from one import.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { LoadAgainComponent } from '../../../kit/lists/load-again.component';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { ChannelBoxesComponent } from '../channels/channel-boxes.component';
import { NotificationsListComponent } from '../list/notifications-list.component';
import { ByCountryComponent } from '../prices/by-country.component';
import { PriceRowComponent } from '../prices/price-row.component';
import { TypesComponent } from '../prices/types.component';
import { GlobalNotificationChannelsComponent } from './global-notification-channels.component';
import { NotificationPricesComponent } from './notification-prices.component';

// What the openers of dialogs ask for.
export { ByCountryComponent } from '../prices/by-country.component';
export { TypesComponent } from '../prices/types.component';

/**
 * With pathMatch 'full' the list answers only when nothing is left of the path, while 'prices' and
 * 'global-notifications' go to their own entries.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: NotificationsListComponent, data: { title: 'Notifications' } },
  {
    path: 'global-notifications',
    component: GlobalNotificationChannelsComponent,
    data: { title: 'Global Notifications' },
  },
  { path: 'prices', component: NotificationPricesComponent, data: { title: 'Notification Prices' } },
];

/** The phone's pages, and the prices of messages for both layouts. */
@NgModule({
  imports: [
    ChannelBoxesComponent,
    LazyTranslationModule,
    LoadAgainComponent,
    RouterModule.forChild(routes),
    SharedModule,
  ],
  declarations: [
    ByCountryComponent,
    GlobalNotificationChannelsComponent,
    NotificationPricesComponent,
    PriceRowComponent,
    TypesComponent,
  ],
  providers: [translationForChild('notifications', LayoutEnum.mobile)],
})
export class NotificationsModule {}
