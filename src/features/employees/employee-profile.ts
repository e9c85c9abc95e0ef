import { computed, DestroyRef, Directive, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Subscription } from 'rxjs';
import type { Logger } from '../../core/log/logger';
import { ToastService } from '../../core/toast/toast.service';
import { isCutOff, quietly } from '../../json-api/guarding';
import { followChanges } from '../../json-api/record-changes';
import { isAnswerLost } from '../../json-api/saving/lost-answer';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { EmployeesService, type Employee } from '../../records/staff/employee';
import { EmployeePermissionsFormService } from './permissions/employee-permissions-form.service';

/** What the profiles of both layouts have in common: one employee to look at. */
@Directive()
export abstract class EmployeeProfile {
  /** A copy of the profile's own: at first what is known already, then the server's answer. */
  protected readonly employee = signal<Employee | null>(null);
  /** Who can sign in and may do nothing yet. What is still on its way may lack the permissions. */
  protected readonly lacksPermissions = computed(() => {
    const employee = this.employee();
    return !!employee?.loaded && employee.permissionAccess() && !employee.relationships.permissions.data.length;
  });
  protected readonly granting = signal<Promise<void> | null>(null);

  protected abstract readonly logger: Logger;
  /** What the user is told when there is no such employee. */
  protected abstract readonly notFound: string;
  protected readonly icons = IconsEnum;
  protected readonly employeeId = inject(ActivatedRoute).snapshot.paramMap.get('id')!;
  protected readonly employees = inject(EmployeesService);
  protected readonly router = inject(Router);
  private readonly permissions = inject(EmployeePermissionsFormService);
  private readonly toasts = inject(ToastService);
  private readonly destroyRef = inject(DestroyRef);
  private loading = Subscription.EMPTY;
  /** The server has answered once. */
  private isThere = false;

  constructor() {
    followChanges([this.employees], ({ id, kind }) => {
      if ((!id || id === this.employeeId) && kind !== 'deleted') quietly(() => this.load());
    });
  }

  protected load(): void {
    this.loading.unsubscribe();
    this.loading = this.employees
      .get(this.employeeId, { include: ['avatar', 'phoneCountry', 'locations', 'services', 'permissions'] })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (employee) => {
          this.isThere ||= employee.loaded;
          // Of somebody who was never seen before nothing is known until the server answers.
          if (employee.loaded || employee.attributes.first_name) this.employee.set(employee);
        },
        error: (err: unknown) => {
          this.logger.error('err', err);
          // He was there a moment ago, and is only not shown anew.
          if (this.isThere) return;
          // Without a connection or a session nobody knows, and the user has been told.
          if (!isAnswerLost(err) && !isCutOff(err)) this.toasts.error(this.notFound);
          void this.router.navigateByUrl('/employees');
        },
      });
  }

  protected edit(): void {
    void this.employees.openForm(this.employee()!.copy());
  }

  protected openPermissions(): void {
    void this.permissions.open(this.employee()!);
  }

  protected saveFullEmployeePermissions(): void {
    this.granting.set(
      this.employees
        .saveFullEmployeePermissions(this.employee()!)
        .catch((err: unknown) => this.logger.error('err', err)),
    );
  }
}
