/*
 * Bundles the phone layout of the marketing campaigns: one route to the list, the dialogs with
 * their parts, and the texts registered for the mobile layout. The dialog classes are also
 * exported from here, so that whoever imports this module's file gets them along with the module
 * that declares them. The tags used in the declared templates are resolved through the imports and
 * declarations below.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { LoadAgainComponent } from '../../../kit/lists/load-again.component';
import { SmsRemarkComponent } from '../../notifications/shared/sms-remark.component';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { NotificationTemplatePreviewBoxComponent } from '../../notifications/shared/notification-template-preview-box.component';
import { AudienceFormComponent } from '../audience/audience-form.component';
import { AudienceRowComponent } from '../audience/audience-row.component';
import { EstimationBoxComponent } from '../audience/estimation-box.component';
import { CampaignPiecesModule } from '../campaign-pieces.module';
import { FormComponent } from '../form/form.component';
import { MessageFieldComponent } from '../form/message-field.component';
import { NotificationChannelsFormComponent } from '../form/notification-channels-form.component';
import { PreviewFormComponent } from '../preview/preview-form.component';
import { ReviewFormComponent } from '../preview/review-form.component';
import { ListComponent } from './list.component';

// What the openers of the dialogs ask for.
export { AudienceFormComponent } from '../audience/audience-form.component';
export { FormComponent } from '../form/form.component';
export { NotificationChannelsFormComponent } from '../form/notification-channels-form.component';
export { PreviewFormComponent } from '../preview/preview-form.component';
export { ReviewFormComponent } from '../preview/review-form.component';

/**
 * An empty path is a prefix of every address; `full` keeps the list from matching when something
 * still follows.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: ListComponent, data: { title: 'Marketing campaign' } },
];

/**
 * Components marked `standalone: false` must be declared, and in one module only, as Angular
 * refuses a second declaration. Components that stand under `imports` are standalone ones and
 * would be refused under `declarations`. A new dialog part therefore goes into one list or the
 * other according to its own flag.
 */
@NgModule({
  imports: [
    CampaignPiecesModule,
    LazyTranslationModule,
    LoadAgainComponent,
    NotificationTemplatePreviewBoxComponent,
    RouterModule.forChild(routes),
    SharedModule,
    SmsRemarkComponent,
  ],
  declarations: [
    AudienceFormComponent,
    AudienceRowComponent,
    EstimationBoxComponent,
    FormComponent,
    ListComponent,
    MessageFieldComponent,
    NotificationChannelsFormComponent,
    PreviewFormComponent,
    ReviewFormComponent,
  ],
  providers: [translationForChild('marketing-campaigns', LayoutEnum.mobile)],
})
export class MarketingCampaignsModule {}
