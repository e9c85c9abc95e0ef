/*
 * Binds the desktop greeting to the empty path of the place where the module is loaded, and
 * declares the dialog that the greeting opens, along with the translations for both.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { GetStartedComponent } from '../get-started/get-started.component';
import { FormComponent } from './form.component';
import { WelcomeComponent } from './welcome.component';

const routes: Routes = [{ path: '', pathMatch: 'full', component: WelcomeComponent, data: { title: 'Welcome' } }];

/**
 * `GetStartedComponent` is standalone, hence imported rather than declared; the dialog's template
 * needs it.
 */
@NgModule({
  imports: [GetStartedComponent, LazyTranslationModule, RouterModule.forChild(routes), SharedModule],
  declarations: [FormComponent, WelcomeComponent],
  providers: [translationForChild('welcome', LayoutEnum.desktop)],
})
export class WelcomeModule {}
