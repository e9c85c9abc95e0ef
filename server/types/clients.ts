/*
 * Declares the record types for clients, their groups, their notes and the referral sources. A
 * client's channels are kept the other way round: the record links the channels that are switched
 * off, the accept function writes that link from what a form sends, and the derived list subtracts
 * it from the channels of the business. The filters read links and attributes straight from the
 * row.
 */
import type { RecordType } from '../json-api/record-type';
import { businessOf } from '../json-api/rights';

export const clientTypes: RecordType[] = [
  {
    type: 'clients',
    attributes: {
      active: true,
      first_name: '',
      last_name: null,
      email: null,
      phone: '',
      favorite: false,
      deleted_at: null,
      gender: null,
      birthdate: null,
      address: null,
      city: null,
      accept_marketing_notifications: false,
      accept_online_appointments: false,
      trusted: false,
    },
    computed: { created_at: '' },
    formats: { birthdate: 'day' },
    one: {
      avatar: 'media',
      language: 'languages',
      country: 'countries',
      phoneCountry: 'countries',
      referralSource: 'referral-sources',
      business: 'businesses',
      user: 'users',
    },
    many: {
      groups: 'client-groups',
      disabledNotificationChannels: 'notification-channels',
      notes: 'notes.notable',
      discounts: 'discounts.clients',
      visits: 'appointment-clients.client',
    },
    derived: {
      visibleNotes: (client, { store }) =>
        store.linked(client, 'notes').filter(({ attributes }) => attributes['visible'] && !attributes['deleted_at']),
      // What remains of the business's channels once the client's disabled ones are taken out:
      // with 1, 2 and 3 at the business and 3 disabled, the client has 1 and 2. A channel that the
      // business adds later is therefore on for its clients. Without a business the list is empty.
      notificationChannels: (client, context) => {
        const business = businessOf(client, context);
        const off = context.store.linked(client, 'disabledNotificationChannels');
        const channels = business ? context.store.linked(business, 'notificationChannels') : [];
        return channels.filter((channel) => !off.includes(channel));
      },
    },
    accept: {
      // Clients send every channel, with `active` false for those that the person does not want.
      notificationChannels: (client, sent, { store }) => {
        // Just an explicit false counts as unwanted; an entry that leaves out active stays on. The
        // channel records themselves are not touched, since other clients share them.
        const unwanted = sent.filter(({ attributes }) => attributes?.['active'] === false);
        store.link(
          client,
          'disabledNotificationChannels',
          unwanted.map(({ id }) => String(id)),
        );
      },
    },
    filters: {
      // The link may be missing, a single id or a list; wrapping and flattening turns all three
      // into a list.
      groups: ({ links }, value) => [links['groups'] ?? []].flat().includes(String(value)),
      // The value 1 asks for clients with a user, any other value for those without.
      has_user: ({ links }, value) => Boolean(links['user']) === (value === '1'),
      // Matching the end lets "02-29" find 2000-02-29 in whatever year, while a full date works as
      // well. Clients without a birthdate count as empty text.
      birthdate: ({ attributes }, value) => String(attributes['birthdate'] ?? '').endsWith(String(value)),
    },
    // One of the two names is enough, and an empty email passes. A given email needs text without
    // spaces on both sides of the @, so "a@b" is accepted and "a b@c" is not.
    refuse: ({ first_name: first, last_name: last, email }): Record<string, string> => ({
      ...(first || last ? {} : { first_name: 'The first name field is required.' }),
      ...(email && !/^\S+@\S+$/.test(String(email)) ? { email: 'The email must be a valid email address.' } : {}),
    }),
  },
  {
    type: 'client-groups',
    attributes: { name: '', active: true, order_index: 0 },
    one: { business: 'businesses' },
    many: { discounts: 'discounts.clientGroups' },
    required: ['name'],
  },
  {
    type: 'notes',
    attributes: { note: '', color: '', visible: false, order_index: 0 },
    computed: { created_at: '' },
    one: { notable: '*' },
    many: { media: 'media.model' },
    belongsTo: ['notable'],
    required: ['note'],
    filters: {
      // The link reads like "clients/14". Including the slash keeps a type from matching a longer
      // one that begins the same.
      notable_type: ({ links }, value) => String(links['notable']).startsWith(`${String(value)}/`),
      // With the slash, id 4 does not match "clients/14".
      notable_id: ({ links }, value) => String(links['notable']).endsWith(`/${String(value)}`),
    },
  },
  {
    type: 'referral-sources',
    attributes: { name: '', color: '', order_index: 0, deleted_at: null, active: true },
    one: { business: 'businesses' },
    required: ['name'],
  },
];
