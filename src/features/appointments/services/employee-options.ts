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
  const own = price.findEmployeeInLocation(locationId);
  const general = price.findLocation(locationId);
  const usual = general?.attributes.price_type ? general : price;

  return withMissing(staffAt(price, locationId), booked).map((employee) => {
    const theirs = own.find(({ attributes }) => String(attributes.employee_id) === employee.id);
    const { duration, name, old_price, price, price_type } = (theirs?.attributes.price_type ? theirs : usual)
      .attributes;
    const option = prices.new();
    option.id = theirs?.id ?? '';
    Object.assign(option.attributes, { duration, name, old_price, price, price_type });
    option.relationships.employee.data = employee;
    return option;
  });
}

function staffAt(price: ServicePrice, locationId: string): Employee[] {
  return (price.relationships.service.data?.relationships.employees.data ?? [])
    .map(({ relationships }) => relationships.employee.data)
    .filter((employee) => !!employee)
    .filter(({ relationships }) => relationships.locations.data.some(({ id }) => id === locationId));
}
