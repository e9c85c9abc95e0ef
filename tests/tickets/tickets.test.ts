/*
 * Writes a ticket with pictures and then a reply, while the first sending of each message is made
 * to fail. After every failure the same button is pressed again, and the server's store shows
 * whether the message arrived exactly once. The two kinds of failure are spread over the two
 * layouts: in one the server has the message already, in the other it has not seen it.
 */
import assert from 'node:assert/strict';
import { it } from 'node:test';
import type { BrowserContext } from 'playwright-core';
import type { StandInServer } from '../../server/server';
import { applicationForTests } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { dialog, list, press, row } from '../helpers/words';

const open = applicationForTests();
const pictures = ['first.png', 'second.png'].map((name) => ({
  name,
  mimeType: 'image/png',
  buffer: Buffer.from('a picture'),
}));
/**
 * The line break and the two spaces are there on purpose: the store is compared with this exact
 * text.
 */
const text = 'The calendar shows yesterday.\n  What now?';

/** What support has of the ticket: for each message its text and its pictures. */
function conversation(store: StandInServer['store']): [unknown, unknown[]][] {
  const tickets = store.rows('tickets').filter(({ attributes }) => attributes['title'] === 'Wrong day');
  // A second ticket made by the repeated sending would fail here.
  assert.equal(tickets.length, 1);
  return store
    .linked(tickets[0]!, 'messages')
    .map((message) => [
      message.attributes['message'],
      store.linked(message, 'media').map(({ attributes }) => attributes['file_name']),
    ]);
}

/** The next message is refused, or arrives without an answer. */
async function disturb(context: BrowserContext, how: 'refused' | 'lost'): Promise<void> {
  await context.route(
    /v1\/ticket-messages$/,
    async (route) => {
      if (how === 'refused') return route.fulfill({ status: 500, json: {} });
      // The request does reach the server, and only its answer is thrown away; a repeat must then
      // not add a second message.
      await route.fetch();
      return route.abort('connectionreset');
    },
    { times: 1 },
  );
}

for (const [layout, how] of [
  ['phone', 'lost'],
  ['desktop', 'refused'],
] as const) {
  it(`a ticket with pictures arrives once and is answered, although its message was ${how} (${layout})`, async () => {
    const { page, context, server } = await open({ layout, user: 'owner', path: '/tickets' });
    await list(page).first().waitFor();
    await press(page, 'New ticket');
    const form = dialog(page);
    await form.getByLabel('Title').fill('Wrong day');
    await form.getByLabel('Message').fill('Too short');
    await form.locator('input[type=file]').setInputFiles(pictures);
    await form.getByText('Recent uploaded 2 files').waitFor();
    await press(form, 'Create');
    await page.getByText('Please correct all form errors').waitFor();
    // Only the text is mended; the pictures chosen before the form was turned down must still go
    // along.
    await form.getByLabel('Message').fill(text);

    await disturb(context, how);
    await press(form, 'Create');
    // The attribute goes away when the sending has ended, and only then does a new press count.
    await expectEventually(() => form.getByRole('button', { name: 'Create' }).getAttribute('aria-disabled'), null);
    await page
      .getByText(how === 'lost' ? 'No internet connection!' : 'server error has occurred')
      .first()
      .waitFor();
    await press(form, 'Create');
    await page.getByText('Ticket created successful!').waitFor();
    const names = pictures.map(({ name }) => name);
    assert.deepEqual(conversation(server.store), [[text, names]]);

    await row(page, 'Wrong day').filter({ hasText: 'Nadia Kirova' }).click();
    const view = dialog(page);
    const messages = view.locator('vn-mobile-table-row');
    // `nth(1)` is the second picture, so both have to be shown in this message.
    await messages.filter({ hasText: 'What now?' }).locator('img').nth(1).waitFor();
    await disturb(context, how);
    const reply = view.getByLabel('Reply to message');
    await reply.fill('It is right again.');
    await press(view, 'Post reply');
    // The failed reply stays in the field, ready to be sent again.
    await expectEventually(() => reply.inputValue(), 'It is right again.');
    await expectEventually(() => view.getByRole('button', { name: 'Post reply' }).getAttribute('aria-disabled'), null);
    // The next one is begun while this one is on its way.
    await context.route(
      /v1\/ticket-messages/,
      (route) => reply.fill('It is right again. Thank you.').then(() => route.continue()),
      { times: 1 },
    );
    await press(view, 'Post reply');
    await page.getByText('Ticket reply submitted!').waitFor();
    // The field held 'It is right again. Thank you.' when the answer came; the part that was sent
    // is taken out and the rest stays.
    assert.equal(await reply.inputValue(), 'Thank you.');
    const own = conversation(server.store).filter(([message]) => message === 'It is right again.');
    // Exactly one such message, without pictures, although it was sent twice.
    assert.deepEqual(own, [['It is right again.', []]]);

    // Support answers within seconds.
    await expectEventually(() => Promise.resolve(conversation(server.store).length), 4);
    // The four messages are the two written here and two answers; the view is opened afresh to
    // look for them.
    await press(view, 'Close');
    await row(page, 'Wrong day').click();
    await dialog(page).locator('.answer').filter({ hasText: 'Sofia Marinova' }).first().waitFor();
  });
}
