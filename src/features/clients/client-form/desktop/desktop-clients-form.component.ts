import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { followed } from '../../../../kit/forms/followed';
import { ClientGroupsService } from '../../../../records/clients/client-group';
import { DesktopModalService } from '../../../../kit/dialogs/desktop-modal/desktop-modal.service';
import { ClientForm } from '../client-form';
import { ClientPicture } from '../client-picture';

/** The client form with all its fields at once. */
@Component({
  selector: 'vn-desktop-clients-form',
  standalone: false,
  templateUrl: './desktop-clients-form.component.html',
  styleUrls: ['../../shared/desktop-person-form.css', './desktop-clients-form.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [ClientPicture],
})
export class DesktopClientsFormComponent extends ClientForm {
  protected readonly isInvalid = computed(() => followed(this.form).invalid);
  private readonly groups = inject(ClientGroupsService);
  protected override readonly frames = inject(DesktopModalService);

  protected readonly addMoreGroups = () => this.groups.openList();
}
