import { readPhoneNumber } from './phone-number';

const country = (iso: string, phone_code: string) => ({ attributes: { iso, phone_code } });
const bulgaria = country('BG', '359');
const italy = country('IT', '39');
const usa = country('US', '1');
const countries = [country('XX', ''), country('BS', '1242'), country('CA', '1'), italy, usa, bulgaria];

describe('reading phone numbers', () => {
  it.each<[written: string, own: typeof bulgaria | null, iso: string | undefined, number: string]>([
    ['0888 123 456', bulgaria, 'BG', '888123456'],
    ['888-123-456', bulgaria, 'BG', '888123456'],
    ['+359 888 123 456', bulgaria, 'BG', '888123456'],
    ['(+359) 0888 123 456', italy, 'BG', '888123456'],
    ['00 359 888 123 456', usa, 'BG', '888123456'],
    ['06 698 1234', italy, 'IT', '066981234'],
    ['+39 06 698 1234', bulgaria, 'IT', '066981234'],
    ['+1 242 555 0101', usa, 'US', '2425550101'],
    ['+1 242 555 0101', bulgaria, 'BS', '5550101'],
    ['+1 202 555 0101', bulgaria, 'CA', '2025550101'],
    // Beside no code the 0 is needed.
    ['0888 123 456', null, undefined, '0888123456'],
  ])('reads %s', (written, own, iso, number) => {
    const found = readPhoneNumber(written, countries, own);
    expect([found?.country?.attributes.iso, found?.number]).toEqual([iso, number]);
  });

  it('finds no country for a code that none has', () => {
    expect(readPhoneNumber('+999 123', countries, bulgaria)).toBeNull();
  });
});
