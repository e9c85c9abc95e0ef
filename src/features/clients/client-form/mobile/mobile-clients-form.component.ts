import { ChangeDetectionStrategy, Component, inject, Injector, model } from '@angular/core';
import { Router } from '@angular/router';
import { DialogOpener, sliding } from '../../../../kit/dialogs/dialog-opener';
import type { JsonApiDocument } from '../../../../json-api/document';
import type { FormOutcome } from '../../../../kit/forms/record-form';
import { ClientAdditionalInfoComponent } from '../additional/client-additional-info.component';
import { ClientForm } from '../client-form';
import { copyAdditionalFields, takeAdditionalFields, type AdditionalFields } from '../client-form-fields';
import { ClientPicture } from '../client-picture';

/** The client form on phones. What is rarely needed stands in a dialog of its own. */
@Component({
  selector: 'vn-mobile-clients-form',
  standalone: false,
  templateUrl: './mobile-clients-form.component.html',
  styleUrls: ['../../shared/phone-person-form.css', './mobile-clients-form.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [ClientPicture],
})
export class MobileClientsFormComponent extends ClientForm {
  /** Openers say it; nothing here depends on it. */
  readonly checkFirstClient = model<boolean | null>(null);

  private readonly dialogs = inject(DialogOpener);
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);

  openAdditional(): void {
    const group = copyAdditionalFields(this.form);
    this.dialogs
      .openDialog<ClientAdditionalInfoComponent, AdditionalFields>(
        ClientAdditionalInfoComponent,
        { group },
        sliding,
        this.injector,
      )
      .then(
        (edited) => takeAdditionalFields(this.form, edited),
        () => undefined,
      );
  }

  protected override finish(outcome: FormOutcome, answer?: JsonApiDocument): void {
    super.finish(outcome, answer);
    if (outcome !== 'deleted') return;
    if (!this.router.url.startsWith('/clients')) {
      // Dialogs of another page would cover the list. Whoever is filling in a booking goes on with it.
      if (this.modalService.holdChanges()) return;
      this.closeAll();
    }
    void this.router.navigateByUrl('/clients');
  }
}
