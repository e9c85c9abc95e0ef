/*
 * Bundles the desktop screens for clients, namely the list with its cards, the form and the
 * profile, with the routes and texts they need. The list is reached through the routing module.
 * The form and the profile are also exported from this file by class, so that code which loads it
 * lazily gets the module and the dialog's component together.
 */
import { NgModule } from '@angular/core';
import { LayoutEnum } from '../../../styles/style.enums';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { ClientMarksComponent } from '../../../record-kit/user-box/client-marks.component';
import { ShowInCalendarComponent } from '../../calendar/shared/show-in-calendar.component';
import { ListNotesComponent } from '../../notes/shared/list-notes.component';
import { ClientChannelsComponent } from '../channels/client-channels.component';
import { ChannelTicksComponent } from '../client-form/channel-ticks/channel-ticks.component';
import { DesktopClientsFormComponent } from '../client-form/desktop/desktop-clients-form.component';
import { GroupTicksComponent } from '../client-form/group-ticks/group-ticks.component';
import { OnlineAccountComponent } from '../client-form/online-account/online-account.component';
import { PictureFieldComponent } from '../client-form/picture-field/picture-field.component';
import { FavouriteButtonComponent } from '../favourite-button/favourite-button.component';
import { ClientFactComponent } from '../profile/desktop/client-fact.component';
import { ClientVisitsComponent } from '../profile/desktop/client-visits.component';
import { DesktopClientsViewComponent } from '../profile/desktop/desktop-clients-view.component';
import { ClientPortraitComponent } from '../profile/portrait/client-portrait.component';
import { ClientVisitStatusComponent } from '../profile/visit/client-visit-status.component';
import { SalePaidStatusComponent } from '../../sales/shared/sale-paid-status.component';
import { ClientCardComponent } from './client-card/client-card.component';
import { ClientGroupsComponent } from './client-groups/client-groups.component';
import { DesktopClientsListComponent } from './desktop-clients-list.component';
import { DesktopClientsRoutingModule } from './desktop-clients-routing.module';

// What the openers of dialogs ask for.
export { DesktopClientsFormComponent } from '../client-form/desktop/desktop-clients-form.component';
export { DesktopClientsViewComponent } from '../profile/desktop/desktop-clients-view.component';

/**
 * Components with `standalone: false` belong in `declarations`, and of one module only; what their
 * templates use has to come from `imports`, or Angular reports an unknown element or pipe.
 * Standalone ones such as `PictureFieldComponent` go straight into `imports`, because Angular
 * refuses them as declarations. The routing module is imported for its child routes, which take
 * effect when this module is loaded. There is no `exports` list, so the components declared here
 * can't be used in the templates of other modules.
 */
@NgModule({
  imports: [
    ChannelTicksComponent,
    ClientChannelsComponent,
    ClientFactComponent,
    ClientMarksComponent,
    ClientPortraitComponent,
    ClientVisitStatusComponent,
    DesktopClientsRoutingModule,
    FavouriteButtonComponent,
    GroupTicksComponent,
    LazyTranslationModule,
    ListNotesComponent,
    OnlineAccountComponent,
    PictureFieldComponent,
    SalePaidStatusComponent,
    SharedModule,
    ShowInCalendarComponent,
  ],
  declarations: [
    ClientCardComponent,
    ClientGroupsComponent,
    ClientVisitsComponent,
    DesktopClientsFormComponent,
    DesktopClientsListComponent,
    DesktopClientsViewComponent,
  ],
  providers: [translationForChild('clients', LayoutEnum.desktop)],
})
export class ClientsModule {}
