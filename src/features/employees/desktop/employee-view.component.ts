/*
 * Shows the profile of one employee on desktops. Loading, following changes and the actions come
 * from `EmployeeProfile`; this class adds its texts, the page title and the joined names of the
 * locations, which are computed anew when the `employee` signal changes.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { CurrentSession } from '../../../core/session/current-session';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { EmployeeProfile } from '../employee-profile';

/** One employee, on desktops. */
@Component({
  selector: 'app-view',
  standalone: false,
  templateUrl: './employee-view.component.html',
  styleUrl: './employee-view.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopEmployeeViewComponent extends EmployeeProfile {
  protected override readonly logger = new Logger('DESKTOP Employee view');
  protected override readonly notFound = 'Employee not found';
  protected readonly business = inject(CurrentSession).business;
  /**
   * Undefined until an employee is known, and an empty text for one without locations.
   */
  protected readonly locations = computed(() =>
    this.employee()
      ?.relationships.locations.data.map(({ attributes }) => attributes.name)
      .join(', '),
  );

  constructor() {
    super();
    inject(TopMenuService).setTitle('Employees');
    // The error handler of `load` uses `logger` and `notFound`, which are set only after `super()`
    // has returned, so the base constructor cannot start this.
    this.load();
  }
}
