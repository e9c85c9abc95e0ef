/*
 * Checks that colours survive the round trip through a shade, and that a grey takes the hue it is
 * handed.
 */
import { readShade, writeShade } from './shade';

describe('shades', () => {
  it('give back the very colour that they were read from', () => {
    const colours = ['#ff6801', '#02d084', '#0293e3', '#eb134c', '#abb8c3', '#000000', '#ffffff', '#ff0000', '#00ffff'];

    expect(colours.map((colour) => writeShade(readShade(colour)))).toEqual(colours);
  });

  it('keep their hue on the way through grey', () => {
    // Equal channels leave a range of 0, so the given 210 is returned.
    expect(readShade('#808080', 210).hue).toBe(210);
  });
});
