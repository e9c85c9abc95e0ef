/*
 * Defines the record types for support tickets and their messages, and plays the support team's
 * part in the conversation. Creating a message links it to the current user and schedules a reply;
 * when the delay is over, that reply goes into the same store and the writer is notified. Who sees
 * a message depends entirely on who may see its ticket.
 */
import type { Context } from '../json-api/context';
import type { RecordType } from '../json-api/record-type';
import { businessOf, worksIn } from '../json-api/rights';
import type { Row } from '../json-api/store';
import { translate } from '../texts/translate';
import { notify } from './notifications';

/** As quick as support never is, but after the page has its answer. */
const writingTime = 2000;

export const ticketTypes: RecordType[] = [
  {
    type: 'tickets',
    attributes: { title: '', visible_business: false },
    computed: { status: 'new', priority: 'normal', rating: null, created_at: '' },
    one: { user: 'users', assignee: 'users', business: 'businesses', lastMessage: 'ticket-messages' },
    many: { messages: 'ticket-messages.ticket' },
    derived: { lastMessage: (ticket, { store }) => store.linked(ticket, 'messages').slice(-1) },
    required: ['title'],
    visible: isOpen,
    // The author is the user of the context, or null when nobody is signed in.
    created: (ticket, { store, user }) => store.link(ticket, 'user', user?.id ?? null),
  },
  {
    type: 'ticket-messages',
    attributes: { message: '' },
    computed: { rating: null, created_at: '' },
    one: { ticket: 'tickets', user: 'users' },
    many: { media: 'media.model' },
    belongsTo: ['ticket'],
    required: ['message'],
    // A message whose ticket cannot be found is hidden from everybody.
    visible: (message, context) => {
      const ticket = context.store.linkedOne(message, 'ticket');
      return Boolean(ticket && isOpen(ticket, context));
    },
    created: (message, context) => {
      context.store.link(message, 'user', context.user?.id ?? null);
      answerSoon(message, context);
    },
  },
];

/** Private tickets show to their author alone. */
function isOpen(ticket: Row, context: Context): boolean {
  if (ticket.links['user'] === context.user?.id) return true;
  const business = businessOf(ticket, context);
  // Anyone but the author needs all three: the flag, a business found for the ticket, and work in
  // that business. The flag starts as false, so a new ticket is private unless its author says
  // otherwise.
  return Boolean(ticket.attributes['visible_business'] && business && worksIn(business, context));
}

/** Somebody of the support team writes back, and the author hears of it. */
function answerSoon(message: Row, context: Context): void {
  const { store, user, language } = context;
  const support = store.rows('users').find(({ attributes }) => attributes['email'] === 'support@varnel.test');
  // Without a support account or a signed-in writer no reply is scheduled.
  if (!support || !user) return;
  // `unref` lets the Node process end while a reply is still pending.
  setTimeout(() => {
    // Looked up only now, since the ticket may have gone during the delay; then nothing is
    // written.
    const ticket = store.linkedOne(message, 'ticket');
    if (!ticket) return;
    store.link(ticket, 'assignee', support.id);
    const text = translate('Thank you for your message! We are looking into it.', language);
    store.add('ticket-messages', { message: text }, { ticket: ticket.id, user: support.id });
    notify(user, 'App\\Notifications\\Tickets\\MessageCreatedNotification', { ticket_id: ticket.id }, context);
  }, writingTime).unref();
}
