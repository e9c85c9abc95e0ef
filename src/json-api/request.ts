export interface RecordQuery {
  /** Paths of relationships, dotted for nested ones: "services.employees". */
  include?: string[];
  /** Type → the only attributes wanted. */
  fields?: Record<string, string[]>;
  /** Seconds for which an earlier answer will do. */
  ttl?: number;
  /** Comes in front of the service's path. */
  beforepath?: string;
}

export interface ListQuery extends RecordQuery {
  remotefilter?: Record<string, unknown>;
  page?: { number?: number; size?: number };
  /** Attributes, with "-" in front for descending order. */
  sort?: (string | null)[];
  /** Both kinds are kept alike: whole answers by their address. */
  store_cache_method?: 'individual' | 'compact';
}

/** The address of a list, or of one record when there is an id. */
export function addressOf(path: string, query: ListQuery, id?: string): string {
  const segments = [query.beforepath, path, id === undefined ? undefined : encodeURIComponent(id)];
  const parameters = [
    ...Object.entries(query.fields ?? {}).map(([type, names]) => `fields[${type}]=${names.join(',')}`),
    ...Object.entries(query.remotefilter ?? {}).flatMap(([name, value]) => filter(name, value)),
    ...((query.page?.number ?? 1) > 1 ? [`page[number]=${query.page?.number}`] : []),
    ...(query.page?.size ? [`page[size]=${query.page.size}`] : []),
    ...(query.sort?.length ? [`sort=${query.sort.join(',')}`] : []),
    ...(query.include?.length ? [`include=${query.include.join(',')}`] : []),
  ];
  const address = `v1/${segments.filter(Boolean).join('/')}`;
  return parameters.length ? `${address}?${parameters.join('&')}` : address;
}

/** A list becomes one parameter for each element, counted from 0. */
function filter(name: string, value: unknown): string[] {
  if (Array.isArray(value)) {
    return value.map((element, index) => `filter[${name}][${index}]=${encodeURIComponent(String(element))}`);
  }
  return value === undefined ? [] : [`filter[${name}]=${encodeURIComponent(String(value))}`];
}
