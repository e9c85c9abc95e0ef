/*
 * Whole amounts stay numbers and others become strings; toBe tells 25 from "25".
 */
import { fieldAmount } from './field-amount';

describe('an amount in a field', () => {
  it.each([
    [1250, '12.50'],
    [5, '0.05'],
    [2500, 25],
    [0, 0],
  ])('of %s cents reads %s', (cents, amount) => {
    expect(fieldAmount(cents)).toBe(amount);
  });
});
