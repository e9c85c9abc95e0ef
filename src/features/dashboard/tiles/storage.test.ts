/*
 * Pins down the texts for the used share and for byte counts where rounding, a missing limit or
 * the change of unit decides.
 */
import { usedShare, writeBytes } from './storage';

describe('the room for pictures', () => {
  // 699,960,000 gives 69.996, which rounds to 70.00. A limit of 0 or none makes the division not
  // finite, so the share is 0.00.
  it.each([
    [{ used: 700_000_000, limit: 1_000_000_000 }, '70.00'],
    [{ used: 699_900_000, limit: 1_000_000_000 }, '69.99'],
    [{ used: 699_960_000, limit: 1_000_000_000 }, '70.00'],
    [{ used: 5, limit: 0 }, '0.00'],
    [{}, '0.00'],
  ])('of %j is filled to %s percent', (entry, share) => expect(usedShare(entry)).toBe(share));

  // One byte under a gigabyte still reads in megabytes: 999.999999 rounds to 1,000.
  it.each([
    [1_500_000_000, '1.50GB'],
    [1_000_000_000, '1.00GB'],
    [999_999_999, '1,000MB'],
    [300_000_000, '300MB'],
    [0, '0MB'],
  ])('of %i bytes reads %s', (count, text) => expect(writeBytes(count)).toBe(text));
});
