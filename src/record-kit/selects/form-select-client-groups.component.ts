/*
 * Offers client groups in a form select, but just to users with the permission to list them. The
 * permission is read once in the constructor and then decides two things: whether the host element
 * is hidden and whether a load goes through to the base class. A permission granted later has no
 * effect on an existing component.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { PermissionsEnum } from '../../records/staff/permissions.enum';
import { SessionService } from '../../session/session.service';
import { ClientGroupsService, type ClientGroup } from '../../records/clients/client-group';
import { parentForm } from '../../kit/inputs/base-form-control';
import { silentAccessor } from '../../kit/inputs/silent-accessor';
import { selectImports } from '../../kit/inputs/select/base-select';
import { RecordSelect, type Answer } from './record-select';

/** Active client groups, for those who may see them. */
@Component({
  selector: 'vn-form-select-client-groups',
  imports: selectImports,
  templateUrl: '../../kit/inputs/select/base-select.html',
  styleUrl: '../../kit/inputs/select/base-select.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  viewProviders: [parentForm],
  providers: [silentAccessor],
  host: { '[hidden]': '!isAllowed' },
})
export class FormSelectClientGroupsComponent extends RecordSelect<ClientGroup> {
  override readonly label = input<string | false>('Client Group');
  override readonly defaultOptionText = input('Please select client group');

  /**
   * Undefined until the constructor body sets it after super(). A load() during the base
   * constructor would therefore count as not allowed.
   */
  protected readonly isAllowed: boolean;
  private readonly service = inject(ClientGroupsService);

  constructor() {
    super('vn-form-select-client-groups');
    this.isAllowed = inject(SessionService).hasPermission(PermissionsEnum.clientGroupsIndex);
  }

  /**
   * Guards the loads that go through this method: without the permission no request is sent, and a
   * warning is logged instead.
   */
  protected override load(): void {
    if (this.isAllowed) super.load();
    else this.logger.warn(`This user does not have permission ${PermissionsEnum.clientGroupsIndex}`);
  }

  protected override request(): Observable<Answer<ClientGroup>> {
    // Reached from load() just when the permission is present.
    return this.service.all({ remotefilter: this.activeOnes(), page: { number: 1, size: 999 } });
  }

  protected override labelOf({ attributes }: ClientGroup): string {
    return attributes.name;
  }
}
