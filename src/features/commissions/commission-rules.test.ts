/*
 * Checks which rule findRule picks when several could hold for a service and an employee, and what
 * comes back when none does. Each row of the table is turned into records of the server's shape,
 * handed over in the given order, and compared by id and value. The id tells a rule made for
 * exactly this pair from one that is only inherited.
 */
import type { Commission } from '../../records/commissions/commission';
import { findRule } from './commission-rules';

type Given = [service: string | number | null, employee: string | null, value: number | string | null, type?: string];

describe('findRule', () => {
  // Ids follow the place in the list, so an expected '4' means the fourth rule given. The type is
  // 'services' unless a fourth entry says otherwise.
  const rulesOf = (given: Given[]) =>
    given.map(([commissionable_id, employee, value, commissionable_type = 'services'], index) => ({
      id: String(index + 1),
      attributes: { commissionable_id, commissionable_type, value, commission_type: 'percentage' },
      relationships: { recipient: { data: employee ? { id: employee } : null } },
    })) as unknown as Commission[];

  const general: Given = [null, null, 10];
  const usual: Given = ['', 'Vera', 12];
  const forService: Given = [7, null, 15];
  const own: Given = ['7', 'Vera', '18.00'];
  // Each differs from service 7 and Vera in one point that must rule it out: another employee,
  // another type with the same id, another employee's usual rule.
  const strange: Given[] = [
    ['7', 'Ivan', 50],
    ['7', null, 60, 'products'],
    ['', 'Ivan', 70],
  ];

  it.each<[string, Given[], service: string, employee: string, id: string, value: number | string | null]>([
    ['the employee’s own for the service', [general, usual, forService, own], '7', 'Vera', '4', '18.00'],
    ['everybody’s for the service, as inherited', [general, usual, forService], '7', 'Vera', '', 15],
    ['everybody’s for the service, as its own', [general, usual, forService], '7', '', '3', 15],
    ['the employee’s usual one', [general, usual], '7', 'Vera', '', 12],
    ['everybody’s usual one', [general], '7', 'Vera', '', 10],
    ['the employee’s usual one, asked for itself', [general, usual], '', 'Vera', '2', 12],
    ['everybody’s usual one in its place', [general], '', 'Vera', '', 10],
    ['everybody’s usual one, asked for itself', [['0', null, 5], general], '', '', '1', 5],
    ['no rule of others', strange, '7', 'Vera', '', null],
    ['a rule that gives nothing', [general, ['7', 'Vera', null]], '7', 'Vera', '2', null],
    ['the first of two', [forService, ['7', null, 20]], '7', '', '1', 15],
    ['no usual one below 0', [[null, null, -5]], '7', '', '', null],
  ])('takes %s', (_rule, given, service, employee, id, value) => {
    expect(findRule(rulesOf(given), service, employee)).toMatchObject({ id, value });
  });

  it('offers a fixed amount where there is no rule', () => {
    expect(findRule([], '7', '')).toEqual({ id: '', value: null, type: 'fixed' });
  });
});
