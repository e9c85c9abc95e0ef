import { withMissing } from '../../../kit/inputs/with-missing';
import type { Employee } from '../../../records/staff/employee';
import type { ServicePrice, ServicePricesService } from '../../../records/services/service-price';

/**
 * Everybody who may perform the service at a location, each with the price that applies to them there: their own, else
 * that of the location, else the usual one. Whoever is booked stays a choice after leaving the location or the service.
 */
export function employeeOptions(
  price: ServicePrice,
  locationId: string,
  booked: readonly Employee[],
  prices: ServicePricesService,
): ServicePrice[] {
  return withMissing(staffAt(price, locationId), booked).map((employee) => {
    const applied = priceOf(employee.id, price, locationId);
    const option = prices.new();
    option.id = ownPrice(employee.id, price, locationId)?.id ?? '';
    const { duration, name, old_price, price_type } = applied.attributes;
    Object.assign(option.attributes, { duration, name, old_price, price: applied.attributes.price, price_type });
    option.relationships.employee.data = employee;
    return option;
  });
}

/** Minutes, from the prices that apply. Of several employees the slowest counts. */
export function durationWith(employeeIds: readonly string[], price: ServicePrice, locationId: string): number {
  const applied = employeeIds.map((id) => priceOf(id, price, locationId));
  const prices = applied.length ? applied : [usualPrice(price, locationId)];
  return Math.max(...prices.map(({ attributes }) => Number(attributes.duration)));
}

/** What the server would book for these employees together. */
export function priceWith(
  employeeIds: readonly string[],
  price: ServicePrice,
  locationId: string,
): Pick<ServicePrice['attributes'], 'price' | 'price_type'> {
  const applied = employeeIds.map((id) => priceOf(id, price, locationId).attributes);
  const [first = usualPrice(price, locationId).attributes, ...others] = applied;
  const combine = together[price.relationships.service.data?.attributes.employees_at_once ?? ''];
  if (!others.length || !combine) return { price: first.price, price_type: first.price_type };
  const type = (['from', 'fixed'] as const).find((type) => applied.some(({ price_type }) => price_type === type));
  const amount = combine(applied.map(({ price }) => Number(price)));
  return { price: amount.toFixed(2), price_type: type ?? 'free' };
}

const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0);

/** How the amounts of several employees make one. */
const together: Record<string, (amounts: readonly number[]) => number> = {
  multiple_sum_prices: sum,
  multiple_min_price: (amounts) => Math.min(...amounts),
  multiple_max_price: (amounts) => Math.max(...amounts),
  multiple_avg_price: (amounts) => sum(amounts) / amounts.length,
};

function priceOf(employeeId: string, price: ServicePrice, locationId: string): ServicePrice {
  const own = ownPrice(employeeId, price, locationId);
  return own?.attributes.price_type ? own : usualPrice(price, locationId);
}

function ownPrice(employeeId: string, price: ServicePrice, locationId: string): ServicePrice | undefined {
  return price
    .findEmployeeInLocation(locationId)
    .find(({ attributes }) => String(attributes.employee_id) === employeeId);
}

function usualPrice(price: ServicePrice, locationId: string): ServicePrice {
  const general = price.findLocation(locationId);
  return general?.attributes.price_type ? general : price;
}

function staffAt(price: ServicePrice, locationId: string): Employee[] {
  return (price.relationships.service.data?.relationships.employees.data ?? [])
    .map(({ relationships }) => relationships.employee.data)
    .filter((employee) => !!employee)
    .filter(({ relationships }) => relationships.locations.data.some(({ id }) => id === locationId));
}
