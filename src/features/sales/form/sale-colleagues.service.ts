import { inject, Injectable } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { AppointmentClientsService, type AppointmentClient } from '../../../records/appointments/appointment-client';
import { SalesService, type Sale } from '../../../records/sales/sale';
import type { SaleLists } from './sale-draft';
import { choiceOfPayment, choiceOfTip, joinLists, listsOf } from './sale-lists';
import { saleIncludes } from './stored-sale';

/** Looks what colleagues did while the form was open, so that no visit is sold twice and no payment is lost. */
@Injectable()
export class SaleColleagues {
  /** An attempt to save whose answer got lost may have reached the server. */
  wasSent = false;

  private readonly sales = inject(SalesService);
  private readonly visits = inject(AppointmentClientsService);

  /** The sale that the visit has by now. */
  async findSale({ id }: AppointmentClient): Promise<Sale | null> {
    const visit = await lastValueFrom(this.visits.get(id, { include: ['sales'] }));
    const sale = visit.getSale();
    return sale?.id ? this.read(sale.id) : null;
  }

  read(id: string): Promise<Sale> {
    return lastValueFrom(this.sales.get(id, { include: saleIncludes }));
  }

  /** The money of the form together with what the server has by now. */
  join(now: Sale, mine: SaleLists, before?: SaleLists): Pick<SaleLists, 'tips' | 'payments'> {
    const { tips, payments } = listsOf(now);
    const { wasSent } = this;
    return {
      tips: joinLists({ before: before?.tips ?? [], mine: mine.tips, now: tips, choice: choiceOfTip, wasSent }),
      payments: joinLists({
        before: before?.payments ?? [],
        mine: mine.payments,
        now: payments,
        choice: choiceOfPayment,
        wasSent,
      }),
    };
  }
}
