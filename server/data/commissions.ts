/*
 * Sets up commission rules, logs what each sale earned, and pays out enough to leave fixed
 * balances. Every log entry also adds to a running sum per employee, so all logging has to be done
 * before the payouts are worked out. Sums are kept in whole cents and turned into money text when
 * stored.
 */
import type { Context } from '../json-api/context';
import { address, type Row } from '../json-api/store';
import { addDays, businessInstant, today } from '../json-api/time';
import { cents, money } from '../money/amounts';
import type { Cashier, Earning } from './sales';
import type { Salon } from './calendar';

/** What the employees wait for after their payouts. The others have never earned a commission. */
const balances = { martin: '120.00', ivan: '0.00', todor: '-5.00' } as const;

/** Rules of all four kinds, what they have earned, and payouts that leave the balances above. */
export function addCommissions(context: Context, salon: Salon, earnings: Earning[], cashier: Cashier): void {
  const { store } = context;
  const { studio, team, services } = salon;
  // Leaving out the service or the employee stores null for it, which makes the rule apply more
  // widely; the general rule leaves out both.
  const rule = (value: number, commission_type: string, service?: string, employee?: Row) => {
    const target = service ? services.get(service)! : undefined;
    return store.add(
      'commissions',
      { value, commission_type, commissionable_id: target?.id ?? '' },
      { business: studio.id, recipient: employee?.id ?? null, commissionable: target ? address(target) : null },
    );
  };
  const rules = {
    general: rule(10, 'percentage'),
    forService: new Map([
      ['Balayage', rule(12, 'fixed', 'Balayage')],
      ['Blow-dry', rule(3, 'fixed', 'Blow-dry')],
    ]),
    forEmployee: new Map([[team.martin.id, rule(15, 'percentage', undefined, team.martin)]]),
    both: new Map([[`${team.ivan.id} Haircut & beard`, rule(20, 'percentage', 'Haircut & beard', team.ivan)]]),
  };

  // Cents by row object, so the same team rows must be used for logging and for the payouts.
  const earned = new Map<Row, number>();
  const currency = studio.links['currency'] as string;
  const log = (recipient: Row, amount: string, commission: Row, attributes: object, item?: Row) => {
    const { commission_type: type, value } = commission.attributes;
    const links = { recipient: recipient.id, commission: commission.id, model: item?.id ?? null, currency };
    // Copies the type and value into the log, so an entry keeps the terms it was worked out with.
    store.add('commission-logs', { amount, commission_snapshot: { type, value }, ...attributes }, links);
    earned.set(recipient, (earned.get(recipient) ?? 0) + cents(amount));
  };
  const recipients = (Object.keys(balances) as (keyof typeof balances)[]).map((name) => team[name]);
  for (const { item, booked } of earnings) {
    const recipient = recipients.find(({ id }) => booked.links['employees']?.includes(id));
    if (!recipient) continue;
    // Keeps the part before " - ", since the rules go by the plain service name.
    const name = String(item.attributes['name']).split(' - ')[0]!;
    // The most specific rule wins. Martin's Balayage falls under the fixed 12 for the service, not
    // his own 15 percent.
    const commission =
      rules.both.get(`${recipient.id} ${name}`) ??
      rules.forService.get(name) ??
      rules.forEmployee.get(recipient.id) ??
      rules.general;
    const { commission_type: type, value } = commission.attributes;
    // At 15 percent a sale of 4000 cents earns 600; a fixed rule ignores the price.
    const amount =
      type === 'fixed' ? cents(value) : Math.round((cents(item.attributes['total_amount']) * Number(value)) / 100);
    const created_at = businessInstant(studio, String(item.attributes['created_at']), context);
    log(recipient, money(amount), commission, { created_at }, item);
  }
  // A present from the owner, for no sale in particular.
  log(team.martin, '25.00', rules.general, {});

  const now = today('Europe/Sofia');
  for (const [name, balance] of Object.entries(balances) as [keyof typeof balances, string][]) {
    const recipient = team[name];
    recipient.attributes['commission_balance'] = balance;
    // What is paid is the earnings less the balance to be left. A balance of -5.00 therefore pays
    // out 500 cents more than was earned.
    const due = (earned.get(recipient) ?? 0) - cents(balance);
    // In two parts; nobody signed for the second.
    for (const [part, amount] of [Math.floor(due / 2), Math.ceil(due / 2)].entries()) {
      const links: Record<string, string | null> = { location: recipient.links['locations']![0]! };
      if (part) links['employee'] = null;
      const payment = cashier.pay(
        money(-amount),
        addDays(now, part ? -4 : -34),
        1020,
        { description: 'Commission' },
        links,
      );
      const payout = store.add(
        'commission-payments',
        { created_at: payment.attributes['created_at'] },
        { payment: payment.id, recipient: recipient.id, business: studio.id },
      );
      // The payment exists first because the payout needs its id and time, so the link back can
      // only be set now.
      store.link(payment, 'model', address(payout));
    }
  }
}
