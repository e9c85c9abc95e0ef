/*
 * Shows an avatar and a title in a button for whatever resource it is given. The class of the
 * resource decides the rest: clients and employees supply their own names and picture, and
 * anything else falls back to its `name` attribute without a picture. Only an employee enables the
 * button, whose click opens the employee's view.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Client } from '../../records/clients/client';
import { Employee, EmployeesService } from '../../records/staff/employee';
import type { BaseResource } from '../../json-api/base-resource';
import { AvatarComponent } from '../../kit/basics/avatar/avatar.component';

/** Heads a sheet that is about a person or a bookable thing. An employee's leads to the employee's page. */
@Component({
  selector: 'vn-action-sheet-resource-avatar',
  imports: [AvatarComponent],
  template: `
    <button class="box" type="button" [disabled]="!employee()" (click)="openView()">
      <span class="ring"><vn-avatar size="large" [name]="title()" [gravatarId]="title()" [src]="getAvatar()" /></span>
      <span class="title">{{ title() }}</span>
    </button>
  `,
  styleUrl: './action-sheet-resource-avatar.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActionSheetResourceAvatarComponent {
  readonly resource = input.required<BaseResource>();

  protected readonly employee = computed(() => {
    const resource = this.resource();
    return resource instanceof Employee ? resource : null;
  });
  /**
   * Clients and employees share `names()` and `getAvatarThumbUrl()`, so both go through here. Null
   * means some other resource.
   */
  private readonly person = computed(() => {
    const resource = this.resource();
    return resource instanceof Client ? resource : this.employee();
  });
  /**
   * A resource that is no person and has no name gives an empty title, not the text "undefined".
   */
  protected readonly title = computed(
    () => this.person()?.names() ?? String((this.resource().attributes as { name?: string }).name ?? ''),
  );
  private readonly employees = inject(EmployeesService);

  protected getAvatar(): string | null {
    return this.person()?.getAvatarThumbUrl() ?? null;
  }

  protected openView(): void {
    const employee = this.employee();
    if (employee) this.employees.openView(employee);
  }
}
