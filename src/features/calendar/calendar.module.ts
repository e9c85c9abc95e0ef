import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LayoutEnum } from '../../core/enums/style.enums';
import { LazyTranslationModule, translationForChild } from '../../core/i18n/lazy-translation.module';
import { CalendarComponent } from './calendar.component';

const routes: Routes = [{ path: '', component: CalendarComponent, data: { title: 'Appointments' } }];

@NgModule({
  imports: [LazyTranslationModule, RouterModule.forChild(routes)],
  providers: [translationForChild('calendar', LayoutEnum.mobile)],
})
export class CalendarModule {}
