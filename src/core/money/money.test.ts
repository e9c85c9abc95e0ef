/*
 * Pins down how amounts are read, added and rounded, including empty and unreadable ones.
 */
import { roundMoney, sumMoney, toCents, type Amount } from './money';

describe('money', () => {
  // 0.125 is an exact half and goes up to 13. `toBe` tells -0 from 0, so the row of -0.001 also
  // checks the sign.
  it.each<[Amount, number]>([
    ['12.50', 1250],
    [8.35, 835],
    [-12.5, -1250],
    ['12.996', 1300],
    ['19.9900', 1999],
    [1.005, 100],
    [0.125, 13],
    [-0.001, 0],
    ['', 0],
    [null, 0],
    [undefined, 0],
    ['free', NaN],
  ])('reads %j as %d cents', (amount, cents) => {
    expect(toCents(amount)).toBe(cents);
  });

  it.each<[Amount[], number]>([
    [[0.1, 0.2], 0.3],
    [['10', '5.05', null], 15.05],
    [['-40', 50, 'free'], 10],
    [Array<string>(1000).fill('19.99'), 19990],
    [[], 0],
  ])('adds up to the cent', (amounts, sum) => {
    expect(sumMoney(amounts)).toBe(sum);
  });

  it('rounds to cents', () => {
    expect([roundMoney('12.996'), roundMoney(7.104)]).toEqual([13, 7.1]);
  });
});
