// What a service costs that several employees perform. The form proposes it and the server books it: each has its own
// rule, and both are held to this table.

export type Terms = [price: string | null, type: 'fixed' | 'from' | 'free'];

export const usualPrice: Terms = ['20.00', 'fixed'];

export const place = '7';

/** In that place, by employee. The last one is for everybody else. */
export const localPrices: [employee: string, ...Terms][] = [
  ['1', '10.01', 'from'],
  ['2', '10.02', 'fixed'],
  ['3', null, 'free'],
  ['', '24.00', 'fixed'],
];

export const jointPrices: [way: string, employees: string[], location: string, ...Terms][] = [
  ['multiple_sum_prices', [], place, '24.00', 'fixed'],
  ['multiple_sum_prices', ['1'], place, '10.01', 'from'],
  ['multiple_sum_prices', ['9', '1'], place, '34.01', 'from'],
  ['multiple_sum_prices', ['9', '1'], 'elsewhere', '40.00', 'fixed'],
  ['multiple_sum_prices', ['3', '2'], place, '10.02', 'fixed'],
  ['multiple_min_price', ['9', '2'], place, '10.02', 'fixed'],
  ['multiple_max_price', ['1', '9', '2'], place, '24.00', 'from'],
  ['multiple_avg_price', ['9', '2'], place, '17.01', 'fixed'],
  ['multiple_avg_price', ['1', '2'], place, '10.02', 'from'],
  ['single', ['2', '1'], place, '10.02', 'fixed'],
];
