/*
 * Phone variant of the permissions dialog. It gets the employee's id as input, starts the
 * inherited loading with it, and answers the questions the base class leaves open: how permissions
 * are grouped, which groups start unfolded and what happens without an employee.
 */
import { ChangeDetectionStrategy, Component, inject, model, type OnInit } from '@angular/core';
import { Logger } from '../../../core/log/logger';
import { MobileModalService } from '../../../kit/dialogs/mobile-modal/mobile-modal.service';
import type { PermissionGroup } from '../permissions/permission-group';
import { PermissionsDialog } from '../permissions/permissions-dialog';

/** What an employee may do, on phones. */
@Component({
  selector: 'app-permissions',
  standalone: false,
  templateUrl: './permissions.component.html',
  styles: `
    vn-mobile-modal-header {
      margin-inline-end: var(--space-8);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PermissionsComponent extends PermissionsDialog implements OnInit {
  readonly employeeId = model.required<string>();

  protected override readonly logger = new Logger('PermissionsForm');
  /**
   * Only neighbours in the list join, so one kind of record can show up as several groups.
   */
  protected override readonly joinsGroups = false;
  protected override readonly query = {
    page: { number: 1, size: 9_999_999 },
    ttl: 3600,
    store_cache_method: 'compact' as const,
  };
  protected override readonly frames = inject(MobileModalService);

  /**
   * Required inputs can't be read before initialisation, so loading starts here and not in a
   * constructor.
   */
  ngOnInit(): void {
    this.loadEmployeeData(this.employeeId());
  }

  /**
   * With three permissions, one or two ticks unfold the group; none or all three leave it folded.
   */
  protected override opensAtFirst(group: PermissionGroup): boolean {
    return group.isPartlyTicked;
  }

  protected override employeeMissing(): void {
    this.close();
  }
}
