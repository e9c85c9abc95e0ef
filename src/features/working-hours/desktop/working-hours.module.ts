/*
 * Wires the desktop pages for working hours to their addresses and supplies their texts. The two
 * schedule pages share the guard settings of keepsMarks, so leaving them, or changing their
 * parameters, first asks UnsavedChanges. The blocked time list has no such guard. The location
 * page is also exported, because it doubles as the content of a dialog.
 */
import { inject, NgModule } from '@angular/core';
import { RouterModule, type Route, type Routes } from '@angular/router';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { UnsavedChanges } from '../../../kit/page/unsaved-changes';
import { SharedModule } from '../../../record-kit/shared.module';
import { LayoutEnum } from '../../../styles/style.enums';
import { NewPeriodComponent } from '../periods/new-period.component';
import { PeriodCardsComponent } from '../periods/period-cards.component';
import { WorkingHoursTableComponent } from '../table/working-hours-table.component';
import { DesktopBlockedTimeListComponent } from './blocked-time-list.component';
import { EmployeeHoursComponent } from './employee-hours.component';
import { LocationHoursComponent } from './location-hours.component';
import { ScheduleBoardComponent } from './schedule-board.component';

// What the opener of a dialog asks for.
export { LocationHoursComponent } from './location-hours.component';

/** Also where the address only names another employee: the page then loads anew. */
const keepsMarks: Route = {
  canDeactivate: [() => inject(UnsavedChanges).mayBeDropped()],
  runGuardsAndResolvers: 'paramsOrQueryParamsChange',
};

/**
 * These paths are relative to wherever the module is mounted. With pathMatch full, the empty path
 * matches only when nothing is left of the address, so it does not stand in for the two named
 * pages.
 */
const routes: Routes = [
  {
    path: 'blocked-time',
    pathMatch: 'full',
    component: DesktopBlockedTimeListComponent,
    data: { title: 'Blocked time' },
  },
  { ...keepsMarks, path: '', pathMatch: 'full', component: EmployeeHoursComponent, data: { title: 'Work Schedule' } },
  {
    ...keepsMarks,
    path: 'location-working-hours',
    pathMatch: 'full',
    component: LocationHoursComponent,
    data: { title: 'By Location' },
  },
];

/**
 * The declared components are not standalone and can be used in each other's templates through
 * this module. The period and table components are standalone and therefore have to be imported.
 */
@NgModule({
  imports: [
    LazyTranslationModule,
    NewPeriodComponent,
    PeriodCardsComponent,
    RouterModule.forChild(routes),
    SharedModule,
    WorkingHoursTableComponent,
  ],
  declarations: [
    DesktopBlockedTimeListComponent,
    EmployeeHoursComponent,
    LocationHoursComponent,
    ScheduleBoardComponent,
  ],
  // The dialogs of both layouts have their texts in the phone's catalogue.
  providers: [
    translationForChild('working-hours', LayoutEnum.desktop),
    translationForChild('working-hours', LayoutEnum.mobile),
  ],
})
export class WorkingHoursModule {}
