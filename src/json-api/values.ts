import type { Attributes } from './document';

/** A copy that shares no list and no map with the original. Dates, files and the like stay as they are. */
export function copyValue<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(copyValue) as Value;
  if (!isMap(value)) return value;
  const copy: Record<string, unknown> = {};
  for (const [name, member] of Object.entries(value)) copy[name] = copyValue(member);
  return copy as Value;
}

/** Makes lists and maps inside a value unchangeable: whoever tries learns it at once. */
export function freeze(value: unknown): void {
  if (typeof value !== 'object' || value === null) return;
  Object.values(Object.freeze(value)).forEach(freeze);
}

/** A map that holds the named attributes itself, as far as there are values, and finds all others in `inherited`. */
export function inherit(inherited: Attributes, names: Attributes, values = names): Attributes {
  const attributes = Object.create(inherited) as Attributes;
  for (const name of Object.keys(names)) if (name in values) attributes[name] = copyValue(values[name]);
  return attributes;
}

/** Whether two values would be sent alike. Members without a value do not count. */
export function isSame(one: unknown, other: unknown): boolean {
  return equals(one, other, isSame, (list, others) => list.every((element, index) => isSame(element, others[index])));
}

/** The same for values whose lists may be in any order. */
export function isAlike(one: unknown, other: unknown): boolean {
  return equals(one, other, isAlike, (list, others) => {
    const left = [...others];
    return list.every((element) => {
      const place = left.findIndex((candidate) => isAlike(element, candidate));
      if (place >= 0) left.splice(place, 1);
      return place >= 0;
    });
  });
}

function equals(
  one: unknown,
  other: unknown,
  members: (one: unknown, other: unknown) => boolean,
  elements: (list: unknown[], others: unknown[]) => boolean,
): boolean {
  if (Object.is(one, other)) return true;
  if (Array.isArray(one) && Array.isArray(other)) return one.length === other.length && elements(one, other);
  if (!isMap(one) || !isMap(other)) return false;
  return Object.keys({ ...one, ...other }).every((name) => members(one[name], other[name]));
}

function isMap(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;
}
