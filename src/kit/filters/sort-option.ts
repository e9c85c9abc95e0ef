export enum SortOrderEnum {
  asc = 'asc',
  desc = 'desc',
}

/** One order that a list can be shown in. */
export interface SortOption {
  /** Name of the attribute. */
  field: string;
  order: SortOrderEnum;
  /** A translation key. */
  label: string;
}

/** The order as requests and the address write it: "first_name", or "-first_name" for descending. */
export function toSortValue({ field, order }: Pick<SortOption, 'field' | 'order'>): string {
  return order === SortOrderEnum.desc ? `-${field}` : field;
}
