/** Turns "f80" or "ff8800" and a percentage into a colour for styles; nothing without a colour. */
export function hexToRgbA(color: string | null | undefined, percent: number): string | null {
  const digits = color?.length === 3 ? Array.from(color, (digit) => digit + digit).join('') : color;
  if (!digits || !/^[\da-f]{6}$/i.test(digits)) return null;
  const parts = [0, 2, 4].map((start) => parseInt(digits.slice(start, start + 2), 16));
  return `rgba(${parts.join(',')},${percent / 100})`;
}
