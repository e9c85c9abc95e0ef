import { ChangeDetectionStrategy, Component, inject, Injector, model } from '@angular/core';
import { Router } from '@angular/router';
import { DialogOpener, sliding } from '../../../../kit/dialogs/dialog-opener';
import { MobileModalService } from '../../../../kit/dialogs/mobile-modal/mobile-modal.service';
import { ClientAdditionalInfoComponent } from '../additional/client-additional-info.component';
import { ClientForm } from '../client-form';
import { copyAdditionalFields, takeAdditionalFields, type AdditionalFields } from '../client-form-fields';
import { ClientPicture } from '../client-picture';

/** The client form on phones. What is rarely needed stands in a dialog of its own. */
@Component({
  selector: 'vn-mobile-clients-form',
  standalone: false,
  templateUrl: './mobile-clients-form.component.html',
  styleUrl: './mobile-clients-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [ClientPicture],
})
export class MobileClientsFormComponent extends ClientForm {
  /** Openers say it; nothing here depends on it. */
  readonly checkFirstClient = model<boolean | null>(null);

  private readonly dialogs = inject(DialogOpener);
  private readonly injector = inject(Injector);
  private readonly loaders = inject(MobileModalService);
  private readonly router = inject(Router);

  openAdditional(): void {
    const group = copyAdditionalFields(this.formGroup);
    this.dialogs
      .openDialog<ClientAdditionalInfoComponent, AdditionalFields>(
        ClientAdditionalInfoComponent,
        { group },
        sliding,
        this.injector,
      )
      .then(
        (edited) => takeAdditionalFields(this.formGroup, edited),
        () => undefined,
      );
  }

  protected override hideLoader(): void {
    this.loaders.hideLoader();
  }

  protected override closeDeleted(): void {
    super.closeDeleted();
    void this.router.navigateByUrl('/clients');
  }
}
