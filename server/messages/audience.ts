import type { Context } from '../json-api/context';
import type { Row } from '../json-api/store';

/** The rules of a campaign: a client matches any of the groups, and of a group all rows. */
export interface Audience {
  filters?: { filters?: AudienceRow[] }[];
}

interface AudienceRow {
  field: string;
  operator: 'eq' | 'neq';
  value: unknown;
}

/** The address that a client has on a channel. */
const addressOn: Record<string, (client: Row) => unknown> = {
  fcm: ({ links }) => links['user'],
  mail: ({ attributes }) => attributes['email'],
  sms: ({ attributes }) => attributes['phone'],
};

/** Clients that messages of a channel can reach, and those of them that match the rules. */
export function audienceOf(business: Row, channel: Row | undefined, audience: Audience, { store }: Context) {
  const address = addressOn[String(channel?.attributes['name'])];
  const all = store.linked(business, 'clients').filter((client) => {
    const off = [client.links['disabledNotificationChannels'] ?? []].flat();
    return !client.attributes['deleted_at'] && address?.(client) && !off.includes(channel!.id);
  });
  const groups = audience.filters ?? [];
  const matching = all.filter(
    (client) => !groups.length || groups.some(({ filters = [] }) => filters.every((row) => matches(client, row))),
  );
  return { all, matching };
}

const linkOf: Record<string, string> = {
  language_id: 'language',
  group_id: 'groups',
  country_id: 'country',
  referral_source_id: 'referralSource',
};

function matches(client: Row, { field, operator, value }: AudienceRow): boolean {
  const held = linkOf[field] ? [client.links[linkOf[field]] ?? []].flat() : [client.attributes[field]];
  const same = held.some((item) => String(item).toLowerCase() === String(value).toLowerCase());
  return same === (operator === 'eq');
}
