import type { LocalPrice, PriceOption, PriceValues } from './price-option';

interface Versions<Price> {
  /** What the user began with. */
  before: readonly Price[];
  mine: readonly Price[];
  /** What the server has by now. */
  now: readonly Price[];
}

/** The present variants with what one user has changed: what others have changed meanwhile stays. */
export function joinPrices(versions: Versions<PriceOption>): PriceOption[] {
  return join(
    versions,
    ({ id }) => id,
    (present, mine, before) => {
      const children = { before: before?.children ?? [], mine: mine.children, now: present.children };
      return { ...joinValues(present, mine, before), children: join(children, placeOf, joinValues) };
    },
  );
}

function join<Price>(
  { before, mine, now }: Versions<Price>,
  keyOf: (price: Price) => string,
  joinPair: (present: Price, mine: Price, before: Price | undefined) => Price,
): Price[] {
  const find = (prices: readonly Price[], price: Price) => prices.find((other) => keyOf(other) === keyOf(price));
  const kept = now.flatMap((price) => {
    const [own, old] = [find(mine, price), find(before, price)];
    if (own) return joinPair(price, own, old);
    return old ? [] : price;
  });
  return [...kept, ...mine.filter((price) => !find(now, price) && !find(before, price))];
}

/** A place has one price for everybody there, and one for each employee. */
function placeOf({ location, employee }: LocalPrice): string {
  return `${location?.id}/${employee?.id}`;
}

function joinValues<Price extends PriceValues>(present: Price, mine: Price, before: Price | undefined): Price {
  const names = ['name', 'duration', 'price_type', 'price', 'old_price'] as const;
  const changed = names.filter((name) => mine[name] !== before?.[name]);
  return { ...present, ...Object.fromEntries(changed.map((name) => [name, mine[name]])) };
}
