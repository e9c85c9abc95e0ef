import { inject, Injectable } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { joinLists } from '../../../json-api/saving/join-lists';
import { AppointmentsService, type Appointment } from '../../../records/appointments/appointment';
import { AppointmentClientsService, type AppointmentClient } from '../../../records/appointments/appointment-client';
import { SalesService, type Sale } from '../../../records/sales/sale';
import { OpenSale } from './open-sale.service';
import type { SaleLists } from './sale-draft';
import { changedLists, choiceOfPayment, choiceOfTip, listsOf } from './sale-lists';
import { saleIncludes, visitIncludes } from './stored-sale';

/** Looks what colleagues did while the form was open, so that no visit is sold twice and no payment is lost. */
@Injectable()
export class SaleColleagues {
  /** An attempt to save whose answer got lost may have reached the server. */
  wasSent = false;
  /** The lists as the server had them when it was last asked. */
  stored?: SaleLists;

  private readonly logger = new Logger('SalesForm');
  private readonly sale = inject(OpenSale);
  private readonly sales = inject(SalesService);
  private readonly visits = inject(AppointmentClientsService);
  private readonly appointments = inject(AppointmentsService);

  /** The view of a visit may have been open for a while: what was booked or moved since is sold too, at its price. */
  async readVisit(appointment: Appointment): Promise<Appointment> {
    try {
      return await lastValueFrom(this.appointments.get(appointment.id, { include: visitIncludes }));
    } catch (err) {
      // The user has been told, and sells what the view has shown.
      this.logger.error('err', err);
      return appointment;
    }
  }

  /** The sale that the visit has by now. */
  async findSale({ id }: AppointmentClient): Promise<Sale | null> {
    const visit = await lastValueFrom(this.visits.get(id, { include: ['sales'] }));
    const sale = visit.getSale();
    return sale?.id ? this.read(sale.id) : null;
  }

  /** Whether the visit of a deleted sale was sold again. */
  async isSoldAgain({ id, relationships }: Sale): Promise<boolean> {
    const visitor = relationships.appointmentClient.data;
    if (!visitor?.id) return false;
    const visit = await lastValueFrom(this.visits.get(visitor.id, { include: ['sales'] }));
    return visit.relationships.sales.data.some((sale) => sale.id !== id && !sale.attributes.deleted_at);
  }

  read(id: string): Promise<Sale> {
    return lastValueFrom(this.sales.get(id, { include: saleIncludes }));
  }

  /**
   * Payments and tips travel as whole lists, and the server deletes what they lack. Gives the sale when somebody has
   * deleted it: it takes no money.
   */
  async joinMoney({ id, attributes }: Sale): Promise<Sale | null> {
    const { stored } = this;
    if (stored && !this.hasNewMoney()) return null;
    const now = await this.read(id);
    if (now.attributes.deleted_at && !attributes.deleted_at) return now;
    // A new sale whose first answer got lost: all that the server has comes from this form.
    this.stored ??= listsOf(now);
    await this.takeMoney(now, this.sale.lists(), stored);
    return null;
  }

  /** Adds the money of the form to what the server has by now. Without `before` all that is stored is new to the form. */
  async takeMoney(now: Sale, mine: SaleLists, before?: SaleLists): Promise<void> {
    const { tips, payments } = listsOf(now);
    const { wasSent } = this;
    this.stored = { items: this.stored!.items, tips, payments };
    await this.sale.takeMoney({
      tips: joinLists({ before: before?.tips ?? [], mine: mine.tips, now: tips, choice: choiceOfTip, wasSent }),
      payments: joinLists({
        before: before?.payments ?? [],
        mine: mine.payments,
        now: payments,
        choice: choiceOfPayment,
        wasSent,
      }),
    });
  }

  hasNewMoney(): boolean {
    const { tips, payments } = this.changed(this.sale.lists());
    return tips !== this.stored!.tips || payments !== this.stored!.payments;
  }

  /** What the user left as it was stays as it was stored, and so out of the save. */
  changed(lists: SaleLists): SaleLists {
    return this.stored ? changedLists(this.stored, lists) : lists;
  }
}
