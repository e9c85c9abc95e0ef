import { Injectable } from '@angular/core';
import type { Appointment } from './appointment';
import type { AppointmentStatus } from './appointment-status';
import { AppointmentStatusEnum } from './appointment-status.enum';
import { BaseResource } from '../../json-api/base-resource';
import { BaseService } from '../../json-api/base-service';
import type { Client } from '../clients/client';
import { toMany, toOne } from '../../json-api/relationships';
import type { ReferralSource } from '../clients/referral-source';
import type { Sale } from '../sales/sale';

/** A client who takes part in an appointment. */
export class AppointmentClient extends BaseResource {
  override attributes = {
    /** "business", or "shared_mobile_application" for an online booking. */
    created_channel: '',
    /** What the client wrote with an online booking. */
    client_note: '',
    /** What the client wrote when cancelling. */
    cancellation_reason: '',
  };
  override relationships = {
    client: toOne<Client>(),
    status: toOne<AppointmentStatus>(),
    referralSource: toOne<ReferralSource>(),
    /** The first one checks out this appointment. */
    sales: toMany<Sale>(),
    appointment: toOne<Appointment>(),
  };

  getSale(): Sale | null {
    return this.relationships.sales.data[0] ?? null;
  }

  /** By the client or by the salon. */
  isCancelled(): boolean {
    const { Cancelled, ClientCancelled } = AppointmentStatusEnum;
    return [Cancelled, ClientCancelled].includes(Number(this.relationships.status.data?.id));
  }

  isPaid(): boolean {
    const sale = this.getSale();
    return sale !== null && Number(sale.attributes.balance) >= 0;
  }
}

@Injectable({ providedIn: 'root' })
export class AppointmentClientsService extends BaseService<AppointmentClient> {
  constructor() {
    super('appointment-clients', AppointmentClient);
  }
}
