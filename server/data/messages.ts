/*
 * Creates the messaging side of the studio: reminders on confirmed visits, its own templates,
 * campaigns, and a log of messages already sent. Reminders and log are derived from the visits
 * passed in, so those must be booked beforehand. Channels and languages are looked up by name with
 * `named` and linked by id. The log rows are returned for the caller to use.
 */
import type { Context } from '../json-api/context';
import { address, type Row } from '../json-api/store';
import { today } from '../json-api/time';
import { birthdayGreeting, messageClasses } from '../messages/classes';
import { priceOf } from '../messages/prices';
import { campaignPrice } from '../types/messages';
import { daysAgo } from './people';
import { named } from './reference';
import { status, type Visit } from './visits';

const channelNames = ['sms', 'mail', 'fcm'];

/** The studio's own texts, reminders, what has been sent lately, and campaigns in every state. Gives the log. */
export function addMessages(context: Context, studio: Row, visits: Visit[]): Row[] {
  addReminders(context, visits);
  addTemplates(context, studio);
  addCampaigns(context, studio);
  return addLogs(context, visits);
}

/** Every fifth of the coming visits has one or two. */
function addReminders({ store }: Context, visits: Visit[]): void {
  const [sms, mail] = ['sms', 'mail'].map((name) => named(store, 'notification-channels', name)) as [string, string];
  // The index below counts confirmed visits, not all visits, so the spacing of reminders does not
  // depend on how many others lie between.
  const coming = visits.filter(({ plan }) => plan.status === status.confirmed);
  for (const [index, { appointment }] of coming.entries()) {
    if (index % 5) continue;
    const add = (value: number, unit: string, to: string, channel: string) =>
      store.add('appointment-notifications', { value, unit, to }, { appointment: appointment.id, channel });
    add(-2, 'hours', 'clients', sms);
    // Odd multiples of five get a second reminder by mail. Index 10 has the SMS alone; index 5
    // adds a mail with -1 day, since 5 % 3 is 2; index 15 adds one with 3 days, since 15 % 3 is 0.
    if (index % 10) add(index % 3 ? -1 : 3, 'days', index % 4 ? 'clients' : 'employees', mail);
  }
}

function addTemplates({ store }: Context, studio: Row): void {
  // The classes are taken by position, so the first two entries for clients must stay the created
  // message and the reminder.
  const [created, reminder] = messageClasses.clients;
  // A null language is passed on as null without a lookup, which makes a template that is tied to
  // no language. Two templates for the same message and channel may thus differ by language alone.
  const add = (
    notification: string | undefined,
    channel: string,
    language: string | null,
    settings: object,
    active = true,
  ) =>
    store.add(
      'notification-templates',
      { notification, settings, active },
      {
        business: studio.id,
        notificationChannel: named(store, 'notification-channels', channel),
        language: language && named(store, 'languages', language),
      },
    );
  add(reminder, 'sms', null, { text: 'See you on :appointment_datetime at :location_name!', transliterate: false });
  add(reminder, 'sms', 'bg', { text: 'Очакваме Ви на :appointment_datetime в :location_name!', transliterate: true });
  add(created, 'mail', 'en', {
    subject: 'Your visit',
    greeting: 'Hello :client_first_name',
    body: 'We look forward to <b>:appointment_datetime</b>.',
  });
  add(birthdayGreeting, 'fcm', null, { title: 'Happy birthday!', body: 'Your gift waits at :location_name.' }, false);
}

function addLogs({ store }: Context, visits: Visit[]): Row[] {
  // Keeps the last 24 visits up to today in the order of the list, so `visits` should come sorted
  // by day for these to be the latest.
  const recent = visits.filter(({ plan }) => plan.day <= today('Europe/Sofia')).slice(-24);
  return recent.map(({ appointment, entries }, index) => {
    // The recipient comes from the first entry, so a visit with several clients is logged for one
    // of them, and a visit needs at least one entry.
    const client = store.linkedOne(entries[0]!, 'client')!;
    const name = channelNames[index % channelNames.length]!;
    // With 21 or more recent visits, one row becomes a birthday greeting. Index 20 falls on 'fcm',
    // as 20 % 3 is 2, and the row has no appointment as its model.
    const isGreeting = index === 20;
    const { email, phone } = client.attributes;
    // Rows run from old to new: with 24 visits, index 0 is dated 24 days ago and index 23 one day
    // ago. SMS rows alternate between one and two parts: index 0 has quantity 1, index 3 has 2,
    // index 6 has 1.
    return store.add(
      'notification-logs',
      {
        notification: isGreeting ? birthdayGreeting : messageClasses.clients[index % 4],
        response: 'OK',
        price: priceOf(name, store.linkedOne(client, 'phoneCountry')).toFixed(4),
        destination: name === 'mail' ? email : phone,
        quantity: name === 'sms' ? 1 + (index % 2) : 1,
        created_at: daysAgo(24 - index),
      },
      {
        channel: named(store, 'notification-channels', name),
        notifiable: address(client),
        model: isGreeting ? null : address(appointment),
      },
    );
  });
}

function addCampaigns(context: Context, studio: Row): void {
  const { store } = context;
  const women = {
    logic: 'or',
    filters: [{ logic: 'and', filters: [{ field: 'gender', operator: 'eq', value: 'female' }] }],
  };
  const mail = {
    subject: 'New colours',
    greeting: 'Hello :client_first_name',
    body: 'Autumn is here, and so are our new colours.',
  };
  const text = (text: string) => ({ text, transliterate: true });
  const add = (
    name: string,
    channel: string,
    days: number,
    review_status: string,
    template: object,
    more: object = {},
  ) => {
    // Negative days lie ahead: -5 is five days from now. Just the date is kept, and the time is
    // fixed at 18:30 UTC.
    const send_at = `${daysAgo(days).slice(0, 10)}T18:30:00.000Z`;
    const campaign = store.add(
      'marketing-campaigns',
      {
        name,
        send_at,
        review_status,
        template,
        created_at: daysAgo(days + 30),
        updated_at: daysAgo(days + 30),
        ...more,
      },
      { business: studio.id, notificationChannel: named(store, 'notification-channels', channel) },
    );
    // The price is worked out from the finished row with its links, so this has to follow
    // `store.add`.
    Object.assign(campaign.attributes, campaignPrice(campaign, context));
  };
  // The one campaign whose date has passed, and so the one with `sent_at`. Creation is set 30 days
  // before sending, so for -20 it is ten days ago; a campaign planned more than 30 days ahead
  // would be created in the future.
  add('Spring cuts', 'sms', 90, 'published', text('Пролетни прически с 10% отстъпка!'), { sent_at: daysAgo(90) });
  add('Autumn colours', 'mail', -5, 'waiting', mail, { audience_filter: women });
  add('Gift cards', 'fcm', -20, 'in_review', { title: 'A present?', body: 'Gift cards from 20 euro.' });
  add('Men’s week', 'sms', -9, 'published', text('Haircut and beard for 30 euro, this week only.'));
  add('Everything free', 'sms', -3, 'rejected', text('All free!!!'), {
    active: false,
    review_note: 'Please name the conditions of the offer.',
  });
}
