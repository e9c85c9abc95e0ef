import { ChangeDetectionStrategy, Component, computed, inject, model } from '@angular/core';
import { ClientGroupsService } from '../../../../records/clients/client-group';
import { BaseModal } from '../../../../kit/dialogs/base-modal';
import type { AdditionalFields } from '../client-form-fields';

/** The rarely needed fields of the client form on phones. It works on a copy and gives it back when it is saved. */
@Component({
  selector: 'app-additional',
  standalone: false,
  templateUrl: './client-additional-info.component.html',
  styleUrl: './client-additional-info.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientAdditionalInfoComponent extends BaseModal {
  readonly group = model.required<AdditionalFields>();

  /** As they were when the dialog opened. */
  protected readonly tickedGroups = computed(() =>
    this.group()
      .controls.groups.getRawValue()
      .flatMap(({ selected, resource }) => (selected ? [resource] : [])),
  );
  private readonly groups = inject(ClientGroupsService);

  protected readonly addMoreGroups = () => this.groups.openForm();

  update(): void {
    this.save(this.group());
  }
}
