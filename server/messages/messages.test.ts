/*
 * Sends requests to one running test server, signed in as the owner, and compares the answers with
 * exact values. The tests share that server and its store, so a channel switched on or a campaign
 * created in one is still there for the next. Expected previews rest on the examples in the
 * wordings and on the counting in smsParts; audience sizes are compared only with each other, so
 * they do not depend on how many clients there are.
 */
import assert from 'node:assert/strict';
import { after, describe, it } from 'node:test';
import { startTestServer } from '../testing';

const server = await startTestServer();
after(() => server.close());
await server.signIn('owner');

describe('messages', () => {
  const greeting = 'App\\Notifications\\Clients\\BirthdayNotification';
  const sms = { notificationChannel: { data: { type: 'notification-channels', id: '3' } } };

  it('can use the channels that the business has switched on for them', async () => {
    // Gives only the enabled channels of the birthday greeting, so the same call serves before and
    // after the change.
    const read = async () => {
      const { body } = await server.request('GET', 'v1/notification-templates/types?business_id=1&simple=1');
      const types = body.data as unknown as { notification: string; channels: { name: string; enabled: boolean }[] }[];
      return types.find(({ notification }) => notification === greeting)!.channels.filter(({ enabled }) => enabled);
    };
    const setting = { attributes: { group: greeting, key: 'sms', value: true } };
    // Has to be read before the PATCH, which leaves the channel switched on in the shared store.
    const before = await read();
    await server.request('PATCH', 'v1/businesses/1', {
      data: { attributes: { relationships: { settings: { data: [setting] } } } },
    });

    assert.deepEqual(
      before.map(({ name }) => name),
      ['fcm', 'mail'],
    );
    assert.deepEqual(
      (await read()).map(({ name }) => name),
      ['fcm', 'mail', 'sms'],
    );
  });

  // Unknown variables stay as written. 71 Cyrillic letters pass the limit of 70, and 71 / 67
  // rounds up to 2 parts. The euro sign counts twice: 2 + 2 + 156 = 160, which just fits one part.
  // 81 brackets count as 162, over 160, and 162 / 153 rounds up to 2.
  const previews: [settings: object, expected: object][] = [
    [{ text: 'Hello :client_first_name :nobody' }, { preview: 'Hello Laura :nobody', parts: 1 }],
    [{ text: 'Ж'.repeat(71) }, { preview: 'Ж'.repeat(71), parts: 2 }],
    [{ text: `20€${'é'.repeat(156)}` }, { preview: `20€${'é'.repeat(156)}`, parts: 1 }],
    [{ text: '['.repeat(81) }, { preview: '['.repeat(81), parts: 2 }],
    [
      { text: '„Щастие“ – за Вас…', transliterate: true },
      { preview: '"Shtastie" - za Vas...', parts: 1 },
    ],
  ];
  for (const [settings, expected] of previews) {
    it(`are compiled from ${JSON.stringify(settings).slice(0, 40)}`, async () => {
      const data = { attributes: { settings }, relationships: sms };
      const { body } = await server.request('POST', 'v1/notification-templates/preview', { data });

      assert.deepEqual(body.data, expected);
    });
  }

  it('speak the language of their template, else that of the user', async () => {
    // Looked up by locale, the value that wordingIn compares, so the test does not depend on the
    // id of the language.
    const bulgarian = server.store.rows('languages').find(({ attributes }) => attributes['locale'] === 'bg')!;
    const preview = async (language: object) => {
      const data = {
        attributes: { settings: { text: ':client_first_name, :appointment_date' } },
        relationships: { ...sms, ...language },
      };
      return (await server.request('POST', 'v1/notification-templates/preview', { data })).body.data as unknown;
    };
    const template = { language: { data: { type: 'languages', id: bulgarian.id } } };
    assert.deepEqual(await preview(template), { preview: 'Лора, 16 октомври', parts: 1 });
    // Without a language on the template the user's own decides, which here has to be one that
    // reads English.
    assert.deepEqual(await preview({ language: { data: null } }), { preview: 'Laura, 16 October', parts: 1 });
  });

  it('reach the clients that match any group of rules in all its rows', async () => {
    const rule = (field: string, operator: string, value: unknown) => ({ field, operator, value });
    const estimate = async (...groups: object[][]) => {
      // The nesting alone carries the logic in audienceOf: some group, every row. Calling
      // estimate() without groups gives an empty list, which lets every reachable client through.
      const rules = { logic: 'or', filters: groups.map((filters) => ({ logic: 'and', filters })) };
      const query = new URLSearchParams({
        filters: JSON.stringify(rules),
        business_id: '1',
        notification_channel_id: '2',
      });
      const { body } = await server.request('GET', `v1/marketing-campaigns/audience-estimation?${query.toString()}`);
      return body.data as unknown as { estimation: number; all: number };
    };
    const [everybody, women, others, colourClub] = await Promise.all([
      estimate(),
      estimate([rule('gender', 'eq', 'female')]),
      estimate([rule('gender', 'neq', 'female')]),
      estimate([rule('group_id', 'eq', '3'), rule('gender', 'eq', 'female')], [rule('gender', 'neq', 'female')]),
    ]);

    assert.equal(everybody.estimation, everybody.all);
    // A client holds one gender value, so eq and neq split the clients without overlap. A missing
    // gender is compared as the text "undefined" and counts under neq.
    assert.equal(women.estimation + others.estimation, everybody.all);
    // The first group adds the women of group 3 to the others. Both strict signs need data with at
    // least one reachable woman inside that group and one outside it.
    assert.ok(others.estimation < colourClub.estimation && colourClub.estimation < everybody.all, 'the groups add up');
  });

  it('of a campaign are priced a moment after it was saved, and stay as they were sent', async () => {
    // Has to listen before the campaign is posted, or the event could pass unheard. The first
    // event to any user settles the promise; the original method still runs, bound to its object.
    const received = new Promise((resolve) => {
      const publish = server.realtime.publishToUser.bind(server.realtime);
      server.realtime.publishToUser = (user, event, data) => {
        publish(user, event, data);
        resolve(data);
      };
    });
    const business = { data: { type: 'businesses', id: '1' } };
    const data = { attributes: { name: 'Now', template: { text: 'Come!' } }, relationships: { ...sms, business } };
    const { body } = await server.request('POST', 'v1/marketing-campaigns', { data });
    // The answer comes before the price is worked out, hence null here.
    assert.deepEqual(
      [body.data.attributes['review_status'], body.data.attributes['approximate_price']],
      ['waiting', null],
    );

    const event = (await received) as Record<string, unknown>;
    // Read anew after the event, since the body of the POST still holds the empty price.
    const { attributes } = (await server.request('GET', `v1/marketing-campaigns/${body.data.id}`)).body.data;
    assert.equal(event['type'], 'marketing-campaign.calculate-prices');
    assert.ok(Number(attributes['approximate_price']) > 0, 'it costs something');
    assert.equal(event['approximate_price'], attributes['approximate_price']);

    // The store hands out the row itself, so this assignment marks the campaign as sent without
    // sending it. From then on both changing and deleting are refused.
    server.store.get('marketing-campaigns', body.data.id).attributes['sent_at'] = new Date().toISOString();
    const late = await server.request('PATCH', `v1/marketing-campaigns/${body.data.id}`, {
      data: { attributes: { name: 'Later' } },
    });
    const deletion = await server.request('DELETE', `v1/marketing-campaigns/${body.data.id}`);
    assert.deepEqual([late.status, deletion.status], [422, 422]);
  });
});
