/*
 * Answers what a business needs to set up its messages: the kinds and channels, a preview of a
 * text, the prices and the size of an audience. Types and preview both pass through `compile` with
 * a wording, which comes from the language sent or else from that of the user. Nothing here stores
 * or sends a message.
 */
import type { ApiRequest, Endpoint } from '../http';
import type { Attributes } from '../json-api/record-type';
import { findVisible } from '../json-api/save';
import { audienceOf, type Audience } from '../messages/audience';
import { messageClasses } from '../messages/classes';
import { priceList } from '../messages/prices';
import { compile, defaultTemplate, templateFields, variablesOf } from '../messages/templates';
import { wordingIn, type Wording } from '../messages/wordings';
import { sentData } from '../records';

export const messageEndpoints: Endpoint[] = [
  { method: 'GET', path: 'v1/notification-templates/types', answer: templateTypes },
  { method: 'POST', path: 'v1/notification-templates/preview', answer: preview },
  { method: 'GET', path: 'v1/notification-pricing', answer: ({ store }) => ({ data: priceList(store) }) },
  { method: 'GET', path: 'v1/marketing-campaigns/audience-estimation', answer: estimate },
];

/** Every kind of message with the channels that may carry it. `simple` leaves out texts and variables. */
function templateTypes(request: ApiRequest) {
  const { store, parameters } = request;
  const business = findVisible('businesses', parameters.get('business_id') ?? '', request);
  // Read once for the business and searched below for each pair of notification and channel.
  const settings = store.linked(business, 'settings').map(({ attributes }) => attributes);
  const channels = store.rows('notification-channels');
  const isSimple = parameters.get('simple') === '1';
  const wording = wordingFor(request);
  const types = [...messageClasses.clients, ...messageClasses.employees].map((notification) => ({
    notification,
    channels: channels.map(({ id, attributes }) => {
      const name = String(attributes['name']);
      // A setting belongs to a pair: its group is the notification and its key the channel's name.
      // Where there is none, the channel shows as not enabled.
      const setting = settings.find(({ group, key }) => group === notification && key === name);
      const channel = { name, enabled: Boolean(setting?.['value']), notification_channel_id: Number(id) };
      if (isSimple) return channel;
      return {
        ...channel,
        fields: templateFields[name],
        ...compile(name, defaultTemplate(notification, name, wording), wording),
      };
    }),
    ...(isSimple ? {} : { variables: variablesOf(notification, wording) }),
  }));
  return { data: types };
}

function preview(request: ApiRequest) {
  const { attributes, relationships } = sentData(request);
  // A relationship may hold one resource, a list or nothing. Wrapping and flattening turns all
  // three into a list, of which the first id counts.
  const idOf = (name: string) => String([relationships?.[name]?.data ?? []].flat()[0]?.id);
  const channel = request.store.get('notification-channels', idOf('notificationChannel'));
  // If `find` has no language for the id, it passes undefined, and the default of `wordingFor`
  // takes over. A `null` would not set off that default.
  const wording = wordingFor(request, request.store.find('languages', idOf('language')));
  return { data: compile(String(channel.attributes['name']), (attributes?.['settings'] ?? {}) as Attributes, wording) };
}

/** A message for clients of any language shows in that of the user. */
function wordingFor({ store, user }: ApiRequest, language = store.linkedOne(user!, 'language')): Wording {
  return wordingIn(language?.attributes['locale']);
}

/**
 * The rules come as JSON text in a single parameter; without it they are an empty object.
 */
function estimate(request: ApiRequest) {
  const { store, parameters } = request;
  const business = findVisible('businesses', parameters.get('business_id') ?? '', request);
  const channel = store.get('notification-channels', parameters.get('notification_channel_id') ?? '');
  const rules = JSON.parse(parameters.get('filters') ?? '{}') as Audience;
  const { all, matching } = audienceOf(business, channel, rules, request);
  // Both numbers come from one call and so describe the same moment: 12 matching out of 80 gives
  // an estimation of 12 and 80 in all.
  return { data: { estimation: matching.length, all: all.length } };
}
