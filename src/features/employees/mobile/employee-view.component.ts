/*
 * Shows one employee on phones and starts what can be done from the profile, such as appointments,
 * working hours, a password reset or deleting. Loading and following changes come from
 * `EmployeeProfile`. Services and locations share one path, `choose`, which opens a dialog with
 * the present links and hands the old and the new list to the service.
 */
import { ChangeDetectionStrategy, Component, EnvironmentInjector, inject, type Type } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import type { BaseResource } from '../../../json-api/base-resource';
import { DialogOpener, sliding } from '../../../kit/dialogs/dialog-opener';
import type { DialogInputs } from '../../../kit/dialogs/dialog-stack.service';
import type { BaseSearchModal, Selection } from '../../../record-kit/searches/base-search-modal';
import { SearchServiceModalComponent } from '../../../record-kit/searches/service/search-service-modal.component';
import { AppointmentsService } from '../../../records/appointments/appointment';
import { WorkingHoursService } from '../../../records/staff/working-hour';
import { EmployeeProfile } from '../employee-profile';
import { PasswordReset } from '../password-reset';
import { EmployeeLocationsComponent } from './employee-locations.component';

/** One employee, on phones: from here begins everything that is done with somebody of the team. */
@Component({
  selector: 'app-view',
  standalone: false,
  templateUrl: './employee-view.component.html',
  styleUrls: ['../../clients/shared/profile-head.css', './employee-view.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmployeeViewComponent extends EmployeeProfile {
  protected override readonly logger = new Logger('app-view employee');
  protected override readonly notFound = 'Employees not found';
  private readonly appointments = inject(AppointmentsService);
  private readonly workingHours = inject(WorkingHoursService);
  private readonly passwords = inject(PasswordReset);
  private readonly dialogs = inject(DialogOpener);
  private readonly injector = inject(EnvironmentInjector);

  constructor() {
    super();
    this.load();
  }

  protected openAppointmentForm(): void {
    // The base class follows changes of employees only, so after an appointment the profile is
    // loaded by hand.
    this.appointments.openAppointmentsTypeForm().then(
      () => this.load(),
      () => undefined,
    );
  }

  protected openServices(): void {
    void this.choose('services', SearchServiceModalComponent);
  }

  protected openLocations(): void {
    void this.choose('locations', EmployeeLocationsComponent);
  }

  protected openWorkinghours(): void {
    void this.workingHours.openEmployeeForm(this.employee());
  }

  protected sendResetPassword(): void {
    // Takes the id from the route, so it does not depend on the employee being loaded.
    this.passwords.ask(this.employeeId);
  }

  protected deleteEmployee(): void {
    // The base class ignores changes of the kind "deleted", so leaving the profile is done here.
    // When the promise rejects, the profile stays open.
    this.employees.deleteEmployee(this.employee()!).then(
      () => this.router.navigateByUrl('/employees'),
      () => undefined,
    );
  }

  protected restore(): void {
    void this.employees.restoreEmployee(this.employee()!);
  }

  private async choose<Row extends BaseResource>(
    name: 'locations' | 'services',
    dialog: Type<BaseSearchModal<Row>>,
  ): Promise<void> {
    const employee = this.employee()!;
    // What stands here before the server's answer may be an old list, and saving it would undo a newer one.
    if (!employee.loaded) return;
    // Taken before the dialog opens, since a reload may put another record into `employee` in the
    // meantime. The change has to be measured against the list the user started from.
    const before = employee.relationships[name].data;
    // The dialog gets the list of a copy, while `before` comes from the profile's own record.
    const selectedResources = { data: employee.copy().relationships[name].data };
    // With `Row` still open, the compiler cannot match this object to the inputs of the dialog,
    // hence the cast. It no longer checks the name `selectedResources` either, which has to agree
    // with the dialog's input.
    const inputs = { selectedResources } as unknown as DialogInputs<BaseSearchModal<Row>>;
    const chosen = await this.dialogs
      .openDialog<BaseSearchModal<Row>, Selection<Row>>(dialog, inputs, sliding, this.injector)
      .catch(() => null);
    // A rejected dialog has become null, and nothing is saved. An empty choice is something else:
    // `chosen` is then an object with an empty `data`, and it is still sent.
    if (!chosen) return;
    // The callers do not wait for this promise, so a failure is logged here and goes no further.
    await this.employees
      .changeLinks(this.employeeId, name, before, chosen.data)
      .catch((err: unknown) => this.logger.error('err', err));
  }
}
