/*
 * Checks what SaleCalculation does with the server's answers: where they are written, which one
 * counts, what a failure leaves behind and which discounts survive a change of client. The cases
 * start a run without awaiting it, answer its request by hand and only then await it, because a
 * run settles only once its request has.
 */
import { TestBed } from '@angular/core/testing';
import { DiscountsService } from '../../../records/sales/discount';
import { SalesItemsService } from '../../../records/sales/sale-item';
import { startServices } from '../../../testing/records';
import { SaleCalculation } from './sale-calculation.service';
import type { SaleDraft } from './sale-draft';

describe('what a sale comes to', () => {
  const request = 'POST v1/sales/calculate';
  const start = () => {
    const server = startServices();
    // Built by hand inside an injection context, since its fields call inject().
    const calculation = TestBed.runInInjectionContext(() => new SaleCalculation());
    const [cut, colour] = ['Cut', 'Colour'].map((name) => {
      const item = TestBed.inject(SalesItemsService).new();
      Object.assign(item.attributes, { name, unit_amount: 10 });
      return item;
    });
    const run = (...items: SaleDraft['items']) =>
      calculation.run({
        items,
        tips: [],
        payments: [],
        location: null,
        client: null,
        appointmentClient: null,
        business: null,
      });
    const answer = (total: string, ...items: object[]) => ({
      data: { items, tips: [], totals: { total, balance: total } },
    });
    return { server, calculation, cut: cut!, colour: colour!, run, answer };
  };

  it('goes to the items that were sent, and only the newest answer counts', async () => {
    const { server, calculation, cut, colour, run, answer } = start();
    const first = run(cut, colour);
    const second = run(colour);
    server.requests();
    // Both requests are open at once, so the test can answer them in reverse order.
    const [late, newest] = [server.next(request), server.next(request)];
    newest.flush(answer('8.00', { name: 'Colour', unit_amount: '8.00' }));
    await second;
    // Belongs to turn 1 while the newest is 2, so it is dropped. Otherwise Cut would cost 90.00
    // and the total would be 99.00.
    late.flush(answer('99.00', { name: 'Cut', unit_amount: '90.00' }, { name: 'Wrong', unit_amount: '9.00' }));
    await first;

    expect([cut, colour].map(({ attributes }) => [attributes.name, attributes.unit_amount])).toEqual([
      ['Cut', 10],
      ['Colour', '8.00'],
    ]);
    expect([calculation.totals()?.total, calculation.isCalculateOnn()]).toEqual(['8.00', false]);
  });

  it('is not known after a failure', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const { server, calculation, cut, run, answer } = start();
    const done = run(cut);
    // Succeeds first, so that there are totals which the failure has to remove; null alone would
    // also be the initial state.
    server.next(request).flush(answer('10.00', {}));
    await done;
    const failed = run(cut);
    server.next(request).flush(null, { status: 500, statusText: 'Server Error' });
    await failed;
    expect([calculation.totals(), calculation.isCalculateOnn()]).toEqual([null, false]);
  });

  it('takes the discount of one client from the next, but leaves the one that the user chose', async () => {
    const { server, calculation, cut, colour, run, answer } = start();
    // Chosen before the run, so the service does not note it as given, although the server answers
    // with the same id.
    colour.relationships.discount.data = TestBed.inject(DiscountsService).partOf('7');
    const done = run(cut, colour);
    const discount = { id: 7, discount_type: 'percentage', amount: '10.00' };
    server.next(request).flush(answer('18.00', { name: 'Cut', discount }, { name: 'Colour', discount }));
    await done;
    expect(cut.relationships.discount.data?.id).toBe('7');

    calculation.forgetGivenDiscounts([cut, colour]);
    // The relationship has to be absent from the request and not merely empty, so that the server
    // can choose again.
    expect(cut.toRequest().relationships).not.toHaveProperty('discount');
    expect(colour.relationships.discount.data?.id).toBe('7');
  });
});
