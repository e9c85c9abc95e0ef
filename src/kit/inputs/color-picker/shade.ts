/** A colour as people look for it: which one (0 to 360), how strong and how bright (both 0 to 1). */
export interface Shade {
  hue: number;
  saturation: number;
  brightness: number;
}

/** "#ff6801" as a shade; `hue` stays in force where a grey has none of its own. */
export function readShade(hex: string, hue = 0): Shade {
  const [red, green, blue] = [1, 3, 5].map((start) => parseInt(hex.slice(start, start + 2), 16) / 255) as [
    number,
    number,
    number,
  ];
  const brightness = Math.max(red, green, blue);
  const range = brightness - Math.min(red, green, blue);
  const sixths = {
    [blue]: 4 + (red - green) / range,
    [green]: 2 + (blue - red) / range,
    [red]: (6 + (green - blue) / range) % 6,
  };
  return {
    hue: range ? sixths[brightness]! * 60 : hue,
    saturation: brightness ? range / brightness : 0,
    brightness,
  };
}

export function writeShade({ hue, saturation, brightness }: Shade): string {
  const part = (offset: number) => {
    const sixth = (offset + hue / 60) % 6;
    const value = brightness * (1 - saturation * Math.max(0, Math.min(sixth, 4 - sixth, 1)));
    return Math.round(value * 255)
      .toString(16)
      .padStart(2, '0');
  };
  return `#${part(5)}${part(3)}${part(1)}`;
}
