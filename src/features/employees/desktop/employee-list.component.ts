/*
 * Shows the employees as a desktop table and starts what a user can do with one of them.
 * `DesktopList` sends its query through `employees.all`, and the filters inherited from
 * `EmployeesList` build on the query the table already has. The first rows are loaded by applying
 * the filters; later the base class calls `reload` when employee records change.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import type { ListQuery } from '../../../json-api/request';
import { DesktopList } from '../../../kit/lists/desktop-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import type { Employee } from '../../../records/staff/employee';
import { EmployeesList } from '../employees-list';

/**
 * `locationsOf` reads names from the related records, so `locations` has to be asked for among the
 * fields and in `include`.
 */
const wanted: ListQuery = {
  fields: {
    employees: [
      ...['first_name', 'last_name', 'title', 'phone', 'email', 'order_index', 'online_booking', 'active'],
      ...['in_appointments', 'avatar', 'phoneCountry', 'deleted_at', 'locations', 'user_id'],
    ],
    locations: ['name'],
  },
  include: ['avatar', 'phoneCountry', 'locations'],
};

/** Everybody who works for the business, as a table. */
@Component({
  selector: 'app-desktop-employee-list',
  standalone: false,
  templateUrl: './employee-list.component.html',
  styleUrl: './employee-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopEmployeeListComponent extends EmployeesList {
  readonly table = new DesktopList<Employee>(wanted, (query) => this.employees.all(query));
  private readonly router = inject(Router);

  constructor() {
    super();
    inject(TopMenuService).setTitle('Employees');
    // `table` exists only after `super()` has returned, which is why the first load starts here
    // and not in the base class.
    this.applyFilters();
  }

  override reload(): void {
    this.table.load();
  }

  override applyFilters(): void {
    this.table.load(this.filters.getQuery(this.table.query()));
  }

  /** An employee’s page, or the form of a new one. */
  open(id?: string): void {
    // Without an id, or with one that is not found in the loaded list, the form opens without an
    // employee.
    const employee = id && this.table.list().find(id);
    if (employee) this.openEmployeeView(employee);
    else void this.employees.openForm();
  }

  protected openWorkingTime({ id }: Employee): void {
    void this.router.navigate(['/working-hours'], { queryParams: { resourceId: id } });
  }

  protected locationsOf({ relationships }: Employee): string {
    return relationships.locations.data.map(({ attributes }) => attributes.name).join(', ');
  }
}
