/*
 * Bundles the phone lists of services and categories with the forms for both and the price
 * components, and provides their texts in the mobile layout. The routes lead to the lists alone;
 * the form components have no route here and are exported by name instead, so that code which
 * loads this module can pick the component it wants to show.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { FormComponent } from '../categories/form.component';
import { PriceFieldsComponent } from '../prices/price-fields.component';
import { PriceLinesComponent } from '../prices/price-lines.component';
import { PricingAdditionalOptionsComponent } from '../prices/pricing-additional-options.component';
import { PricingLocationPricesComponent } from '../prices/pricing-location-prices.component';
import { ServiceFormPricesComponent } from '../prices/service-form-prices.component';
import { AdditionalComponent } from '../service-form/additional.component';
import { ServiceFormComponent } from '../service-form/service-form.component';
import { ServicePricesComponent } from '../service-form/service-prices.component';
import { ServiceTypeComponent } from '../service-type.component';
import { MobileServiceCategoriesListComponent } from './mobile-service-categories-list.component';
import { MobileServicesListComponent } from './mobile-services-list.component';

// What the openers of the dialogs ask for, in both layouts.
export { FormComponent } from '../categories/form.component';
export { ServiceFormComponent } from '../service-form/service-form.component';
export { ServiceTypeComponent } from '../service-type.component';

/**
 * `list` and `list/:id` share one component, which tells them apart by whether there is an id. The
 * redirect has to match in full, since an empty path is a prefix of every address and would
 * otherwise catch `categories` too.
 */
const routes: Routes = [
  // Desktops call their list so.
  { path: '', pathMatch: 'full', redirectTo: 'list' },
  { path: 'list', pathMatch: 'full', component: MobileServicesListComponent, data: { title: 'Services' } },
  { path: 'list/:id', pathMatch: 'full', component: MobileServicesListComponent, data: { title: 'Services' } },
  {
    path: 'categories',
    pathMatch: 'full',
    component: MobileServiceCategoriesListComponent,
    data: { title: 'Categories' },
  },
];

/**
 * Angular lets a component that is not standalone be declared in a single module. The forms are
 * declared here and so cannot be declared by the desktop module as well; a component used in the
 * template of another one here has to be in this list or come from an import.
 */
@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes), SharedModule],
  declarations: [
    AdditionalComponent,
    FormComponent,
    MobileServiceCategoriesListComponent,
    MobileServicesListComponent,
    PriceFieldsComponent,
    PriceLinesComponent,
    PricingAdditionalOptionsComponent,
    PricingLocationPricesComponent,
    ServiceFormComponent,
    ServiceFormPricesComponent,
    ServicePricesComponent,
    ServiceTypeComponent,
  ],
  providers: [translationForChild('services', LayoutEnum.mobile)],
})
export class ServicesModule {}
