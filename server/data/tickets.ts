/*
 * Fills the store with sample support tickets of one business and the messages under them. Each
 * entry of the ticket table becomes a row, and its status decides whether it has an assignee and
 * how many messages follow. The messages cycle through one fixed conversation, in which the author
 * and the support person take turns.
 */
import type { Context } from '../json-api/context';
import type { Row } from '../json-api/store';
import { addPerson, daysAgo, type People } from './people';

const tickets: [title: string, status: string, priority: string, visible: boolean][] = [
  ['How do I print the day’s plan?', 'solved', 'normal', true],
  ['Не получавам SMS известия', 'pending', 'high', true],
  ['The register shows a wrong balance', 'blocked', 'critical', false],
  ['Import of old clients', 'on-hold', 'medium', true],
  ['Colours of the calendar', 'new', 'normal', true],
  ['A second language for my messages', 'open', 'normal', true],
];

/**
 * Questions stand at even places and answers at odd ones. Keep the number of lines even, or the
 * speakers swap when the talk repeats.
 */
const conversation = [
  'Hello, my clients write in Bulgarian, my messages go out in English. Can I have both?',
  'Yes: open the notification settings and add a template for each language.',
  'Thank you. Which one does a client get?',
  'The one of the language in the client’s record, else the one of the business.',
];

/** Support requests in every state. The one about colours has no message yet, the last one a long talk. */
export function addTickets(context: Context, studio: Row, people: People): void {
  const { store } = context;
  const support = addPerson(context, 'support@varnel.test', 'Sofia', 'Marinova');
  for (const [index, [title, status, priority, visible_business]] of tickets.entries()) {
    // Ages run from 30 days for the first ticket down to 10 for the last.
    const age = 30 - index * 4;
    const author = index % 3 === 1 ? people.reception : people.owner;
    const ticket = store.add(
      'tickets',
      { title, status, priority, visible_business, created_at: daysAgo(age) },
      { business: studio.id, user: author.id, assignee: status === 'new' ? null : support.id },
    );
    if (status === 'new') continue;
    const count = status === 'open' ? 18 : 2;
    for (let number = 0; number < count; number++) {
      const message = conversation[number % conversation.length];
      const links = { ticket: ticket.id, user: number % 2 ? support.id : author.id };
      // Messages follow each other by 0.2 days. The eighteenth of the ten-day-old ticket is 6.5
      // days old, so none lies in the future.
      store.add('ticket-messages', { message, created_at: daysAgo(age - 0.1 - number * 0.2) }, links);
    }
  }
}
