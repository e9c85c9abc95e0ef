/*
 * Wires up the guest pages of the desktop layout: their routes, the two components declared here
 * and the 'auth' texts for that layout. Login and the forgotten-password page come along with the
 * module, while registration sits behind a dynamic import. RegisterComponent is standalone, so it
 * brings its own imports and must not be added to the declarations.
 */
import { NgModule } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { RouterModule, type Routes } from '@angular/router';
import { pageCode } from '../../../core/code/page-code';
import { LayoutEnum } from '../../../styles/style.enums';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { TranslatePipe } from '../../../core/texts/translator';
import { FormCheckboxComponent } from '../../../kit/inputs/checkbox/form-checkbox.component';
import { FormInputComponent } from '../../../kit/inputs/input/form-input.component';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { AuthFrameComponent } from '../frame/auth-frame.component';
import { GuestGuard } from '../guest.guard';
import { DesktopForgottenPasswordComponent } from './desktop-forgotten-password.component';
import { DesktopLoginComponent } from './desktop-login.component';

/**
 * Paths are relative to the place where the module is mounted. Importing the register component
 * statically would pull its code, phone number and business type fields included, into the code of
 * the sign-in page. GuestGuard sends a signed-in user to '/' before the guarded page is created.
 */
const routes: Routes = [
  { path: 'login', component: DesktopLoginComponent, canActivate: [GuestGuard], data: { title: 'Login' } },
  {
    path: 'register',
    loadComponent: pageCode(() => import('./register.component').then((file) => file.RegisterComponent)),
    canActivate: [GuestGuard],
    data: { title: 'Registration' },
  },
  {
    path: 'forgotten-password',
    component: DesktopForgottenPasswordComponent,
    data: { title: 'Forgotten password' },
  },
];

/** Imports its pieces by name: the sign-in page has to be there at once. */
@NgModule({
  declarations: [DesktopForgottenPasswordComponent, DesktopLoginComponent],
  imports: [
    AuthFrameComponent,
    FormButtonComponent,
    FormCheckboxComponent,
    FormInputComponent,
    LazyTranslationModule,
    ReactiveFormsModule,
    RouterModule.forChild(routes),
    TranslatePipe,
  ],
  providers: [translationForChild('auth', LayoutEnum.desktop)],
})
export class AuthModule {}
