/*
 * Describes reviews and the rated items they consist of. What the client wrote is computed and not
 * open to change; a business can only add or withdraw a reply. Each save passes through signReply,
 * which keeps the reply, its author and its time in step.
 */
import type { Context } from '../json-api/context';
import type { RecordType } from '../json-api/record-type';
import { businessOf, employeeOf } from '../json-api/rights';
import type { Row } from '../json-api/store';

export const reviewTypes: RecordType[] = [
  {
    type: 'reviews',
    attributes: { reply: '', reply_from: null, reply_public_visible: true },
    computed: {
      local_id: '',
      anonymous: false,
      comment: '',
      status: 'published',
      avg_rating: 0,
      created_at: '',
      replied_at: null,
    },
    one: {
      location: 'locations',
      business: 'businesses',
      user: 'users',
      from: 'appointment-clients',
      replyEmployee: 'employees',
    },
    many: { items: 'review-items.review', appointmentService: 'appointment-services' },
    ways: { employee_id: 'items.model.employee' },
    filters: {
      // The average is rounded to whole stars first, so 4.5 is found under 5 and 4.4 under 4.
      rating: ({ attributes }, value) => String(Math.round(Number(attributes['avg_rating']))) === value,
      replied: ({ attributes }, value) => Boolean(attributes['reply']) === (value === '1'),
    },
    saved: signReply,
  },
  {
    type: 'review-items',
    fixed: true,
    attributes: {},
    computed: { comment: '', rating: 0 },
    one: { model: 'appointment-service-employees', review: 'reviews' },
    belongsTo: ['review'],
  },
];

/** A reply is signed by the one who writes it; taking it back takes the signature too. */
function signReply(review: Row, context: Context, before: Row | undefined): void {
  const { attributes } = review;
  // Saving a review without touching its reply keeps the first author and time, whoever makes the
  // other change.
  if (attributes['reply'] === before?.attributes['reply']) return;
  const business = businessOf(review, context);
  // An empty reply or a missing business leaves no author, and the link is then set to null.
  const author = attributes['reply'] && business ? employeeOf(business, context) : undefined;
  context.store.link(review, 'replyEmployee', author?.id ?? null);
  attributes['replied_at'] = attributes['reply'] ? new Date().toISOString() : null;
  if (!attributes['reply']) attributes['reply_from'] = null;
}
