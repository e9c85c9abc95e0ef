/*
 * Lists, reads, creates, changes, deletes and reorders records of any type through one table of
 * endpoints. Named paths stand ahead of the patterns with :type that would fit them too. A request
 * that writes first passes the check of rights and only then reaches save or remove; creating and
 * changing answer with the saved record in the same form as reading it.
 */
import type { ApiRequest, Endpoint } from './http';
import { ApiError } from './json-api/api-error';
import { toDocument } from './json-api/document';
import { listDocument } from './json-api/list';
import { parseQuery } from './json-api/query';
import { businessOf, businessOfSent, demand } from './json-api/rights';
import { findVisible, remove, save, type SentResource } from './json-api/save';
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
  { method: 'POST', path: 'v1/users', open: true, status: 201, answer: (request) => create('users', request) },
  { method: 'POST', path: 'v1/:type', status: 201, answer: (request) => create(request.path['type']!, request) },
  { method: 'GET', path: 'v1/:type/:id', answer: (request) => one(stored(request), request) },
  { method: 'PATCH', path: 'v1/:type/:id', answer: change },
  { method: 'DELETE', path: 'v1/:type/:id', answer: destroy },
];

function list(type: string, request: ApiRequest) {
  return listDocument(type, parseQuery(request.parameters), request);
}

export function one(row: Row, request: ApiRequest) {
  return toDocument(row, parseQuery(request.parameters), request);
}

/**
 * What remains of the request without its path serves as the context of the lookup.
 */
function stored({ path, ...context }: ApiRequest): Row {
  return findVisible(path['type']!, path['id']!, context);
}

function create(type: string, request: ApiRequest) {
  const sent = sentData(request);
  // There is no row to ask yet, so the business whose rights count is taken from the data sent.
  allow('create', type, businessOfSent(type, sent, request), request);
  return one(save(type, sent, request), request);
}

function change(request: ApiRequest) {
  const row = stored(request);
  const sent = sentData(request);
  if (!holdsOnlySettings(sent)) allow('update', row.type, businessOf(row, request), request);
  // Handing over the existing row is what makes this a change; create leaves it out.
  return one(save(row.type, sent, request, row), request);
}

function allow(action: 'create' | 'update' | 'delete', type: string, business: Row | undefined, request: ApiRequest) {
  // Comes before the question of rights, so not even an owner gets past it.
  if (request.store.definition(type).fixed) throw new ApiError(403, { message: 'These records cannot be changed.' });
  demand(`v1.${type}.${action}`, business, request);
}

/** Everybody may save settings. */
function holdsOnlySettings({ attributes = {}, relationships = {} }: SentResource): boolean {
  // Related records can be sent in two places, and the names from both have to be settings.
  const names = [...Object.keys(attributes.relationships ?? {}), ...Object.keys(relationships)];
  // A name sent beside the settings gives "name,relationships" here, and the usual right to update
  // is needed again.
  return Object.keys(attributes).join() === 'relationships' && names.every((name) => name === 'settings');
}

export function sentData({ body }: ApiRequest): SentResource {
  const data = body['data'];
  // Stops a missing or plain value here with a 400, before save would have to read fields from it.
  if (!data || typeof data !== 'object') throw new ApiError(400, { message: 'The body has no data.' });
  return data;
}

function destroy(request: ApiRequest): void {
  const row = stored(request);
  // Asked while the row is still in place, since its business decides who may delete it.
  allow('delete', row.type, businessOf(row, request), request);
  remove(row, request);
}

function reorder(request: ApiRequest) {
  const { type, order } = request.body as { type: string; order: { id: string; order_index: number }[] };
  // All rows are found and allowed before the first is touched, so one unknown id or missing right
  // leaves the old order whole.
  const rows = order.map(({ id }) => findVisible(type, String(id), request));
  for (const row of rows) allow('update', type, businessOf(row, request), request);
  // The rows were mapped from the order sent, so both share their index. The number goes straight
  // into the row, without passing through save.
  for (const [index, row] of rows.entries()) row.attributes['order_index'] = order[index]!.order_index;
  return { data: null };
}
