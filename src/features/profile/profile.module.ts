import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../core/texts/lazy-translation.module';
import { pageFrame } from '../../kit/dialogs/page-frame';
import { SharedModule } from '../../record-kit/shared.module';
import { LayoutEnum } from '../../styles/style.enums';
import { PictureFieldComponent } from '../clients/shared/picture-field';
import { FormComponent } from './form/form.component';

// What the openers of dialogs ask for.
export { FormComponent } from './form/form.component';

const routes: Routes = [
  { path: '', pathMatch: 'full', component: FormComponent, providers: pageFrame, data: { title: 'Profile' } },
];

/** The dialogs look alike in both layouts, and both take the phone's texts. */
@NgModule({
  imports: [LazyTranslationModule, PictureFieldComponent, RouterModule.forChild(routes), SharedModule],
  declarations: [FormComponent],
  providers: [translationForChild('profile', LayoutEnum.mobile)],
})
export class ProfileModule {}
