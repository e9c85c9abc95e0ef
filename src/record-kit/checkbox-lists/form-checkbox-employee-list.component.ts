/*
 * Asks the server for active employees and offers each as a row to tick. LoadedCheckboxList drives
 * it: it calls the request with the id of the business, builds the rows from the answer and asks
 * for a name per row. This class adds the query, the name and the inputs that its template passes
 * on.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { TranslatePipe } from '../../core/texts/translator';
import { EmployeesService, type Employee } from '../../records/staff/employee';
import { FormCheckboxListComponent } from '../../kit/inputs/checkbox/form-checkbox-list.component';
import { LoadedCheckboxList, type RecordList } from './loaded-checkbox-list';

/** The active employees of the business, or of one of its locations. */
@Component({
  selector: 'vn-form-checkbox-employee-list',
  imports: [FormCheckboxListComponent, TranslatePipe],
  template: `<vn-form-checkbox-list
    [class]="classes()"
    [title]="title()"
    [label]="label()"
    [notFound]="notFound() | translate"
    [isAnswered]="isAnswered()"
    [allowSelectAll]="allowSelectAll()"
  />`,
  styleUrl: './single-choice.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormCheckboxEmployeeListComponent extends LoadedCheckboxList<Employee> {
  readonly label = input('Employees');
  readonly notFound = input('Not Found');
  readonly title = input<string>();
  readonly locationId = input<string>();
  readonly allowSelectAll = input(true);
  readonly classes = input('');
  readonly selectedEmployees = input<RecordList<Employee>>({ data: [] });

  /**
   * The base class reads the linked records under this name, so a new list from the parent sets
   * the ticks anew.
   */
  protected override readonly selected = this.selectedEmployees;
  private readonly employees = inject(EmployeesService);

  constructor() {
    super('vn-form-checkbox-employee-list');
  }

  protected override request(business_id: string): Observable<RecordList<Employee>> {
    // An unset or empty id adds no key at all, which leaves the filter at the whole business. With
    // '4' the filter also carries location_id '4'.
    const location = this.locationId() ? { location_id: this.locationId() } : {};
    return this.employees.all({
      remotefilter: { active: 1, business_id, ...location },
      fields: { employees: ['first_name', 'last_name', 'active'] },
      page: { number: 1, size: 9999 },
    });
  }

  protected override getName(employee: Employee): string {
    return employee.names();
  }
}
