import { NgModule } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { RouterModule, type Routes } from '@angular/router';
import { logged } from '../../../core/app/logged-import';
import { LayoutEnum } from '../../../core/enums/style.enums';
import { LazyTranslationModule, translationForChild } from '../../../core/i18n/lazy-translation.module';
import { LanguageSwitcherComponent } from '../../../core/i18n/language-switcher/language-switcher.component';
import { TranslatePipe } from '../../../core/i18n/translator';
import { FormInputComponent } from '../../../forms/input/form-input.component';
import { FormButtonComponent } from '../../../ui/button/form-button.component';
import { MobileContentComponent } from '../../../ui/mobile-page/mobile-content.component';
import { MobileHeaderComponent } from '../../../ui/mobile-page/mobile-header.component';
import { MobilePageComponent } from '../../../core/shell/mobile-page/mobile-page.component';
import { GuestGuard } from '../guest.guard';
import { MobileForgottenPasswordComponent } from './forgotten-password.component';
import { MobileLoginComponent } from './login.component';

const routes: Routes = [
  { path: 'login', component: MobileLoginComponent, canActivate: [GuestGuard], data: { title: 'Login' } },
  {
    path: 'register',
    loadComponent: logged(() => import('./register.component').then((file) => file.RegisterComponent)),
    canActivate: [GuestGuard],
    data: { title: 'Registration' },
  },
  {
    path: 'forgotten-password',
    component: MobileForgottenPasswordComponent,
    canActivate: [GuestGuard],
    data: { title: 'Forgotten password' },
  },
];

/** Imports its pieces by name: the sign-in page has to be there at once. */
@NgModule({
  declarations: [MobileForgottenPasswordComponent, MobileLoginComponent],
  imports: [
    FormButtonComponent,
    FormInputComponent,
    LanguageSwitcherComponent,
    LazyTranslationModule,
    MobileContentComponent,
    MobileHeaderComponent,
    MobilePageComponent,
    ReactiveFormsModule,
    RouterModule.forChild(routes),
    TranslatePipe,
  ],
  providers: [translationForChild('auth', LayoutEnum.mobile)],
})
export class AuthModule {}
