/*
 * Puts the desktop screen for notification settings, the components it works with and their
 * translations into one module with a single child route. Components under `declarations` are not
 * standalone: they see each other and what the imported modules export. Those under `imports` are
 * standalone and must stay there, since Angular refuses to declare them.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { ChannelBoxesComponent } from '../channels/channel-boxes.component';
import { NotificationTemplatePreviewBoxComponent } from '../shared/notification-template-preview-box.component';
import { SmsRemarkComponent } from '../shared/sms-remark.component';
import { NotificationFormComponent } from '../templates/notification-form.component';
import { NotificationPreviewComponent } from '../templates/notification-preview.component';
import { NotificationTypesFormComponent } from '../templates/notification-types-form.component';
import { TemplateVariablesComponent } from '../templates/template-variables.component';
import { NotificationListComponent } from './notification-list.component';

/**
 * An empty path is a prefix of every address, so `full` is needed to match only when nothing of
 * the address is left.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: NotificationListComponent, data: { title: 'Notifications' } },
];

/** Only desktops have room to write templates. */
@NgModule({
  imports: [
    ChannelBoxesComponent,
    LazyTranslationModule,
    NotificationTemplatePreviewBoxComponent,
    RouterModule.forChild(routes),
    SharedModule,
    SmsRemarkComponent,
  ],
  declarations: [
    NotificationFormComponent,
    NotificationListComponent,
    NotificationPreviewComponent,
    NotificationTypesFormComponent,
    TemplateVariablesComponent,
  ],
  providers: [translationForChild('notification-templates', LayoutEnum.desktop)],
})
export class NotificationTemplatesModule {}
