import { computed, signal } from '@angular/core';
import { followed } from '../../../kit/forms/followed';
import { selectionRow, type SelectionRow } from '../../../kit/inputs/selection-row';
import type { Permission } from '../../../records/staff/permission';

/** What somebody may do with one kind of record: "v1.clients" with "read", "create" and so on. */
export class PermissionGroup {
  readonly rows: SelectionRow<Permission>[] = [];
  /** Whether its permissions show below its name. */
  readonly isOpen = signal(false);
  readonly isTicked = computed(() => this.rows.every((row) => followed(row).controls.selected.value));

  constructor(readonly name: string) {}

  get isPartlyTicked(): boolean {
    return !this.isTicked() && this.getTicked().length > 0;
  }

  getTicked(): Permission[] {
    return this.rows.flatMap(({ controls }) => (controls.selected.value ? [controls.resource.value] : []));
  }

  /** A group that holds nothing to decide any more folds up. */
  tickAll(isTicked: boolean): void {
    for (const row of this.rows) row.controls.selected.setValue(isTicked);
    this.isOpen.set(!isTicked);
  }
}

/** Everything before the last dot names the group, the rest what may be done there. */
export function splitPermission(name: string): { group: string; action: string } {
  const dot = name.lastIndexOf('.');
  return { group: name.slice(0, Math.max(dot, 0)), action: name.slice(dot + 1) };
}

/** In the order of the list. `joinsAll` also joins permissions between which another group stands. */
export function groupPermissions(
  permissions: readonly Permission[],
  held: readonly { id: string }[],
  joinsAll: boolean,
): PermissionGroup[] {
  const ids = new Set(held.map(({ id }) => id));
  const groups: PermissionGroup[] = [];
  for (const permission of permissions) {
    const { group: name, action } = splitPermission(permission.attributes.name);
    const open = joinsAll ? groups.find((group) => group.name === name) : groups.at(-1);
    const group = open?.name === name ? open : new PermissionGroup(name);
    if (group !== open) groups.push(group);
    group.rows.push(selectionRow(permission, action, ids.has(permission.id)));
  }
  return groups;
}
