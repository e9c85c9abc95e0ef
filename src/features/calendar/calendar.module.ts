import { NgTemplateOutlet } from '@angular/common';
import { NgModule } from '@angular/core';
import { LayoutEnum } from '../../styles/style.enums';
import { LazyTranslationModule, translationForChild } from '../../core/texts/lazy-translation.module';
import { TranslatePipe } from '../../core/texts/translator';
import { IconComponent } from '../../kit/basics/icon/icon.component';
import { tooltipSettings } from '../../kit/basics/popover/tooltip-settings';
import { CalendarBarComponent } from './bar/calendar-bar.component';
import { AppointmentBoxComponent } from './boxes/appointment-box.component';
import { CalendarBlockedTimeComponent } from './boxes/calendar-blocked-time.component';
import { BoxTooltipsComponent } from './boxes/box-tooltips.component';
import { CalendarRoutingModule } from './calendar-routing.module';
import { CalendarComponent } from './calendar.component';
import { CalendarGridComponent } from './grid/calendar-grid.component';
import { CalendarListComponent } from './grid/calendar-list.component';

/**
 * Everybody waits for this page after the sign-in, so it brings only the pieces of the kit that it places, not all of
 * `SharedModule`.
 */
@NgModule({
  declarations: [CalendarComponent],
  imports: [
    AppointmentBoxComponent,
    BoxTooltipsComponent,
    CalendarBarComponent,
    CalendarBlockedTimeComponent,
    CalendarGridComponent,
    CalendarListComponent,
    CalendarRoutingModule,
    IconComponent,
    LazyTranslationModule,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  providers: [tooltipSettings, translationForChild('calendar', LayoutEnum.mobile)],
})
export class CalendarModule {}
