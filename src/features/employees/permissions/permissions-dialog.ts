/*
 * Loads an employee and the list of permissions, turns them into tickable groups and saves the
 * ticks as the employee's new permissions. Subclasses start it with `loadEmployeeData` and supply
 * the grouping, the first fold state and the frame that covers the dialog until loading ends. The
 * groups carry the user's choice, while the id and the permissions held at loading are kept aside
 * for the save.
 */
import { computed, Directive, inject, signal } from '@angular/core';
import { last, map, switchMap, takeUntil, tap } from 'rxjs';
import type { Logger } from '../../../core/log/logger';
import type { ListQuery } from '../../../json-api/request';
import { BaseModal } from '../../../kit/dialogs/base-modal';
import type { FrameCover } from '../../../kit/dialogs/frame-cover';
import { OpenDialog } from '../../../kit/dialogs/open-dialog';
import { EmployeesService } from '../../../records/staff/employee';
import { PermissionsService, type Permission } from '../../../records/staff/permission';
import { groupPermissions, type PermissionGroup } from './permission-group';

/** Chooses what an employee may do. Each layout has its own template around it. */
@Directive()
export abstract class PermissionsDialog extends BaseModal {
  protected readonly groups = signal<readonly PermissionGroup[]>([]);
  /**
   * `every` is true for an empty list, so without the length check everything would count as
   * selected before the groups arrive.
   */
  protected readonly allSelected = computed(
    () => this.groups().length > 0 && this.groups().every((group) => group.isTicked()),
  );
  protected readonly saving = signal<Promise<void> | null>(null);

  protected abstract readonly frames: FrameCover;
  protected abstract readonly logger: Logger;
  /** Whether each kind of record makes one group, wherever its permissions stand in the list. */
  protected abstract readonly joinsGroups: boolean;
  protected readonly query: ListQuery = { page: { number: 1, size: 9_999_999 } };
  private readonly employees = inject(EmployeesService);
  private readonly permissions = inject(PermissionsService);
  private readonly dialog = inject(OpenDialog);
  private loadedId = '';
  /** What the employee could do when the dialog opened. */
  private held: readonly Permission[] = [];

  protected abstract opensAtFirst(group: PermissionGroup): boolean;

  protected loadEmployeeData(id: string): void {
    this.loadedId = id;
    // `last` waits for the stream to complete and passes on its final value only. The `tap` stands
    // before `switchMap`, so `employeeMissing` hears of a failed employee request but not of a
    // failed permission list; both reach the error handler below.
    this.employees
      .get(id, { include: ['permissions', 'locations'] })
      .pipe(
        last(),
        tap({ error: () => this.employeeMissing() }),
        switchMap(({ relationships }) => {
          this.held = relationships.permissions.data;
          return this.permissions.all(this.query).pipe(
            last(),
            map(({ data }) => groupPermissions(data, this.held, this.joinsGroups)),
          );
        }),
        takeUntil(this.dialog.ended),
      )
      .subscribe({
        next: (groups) => {
          // Folds are set before the groups are published, so the template never shows them in
          // another state first.
          for (const group of groups) group.isOpen.set(this.opensAtFirst(group));
          this.groups.set(groups);
          this.frames.hideLoader();
        },
        error: (err: unknown) => {
          this.logger.error('err', err);
          // The retry repeats the whole load, and so replaces `held` as well.
          this.frames.fail(this.dialog, err, () => this.loadEmployeeData(id));
        },
      });
  }

  /** The dialog stays covered, and can be closed. */
  protected employeeMissing(): void {
    return;
  }

  protected selectOrDeselectAll(isTicked: boolean): void {
    for (const group of this.groups()) group.tickAll(isTicked);
  }

  protected update(): void {
    this.saving.set(this.send());
  }

  /**
   * Passes on both the permissions held at loading and those ticked now. `save` runs only after
   * the change has succeeded. An error from it is logged and not thrown on, so the promise in
   * `saving` resolves and the dialog keeps its ticks.
   */
  private async send(): Promise<void> {
    const ticked = this.groups().flatMap((group) => group.getTicked());
    try {
      await this.employees.changeLinks(this.loadedId, 'permissions', this.held, ticked);
      this.save();
    } catch (err) {
      this.logger.error('err', err);
    }
  }
}
