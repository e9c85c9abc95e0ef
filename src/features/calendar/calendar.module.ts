import { NgModule } from '@angular/core';
import { LayoutEnum } from '../../core/enums/style.enums';
import { LazyTranslationModule, translationForChild } from '../../core/i18n/lazy-translation.module';
import { SharedModule } from '../../ui/shared.module';
import { CalendarBarComponent } from './bar/calendar-bar.component';
import { DayTitleComponent } from './bar/day-title.component';
import { AppointmentBoxComponent } from './boxes/appointment-box.component';
import { CalendarBlockedTimeComponent } from './boxes/blocked-time.component';
import { BoxTooltipsComponent } from './boxes/box-tooltips.component';
import { CalendarRoutingModule } from './calendar-routing.module';
import { CalendarComponent } from './calendar.component';
import { CalendarGridComponent } from './grid/calendar-grid.component';
import { CalendarListComponent } from './grid/calendar-list.component';

@NgModule({
  declarations: [
    CalendarBarComponent,
    CalendarComponent, //
  ],
  imports: [
    SharedModule,
    AppointmentBoxComponent,
    BoxTooltipsComponent,
    CalendarBlockedTimeComponent,
    CalendarGridComponent,
    CalendarListComponent,
    DayTitleComponent,
    CalendarRoutingModule,
    LazyTranslationModule,
  ],
  providers: [translationForChild('calendar', LayoutEnum.mobile)],
})
export class CalendarModule {}
