/*
 * Opens the permissions dialog in the variant for phones or for desktops. Each variant comes with
 * its feature module through a dynamic import, so neither is loaded before it is needed.
 */
import { inject, Injectable } from '@angular/core';
import { centred, DialogOpener } from '../../../kit/dialogs/dialog-opener';
import type { Employee } from '../../../records/staff/employee';
import { ModalStyleEnum } from '../../../styles/style.enums';

/**
 * Calling these functions repeatedly is cheap: the runtime evaluates an imported module once and
 * hands out the same one again.
 */
const desktopEmployees = () => import('../desktop/employees.module');
const phoneEmployees = () => import('../mobile/employees.module');

/** Opens the choice of what an employee may do. */
@Injectable({ providedIn: 'root' })
export class EmployeePermissionsFormService {
  private readonly dialogs = inject(DialogOpener);

  /** Resolves after a save. */
  open(employee: Employee): Promise<void> {
    const options = centred('lg', ModalStyleEnum.style2);
    // The inputs differ on purpose: the phone dialog takes the id and loads the employee itself,
    // the desktop one takes the record.
    return this.dialogs.open({
      modules: [phoneEmployees],
      screen: () => phoneEmployees().then(({ PermissionsComponent }) => PermissionsComponent),
      inputs: { employeeId: employee.id },
      options,
      onDesktop: {
        modules: [desktopEmployees],
        screen: () => desktopEmployees().then(({ PermissionsFormComponent }) => PermissionsFormComponent),
        inputs: { employee },
        options,
      },
    });
  }
}
