/*
 * Ties the profile page and its dialogs together with their shared parts and texts. Only the form
 * has a route; the dialogs are reached by code that opens them, for which their classes are
 * exported again above the module. The code dialog is declared but not exported again, because the
 * dialog for a new address opens it from inside this feature. Every component declared here is
 * marked as not standalone and so needs a module, whereas the picture field stands among the
 * imports because it is standalone.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../core/texts/lazy-translation.module';
import { pageFrame } from '../../kit/dialogs/page-frame';
import { SharedModule } from '../../record-kit/shared.module';
import { LayoutEnum } from '../../styles/style.enums';
import { PictureFieldComponent } from '../clients/shared/picture-field';
import { ChangeEmailComponent } from './email/change-email.component';
import { VerificationComponent } from './email/verification.component';
import { FormComponent } from './form/form.component';
import { DeactivateComponent } from './leaving/deactivate.component';
import { PasswordConfirmComponent } from './leaving/password-confirm.component';
import { NotificationsSettingsComponent } from './notifications/notifications-settings.component';
import { ChangePasswordComponent } from './password/change-password.component';

// What the openers of dialogs ask for.
export { ChangeEmailComponent } from './email/change-email.component';
export { FormComponent } from './form/form.component';
export { DeactivateComponent } from './leaving/deactivate.component';
export { PasswordConfirmComponent } from './leaving/password-confirm.component';
export { NotificationsSettingsComponent } from './notifications/notifications-settings.component';
export { ChangePasswordComponent } from './password/change-password.component';

/**
 * The providers of pageFrame hang on the route, so they serve the form when it is shown as a page
 * by the router and not when it is opened by other means. An empty path would match the start of
 * any address, hence the full match.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: FormComponent, providers: pageFrame, data: { title: 'Profile' } },
];

/** The dialogs look alike in both layouts, and both take the phone's texts. */
@NgModule({
  imports: [LazyTranslationModule, PictureFieldComponent, RouterModule.forChild(routes), SharedModule],
  declarations: [
    ChangeEmailComponent,
    ChangePasswordComponent,
    DeactivateComponent,
    FormComponent,
    NotificationsSettingsComponent,
    PasswordConfirmComponent,
    VerificationComponent,
  ],
  providers: [translationForChild('profile', LayoutEnum.mobile)],
})
export class ProfileModule {}
