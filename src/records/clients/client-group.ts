/*
 * Describes groups of clients with the discounts tied to them, and opens their list and their
 * form. Both dialogs ask the same table of rules first, and the action together with the id
 * decides which permissions count. The screens load on demand from the phone module of the
 * clients' feature.
 */
import { inject, Injectable } from '@angular/core';
import { PermissionsEnum } from '../staff/permissions.enum';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Business } from '../business/business';
import { centred, DialogOpener } from '../../kit/dialogs/dialog-opener';
import type { Discount } from '../sales/discount';
import { toMany, toOne } from '../../json-api/relationships';
import { PermissionCheck, type PermissionRule } from '../staff/permission-check';

export class ClientGroup extends BaseResource {
  override attributes = { name: '', active: true, order_index: 0 };
  override relationships = {
    business: toOne<Business>(),
    discounts: toMany<Discount>(),
  };
}

/**
 * The list is asked about with a null id, just as a new group is, which is why its rule has
 * `isNew: true` though nothing is created.
 */
const rules: PermissionRule<'list' | 'form'>[] = [
  {
    isNew: true,
    action: 'list',
    needs: [PermissionsEnum.clientGroupsIndex],
    refusal: 'You`re not allowed to see the client groups.',
  },
  {
    isNew: true,
    action: 'form',
    needs: [PermissionsEnum.clientGroupsCreate],
    refusal: 'You`re not allowed to create a client group.',
  },
  {
    isNew: false,
    action: 'form',
    needs: [PermissionsEnum.clientGroupsRead, PermissionsEnum.clientGroupsUpdate],
    refusal: 'You`re not allowed to update a client group.',
  },
];

/** Their screens come with them: where the feature is loaded, a dialog opens at once. */
const phoneClients = () => import('../../features/clients/mobile/clients.module');

@Injectable({ providedIn: 'root' })
export class ClientGroupsService extends BaseService<ClientGroup> {
  private readonly dialogs = inject(DialogOpener);
  private readonly permissions = inject(PermissionCheck);

  constructor() {
    super('client-groups', ClientGroup);
  }

  /**
   * `id` is null for the list and for a new group. With '7' and 'form' the rule for updating is
   * meant, which names both reading and updating; with null and 'form' the one for creating.
   */
  isAllowedTo(id: string | null, action: 'list' | 'form'): boolean {
    return this.permissions.isAllowed(rules, id, action);
  }

  openList(): Promise<void> {
    return this.dialogs.open({
      isAllowed: () => this.isAllowedTo(null, 'list'),
      modules: [phoneClients],
      screen: () => phoneClients().then(({ ClientGroupsListComponent }) => ClientGroupsListComponent),
      options: centred('md', undefined, true),
    });
  }

  /**
   * Both values reach the form as they are, but only the id takes part in the permission check.
   */
  openForm(clientGroupId: string | null = null, name: string | null = null): Promise<void> {
    return this.dialogs.open({
      isAllowed: () => this.isAllowedTo(clientGroupId, 'form'),
      modules: [phoneClients],
      screen: () => phoneClients().then(({ ClientGroupFormComponent }) => ClientGroupFormComponent),
      inputs: { clientGroupId, name },
      options: centred('md'),
    });
  }
}
