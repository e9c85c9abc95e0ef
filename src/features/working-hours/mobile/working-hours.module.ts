import { NgModule } from '@angular/core';
import { LayoutEnum } from '../../../styles/style.enums';
import { LazyTranslationModule, translationForChild } from '../../../core/texts/lazy-translation.module';
import { SharedModule } from '../../../record-kit/shared.module';
import { BlockedTimeListComponent } from '../blocked-time/blocked-time-list.component';
import { FormComponent } from '../blocked-time/form.component';
import { EmployeeHoursFormComponent } from '../employee-hours/employee-hours-form.component';
import { LocationHoursFormComponent } from '../location-hours/location-hours-form.component';
import { NewPeriodComponent } from '../periods/new-period.component';
import { PeriodCardsComponent } from '../periods/period-cards.component';
import { WorkingHoursTableComponent } from '../table/working-hours-table.component';

// What the openers of dialogs ask for.
export { BlockedTimeListComponent } from '../blocked-time/blocked-time-list.component';
export { FormComponent } from '../blocked-time/form.component';
export { EmployeeHoursFormComponent } from '../employee-hours/employee-hours-form.component';
export { LocationHoursFormComponent } from '../location-hours/location-hours-form.component';

/** Has no pages: on phones every schedule is a dialog. */
@NgModule({
  declarations: [BlockedTimeListComponent, EmployeeHoursFormComponent, FormComponent, LocationHoursFormComponent],
  imports: [LazyTranslationModule, NewPeriodComponent, PeriodCardsComponent, SharedModule, WorkingHoursTableComponent],
  providers: [translationForChild('working-hours', LayoutEnum.mobile)],
})
export class WorkingHoursModule {}
