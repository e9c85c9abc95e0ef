/*
 * Holds what the employee lists share: it sets up the filters, reloads when employee records
 * change, and opens the view, the form or the permissions of an employee. The subclasses bring the
 * table, with their own `reload` and `applyFilters`.
 */
import { Directive, inject } from '@angular/core';
import { followChanges } from '../../json-api/record-changes';
import { ListScreen } from '../../kit/lists/list-screen';
import { EmployeesService, type Employee } from '../../records/staff/employee';
import { EmployeePermissionsFormService } from './permissions/employee-permissions-form.service';

/** What the lists of both layouts have in common: their filters, and what users do from there. */
@Directive()
export abstract class EmployeesList extends ListScreen {
  protected readonly employees = inject(EmployeesService);
  private readonly permissions = inject(EmployeePermissionsFormService);

  constructor() {
    super();
    this.employees.setupFilters(this.filters);
    // Here `reload` is only registered, not called: it uses the subclass's `table`, which does not
    // exist until this constructor has returned.
    followChanges([this.employees], () => this.reload());
  }

  protected openEmployeeView(employee: Employee): void {
    this.employees.openView(employee);
  }

  protected edit(employee: Employee): void {
    void this.employees.openForm(employee);
  }

  protected openPermissions(employee: Employee): void {
    void this.permissions.open(employee);
  }
}
