/*
 * Lazy module of the desktop list of resources, with its single route and the texts of the
 * 'resources' scope for the desktop layout.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { DesktopResourceListComponent } from './desktop-resource-list.component';

/**
 * The path is empty, so the list appears at the very address under which this module is mounted.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', component: DesktopResourceListComponent, data: { title: 'Resources' } },
];

@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes), SharedModule],
  declarations: [DesktopResourceListComponent],
  providers: [translationForChild('resources', LayoutEnum.desktop)],
})
export class ResourcesModule {}
