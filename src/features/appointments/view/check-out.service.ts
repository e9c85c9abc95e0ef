import { inject, Injectable } from '@angular/core';
import { ToastService } from '../../../core/toast/toast.service';
import { AppointmentsService, type Appointment } from '../../../records/appointments/appointment';
import { SalesService } from '../../../records/sales/sale';

/** Leads from an appointment to the sale of its visit. */
@Injectable({ providedIn: 'root' })
export class CheckOut {
  private readonly appointments = inject(AppointmentsService);
  private readonly sales = inject(SalesService);
  private readonly toasts = inject(ToastService);

  /** Settles with the dialog that it opens, if there is anybody who could pay. */
  open(appointment: Appointment): Promise<void> | null {
    const clients = appointment.relationships.clients.data;
    if (clients.length > 1) return this.appointments.openAppointmentClientsList(appointment);
    const sale = clients[0]?.getSale();
    if (sale?.id) return this.sales.openSaleForm(sale.id);
    if (clients[0]) return this.sales.openSaleForm(null, clients[0], appointment);
    this.toasts.error('You need to select clients in the appointment to create a payment.');
    return null;
  }
}
