/*
 * Checks the search for an expense whose creation got no answer, against a server that returns one
 * payment with another amount.
 */
import { TestBed } from '@angular/core/testing';
import { startServices } from '../../testing/records';
import { PaymentsService } from './payment';

it.each([
  ['what a colleague has taken for a sale', '26.00', false],
  ['an expense that a colleague may have corrected', '-13.00', true],
])('an expense whose answer got lost may have become %s', async (_what, amount, mayHaveArrived) => {
  const server = startServices();
  const payments = TestBed.inject(PaymentsService);
  const expense = payments.new();
  expense.fillAttributes({ amount: -12.5, paid_at: '2026-03-02 10:00:00' });
  const outcome = payments.lookForCreated(expense, 7);
  const attributes = { amount, paid_at: '2026-03-02T10:00:00.000Z' };
  // Neither amount equals -12.50, so nothing is found. The sign decides the rest: 2600 cents fails
  // the `mayBecome` check, -1300 passes it.
  server.next(server.requests()[0]!).flush({ data: [{ type: 'payments', id: '8', attributes }] });
  await expect(outcome).resolves.toEqual({ found: undefined, mayHaveArrived });
});
