import { inject, Injectable, signal } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { Logger } from '../../../core/log/logger';
import { fromCents, sumMoney, toCents } from '../../../core/money/money';
import { toOne } from '../../../json-api/relationships';
import { DiscountsService } from '../../../records/sales/discount';
import { SalesService } from '../../../records/sales/sale';
import type { Payment } from '../../../records/sales/payment';
import type { SalesItem } from '../../../records/sales/sale-item';
import type { SalesTip } from '../../../records/sales/sale-tip';
import { fillSale, type SaleDraft } from './sale-draft';
import type { SaleSummary } from './sale-totals';

/** Of an item's tax the screen only shows the rate, in percent. */
export interface AppliedTax {
  id?: number | string;
  rate?: number | string | null;
}

interface PricedItem extends Partial<SalesItem['attributes']> {
  tax?: AppliedTax;
  discount?: { id?: number | string };
}

interface Calculation {
  /** Both in the order sent. */
  items: PricedItem[];
  tips: Partial<SalesTip['attributes']>[];
  totals: SaleSummary;
}

/** What the sale in the form comes to, as the server works it out. Only the newest answer counts. */
@Injectable()
export class SaleCalculation {
  /** None before the first answer and after a failure: an amount that may be wrong is not shown. */
  readonly totals = signal<SaleSummary | null>(null);
  readonly isCalculateOnn = signal(false);

  private readonly logger = new Logger('SalesForm');
  private readonly sales = inject(SalesService);
  private readonly discounts = inject(DiscountsService);
  private readonly taxes = new WeakMap<SalesItem, AppliedTax>();
  /** The ids of the discounts that the server chose for this client. */
  private readonly given = new WeakMap<SalesItem, string>();
  private newest = 0;

  /** Writes the answer into the items and tips of the draft. Settles with the request; a failure leaves no totals. */
  async run(draft: SaleDraft): Promise<void> {
    const turn = ++this.newest;
    this.isCalculateOnn.set(true);
    const sale = this.sales.new();
    fillSale(sale, draft);
    try {
      const { data } = await lastValueFrom(this.sales.calculate<{ data: Calculation }>(sale));
      if (turn === this.newest) this.takeOver(data, draft);
    } catch (err) {
      this.logger.error('err', err);
      if (turn === this.newest) this.totals.set(null);
    }
    if (turn === this.newest) this.isCalculateOnn.set(false);
  }

  /** At once: until the server answers, what was just paid would seem to be still owed. */
  countPayments(taken: readonly Payment[]): void {
    const payments = sumMoney(taken.map(({ attributes }) => attributes.amount));
    this.totals.update(
      (totals) => totals && { ...totals, payments, balance: fromCents(toCents(payments) - toCents(totals.total)) },
    );
  }

  /** For a sale without items: nothing is left to pay. */
  clear(): void {
    this.newest++;
    this.isCalculateOnn.set(false);
    this.totals.update((totals) => totals && { ...totals, balance: 0 });
  }

  taxOf(item: SalesItem): AppliedTax | null {
    const stored = item.relationships.tax.data;
    return this.taxes.get(item) ?? (stored ? { id: stored.id, rate: stored.attributes.rate } : null);
  }

  /** Somebody else gets other discounts. What the user chose himself stays. */
  forgetGivenDiscounts(items: readonly SalesItem[]): void {
    for (const item of items) {
      const { data } = item.relationships.discount;
      if (data && data.id === this.given.get(item)) item.relationships.discount = toOne();
    }
  }

  private takeOver({ items, tips, totals }: Calculation, draft: SaleDraft): void {
    for (const [place, item] of draft.items.entries()) if (items[place]) this.price(item, items[place]);
    for (const [place, tip] of draft.tips.entries()) if (tips[place]) tip.fillAttributes(tips[place]);
    this.totals.set(totals);
  }

  private price(item: SalesItem, priced: PricedItem): void {
    item.fillAttributes(priced);
    this.taxes.set(item, priced.tax ?? {});
    if (!priced.discount?.id) return;
    const id = String(priced.discount.id);
    if (item.relationships.discount.data === undefined) this.given.set(item, id);
    const discount = this.discounts.partOf(id);
    discount.fillAttributes(priced.discount);
    item.relationships.discount.data = discount;
  }
}
