/*
 * Records four rounds of rent, power and supplies under the card method, then ten small coffee
 * payments from the cash register, dated back from today in Sofia. Amounts go to `cashier.pay` as
 * negative text, while location, payment method and category travel as ids.
 */
import { addDays, today } from '../json-api/time';
import type { Row } from '../json-api/store';
import type { Tills } from './catalogues';
import type { Cashier } from './sales';

/** Every month the same bills, every ten days a small one from the register. */
export function addExpenses(cashier: Cashier, { cash, card, categories, frontDesk }: Tills, location: Row): void {
  const now = today('Europe/Sofia');
  // Categories are taken by position, so their order in `Tills` must stay rent, supplies, power,
  // coffee.
  const [rent, supplies, power, coffee] = categories.map(({ id }) => id) as [string, string, string, string];
  const place = { location: location.id };
  for (const month of [4, 3, 2, 1]) {
    // A month counts as 29 days, which gives 116, 87, 58 and 29 days ago, oldest first.
    const day = addDays(now, -month * 29);
    const byTransfer = { ...place, paymentMethod: card.id };
    cashier.pay(
      '-1200.00',
      day,
      570,
      { description: 'Lake Street', reference: `R-${month}` },
      { ...byTransfer, paymentCategory: rent },
    );
    cashier.pay('-184.37', day, 575, { description: 'Фактура за ток' }, { ...byTransfer, paymentCategory: power });
    cashier.pay(
      '-212.50',
      addDays(day, 5),
      600,
      { description: 'Colours and gloves' },
      { ...byTransfer, paymentCategory: supplies },
    );
  }
  for (let offset = -95; offset < 0; offset += 10) {
    const fromRegister = { ...place, paymentMethod: cash.id, cashRegister: frontDesk.id, paymentCategory: coffee };
    cashier.pay('-12.50', addDays(now, offset), 555, { description: 'Coffee beans' }, fromRegister);
  }
}
