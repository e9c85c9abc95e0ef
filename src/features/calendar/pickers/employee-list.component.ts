/*
 * Fills the shared picker with employees: it requests the active ones who take appointments at the
 * given location, and shows each with name, phone number and picture. The base class loads,
 * toggles and saves; this class only supplies the data and the form.
 */
import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import { SessionService } from '../../../session/session.service';
import { BaseCollection } from '../../../json-api/base-collection';
import { EmployeesService, type Employee } from '../../../records/staff/employee';
import type { Location } from '../../../records/business/location';
import { ColumnPicker, pickerPieces, type PickerRow } from './column-picker';

/** Chooses the employees who have a column in the calendar. */
@Component({
  selector: 'app-employee-list',
  imports: pickerPieces,
  templateUrl: './column-picker.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmployeeListComponent extends ColumnPicker<Employee> {
  /**
   * Read once when the dialog starts. A later change does not reach the picks.
   */
  readonly selectedEmployees = model(new BaseCollection<Employee>());
  /** Whose employees are offered. */
  readonly location = model<Location | null>(null);

  protected readonly texts = {
    title: 'Employees list',
    notFound: 'No employees were found',
  };
  protected override readonly hasAvatars = true;
  private readonly employees = inject(EmployeesService);
  private readonly session = inject(SessionService);

  protected given(): BaseCollection<Employee> {
    return this.selectedEmployees();
  }

  /**
   * The location is the one handed to the dialog, not the session's, while the business is the
   * session's at the time of each request. Country and avatar are included because a row shows the
   * phone number with its country code, as in "+359 88 555", and a picture.
   */
  protected request(page: number) {
    return this.employees.all({
      fields: {
        employees: [
          ...['first_name', 'last_name', 'phone', 'order_index', 'active'],
          ...['avatar', 'phoneCountry', 'deleted_at'],
        ],
      },
      remotefilter: {
        business_id: this.session.business()?.id,
        location_id: this.location()?.id,
        in_appointments: 1,
        active: 1,
      },
      include: ['avatar', 'phoneCountry'],
      page: { number: page },
    });
  }

  protected openForm(): Promise<unknown> {
    return this.employees.openForm();
  }

  protected describe(employee: Employee): PickerRow {
    return {
      title: employee.names(),
      subtitle: employee.phoneNumber(),
      avatar: { email: employee.attributes.email, picture: employee.getAvatarThumbUrl() },
    };
  }
}
