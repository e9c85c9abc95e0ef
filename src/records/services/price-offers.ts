import type { FoundPrice, PriceType, ServicePrice } from './service-price';

/** The cheapest of all that a location's employees ask for; nothing when nobody there has a price of his own. */
export function cheapestOffer(base: ServicePrice, locationId: string): FoundPrice | undefined {
  const offers = offersAt(base, locationId);
  const [first, ...others] = offers;
  if (!first) return undefined;
  const cheapest = others.reduce(
    (best, offer) => (Number(offer.attributes.price) < Number(best.attributes.price) ? offer : best),
    first,
  );
  return cheapest.found(combinedType(offers));
}

/** What employees without a price of their own ask for is the location's price, or the usual one. */
function offersAt(base: ServicePrice, locationId: string): ServicePrice[] {
  const own = base.findEmployeeInLocation(locationId);
  const staff = base.relationships.service.data?.relationships.employees.data ?? [];
  if (staff.length <= own.length) return own;
  const general = base.childrenAt(locationId).filter(({ attributes }) => !attributes.employee_id);
  return [...own, general.at(-1) ?? base];
}

/** Several prices read as "from" the cheapest. */
function combinedType(offers: ServicePrice[]): PriceType | '' {
  const types = offers.map(({ attributes }) => attributes.price_type);
  const fixed = types.filter((type) => type === 'fixed').length;
  if (types.includes('from') || fixed > 1) return 'from';
  if (fixed) return 'fixed';
  return types.includes('free') ? 'free' : types[0]!;
}
