/*
 * Provides the phone list of locations with its route and translations, and also the location
 * form. The form has no route: it is exported next to the module, so that whoever opens the dialog
 * gets both from one import.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { FormComponent } from '../form.component';
import { MissingLocationComponent } from '../missing-location.component';
import { MobileLocationsListComponent } from './mobile-locations-list.component';

// What the opener of the dialog asks for.
export { FormComponent } from '../form.component';

const routes: Routes = [
  { path: '', pathMatch: 'full', component: MobileLocationsListComponent, data: { title: 'Locations' } },
];

/**
 * `FormComponent` isn't standalone, so its template can use only what its declaring module
 * imports, such as the form controls and the translate pipe.
 */
@NgModule({
  imports: [LazyTranslationModule, MissingLocationComponent, RouterModule.forChild(routes), SharedModule],
  declarations: [FormComponent, MobileLocationsListComponent],
  providers: [translationForChild('locations', LayoutEnum.mobile)],
})
export class LocationsModule {}
