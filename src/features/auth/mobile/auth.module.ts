/*
 * Wires up the guest pages of the mobile layout, with the 'auth' texts for that layout. It mirrors
 * the desktop module in its class name and its three paths, but brings components of its own built
 * on the mobile page, header and content pieces. The language switcher is imported here directly,
 * whereas on the desktop it comes inside the frame. Registration again loads through a dynamic
 * import and stays out of the declarations.
 */
import { NgModule } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { RouterModule, type Routes } from '@angular/router';
import { pageCode } from '../../../core/code/page-code';
import { LayoutEnum } from '../../../styles/style.enums';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { LanguageSwitcherComponent } from '../../../session/language-switcher/language-switcher.component';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormInputComponent } from '../../../kit/inputs/input/form-input.component';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { MobileContentComponent } from '../../../kit/page/mobile-page/mobile-content.component';
import { MobileHeaderComponent } from '../../../kit/page/mobile-page/mobile-header.component';
import { MobilePageComponent } from '../../../kit/page/mobile-page/mobile-page.component';
import { GuestGuard } from '../guest.guard';
import { MobileForgottenPasswordComponent } from './mobile-forgotten-password.component';
import { MobileLoginComponent } from './mobile-login.component';

/**
 * All three pages are closed to signed-in users, who are sent to '/' instead. The paths have to
 * stay in step with the desktop module and with code that navigates by address: the intro links to
 * '/auth/login' and '/auth/register', and the forgotten-password screen ends at '/auth/login' in
 * both layouts.
 */
const routes: Routes = [
  { path: 'login', component: MobileLoginComponent, canActivate: [GuestGuard], data: { title: 'Login' } },
  {
    path: 'register',
    loadComponent: pageCode(() => import('./register.component').then((file) => file.RegisterComponent)),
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
