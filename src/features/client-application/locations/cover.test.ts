/*
 * Checks which picture becomes the cover. The row with 450 and 900 fixes the border: a width that
 * equals the cover's is not enough.
 */
import { Media } from '../../../records/media';
import { getSpecificSrcset } from './cover';

describe('the cover of a location', () => {
  it.each([
    [[150, 300, 600, 1200], '600.jpg'],
    [[300, 150], '300.jpg'],
    [[450, 900], '900.jpg'],
    [[], null],
  ])('of the widths %j is %s', (widths, expected) => {
    const picture = new Media();
    const responsive = Object.fromEntries(widths.map((width) => [width, `${width}.jpg`]));
    picture.attributes = { ...picture.attributes, url: 'own.jpg', responsive };
    expect(getSpecificSrcset(picture)).toBe(expected);
  });

  // An array in `responsive` leads to the picture's own address, whereas the empty object in the
  // last row above gives null.
  it('is the picture itself when there are no other widths', () => {
    const picture = new Media();
    picture.attributes = { ...picture.attributes, url: 'own.jpg', responsive: [] as never };
    expect([getSpecificSrcset(picture), getSpecificSrcset(undefined)]).toEqual(['own.jpg', null]);
  });
});
