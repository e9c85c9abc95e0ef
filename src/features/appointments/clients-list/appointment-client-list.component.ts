/*
 * Opens the sale form for the chosen client and lets its outcome decide about this dialog. A
 * completed form saves the dialog as well, without a result of its own; one that is dismissed with
 * a reason passes that reason on.
 */
import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import type { Appointment } from '../../../records/appointments/appointment';
import type { AppointmentClient } from '../../../records/appointments/appointment-client';
import { ClientsService } from '../../../records/clients/client';
import { SalesService } from '../../../records/sales/sale';
import { BaseModal } from '../../../kit/dialogs/base-modal';

/** Asks which client of a group pays. */
@Component({
  selector: 'app-appointment-client-list',
  standalone: false,
  templateUrl: './appointment-client-list.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppointmentClientListComponent extends BaseModal {
  /**
   * Null until the opener sets it; it is read at the moment of checkout.
   */
  readonly appointment = model<Appointment | null>(null);

  private readonly clients = inject(ClientsService);
  private readonly sales = inject(SalesService);

  /** A sale that was left without a word leaves the list open, for the next client. */
  protected checkOut(client: AppointmentClient): void {
    // A client without a sale gives null as the id. Both handlers go into one then, so an error
    // thrown by save is not taken for a dismissed form.
    this.sales.openSaleForm(client.getSale()?.id ?? null, client, this.appointment()).then(
      () => this.save(),
      (reason: unknown) => {
        if (reason) this.activeModalService.dismiss(reason);
      },
    );
  }

  protected clientView(id: string): void {
    void this.clients.openClientsView(id);
  }
}
