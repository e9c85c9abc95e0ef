/*
 * Declares templates, message logs, marketing campaigns and their audiences, and works out what a
 * campaign will cost. Saving a campaign calls review, which puts it back to waiting if something
 * that matters has changed and starts a timer. When the timer fires, campaignPrice counts the
 * audience and its prices, the result is written into the campaign, and the user who saved it is
 * told through an event. Once a campaign has sent_at, changes and deletion are refused.
 */
import { isDeepStrictEqual } from 'node:util';
import type { Context } from '../json-api/context';
import { anyType, type Attributes, type RecordType } from '../json-api/record-type';
import type { Row } from '../json-api/store';
import { audienceOf, type Audience } from '../messages/audience';
import { priceOf } from '../messages/prices';
import { compile } from '../messages/templates';

const noAudience = { filters: [], logic: 'or' };

/** Milliseconds until a campaign's price is known. */
const calculationTime = 1500;

export const messageTypes: RecordType[] = [
  {
    type: 'notification-templates',
    attributes: { notification: '', active: false, settings: {} },
    one: { language: 'languages', business: 'businesses', notificationChannel: 'notification-channels' },
    required: ['notification'],
  },
  {
    type: 'notification-logs',
    fixed: true,
    attributes: {},
    computed: {
      notifiable_type: 'clients',
      notification: '',
      response: '',
      price: '0.0000',
      created_at: '',
      destination: '',
      quantity: 1,
    },
    one: { channel: 'notification-channels', notifiable: anyType, model: anyType },
    belongsTo: ['notifiable'],
    // A log has no text of its own to search by: it is found by the name of the person it went to
    // or by the local number of the record it is about. Missing links leave undefined entries.
    keywords: (log, { store }) => {
      const person = store.linkedOne(log, 'notifiable')?.attributes;
      return [person?.['first_name'], person?.['last_name'], store.linkedOne(log, 'model')?.attributes['local_id']];
    },
  },
  {
    type: 'marketing-campaigns',
    attributes: { name: '', send_at: '', audience_filter: noAudience, template: {}, active: true, deleted_at: null },
    computed: {
      sent_at: null,
      created_at: '',
      updated_at: '',
      review_status: 'waiting',
      review_note: null,
      approximate_price: null,
      approximate_quantity: null,
    },
    formats: { send_at: 'clock' },
    one: { notificationChannel: 'notification-channels', business: 'businesses' },
    required: ['name'],
    // A new campaign has no row yet and cannot have been sent, so the check applies to existing
    // ones.
    refuse: (_attributes, _context, campaign) => (campaign ? sentAlready(campaign) : {}),
    refuseDeletion: sentAlready,
    saved: review,
  },
  {
    type: 'marketing-campaign-audiences',
    fixed: true,
    attributes: {},
    computed: { approximate_price: '', approximate_quantity: '', sent_at: null },
  },
];

/**
 * An empty result means no objection. Changes and deletion share this check.
 */
function sentAlready({ attributes }: Row): Record<string, string> {
  return attributes['sent_at'] ? { sent_at: 'This campaign was sent already.' } : {};
}

/** What clients get, who gets it and when. */
const reviewed = ['name', 'template', 'audience_filter', 'send_at'];

/** Every change of these goes to review and is priced anew, which takes a moment. */
function review(campaign: Row, context: Context, before?: Row): void {
  const { attributes } = campaign;
  // This field is not among the reviewed ones, so setting it before the comparison does not by
  // itself start a review.
  attributes['updated_at'] = new Date().toISOString();
  // Template and audience filter are objects, so they are compared by content; comparing
  // references could report a change where there is none. A new campaign has nothing to compare
  // with and goes on to be priced.
  const isAsBefore = (name: string) => isDeepStrictEqual(attributes[name], before?.attributes[name]);
  if (attributes['deleted_at'] || reviewed.every(isAsBefore)) return;
  // The old price is cleared at once, so that it is not shown for the new content while the timer
  // runs.
  Object.assign(attributes, { review_status: 'waiting', approximate_price: null, approximate_quantity: null });
  // Taken before the timer starts, so the event goes to the user of this save.
  const author = context.user;
  // The price is worked out from the campaign as it is when the timer fires, so after two quick
  // changes both timers use the latest content. A pending timer does not keep the process running,
  // because of unref.
  setTimeout(() => {
    Object.assign(attributes, campaignPrice(campaign, context));
    if (!author) return;
    context.events.publishToUser(author.id, 'Illuminate\\Notifications\\Events\\BroadcastNotificationCreated', {
      type: 'marketing-campaign.calculate-prices',
      id: campaign.id,
      approximate_price: attributes['approximate_price'],
      approximate_quantity: attributes['approximate_quantity'],
    });
  }, calculationTime).unref();
}

/**
 * Adds up the price for each client by channel and by the country of their phone. Three clients
 * with a message of 2 parts at 0.05 a part give a price of "0.30" and a quantity of 6. Without a
 * business there are no clients, which gives "0.00" and 0.
 */
export function campaignPrice(campaign: Row, context: Context) {
  const { store } = context;
  const { audience_filter: rules, template } = campaign.attributes;
  const business = store.linkedOne(campaign, 'business');
  const channel = store.linkedOne(campaign, 'notificationChannel');
  const clients = business ? audienceOf(business, channel, rules as Audience, context).matching : [];
  const { parts } = compile(String(channel?.attributes['name']), template as Attributes);
  // Only short messages have parts.
  const prices = clients.map(
    (client) => (parts || 1) * priceOf(String(channel?.attributes['name']), store.linkedOne(client, 'phoneCountry')),
  );
  // Rounding comes after the sum, so small prices per message do not lose their fractions one by
  // one.
  return {
    approximate_price: prices.reduce((sum, price) => sum + price, 0).toFixed(2),
    approximate_quantity: clients.length * (parts || 1),
  };
}
