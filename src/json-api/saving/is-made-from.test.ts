/*
 * Checks whether a record read from the server is recognised as the one that a create request
 * asked for. One request is held against several answers, which differ in notation, completeness
 * or content. Only a known difference may refuse the match.
 */
import { BaseResource } from '../base-resource';
import type { ResourceObject } from '../document';
import { toMany, toOne } from '../relationships';
import { isMadeFrom } from './is-made-from';

class Visit extends BaseResource {
  override relationships = { place: toOne<BaseResource>(), services: toMany<BaseResource>() };
}

const service = (attributes: object) => Object.assign(new BaseResource(), { id: '9', attributes });
/**
 * Matches the nested service sent below despite the other notation: both times are cut to
 * "2026-12-23 10:00", "20.00" and 20 become 20, and null and '' both become null.
 */
const booked = { start_at: '2026-12-23T10:00:00.000Z', price: '20.00', note: null, duration: 30 };

/** As the server tells it. */
function visit(attributes: object, place?: string | null, services?: object[]): Visit {
  const record = Object.assign(new Visit(), { id: '8', type: 'visits', attributes });
  // Without a place the link stays undefined, so it is not compared; null is known to be nothing
  // and contradicts the link sent.
  if (place !== undefined) {
    record.relationships.place.data = place ? Object.assign(new BaseResource(), { id: place, type: 'places' }) : null;
  }
  if (services) Object.assign(record.relationships.services, { data: services.map(service), built: true });
  return record;
}

describe('the record that a request was to create', () => {
  // The empty services links are not compared, because the nested list of the same name speaks for
  // them.
  const sent: ResourceObject = {
    type: 'visits',
    attributes: {
      name: 'Ana',
      note: '',
      phone: null,
      active: true,
      relationships: {
        services: {
          data: [
            { type: 'services', attributes: { start_at: '2026-12-23 10:00:00', price: 20, note: '', duration: '30' } },
          ],
        },
      },
    },
    relationships: { place: { data: { type: 'places', id: '3' } }, services: { data: [] } },
  };
  // Here 1 equals the true that was sent, as booleans are compared as numbers.
  const same = { name: 'Ana', note: null, phone: null, active: 1 };

  it.each([
    ['with the same values as the server writes them', visit(same, '3', [booked]), true],
    ['of which the answer tells only a part', visit({ name: 'Ana' }), true],
    ['with a value where the form had none', visit({ ...same, phone: '88 1' }, '3', [booked]), false],
    ['with another value', visit({ ...same, active: false }, '3', [booked]), false],
    ['with another link', visit(same, '4', [booked]), false],
    ['without the link', visit(same, null, [booked]), false],
    ['with something else inside', visit(same, '3', [{ ...booked, price: '25.00' }]), false],
    ['to which a colleague has added something', visit(same, '3', [booked, { ...booked, price: '25.00' }]), true],
  ])('%s: %#', (_title, record, expected) => expect(isMadeFrom(sent, record)).toBe(expected));
});
