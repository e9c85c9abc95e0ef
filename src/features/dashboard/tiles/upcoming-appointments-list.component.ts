/*
 * Lists the appointment services of the widget's last answer and leads on to one visit or to the
 * whole report. The answer arrives as a plain document; a computed reads it into records with the
 * client's store, and small helpers turn a record's relationships into texts. Another answer in
 * the widget's signal makes the list be read again.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '../../../core/texts/translator';
import { UtcDatePipe } from '../../../core/time/date.pipes';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { DateTimeService } from '../../../core/time/date-time.service';
import { dayOf } from '../../../core/time/plain-time';
import { JsonApiClient } from '../../../json-api/json-api-client';
import { RecordGraph } from '../../../json-api/record-graph';
import { FormButtonComponent } from '../../../kit/basics/button/form-button.component';
import { IconComponent } from '../../../kit/basics/icon/icon.component';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { AppointmentsService } from '../../../records/appointments/appointment';
import type { AppointmentService } from '../../../records/appointments/appointment-service';
import type { UpcomingAppointmentsListWidget } from '../widgets/widgets';

/** The next visits. A press on one opens it. */
@Component({
  selector: 'dashboard-widget-upcoming-appointments-list',
  imports: [FormButtonComponent, IconComponent, TranslatePipe, UtcDatePipe],
  templateUrl: './upcoming-appointments-list.component.html',
  styleUrl: './upcoming-appointments-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UpcomingAppointmentsListComponent {
  readonly widget = input.required<UpcomingAppointmentsListWidget>();

  protected readonly icons = IconsEnum;
  protected readonly formats = DateFormats;
  private readonly client = inject(JsonApiClient);
  private readonly dates = inject(DateTimeService);
  private readonly appointments = inject(AppointmentsService);
  private readonly router = inject(Router);
  /**
   * Before the first answer, or with one that has no data, the list is empty. The cast is not
   * checked at run time: it relies on the widget's request bringing appointment services.
   */
  protected readonly visits = computed(() => {
    const answer = this.widget().data();
    return answer?.data ? (new RecordGraph(this.client.store, Infinity).read(answer) as AppointmentService[]) : [];
  });

  /**
   * Whichever of the two names is missing falls out together with the dash: 'Haircut' and 'Long
   * hair' give 'Haircut - Long hair', 'Haircut' alone stays 'Haircut', and neither gives an empty
   * text.
   */
  protected generateAppointmentServiceName(visit: AppointmentService): string {
    const price = visit.relationships.servicePrice.data?.attributes.name;
    return [visit.getRelationService()?.attributes.name, price].filter(Boolean).join(' - ');
  }

  /**
   * Takes the relationship, not the visit. With nobody assigned the text is empty.
   */
  protected generateEmployeesNames({ data }: AppointmentService['relationships']['employees']): string {
    return data.map((employee) => employee.names()).join(', ');
  }

  protected generateResourcesNames({ data }: AppointmentService['relationships']['resources']): string {
    return data.map(({ attributes }) => attributes.name).join(', ');
  }

  /** Whether it is today, where the business is. */
  protected checkDate(start: string): boolean {
    // Two texts are compared, so both sides must write the day in the same form. The present day
    // is asked for at each call, so the result can change without new data.
    return dayOf(start) === this.dates.businessTime().format(DateFormats.date_system);
  }

  /**
   * The same report that the count of upcoming appointments opens, but without its date range.
   */
  protected forwardToAppointmentsReport(): void {
    void this.router.navigate(['/reports/appointments/list']);
  }

  protected openForm(id: string): void {
    void this.appointments.openAppointmentView(id);
  }
}
