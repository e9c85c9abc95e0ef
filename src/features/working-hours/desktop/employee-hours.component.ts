/*
 * Binds the shared month editor to the address of the page. The query parameter date picks the
 * month once, at the start, while resourceId is followed as long as the page lives, and each new
 * value starts a load. Choosing an employee therefore runs in a circle: showOnly() only navigates,
 * and the subscription in the constructor then sets the employee and loads.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { distinctUntilChanged, map } from 'rxjs';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { CopyMenu } from '../employee-hours/copy-menu';
import { EmployeeHours } from '../employee-hours/employee-hours';
import { SendMenu } from '../employee-hours/send-menu';
import { ScheduleMonth } from '../schedule';

/** The employees' shifts of a month, on desktops. The address tells whose: other pages lead here with it. */
@Component({
  selector: 'app-employee-hours',
  standalone: false,
  templateUrl: './employee-hours.component.html',
  styleUrls: ['./schedule-page.css', './employee-hours.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmployeeHoursComponent extends EmployeeHours {
  protected readonly icons = IconsEnum;
  protected readonly copyMenu = inject(CopyMenu);
  protected readonly sendMenu = inject(SendMenu);
  private readonly router = inject(Router);

  constructor() {
    super();
    inject(TopMenuService).setTitle('By Employees');
    const route = inject(ActivatedRoute);
    const date = route.snapshot.queryParamMap.get('date');
    // The month has to be set before the subscription below, whose first value comes at once and
    // makes load() read it. Without a date the month of the base class stays.
    if (date) this.month.set(new ScheduleMonth(date));
    const shown = route.queryParamMap.pipe(
      map((parameters) => parameters.get('resourceId')),
      distinctUntilChanged(),
      takeUntilDestroyed(),
    );
    shown.subscribe((id) => {
      this.employeeId.set(id);
      this.form.controls.employee.setValue(id, { emitEvent: false });
      this.load();
    });
  }

  protected override showOnly(id: string | null): void {
    // With null the parameters are empty, so resourceId leaves the address and everybody is shown
    // again.
    void this.router.navigate(['/working-hours'], { queryParams: id ? { resourceId: id } : {} });
  }

  protected override finish(): void {
    this.toasts.success('The work schedule was saved successfully!', '', { timeOut: 3000 });
  }
}
