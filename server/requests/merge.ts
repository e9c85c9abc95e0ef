/*
 * Folds clients into the one named in the path. All clients are looked up and compared with the
 * kept one before the first change, so a refusal there leaves every record as it was.
 */
import type { ApiRequest } from '../http';
import { invalid } from '../json-api/api-error';
import { demand, businessOf } from '../json-api/rights';
import { findVisible, remove } from '../json-api/save';
import type { Row, Store } from '../json-api/store';

/** What may move to the client that is kept, with its relationship. */
const moving = { appointments: 'visits', sales: 'sales', notes: 'notes', discounts: 'discounts', groups: 'groups' };

type MergedClient = Record<keyof typeof moving | 'delete', boolean> & { id: string | number };

export function mergeClients(request: ApiRequest) {
  const { store } = request;
  const kept = findVisible('clients', request.path['id']!, request);
  demand('v1.clients.merge', businessOf(kept, request), request);
  const { clients } = request.body as { clients: MergedClient[] };
  const others = clients.map((choice) => ({ choice, client: findVisible('clients', String(choice.id), request) }));
  // Compares the rows themselves, which relies on `findVisible` giving the same object for the
  // same id.
  if (others.some(({ client }) => client === kept)) {
    throw invalid({ clients: 'A client cannot be merged into itself.' }, 'clients');
  }
  for (const { choice, client } of others) {
    for (const [name, relationship] of Object.entries(moving)) {
      if (choice[name as keyof typeof moving]) moveAll(store, client, relationship, kept);
    }
    // Comes after the moves, because they still read what is linked to this client.
    if (choice.delete) remove(client, request);
  }
  return { data: null };
}

function moveAll(store: Store, from: Row, name: string, to: Row): void {
  // A link call sets the whole list, so the ids of both go in together. With [4, 5] kept and [5,
  // 9] moved, the result is [4, 5, 9].
  const ids = [...store.linked(to, name), ...store.linked(from, name)].map(({ id }) => id);
  store.link(from, name, []);
  store.link(to, name, [...new Set(ids)]);
}
