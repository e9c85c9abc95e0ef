/*
 * Checks how the payments of a sale are merged when the server's list has changed since the form
 * was filled. Each case writes its lists as short text, which is read into payment records, joined
 * by `joinLists` with `choiceOfPayment`, and written back in the same notation. The comparison is
 * on that text, so the order of the result counts as well as ids and amounts.
 */
import { TestBed } from '@angular/core/testing';
import { joinLists } from '../../../json-api/saving/join-lists';
import { PaymentsService, type Payment } from '../../../records/sales/payment';
import { startServices } from '../../../testing/records';
import { choiceOfPayment } from './sale-lists';

describe('the payments of a sale that others take too', () => {
  /** "7: 30" is the stored payment 7 of 30, ": 30" one that is not saved yet. */
  const read = (list: string): Payment[] =>
    list.split(', ').flatMap((text) => {
      // Splitting an empty text still yields one empty piece, which would otherwise become a
      // payment without an amount.
      if (!text) return [];
      const [id = '', amount] = text.split(': ');
      const payment = Object.assign(TestBed.inject(PaymentsService).new(), { id });
      // All payments get the same time, so in these cases it is the amount that tells two choices
      // apart.
      Object.assign(payment.attributes, { amount: Number(amount), paid_at: '2026-12-24 10:00:00' });
      return [payment];
    });

  // `before` is the list as the form was filled, `mine` the user's, `now` the server's, and `sent`
  // what an attempt without an answer had carried. Where both sides changed payment 1, from 10 to
  // 12 and to 15, the server's 15 is expected.
  for (const { when, before, mine, now, saved, sent = '' } of [
    { when: 'nobody else was there', before: '1: 10', mine: '1: 10, : 20', now: '1: 10', saved: '1: 10, : 20' },
    { when: 'a colleague took one', before: '', mine: ': 20', now: '5: 20', saved: ': 20, 5: 20' },
    { when: 'a colleague changed one', before: '1: 10', mine: '1: 10, : 5', now: '1: 15', saved: '1: 15, : 5' },
    { when: 'both changed one', before: '1: 10', mine: '1: 12', now: '1: 15', saved: '1: 15' },
    {
      when: 'a colleague removed one',
      before: '1: 10, 2: 5',
      mine: '1: 10, 2: 5, : 3',
      now: '2: 5',
      saved: '2: 5, : 3',
    },
    { when: 'this user removed one', before: '1: 10, 2: 5', mine: '2: 5', now: '1: 10, 2: 5', saved: '2: 5' },
    { when: 'a colleague removed what this user corrected', before: '1: 20', mine: '1: 30', now: '', saved: '' },
    { when: 'a colleague corrected what this user removed', before: '1: 2', mine: '', now: '1: 3', saved: '1: 3' },
    { when: 'the first attempt had arrived', before: '', sent: ': 20', mine: ': 20', now: '5: 20', saved: '5: 20' },
    {
      when: 'of two alike one had arrived',
      before: '',
      sent: ': 20, : 20',
      mine: ': 20, : 20',
      now: '5: 20',
      saved: '5: 20, : 20',
    },
    { when: 'one that had arrived was corrected', before: '', sent: ': 9', mine: ': 8', now: '5: 9', saved: '5: 8' },
    { when: 'a colleague took another one', before: '', sent: ': 9', mine: ': 9', now: '5: 7', saved: ': 9, 5: 7' },
    { when: 'one that had arrived was taken out', before: '', sent: ': 9', mine: '', now: '5: 9', saved: '' },
    {
      when: 'one was set back to its old amount',
      before: '1: 9',
      sent: '1: 8',
      mine: '1: 9',
      now: '1: 8',
      saved: '1: 9',
    },
  ]) {
    it(`are all kept, each once, when ${when}`, () => {
      // Has to come before `read`, which injects the payments service.
      startServices();
      const lists = { before: read(before), mine: read(mine), now: read(now) };
      // Pairs each record with the choice it was sent with. With ": 9" sent and ": 8" now in the
      // form, the record of 8 maps to the choice of 9, so the stored "5: 9" is recognised and
      // becomes "5: 8". A payment taken out since has no counterpart in `mine`, so the sent record
      // itself is the key.
      const lost = read(sent).map((record, place) => [lists.mine[place] ?? record, choiceOfPayment(record)] as const);
      // The map finds its keys by identity, so it must hold the very records of `lists.mine`, not
      // a second reading of the same text.
      const joined = joinLists({ ...lists, choice: choiceOfPayment, sent: new Map(lost) });
      expect(joined.map(({ id, attributes }) => `${id}: ${attributes.amount}`).join(', ')).toBe(saved);
    });
  }
});
