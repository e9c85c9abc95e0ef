/*
 * Checks how a stored file writes its size, lists its widths and picks the address of a
 * conversion.
 */
import { Media } from './media';

const media = (attributes: Partial<Media['attributes']>) => {
  const media = new Media();
  Object.assign(media.attributes, attributes);
  return media;
};

describe('Media', () => {
  // The unit changes exactly at 1024. Beyond the last unit the number just grows: three times 1024
  // to the fifth is 3072 TB.
  const sizes: [number, string][] = [
    [0, '0 B'],
    [1023, '1023 B'],
    [1024, '1 kB'],
    [1536, '1.5 kB'],
    [1048576, '1 MB'],
    [1024 ** 5 * 3, '3072 TB'],
  ];
  for (const [size, text] of sizes) {
    it(`writes ${size} bytes as ${text}`, () => expect(media({ size }).humanFileSize()).toBe(text));
  }

  it('lists its widths from the widest down', () => {
    // Integer keys are iterated in ascending order, which the method reverses.
    expect(media({ responsive: { 320: 'a', 640: 'b' } }).getSrcsetMedia()).toBe('b 640w, a 320w');
    // The server sends an empty list where there are none.
    expect(media({ responsive: [] as never }).getSrcsetMedia()).toBe('');
  });

  it('shows the file itself until the small picture is made', () => {
    // "other" does not exist and falls back to the file, but "thumbnail" exists with an empty
    // address and gives null.
    const picture = media({ url: 'full', conversions: { avatar: { url: 'small' }, thumbnail: { url: '' } } });
    expect(['avatar', 'other', 'thumbnail'].map((name) => picture.getConversionUrl(name))).toEqual([
      'small',
      'full',
      null,
    ]);
  });
});
