import type { Location } from '../../../records/business/location';
import type { PriceType, ServicePrice } from '../../../records/services/service-price';
import type { Employee } from '../../../records/staff/employee';

/** What a price says, wherever it applies. */
export interface PriceValues {
  name: string | null;
  /** Minutes. */
  duration: number;
  price_type: PriceType | '';
  /** Both amounts are null for what is free. */
  price: number | string | null;
  old_price: number | string | null;
}

/** The price of a variant at a location: for everybody there, or for one employee. */
export interface LocalPrice extends PriceValues {
  /** Empty until the server has it. */
  id: string;
  location: Location | null;
  employee: Employee | null;
}

/** One variant of a service, with the prices that differ from its own. These objects are replaced, never changed. */
export interface PriceOption extends PriceValues {
  /** Empty until the server has it. */
  id: string;
  children: readonly LocalPrice[];
}

export function readPriceOption(record: ServicePrice): PriceOption {
  const children = record.relationships.children.data.map((child) => ({
    ...readValues(child),
    location: child.relationships.location.data ?? null,
    employee: child.relationships.employee.data ?? null,
  }));
  return { ...readValues(record), children };
}

/** Prices that were the same go along with the variant. All of them take its name. */
export function changePriceOption(option: PriceOption, values: PriceValues): PriceOption {
  const children = option.children.map((child) =>
    costsTheSame(child, option) ? { ...child, ...values } : { ...child, name: values.name },
  );
  return { ...option, ...values, children };
}

/** Without a price of their own employees ask for the location's, and without one the location asks for the variant's. */
export function pricesAt(
  option: PriceOption,
  location: Location,
  employees: readonly Employee[],
): { general: LocalPrice; own: LocalPrice[] } {
  const find = (employee: Employee | null, inherited: PriceValues): LocalPrice =>
    option.children.find((child) => child.location?.id === location.id && child.employee?.id === employee?.id) ?? {
      ...valuesOf(inherited),
      id: '',
      location,
      employee,
    };
  const general = find(null, option);
  return { general, own: employees.map((employee) => find(employee, general)) };
}

/**
 * Gives a price that `pricesAt` found or made up new values. From the location's price those of employees that were the
 * same go along.
 */
export function changeLocalPrice(option: PriceOption, changed: LocalPrice, values: PriceValues): PriceOption {
  const goesAlong = (child: LocalPrice) =>
    !changed.employee && child.employee && child.location?.id === changed.location?.id && costsTheSame(child, changed);
  const children = option.children.map((child) =>
    child === changed || goesAlong(child) ? { ...child, ...values } : child,
  );
  return {
    ...option,
    children: option.children.includes(changed) ? children : [...children, { ...changed, ...values }],
  };
}

function readValues({ id, attributes }: ServicePrice): PriceValues & { id: string } {
  return { id, ...valuesOf(attributes) };
}

function valuesOf({ name, duration, price_type, price, old_price }: PriceValues): PriceValues {
  return { name, duration, price_type, price, old_price };
}

function costsTheSame(one: PriceValues, other: PriceValues): boolean {
  return (['price_type', 'duration', 'old_price', 'price'] as const).every((name) => one[name] === other[name]);
}
