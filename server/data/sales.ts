/*
 * Turns completed visits into sales with items, tips and payments, and keeps the balance of the
 * cash register in step. `checkOut` goes through the visits, empties the register when a week has
 * passed and then sells. The earnings it returns tie each sale item to its booked service. Other
 * code can call `pay` on the same object, so that payment numbers and the register continue from
 * where the sales left them. Visits have to come in order of their days, because the date of the
 * next withdrawal only moves forward with them.
 */
import type { Context } from '../json-api/context';
import { address, type Row } from '../json-api/store';
import { addDays } from '../json-api/time';
import { cents, money } from '../money/amounts';
import { calculate } from '../money/calculation';
import { serviceOf } from '../money/sale';
import type { Tills } from './catalogues';
import { Chance } from './chance';
import { at } from './clock';
import { status, type Visit } from './visits';

/** What a booked service brought in. */
export interface Earning {
  item: Row;
  booked: Row;
}

/**
 * The tax goes on every item sold; the discount depends on the client.
 */
export interface Terms {
  tax: Row;
  /** Applies to its own client. */
  discount: Row;
}

/** Most completed visits are paid: each with a sale, sometimes with a tip, some only in part. */
export class Cashier {
  private readonly chance = new Chance(7);
  /**
   * Both counters are raised before use, so the first sale is number 501 and the first payment
   * 801.
   */
  private lastSale = 500;
  private lastPayment = 800;
  private nextWithdrawal = '';

  constructor(
    private readonly context: Context,
    private readonly studio: Row,
    private readonly cashier: Row,
    private readonly tills: Tills,
    private readonly terms: Terms,
  ) {}

  checkOut(visits: Visit[]): Earning[] {
    const completed = visits.filter(({ plan }) => plan.status === status.completed);
    return completed.flatMap((visit) => {
      // Runs before the sale, so what this visit brings stays in the register until the next
      // withdrawal. It also runs for visits that then turn out to be unpaid.
      this.emptyRegister(visit.plan.day);
      // About 8 in 100 completed visits stay without a sale and add nothing to the earnings.
      return this.chance.happens(0.08) ? [] : this.sell(visit);
    });
  }

  /** An expense, or with a sale as `model` what a client pays. */
  pay(amount: string, day: string, minutes: number, attributes: object, links: Record<string, string | null>): Row {
    const { store } = this.context;
    // The sign alone decides: '-40.00' is an expense, '40.00' income, and zero counts as income.
    const payment_type = cents(amount) < 0 ? 'expenses' : 'income';
    // Attributes and links of the caller are spread last and replace the defaults, for instance
    // another employee. An `amount` among them would not reach the register, which is changed by
    // the parameter.
    const payment = store.add(
      'payments',
      {
        amount,
        payment_type,
        paid_at: at(day, minutes),
        local_id: ++this.lastPayment,
        created_at: at(day, minutes),
        ...attributes,
      },
      {
        business: this.studio.id,
        currency: this.studio.links['currency'] ?? null,
        employee: this.cashier.id,
        ...links,
      },
    );
    // Without a register, as with a card, no balance changes. The sum is made in cents, because
    // decimal fractions do not add up exactly.
    const register = links['cashRegister'] && store.find('cash-registers', links['cashRegister']);
    if (register) register.attributes['balance'] = money(cents(register.attributes['balance']) + cents(amount));
    return payment;
  }

  private sell({ booked, entries, plan }: Visit): Earning[] {
    const { store } = this.context;
    const client = plan.clients[0]!;
    const { tax } = this.terms;
    // Compares ids, so the discount needs a `clients` link even if that list is empty.
    const discount = this.terms.discount.links['clients']!.includes(client.id) ? this.terms.discount : undefined;
    // A tip needs an employee to receive it; the check here is what allows the `!` where the tip
    // is stored.
    const tips =
      this.chance.happens(0.12) && plan.employees[0]
        ? [{ value: this.chance.pick([5, 10]), tip_type: 'percentage' }]
        : [];
    const parts = {
      items: booked.map(({ attributes }) => ({ unit_amount: attributes['price'], quantity: 1, discount, tax })),
      tips,
      taxCalculation: 'include',
    };
    // The total has to be known before the payment can be chosen, so the sale is calculated once
    // without payments and again with the one made.
    const { total } = calculate({ ...parts, payments: [] }).totals;
    // About 4 in 100 pay half, rounded to a cent: of 33.33 that is 16.67, which leaves a balance
    // of -16.66.
    const paid = this.chance.happens(0.04) ? money(Math.round(cents(total) / 2)) : total;
    const result = calculate({ ...parts, payments: [paid] });
    const { totals } = result;
    const minutes = plan.start + Number(booked.at(-1)!.attributes['duration']);
    const created_at = at(plan.day, minutes);
    const currency = this.studio.links['currency'] as string;
    const location = plan.location.id;
    const sale = store.add(
      'sales',
      {
        local_id: ++this.lastSale,
        total_amount: totals.total,
        balance: totals.balance,
        discount_amount: totals.discount,
        net_amount: totals.amount,
        tax_amount: totals.tax,
        tips_amount: totals.tips,
        created_at,
      },
      { business: this.studio.id, currency, location, client: client.id, appointmentClient: entries[0]!.id },
    );
    // The calculation gives tips in the order they went in, so the index joins each percentage to
    // its amount.
    for (const [index, tip] of tips.entries()) {
      const links = { sale: sale.id, employee: plan.employees[0]!.id, currency };
      store.add('sale-tips', { ...tip, amount: result.tips[index], created_at }, links);
    }
    const byCard = this.chance.happens(0.5);
    const { cash, card, frontDesk } = this.tills;
    // A sale that comes to nothing gets no payment. Cash goes into the front desk's register,
    // while a card payment names none.
    if (cents(paid)) {
      this.pay(
        paid,
        plan.day,
        minutes,
        {},
        {
          location,
          paymentMethod: byCard ? card.id : cash.id,
          cashRegister: byCard ? null : frontDesk.id,
          model: address(sale),
        },
      );
    }
    // The calculated values are joined by index too, so `booked` must keep the order it had in
    // `parts`. They are spread after the price and quantity and win if they carry the same names.
    return booked.map((service, index) => {
      const { price: unit_amount } = service.attributes;
      const item = store.add(
        'sale-items',
        { name: this.nameOf(service), unit_amount, quantity: 1, ...result.items[index], created_at },
        { sale: sale.id, appointmentService: service.id, tax: tax.id, discount: discount?.id ?? null },
      );
      return { item, booked: service };
    });
  }

  /**
   * 'Balayage' with the price 'Short' becomes 'Balayage - Short'; a price without a name adds no
   * dash.
   */
  private nameOf(booked: Row): string {
    const price = this.context.store.linkedOne(booked, 'servicePrice')!;
    const names = [serviceOf(booked, this.context)?.attributes['name'], price.attributes['name']];
    return names.filter(Boolean).join(' - ');
  }

  /** Once a week everything but the change leaves the register. */
  private emptyRegister(day: string): void {
    const { frontDesk } = this.tills;
    // The first completed visit only sets the date, so a withdrawal comes a week later at the
    // earliest.
    this.nextWithdrawal ||= addDays(day, 7);
    if (day < this.nextWithdrawal) return;
    // Counts from the day of this withdrawal, not from the planned one, so a gap between visits
    // moves the later dates too.
    this.nextWithdrawal = addDays(day, 7);
    const { initial_amount, balance } = frontDesk.attributes;
    // Negative, as money leaves: with 100.00 at the start and 340.00 in the register the log says
    // -240.00. The starting amount plus all payments and logs thus equals the balance.
    const amount = money(cents(initial_amount) - cents(balance));
    frontDesk.attributes['balance'] = initial_amount;
    const links = {
      cashRegister: frontDesk.id,
      user: this.cashier.attributes['user_id'] as string,
      currency: this.studio.links['currency'] as string,
    };
    this.context.store.add('cash-register-logs', { initial_amount, amount, created_at: at(day, 16 * 60) }, links);
  }
}
