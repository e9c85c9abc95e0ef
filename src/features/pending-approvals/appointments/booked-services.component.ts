/*
 * Hands its template the services of one booking and whether one of them still lacks an employee;
 * how employees look is left to the parent's template.
 */
import { ChangeDetectionStrategy, Component, computed, contentChild, input, TemplateRef } from '@angular/core';
import { DateFormats } from '../../../core/time/date-formats.enum';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import type { Employee } from '../../../records/staff/employee';
import { needToSelectEmployee } from './online-booking';

/** When and for what a client comes. The template between its tags draws the employees of a service. */
@Component({
  selector: 'app-booked-services',
  standalone: false,
  templateUrl: './booked-services.component.html',
  styleUrl: './booked-services.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BookedServicesComponent {
  readonly booking = input.required<AppointmentClient>();

  protected readonly formats = DateFormats;
  protected readonly icons = IconsEnum;
  /**
   * Required: reading it when the parent has put no template between the tags throws an error.
   */
  protected readonly employees = contentChild.required<TemplateRef<{ $implicit: Employee[] }>>(TemplateRef);
  /**
   * Empty, not undefined, when the booking has no appointment, so a loop over it needs no check.
   */
  protected readonly services = computed(
    () => this.booking().relationships.appointment.data?.relationships.services.data ?? [],
  );
  protected readonly lacksEmployee = computed(() => needToSelectEmployee(this.booking()));
}
