/*
 * Checks how permission names are split into groups and how ticks and folding depend on each
 * other. Small helpers build groups from plain names and turn them back into short strings, so
 * that an expectation shows order, grouping and ticks at once.
 */
import { TestBed } from '@angular/core/testing';
import { PermissionsService } from '../../../records/staff/permission';
import { startServices } from '../../../testing/records';
import { groupPermissions, type PermissionGroup } from './permission-group';

describe('The groups of permissions', () => {
  beforeEach(() => {
    startServices();
  });
  const group = (names: string[], held: string[], joinsAll: boolean) => {
    const permissions = names.map((name) => {
      // The expectations below rely on a permission's id being the name given here, because `held`
      // lists names as ids.
      const permission = TestBed.inject(PermissionsService).partOf(name);
      permission.attributes.name = name;
      return permission;
    });
    const ids = held.map((id) => ({ id }));
    return groupPermissions(permissions, ids, joinsAll);
  };
  // A plus marks a ticked row, as in "v1.clients: read+ merge delete".
  const describeGroup = ({ name, rows }: PermissionGroup) =>
    `${name}: ${rows.map(({ controls }) => controls.name.value + (controls.selected.value ? '+' : '')).join(' ')}`;
  const names = ['v1.clients.read', 'v1.clients.merge', 'v1.sales.read', 'v1.clients.delete', 'plain'];

  it('join what belongs together, in the whole list or side by side', () => {
    expect(group(names, ['v1.clients.read'], true).map(describeGroup)).toEqual([
      'v1.clients: read+ merge delete',
      'v1.sales: read',
      ': plain',
    ]);
    // "delete" stands behind "v1.sales", so it starts a second "v1.clients" group. "plain" has no
    // dot and lands in a group with an empty name.
    expect(group(names, ['v1.clients.delete'], false).map(describeGroup)).toEqual([
      'v1.clients: read merge',
      'v1.sales: read',
      'v1.clients: delete+',
      ': plain',
    ]);
  });

  it('are ticked once all their permissions are, and fold up with that', () => {
    const [clients] = group(names, ['v1.clients.read'], true) as [PermissionGroup];
    const states = () => [clients.isTicked(), clients.isPartlyTicked, clients.isOpen()];
    clients.isOpen.set(true);
    expect(states()).toEqual([false, true, true]);
    clients.tickAll(true);
    expect(states()).toEqual([true, false, false]);
    // Two of three stay ticked. The group is partly ticked again but remains folded, as only
    // `tickAll` moves the fold.
    clients.rows[1]!.controls.selected.setValue(false);
    expect(states()).toEqual([false, true, false]);
    clients.tickAll(false);
    expect(states()).toEqual([false, false, true]);
  });
});
