/*
 * Provides the desktop page of locations with its route and its translations. Unlike its phone
 * counterpart it declares and exports no form, only the list.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { MissingLocationComponent } from '../missing-location.component';
import { DesktopLocationsListComponent } from './desktop-locations-list.component';

const routes: Routes = [
  { path: '', pathMatch: 'full', component: DesktopLocationsListComponent, data: { title: 'Locations' } },
];

/**
 * `MissingLocationComponent` is standalone and is therefore imported, whereas the list has
 * `standalone: false` and must be declared.
 */
@NgModule({
  imports: [LazyTranslationModule, MissingLocationComponent, RouterModule.forChild(routes), SharedModule],
  declarations: [DesktopLocationsListComponent],
  providers: [translationForChild('locations', LayoutEnum.desktop)],
})
export class LocationsModule {}
