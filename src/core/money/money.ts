/** An amount as the server sends it, "12.50", or as a number. Nothing counts as 0. */
export type Amount = number | string | null | undefined;

/**
 * Whole cents: add, subtract and compare these, since 0.1 + 0.2 is not 0.3 and "10" + "5" is "105". NaN for a text that is
 * no number.
 *
 * Screens and sums must round alike, and screens do it as `toFixed` does, by the exact value of the number: 1.005 lies
 * below the half and gives 100.
 */
export function toCents(amount: Amount): number {
  // Adding 0 takes the sign off a zero, which would read "-0".
  return Math.round(Number(Number(amount ?? 0).toFixed(2)) * 100) + 0;
}

/** 1250 gives 12.5. */
export function fromCents(cents: number): number {
  return cents / 100;
}

export function roundMoney(amount: Amount): number {
  return fromCents(toCents(amount));
}

/** Exact to the cent. What is no number adds nothing. */
export function sumMoney(amounts: readonly Amount[]): number {
  return fromCents(amounts.reduce<number>((sum, amount) => sum + (toCents(amount) || 0), 0));
}

const formats = new Map<string, Intl.NumberFormat>();

/** "€1,240.50", or "1,240.50" without a currency, as the language writes it. Whole numbers have no decimals. */
export function writeNumber(amount: number, language: string, currency?: string): string {
  const decimals = Number.isInteger(amount) ? 0 : 2;
  const key = [language, currency, decimals].join();
  // A chart writes hundreds of them, and a format takes long to make.
  const format =
    formats.get(key) ??
    new Intl.NumberFormat(language, {
      ...(currency ? { style: 'currency', currency } : {}),
      minimumFractionDigits: decimals,
      maximumFractionDigits: 2,
    });
  formats.set(key, format);
  return format.format(amount);
}
