/*
 * Edits the services of one appointment and shows them a second time as rows to look at, with both
 * lists bound to the same form array. The constructor reads the address once and starts load(),
 * which sets the picked employee and fills the array. When the editing list reports a change,
 * calculate() sends the services to the server, merges the results back into them and updates the
 * total.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormArray, FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { lastValueFrom } from 'rxjs';
import { SessionService } from '../../core/session/session.service';
import type { PickedRow } from '../../forms/search/record-picker';
import { AppointmentsService, type AppointmentType } from '../../resources/appointment';
import type { AppointmentService } from '../../resources/appointment-service';
import type { BaseCollection } from '../../resources/base-collection';
import { EmployeesService } from '../../resources/employee';
import { CurrencyConverterComponent } from '../../ui/currency-converter/currency-converter.component';
import { FormSearchAppointmentServiceComponent } from '../appointments/services/form-search-appointment-service.component';
import { CalendarSettingsService } from '../calendar/settings/calendar-settings.service';

interface Calculation {
  data: { services: Partial<AppointmentService['attributes']>[]; total: number };
}

/**
 * Comes to 'location', 'services.employees', 'services.resources' and
 * 'services.servicePrice.service'.
 */
const include = ['location', ...['employees', 'resources', 'servicePrice.service'].map((path) => `services.${path}`)];

/**
 * The services of an appointment, to edit and to look at. "?appointment=12" in the address takes those of a booking,
 * "?employee=3" books as if that employee's column had been clicked on the calendar.
 */
@Component({
  selector: 'app-booked-services',
  imports: [CurrencyConverterComponent, FormSearchAppointmentServiceComponent, ReactiveFormsModule],
  template: `
    <form [formGroup]="form">
      <vn-form-search-appointment-service
        formArrayName="services"
        [location]="location"
        [date]="day"
        [appointmentType]="type"
        (servicesUpdate)="calculate($event)"
        >Select service</vn-form-search-appointment-service
      >
      <p>Total: <vn-currency-converter [value]="total()" /></p>
      <vn-form-search-appointment-service formArrayName="services" action="view" listType="row" />
    </form>
  `,
  styles: `
    form {
      max-width: 480px;
      margin: auto;
      padding: var(--space-16);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BookedServicesComponent {
  /**
   * A row is a group that keeps its record in a control called `resource`, as load() builds it.
   */
  protected readonly form = new FormGroup({ services: new FormArray<PickedRow<AppointmentService>>([]) });
  protected readonly total = signal(0);
  /**
   * Read once on creation, so a later change of the session's location does not reach this field.
   */
  protected readonly location = inject(SessionService).location();
  protected readonly day = '2026-10-16';
  protected readonly type: AppointmentType = 'single';
  private readonly appointments = inject(AppointmentsService);
  private readonly employees = inject(EmployeesService);
  private readonly calendar = inject(CalendarSettingsService);

  constructor() {
    // inject() needs the injection context of the constructor, so the route is taken here and
    // load() gets plain values. A snapshot does not follow later changes of the address.
    const { queryParamMap } = inject(ActivatedRoute).snapshot;
    void this.load(queryParamMap.get('appointment'), queryParamMap.get('employee'));
  }

  /** The server works out prices and times, which go into the records that the lists show. */
  protected async calculate({ data }: BaseCollection<AppointmentService>): Promise<void> {
    // A new appointment for each calculation, so that services of an earlier call do not pile up
    // in it.
    const appointment = this.appointments.new();
    appointment.addRelationship(this.location, 'location');
    for (const service of data) appointment.addCustomRelationship(service, 'services');
    const answer = await lastValueFrom(this.appointments.calculate<Calculation>(appointment));
    // Results are matched by place alone: the second calculated entry goes into the second service
    // sent. The server must therefore keep the order and return no more entries than it got.
    // Attributes that an entry does not name keep their values.
    answer.data.services.forEach((calculated, place) => Object.assign(data[place]!.attributes, calculated));
    this.total.set(Number(answer.data.total));
  }

  private async load(appointmentId: string | null, employeeId: string | null): Promise<void> {
    // Awaited before the appointment is fetched, so the picked employee is set by the time rows
    // appear. With only an employee in the address, load() ends at the next line and the list
    // starts empty.
    if (employeeId) this.calendar.datePickedResource = await lastValueFrom(this.employees.get(employeeId));
    if (!appointmentId) return;
    const { relationships } = await lastValueFrom(this.appointments.get(appointmentId, { include }));
    for (const service of relationships.services.data) {
      // nonNullable makes a reset bring back this service instead of null.
      this.form.controls.services.push(new FormGroup({ resource: new FormControl(service, { nonNullable: true }) }));
    }
  }
}
