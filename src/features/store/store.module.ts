/*
 * Puts the calendar settings page under its own path and gives it what a component that is not
 * standalone needs: a declaration, the shared building blocks and the `store` texts of the mobile
 * layout.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LayoutEnum } from '../../styles/style.enums';
import { LazyTranslationModule, translationForChild } from '../../core/texts/lazy-translation.module';
import { SharedModule } from '../../record-kit/shared.module';
import { GoogleCalendarComponent } from './google-calendar.component';

const routes: Routes = [
  {
    path: 'settings/integration/google_calendar',
    pathMatch: 'full',
    component: GoogleCalendarComponent,
    data: { title: 'Google calendar' },
  },
];

@NgModule({
  declarations: [GoogleCalendarComponent],
  imports: [LazyTranslationModule, RouterModule.forChild(routes), SharedModule],
  providers: [translationForChild('store', LayoutEnum.mobile)],
})
export class StoreModule {}
