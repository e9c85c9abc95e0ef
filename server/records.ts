import type { ApiRequest, Endpoint } from './http';
import { ApiError } from './json-api/api-error';
import { toDocument } from './json-api/document';
import { listDocument } from './json-api/list';
import { parseQuery } from './json-api/query';
import { findVisible, save, type SentResource } from './json-api/save';
import type { Row } from './json-api/store';

/** Types that the sign-up form reads before there is an account. */
const openTypes = ['countries', 'currencies', 'languages', 'business-types'];

/** `v1/TYPE` and `v1/TYPE/ID`, the same for every type. */
export const recordEndpoints: Endpoint[] = [
  ...openTypes.map((type): Endpoint => ({
    method: 'GET',
    path: `v1/${type}`,
    open: true,
    answer: (request) => list(type, request),
  })),
  { method: 'POST', path: 'v1/reorder', answer: reorder },
  { method: 'GET', path: 'v1/:type', answer: (request) => list(request.path['type']!, request) },
  { method: 'POST', path: 'v1/:type', status: 201, answer: (request) => saved(request) },
  { method: 'GET', path: 'v1/:type/:id', answer: (request) => one(stored(request), request) },
  { method: 'PATCH', path: 'v1/:type/:id', answer: (request) => saved(request, stored(request)) },
  { method: 'DELETE', path: 'v1/:type/:id', answer: remove },
];

function list(type: string, request: ApiRequest) {
  return listDocument(type, parseQuery(request.parameters), request);
}

export function one(row: Row, request: ApiRequest) {
  return toDocument(row, parseQuery(request.parameters), request);
}

function stored({ path, ...context }: ApiRequest): Row {
  return findVisible(path['type']!, path['id']!, context);
}

function saved(request: ApiRequest, row?: Row) {
  const type = request.path['type']!;
  return one(save(type, sentData(request), request, row), request);
}

export function sentData({ body }: ApiRequest): SentResource {
  const data = body['data'];
  if (!data || typeof data !== 'object') throw new ApiError(400, { message: 'The body has no data.' });
  return data;
}

function remove(request: ApiRequest): void {
  stored(request).attributes['deleted_at'] = new Date().toISOString();
}

function reorder(request: ApiRequest) {
  const { type, order } = request.body as { type: string; order: { id: string; order_index: number }[] };
  const rows = order.map(({ id }) => findVisible(type, String(id), request));
  for (const [index, row] of rows.entries()) row.attributes['order_index'] = order[index]!.order_index;
  return { data: null };
}
