import type { ServicePrice } from '../../../records/services/service-price';

/** Free has a price, too: none. */
export function isSet({ attributes }: ServicePrice): boolean {
  return attributes.price_type === 'free' || Number(attributes.price) > 0;
}

/** What the service costs at the location, whoever does it. */
export function priceAt(price: ServicePrice, locationId: string): ServicePrice {
  const own = price.findLocation(locationId);
  if (!own) return price;
  const copy = own.copy();
  copy.relationships.service.data = price.relationships.service.data;
  return copy;
}

/** What it costs with each of its employees there: their own price, else the location's, else the general one. */
export function employeePrices(price: ServicePrice, locationId: string, blank: () => ServicePrice): ServicePrice[] {
  const own = price.findEmployeeInLocation(locationId);
  const forAll = price.findLocation(locationId);
  const usual = forAll && isSet(forAll) ? forAll : price;
  return (price.relationships.service.data?.getActiveEmployees() ?? []).map(({ relationships }) => {
    const employee = relationships.employee.data!;
    const known = own.find((child) => child.relationships.employee.data?.id === employee.id);
    const offer = known?.copy() ?? blank();
    offer.relationships.employee.data = employee;
    if (!known || !isSet(known)) offer.fillAttributes(usual.attributes);
    return offer;
  });
}
