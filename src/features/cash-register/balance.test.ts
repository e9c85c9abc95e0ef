/*
 * Checks how balances are split and labelled, and what a withdrawal takes out, with rounding to
 * whole cents and the minus sign below one euro.
 */
import { amountLabel, amountParts, withdrawnAmount } from './balance';

describe('the balance of a cash register', () => {
  it.each([
    ['12.996', '13', ',00', '13.00 EUR'],
    [-12.5, '-12', ',50', '-12.50 EUR'],
    ['-0.50', '-0', ',50', '-0.50 EUR'],
    ['1368.05', '1368', ',05', '1,368.05 EUR'],
    ['', '0', ',00', '0.00 EUR'],
    [-0.001, '0', ',00', '0.00 EUR'],
  ])('of %s reads %s%s, in lists %s', (balance, whole, fraction, label) => {
    expect(amountParts(balance)).toEqual([whole, fraction]);
    expect(amountLabel(balance, 'EUR')).toBe(label);
  });

  it.each([
    ['484.50', '100.00', 384.5],
    [0.3, '0.1', 0.2],
    [80, 100, -20],
    ['80.00', null, 80],
  ])('of %s with %s left gives out %s', (balance, left, withdrawn) => {
    // In cents 0.3 less 0.1 is exactly 0.2; plain floating point would give 0.19999999999999998.
    expect(withdrawnAmount(balance, left)).toBe(withdrawn);
  });
});
