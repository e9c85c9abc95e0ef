/*
 * Bundles the mobile screens and dialogs for clients with their routes and the mobile texts. It
 * has two kinds of exports that must not be mixed up: the class exports below hand dialog
 * components to code that imports this file, while the module has no exports list, so its declared
 * components cannot be used in the templates of other modules. Importing the file therefore loads
 * the dialogs together with everything their templates need.
 */
import { NgModule } from '@angular/core';
import { LayoutEnum } from '../../../styles/style.enums';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { ListNotesComponent } from '../../notes/shared/list-notes.component';
import { NotesRenderComponent } from '../../notes/shared/notes-render.component';
import { ClientChannelsComponent } from '../channels/client-channels.component';
import { ClientAdditionalInfoComponent } from '../client-form/additional/client-additional-info.component';
import { ChannelTicksComponent } from '../client-form/channel-ticks/channel-ticks.component';
import { GroupTicksComponent } from '../client-form/group-ticks/group-ticks.component';
import { OnlineAccountComponent } from '../client-form/online-account/online-account.component';
import { MobileClientsFormComponent } from '../client-form/mobile/mobile-clients-form.component';
import { PictureFieldComponent } from '../client-form/picture-field/picture-field.component';
import { ClientGroupFormComponent } from '../groups/client-group-form.component';
import { ClientGroupsListComponent } from '../groups/client-groups-list.component';
import { ClientsImportContactsComponent } from '../import-contacts/clients-import-contacts.component';
import { MergeFormComponent } from '../merge/merge-form.component';
import { BlockedInComponent } from '../profile/blocked-in/blocked-in.component';
import { NotesListModalComponent } from '../profile/notes-list/notes-list-modal.component';
import { ClientAppointmentsComponent } from '../profile/mobile/client-appointments.component';
import { ClientDetailsComponent } from '../profile/mobile/client-details.component';
import { ClientSalesComponent } from '../profile/mobile/client-sales.component';
import { MobileClientsViewComponent } from '../profile/mobile/mobile-clients-view.component';
import { DetailCardComponent, DetailComponent } from '../profile/mobile/detail-card.component';
import { ClientPortraitComponent } from '../profile/portrait/client-portrait.component';
import { ClientVisitStatusComponent } from '../profile/visit/client-visit-status.component';
import { SalePaidStatusComponent } from '../../sales/shared/sale-paid-status.component';
import { MobileClientsListComponent } from './mobile-clients-list.component';
import { ClientsRoutingModule } from './clients-routing.module';

// What the openers of dialogs ask for.
export { ClientGroupFormComponent } from '../groups/client-group-form.component';
export { ClientGroupsListComponent } from '../groups/client-groups-list.component';
export { ClientsImportContactsComponent } from '../import-contacts/clients-import-contacts.component';
export { MergeFormComponent } from '../merge/merge-form.component';
export { MobileClientsFormComponent } from '../client-form/mobile/mobile-clients-form.component';
export { MobileClientsViewComponent } from '../profile/mobile/mobile-clients-view.component';

/**
 * A component with standalone set to false belongs in declarations, and Angular lets only one
 * module declare it; standalone ones such as BlockedInComponent go into imports. Putting one in
 * the wrong list is a compile error. The templates of the declared components can use just what
 * stands in these two lists, so a new tag or pipe in one of them needs its entry here.
 * ClientsRoutingModule brings the child routes along, and the components they name must be the
 * ones declared here: the list component comes from mobile-clients-list.component, as it does in
 * the routes.
 */
@NgModule({
  imports: [
    BlockedInComponent,
    ChannelTicksComponent,
    ClientChannelsComponent,
    ClientPortraitComponent,
    ClientVisitStatusComponent,
    ClientsRoutingModule,
    DetailCardComponent,
    DetailComponent,
    GroupTicksComponent,
    LazyTranslationModule,
    ListNotesComponent,
    NotesRenderComponent,
    OnlineAccountComponent,
    PictureFieldComponent,
    SalePaidStatusComponent,
    SharedModule,
  ],
  declarations: [
    ClientAdditionalInfoComponent,
    ClientAppointmentsComponent,
    ClientDetailsComponent,
    ClientGroupFormComponent,
    ClientGroupsListComponent,
    ClientSalesComponent,
    ClientsImportContactsComponent,
    MergeFormComponent,
    MobileClientsFormComponent,
    MobileClientsListComponent,
    MobileClientsViewComponent,
    NotesListModalComponent,
  ],
  providers: [translationForChild('clients', LayoutEnum.mobile)],
})
export class ClientsModule {}
