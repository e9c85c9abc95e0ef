/*
 * Bundles the desktop list and form of businesses for lazy loading, with the desktop texts. Both
 * components are declared here because they are not standalone.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { FormComponent } from './form.component';
import { ListComponent } from './list.component';

// What the opener of the dialog asks for.
export { FormComponent } from './form.component';

/**
 * An empty path would match as a prefix of every URL; the full match limits it to the bare
 * address.
 */
const routes: Routes = [{ path: '', pathMatch: 'full', component: ListComponent, data: { title: 'Businesses' } }];

@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes), SharedModule],
  declarations: [FormComponent, ListComponent],
  providers: [translationForChild('businesses', LayoutEnum.desktop)],
})
export class BusinessesModule {}
