/*
 * Builds the report routes for one layout: phones get a flat list of pages, while other layouts
 * nest the same pages inside the wrapper.
 */
import type { Routes } from '@angular/router';
import { LayoutEnum } from '../../styles/style.enums';
import { chartPages } from './charts/chart-pages';
import { ReportsListComponent } from './index/reports-list.component';
import { recordPages } from './lists/record-pages';
import { ReportsWrapperComponent } from './wrapper/reports-wrapper.component';

/** On desktops the menu of all reports stands beside each of them. */
export function createReportRoutes(layout: LayoutEnum): Routes {
  // Copies each page instead of changing it, since the page arrays are shared constants.
  const pages: Routes = [...chartPages, ...recordPages].map((page) => ({ ...page, pathMatch: 'full' }));
  const index = { path: 'list', component: ReportsListComponent, data: { title: 'Reports' } };
  return [
    { ...index, pathMatch: 'full' },
    ...(layout === LayoutEnum.mobile ? pages : [{ path: '', component: ReportsWrapperComponent, children: pages }]),
  ];
}
