/*
 * Adds sample reviews to past visits and then works out the averages that businesses, locations,
 * employees and services show. `addReviews` picks completed visits at even distances and gives
 * them opinions and replies in turn. The parts of a review hang on the commissions of the booked
 * services, so commissions have to exist before it runs. `totalReviews` reads all reviews in the
 * store, and so belongs after the last step that adds any.
 */
import type { Context } from '../json-api/context';
import type { Row } from '../json-api/store';
import { today } from '../json-api/time';
import { at } from './clock';
import { status, type Visit } from './visits';

/** Stars and what is said with them. */
const opinions: [rating: number, comment: string][] = [
  [5, 'Exactly the colour I wanted. Thank you!'],
  [5, 'Страхотно отношение, ще дойда пак.'],
  [3, 'Nice people, but I had to wait for twenty minutes.'],
  [4, ''],
  [5, 'The best haircut in years. The coffee is good too.'],
  [1, 'Не останах доволна от прическата.'],
  [4, 'Quick, clean and friendly.'],
];

interface Reply {
  reply: string;
  /**
   * Only sets `reply_from`. The employee in `by` is linked to the review in either case.
   */
  from: 'location' | 'employee';
  by: Row;
}

/** What clients thought of visits, newest last. Each is answered as the replies say, in turn; null leaves it open. */
export function addReviews({ store }: Context, visits: Visit[], count: number, replies: (Reply | null)[]): void {
  // Clients write in the evening, which today may not have come yet.
  const isOver = ({ plan }: Visit) => plan.status === status.completed && plan.day < today('Europe/Sofia');
  // Of the last `count * 6` visits every sixth gets a review: for 20 reviews these are places 0, 6
  // and so on up to 114 of 120. With fewer than 115 completed visits the last lookups would find
  // nothing and destructuring would throw.
  const completed = visits.filter(isOver).slice(-count * 6);
  for (let index = 0; index < count; index++) {
    const { appointment, booked, entries, plan } = completed[index * 6]!;
    // Seven opinions and four replies run in cycles of different length, so a pairing comes back
    // only after 28 reviews.
    const [rating, comment] = opinions[index % opinions.length]!;
    const reply = replies[index % replies.length];
    const created_at = at(plan.day, 1200);
    // Every fourth review averages half a star more than its opinion, unless that would pass five:
    // index 3 has 4 stars and gets 4.5, index 7 has 5 and keeps them. The last review has no
    // `from`, so there is one without a known writer.
    const review = store.add(
      'reviews',
      {
        local_id: String(index + 1),
        comment,
        anonymous: index % 8 === 5,
        avg_rating: index % 4 === 3 && rating < 5 ? rating + 0.5 : rating,
        created_at,
        ...(reply ? { reply: reply.reply, reply_from: reply.from, replied_at: at(plan.day, 1290) } : {}),
      },
      {
        business: appointment.links['business']!,
        location: plan.location.id,
        from: index === count - 1 ? null : entries[0]!.id,
        appointmentService: booked.map(({ id }) => id),
        replyEmployee: reply?.by.id ?? null,
      },
    );
    // Items take the whole stars, not the raised average. A booked service without commissions
    // gets none.
    for (const part of booked.flatMap((service) => store.linked(service, 'commissions'))) {
      store.add('review-items', { rating }, { review: review.id, model: part.id });
    }
  }
}

/** Writes the number and the average of reviews into whatever they are about. */
export function totalReviews({ store }: Context): void {
  // A Map compares keys by identity, so the ratings of a record come together only if the store
  // hands out the same row object each time.
  const ratings = new Map<Row, number[]>();
  const count = (row: Row | undefined, rating: unknown) => {
    if (row) ratings.set(row, [...(ratings.get(row) ?? []), Number(rating)]);
  };
  for (const review of store.rows('reviews')) {
    const { avg_rating: rating } = review.attributes;
    // These two count the average of the review, while employees and services below count the
    // stars of single items.
    for (const name of ['business', 'location']) count(store.linkedOne(review, name), rating);
    for (const item of store.linked(review, 'items')) {
      const part = store.linkedOne(item, 'model')!;
      count(store.linkedOne(part, 'employee'), item.attributes['rating']);
      const price = store
        .linked(part, 'appointmentService')
        .flatMap((booked) => store.linked(booked, 'servicePrice'))[0];
      // Without a price `count` receives undefined and skips it.
      count(price && store.linkedOne(price, 'service'), item.attributes['rating']);
    }
  }
  for (const [row, given] of ratings) {
    // There is no division by zero, since a row enters the map with its first rating. Ratings of
    // 5, 4.5 and 5 make 4.833 and are stored as 4.8. Rows without ratings keep the attributes they
    // had.
    const average = given.reduce((sum, rating) => sum + rating, 0) / given.length;
    Object.assign(row.attributes, { reviews_count: given.length, reviews_avg_rating: Math.round(average * 10) / 10 });
  }
}
