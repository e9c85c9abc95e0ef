import { NgModule } from '@angular/core';
import { LayoutEnum } from '../../styles/style.enums';
import { LazyTranslationModule, translationForChild } from '../../core/texts/lazy-translation.module';
import { SharedModule } from '../../record-kit/shared.module';
import { ShowInCalendarComponent } from '../calendar/shared/show-in-calendar.component';
import { NotesRenderComponent } from '../notes/shared/notes-render.component';
import { AppointmentUpdateFormComponent } from './change-notice/appointment-update-form.component';
import { AppointmentClientListComponent } from './clients-list/appointment-client-list.component';
import { AppointmentStatusSelectComponent } from './shared/appointment-status-select.component';
import { BookingMarksComponent } from './clients/booking-marks.component';
import { FormSearchAppointmentClientComponent } from './clients/form-search-appointment-client.component';
import { ReferralSourceSelectComponent } from './clients/referral-source-select.component';
import { SearchClientComponent } from './clients/search-client.component';
import { AppointmentFormComponent } from './form/appointment-form.component';
import { AppointmentNotificationFormComponent } from './reminders/appointment-notification-form.component';
import { AppointmentRemindersComponent } from './reminders/appointment-reminders.component';
import { ReminderLineComponent } from './reminders/reminder-line.component';
import { FormSearchAppointmentServiceComponent } from './services/form-search-appointment-service.component';
import { AppointmentTypeComponent } from './type/appointment-type.component';
import { ViewComponent } from './view/view.component';

// What the openers of dialogs ask for.
export { AppointmentClientListComponent } from './clients-list/appointment-client-list.component';
export { AppointmentFormComponent } from './form/appointment-form.component';
export { AppointmentTypeComponent } from './type/appointment-type.component';
export { SearchAppointmentServiceModalComponent } from './services/search-appointment-service-modal.component';
export { ViewComponent } from './view/view.component';

/** Has no pages: `AppointmentsService` opens its dialogs, which look alike in both layouts. */
@NgModule({
  declarations: [
    // One a line, in the order of the alphabet.
    AppointmentClientListComponent,
    AppointmentFormComponent,
    AppointmentNotificationFormComponent,
    AppointmentRemindersComponent,
    AppointmentTypeComponent,
    AppointmentUpdateFormComponent,
    FormSearchAppointmentClientComponent,
    SearchClientComponent,
    ViewComponent,
  ],
  imports: [
    AppointmentStatusSelectComponent,
    BookingMarksComponent,
    FormSearchAppointmentServiceComponent,
    LazyTranslationModule,
    NotesRenderComponent,
    ReferralSourceSelectComponent,
    ReminderLineComponent,
    SharedModule,
    ShowInCalendarComponent,
  ],
  providers: [translationForChild('appointments', LayoutEnum.mobile)],
})
export class AppointmentsModule {}
