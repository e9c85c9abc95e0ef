import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { followed } from '../../../../forms/followed';
import { ClientGroupsService } from '../../../../resources/client-group';
import { DesktopModalService } from '../../../../ui/dialogs/desktop-modal/desktop-modal.service';
import { ClientForm } from '../client-form';
import { ClientPicture } from '../client-picture';

/** The client form with all its fields at once. */
@Component({
  selector: 'vn-desktop-clients-form',
  standalone: false,
  templateUrl: './desktop-client-form.component.html',
  styleUrl: './desktop-client-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [ClientPicture],
})
export class DesktopClientsFormComponent extends ClientForm {
  protected readonly isInvalid = computed(() => followed(this.formGroup).invalid);
  private readonly groups = inject(ClientGroupsService);
  private readonly loaders = inject(DesktopModalService);

  protected readonly addMoreGroups = () => this.groups.openList();

  protected override hideLoader(): void {
    this.loaders.hideLoader();
  }
}
