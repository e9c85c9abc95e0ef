/*
 * Ties the two desktop lists to their routes and provides the texts for them in the desktop
 * layout.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { DesktopServiceCategoriesListComponent } from './desktop-service-categories-list.component';
import { DesktopServicesListComponent } from './desktop-services-list.component';

/**
 * Both paths have to match in full: an empty path is a prefix of every address, so without `full`
 * the first route would also match `categories` and hide the second.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: DesktopServicesListComponent, data: { title: 'Services' } },
  {
    path: 'categories',
    pathMatch: 'full',
    component: DesktopServiceCategoriesListComponent,
    data: { title: 'Categories' },
  },
];

@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes), SharedModule],
  declarations: [DesktopServiceCategoriesListComponent, DesktopServicesListComponent],
  providers: [translationForChild('services', LayoutEnum.desktop)],
})
export class ServicesModule {}
