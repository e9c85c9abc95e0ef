/*
 * Lists the services on the settings page for desktops, together with the categories, employees
 * and locations that belong to them. The query stands outside the class as it never changes;
 * `DesktopSettings` loads with it and calls back to open a service's form.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DesktopSettings } from '../../../kit/lists/settings-page/settings-list';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import type { ListQuery } from '../../../json-api/request';
import { ServicesService } from '../../../records/services/service';

/**
 * A related record comes along when its path is in `include`, and `fields` then narrows what is
 * sent of its type. A new column may therefore need an entry in both.
 */
const wanted: ListQuery = {
  fields: {
    services: [
      ...['name', 'color', 'active', 'online_booking', 'order_index', 'deleted_at', 'categories', 'service_type'],
      ...['employees', 'employees.employee', 'employees.employee.avatar', 'locations', 'media'],
    ],
    'service-categories': ['name'],
    'service-employees': ['employee', 'employee.avatar', 'active'],
    employees: ['first_name', 'last_name', 'avatar', 'email'],
    media: ['url', 'conversions'],
    locations: ['name'],
  },
  include: ['categories', 'employees', 'employees.employee', 'employees.employee.avatar', 'locations'],
};

/** What the salon sells, on desktops. */
@Component({
  selector: 'app-services-list',
  standalone: false,
  templateUrl: './desktop-services-list.component.html',
  styleUrl: './desktop-list.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopServicesListComponent {
  protected readonly service = inject(ServicesService);
  protected readonly services = new DesktopSettings(this.service, wanted, (id) => this.service.openForm(id));

  constructor() {
    inject(TopMenuService).setTitle('Services');
  }

  /**
   * Two records named Hair and Nails give "Hair, Nails"; no records give an empty string.
   */
  protected namesOf(records: readonly { attributes: { name: string } }[]): string {
    return records.map(({ attributes }) => attributes.name).join(', ');
  }
}
