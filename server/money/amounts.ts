/** Sums are added in cents, or 0.1 + 0.2 leaves a rest. They are kept as texts with two decimals. */
export const cents = (amount: unknown): number => Math.round(Number(amount ?? 0) * 100) || 0;

export const money = (cents: number): string => (cents / 100).toFixed(2);

export const sum = (amounts: unknown[]): string =>
  money(amounts.reduce<number>((total, amount) => total + cents(amount), 0));
