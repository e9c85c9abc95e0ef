import type { ListQuery } from '../../../json-api/request';

/** Without a value the filter leaves the query. */
export function setRemoteFilter(query: ListQuery, name: string, value: unknown): void {
  const filters = (query.remotefilter ??= {});
  if (value === '' || value === null || value === undefined) delete filters[name];
  else filters[name] = value;
}
