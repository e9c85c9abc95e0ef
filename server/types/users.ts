import { addSettings } from '../data/settings';
import type { Context } from '../json-api/context';
import type { RecordType } from '../json-api/record-type';
import { worksIn } from '../json-api/rights';
import type { Row } from '../json-api/store';

export const userTypes: RecordType[] = [
  {
    type: 'users',
    attributes: { first_name: '', last_name: null, email: '', phone: '', city: '', timezone: 'Europe/Sofia' },
    computed: { user_id: 0, email_verified_at: null, created_at: '' },
    one: {
      language: 'languages',
      country: 'countries',
      currency: 'currencies',
      phoneCountry: 'countries',
      businessType: 'business-types',
    },
    many: { settings: 'settings', userTokens: 'user-tokens' },
    derived: { businesses },
    required: ['first_name', 'email'],
    refuse: ({ email }, { store }, user): Record<string, string> => {
      const taken = store.rows('users').some((other) => other !== user && other.attributes['email'] === email);
      return taken ? { email: 'The email has already been taken.' } : {};
    },
    visible: (user, context) => user === context.user,
    saved: (user, { store }, { created }) => {
      if (!created) return;
      user.attributes['user_id'] = Number(user.id);
      addSettings(store, user);
    },
  },
  {
    type: 'user-tokens',
    attributes: {},
    computed: { provider: '', created_at: '', updated_at: '' },
    visible: () => false,
  },
];

function businesses(user: Row, context: Context): Row[] {
  return context.store
    .rows('businesses')
    .filter((business) => !business.attributes['deleted_at'] && worksIn(business, { ...context, user }));
}
