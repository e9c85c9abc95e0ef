import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LayoutEnum } from '../../../styles/style.enums';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { LocationsPageComponent } from '../locations-page.component';

const routes: Routes = [{ path: '', component: LocationsPageComponent, data: { title: 'Locations' } }];

@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes)],
  providers: [translationForChild('locations', LayoutEnum.mobile)],
})
export class LocationsModule {}
