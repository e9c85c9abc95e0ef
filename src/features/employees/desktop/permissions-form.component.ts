/*
 * Shows the permissions of one employee in a desktop dialog. `PermissionsDialog` does the work,
 * and this class steers it by overriding a few members and by asking for the employee's data once
 * the inputs are there.
 */
import { ChangeDetectionStrategy, Component, inject, model, type OnInit } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { DesktopModalService } from '../../../kit/dialogs/desktop-modal/desktop-modal.service';
import type { Employee } from '../../../records/staff/employee';
import type { PermissionGroup } from '../permissions/permission-group';
import { PermissionsDialog } from '../permissions/permissions-dialog';

/** What an employee may do, on desktops. */
@Component({
  selector: 'app-permissions-form',
  standalone: false,
  templateUrl: './permissions-form.component.html',
  styleUrl: './permissions-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PermissionsFormComponent extends PermissionsDialog implements OnInit {
  /** Only the id has to be there. */
  readonly employee = model.required<Employee>();

  protected override readonly logger = new Logger('DESKTOP PermissionsFormComponent');
  protected override readonly joinsGroups = true;
  protected override readonly frames = inject(DesktopModalService);

  ngOnInit(): void {
    // A required input throws when it is read before it has been set, so this cannot move into the
    // constructor.
    this.loadEmployeeData(this.employee().id);
  }

  /**
   * A group that is ticked already starts closed, and the others start open.
   */
  protected override opensAtFirst(group: PermissionGroup): boolean {
    return !group.isTicked();
  }
}
