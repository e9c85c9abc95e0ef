import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ReactiveFormsModule, type FormArray } from '@angular/forms';
import type { Observable } from 'rxjs';
import { followChanges } from '../../../../json-api/record-changes';
import { PermissionsEnum } from '../../../../records/staff/permissions.enum';
import { IconsEnum } from '../../../../kit/basics/icon/icons.enum';
import { TranslatePipe } from '../../../../core/texts/translator';
import { SessionService } from '../../../../session/session.service';
import { LoadedCheckboxList, type RecordList } from '../../../../record-kit/checkbox-lists/loaded-checkbox-list';
import { FormCheckboxComponent } from '../../../../kit/inputs/checkbox/form-checkbox.component';
import { followed } from '../../../../kit/forms/followed';
import type { SelectionRow } from '../../../../kit/inputs/selection-row';
import { ClientGroupsService, type ClientGroup } from '../../../../records/clients/client-group';
import { FormButtonComponent } from '../../../../kit/basics/button/form-button.component';
import { MessageBoxComponent } from '../../../../kit/basics/message/message-box.component';

/** The active groups of the business, ticked where the client belongs to them. Stands on the form's array of groups. */
@Component({
  selector: 'vn-group-ticks',
  imports: [FormButtonComponent, FormCheckboxComponent, MessageBoxComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './group-ticks.component.html',
  styleUrl: './group-ticks.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupTicksComponent extends LoadedCheckboxList<ClientGroup> {
  /** The groups of the client. */
  readonly selectedGroups = input<readonly ClientGroup[]>([]);
  /** Opens the dialog behind "Add more". */
  readonly addMore = input.required<() => Promise<unknown>>();
  /** Shown as it is: callers translate it. */
  readonly notFound = input('');

  protected override readonly selected = computed(() => ({ data: this.selectedGroups() }));
  protected readonly icons = IconsEnum;
  protected readonly hasPermissionToGroups = inject(SessionService).hasPermission(PermissionsEnum.clientGroupsIndex);
  protected readonly rows = computed(() => [...(followed(this.form) as FormArray<SelectionRow>).controls]);
  private readonly groups = inject(ClientGroupsService);

  constructor() {
    super('vn-group-ticks');
    followChanges([this.groups], () => this.load());
  }

  protected addMoreGroups(): void {
    void this.addMore()();
  }

  protected override load(): void {
    if (this.hasPermissionToGroups) super.load();
    else this.logger.warn(`This user does not have permission ${PermissionsEnum.clientGroupsIndex}`);
  }

  protected override request(business_id: string): Observable<RecordList<ClientGroup>> {
    return this.groups.all({ remotefilter: { active: 1, business_id }, page: { number: 1, size: 9999 } });
  }

  protected override getName({ attributes }: ClientGroup): string {
    return attributes.name;
  }
}
