import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { ask, askWhatMatters } from '../../../json-api/guarding';
import { AppointmentsService, type Appointment } from '../../../records/appointments/appointment';
import { AppointmentClientsService } from '../../../records/appointments/appointment-client';
import { SalesService, type Sale } from '../../../records/sales/sale';
import type { SaleDraft, SaleLists } from './sale-draft';
import { changedLists, isAsLeft, joinSales, listsOf, sentLists, type SentLists } from './sale-lists';
import { saleIncludes, visitIncludes } from './stored-sale';

/** Looks what colleagues did while the form was open, so that no visit is sold twice and no money or item is lost. */
@Injectable()
export class SaleColleagues {
  /** The lists as the server had them when it was last asked. */
  stored?: SaleLists;
  /** What an attempt to save whose answer got lost may have made of the sale. */
  private sent?: SentLists & { clientId?: string };

  private readonly sales = inject(SalesService);
  private readonly visits = inject(AppointmentClientsService);
  private readonly appointments = inject(AppointmentsService);

  /** The view of a visit may have been open for a while: what was booked or moved since is sold too, at its price. */
  async readVisit(appointment: Appointment): Promise<Appointment> {
    const visit = await ask(() => this.appointments.get(appointment.id, { include: visitIncludes })).catch(
      () => undefined,
    );
    return visit ?? appointment;
  }

  /** With the sales that they have by now. */
  readVisitors({ id }: Appointment): Observable<Appointment> {
    return this.appointments.get(id, { include: ['clients.sales'] });
  }

  /** Whether the visit of a deleted sale was sold again. */
  async isSoldAgain({ id, relationships }: Sale): Promise<boolean> {
    const visitor = relationships.appointmentClient.data;
    if (!visitor?.id) return false;
    const visit = await askWhatMatters(() => this.visits.get(visitor.id, { include: ['sales'] }));
    return !!visit?.relationships.sales.data.some((sale) => sale.id !== id && !sale.attributes.deleted_at);
  }

  read(id: string): Observable<Sale> {
    return this.sales.get(id, { include: saleIncludes });
  }

  rememberLost({ client, ...lists }: SaleDraft): void {
    this.sent = { ...sentLists(lists), clientId: client?.id };
  }

  /** What the form and its stored sale have become together. To call before the form shows that sale. */
  join(sale: Sale, mine: SaleLists, clientId?: string): { lists: SaleLists; isNews: boolean } {
    const versions = { before: this.stored, now: listsOf(sale), sent: this.sent };
    const isForOther = ![clientId, this.sent?.clientId].includes(sale.relationships.client.data?.id);
    const isNews = isForOther || !isAsLeft(versions);
    const lists = joinSales({ ...versions, mine });
    this.sent = undefined;
    return { lists, isNews };
  }

  /**
   * The visit has been sold: by a lost attempt of this form, which counts as it was left, or by somebody else. Then only the
   * money that was taken here is new.
   */
  joinVisit(sale: Sale, mine: SaleLists): { lists: SaleLists; isOwn: boolean; mayBeOwn: boolean } {
    const mayBeOwn = !!this.sent;
    const { lists, isNews } = this.join(sale, mine);
    const isOwn = mayBeOwn && !isNews;
    return { lists: isOwn ? lists : { ...lists, items: listsOf(sale).items }, isOwn, mayBeOwn };
  }

  /** Whether a save would change the lists, or would have to repeat what a lost one has changed. */
  hasChanges(lists: SaleLists): boolean {
    const { stored, sent } = this;
    if (!stored || sent) return true;
    const changed = this.changed(lists);
    return (['items', 'tips', 'payments'] as const).some((name) => changed[name] !== stored[name]);
  }

  hasNewPayments(lists: SaleLists): boolean {
    return this.stored ? this.changed(lists).payments !== this.stored.payments : !!lists.payments.length;
  }

  /** Whether the server may have what the form says, although it did not answer. */
  mayHaveArrived(): boolean {
    return !!this.sent;
  }

  /** What the user left as it was stays as it was stored, and so out of the save. */
  changed(lists: SaleLists): SaleLists {
    return this.stored ? changedLists(this.stored, lists) : lists;
  }
}
