import { NgModule } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { RouterModule, type Routes } from '@angular/router';
import { logged } from '../../../core/app/logged-import';
import { LayoutEnum } from '../../../core/enums/style.enums';
import { LazyTranslationModule, translationForChild } from '../../../core/i18n/lazy-translation.module';
import { TranslatePipe } from '../../../core/i18n/translator';
import { FormCheckboxComponent } from '../../../forms/checkbox/form-checkbox.component';
import { FormInputComponent } from '../../../forms/input/form-input.component';
import { FormButtonComponent } from '../../../ui/button/form-button.component';
import { AuthFrameComponent } from '../frame/auth-frame.component';
import { GuestGuard } from '../guest.guard';
import { DesktopForgottenPasswordComponent } from './forgotten-password.component';
import { DesktopLoginComponent } from './login.component';

const routes: Routes = [
  { path: 'login', component: DesktopLoginComponent, canActivate: [GuestGuard], data: { title: 'Login' } },
  {
    path: 'register',
    loadComponent: logged(() => import('./register.component').then((file) => file.RegisterComponent)),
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
