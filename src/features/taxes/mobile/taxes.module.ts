/*
 * Serves the phone page of the taxes and also declares the two forms, which are not standalone and
 * so depend on a module for their building blocks. The forms are exported again from here, so that
 * loading this one module yields both their classes and their declarations.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { FormBusinessTaxesComponent } from '../form-business-taxes.component';
import { FormComponent } from '../form.component';
import { TaxDefaultsComponent } from '../tax-defaults.component';
import { TaxMobileListComponent } from './tax-mobile-list.component';

// What the openers of the dialogs ask for.
export { FormBusinessTaxesComponent } from '../form-business-taxes.component';
export { FormComponent } from '../form.component';

/**
 * Matches only when nothing is left of the address after the parent's path.
 */
const routes: Routes = [{ path: '', pathMatch: 'full', component: TaxMobileListComponent, data: { title: 'Taxes' } }];

@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes), SharedModule, TaxDefaultsComponent],
  declarations: [FormBusinessTaxesComponent, FormComponent, TaxMobileListComponent],
  providers: [translationForChild('taxes', LayoutEnum.mobile)],
})
export class TaxesModule {}
