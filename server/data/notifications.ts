/*
 * Fills the notification list of two accounts and the news. `notices` builds pairs of class name
 * and data from real rows, such as the last visit, the last ticket and a cancelled visit, so
 * tickets, clients and visits must exist before `addNotifications` runs. The position of a pair
 * then decides its age and who gets it. News stands apart and needs nothing but the context.
 */
import type { Context } from '../json-api/context';
import type { Row } from '../json-api/store';
import type { Salon } from './calendar';
import { daysAgo, type People } from './people';
import { addInteriors } from './pictures';
import { status, type Visit } from './visits';

/** All classes of in-app notifications with their data, newest first. */
function notices(context: Context, { studio, team, clients }: Salon, visits: Visit[]): [name: string, data: object][] {
  const { store } = context;
  // The last ticket and the last visit are taken without a check, so there must be at least one of
  // each.
  const ticket = store.rows('tickets').at(-1)!;
  const visit = visits.at(-1)!;
  // The visits must include one cancelled by the client; without it the next line would throw.
  const cancelled = visits.findLast(({ plan }) => plan.status === status.clientCancelled)!;
  const [booked] = cancelled.booked;
  // The map is keyed by full name, so the name is found by searching for the row. The comparison
  // is by identity: the plan must hold the very same row object as `clients`.
  const [client_names] = [...clients].find(([, client]) => client === cancelled.plan.clients[0])!;
  // Shared by two price notices. The second overrides the name and leaves out
  // `available_balance_in_wallet`, so both shapes of the data occur.
  const campaign = { name: 'Autumn colours', approximate_price: '12.50', approximate_quantity: 250 };
  return [
    ['Appointments\\OnlineAppointmentCreatedNotification', { id: visit.appointment.id }],
    [
      'Appointments\\OnlineAppointmentCancelledNotification',
      {
        id: cancelled.appointment.id,
        client_names,
        datetime: booked!.attributes['start_at'],
        employees: booked!.links['employees'],
      },
    ],
    ['UserLocations\\CreatedNotification', {}],
    ['Reviews\\CreatedNotification', { client_names: 'Laura Minkova', rating: 5 }],
    ['Employees\\CommissionCreatedNotification', { amount: '4.80', balance: '120.00', currency: 'EUR' }],
    ['MarketingCampaign\\CalculatePricesNotification', { ...campaign, available_balance_in_wallet: true }],
    ['MarketingCampaign\\CalculatePricesNotification', { ...campaign, name: 'Gift cards' }],
    ['MarketingCampaign\\ReviewStatusChangedNotification', { review_status: 'rejected' }],
    ['Tickets\\MessageCreatedNotification', { ticket_id: ticket.id }],
    ['Appointments\\StatusChangedNotification', { status: 'No Show', location_name: 'Lake Street' }],
    [
      'Business\\WrongMobilePhoneNumberNotification',
      { resource_type: 'Client', resource_id: clients.get('Geri Vasova')!.id },
    ],
    ['Employees\\CreatedAppointmentNotification', { employee_id: team.martin.id }],
    ['Reports\\ExportCompletedNotification', {}],
    ['Wallet\\DepositConfirmedNotification', { business_id: studio.id }],
    ['Wallet\\InvoiceIssuedNotification', { business_id: studio.id }],
    ['Reviews\\CreatedNotification', { client_names: 'Мария Павлова', rating: 3 }],
    ['Appointments\\OnlineAppointmentCreatedNotification', { id: visit.appointment.id }],
  ];
}

/** The owner has more unread notifications than fit on a page, and some that are read; the others have a few. */
export function addNotifications(context: Context, people: People, salon: Salon, visits: Visit[]): void {
  const { store } = context;
  const entries = notices(context, salon, visits);
  for (const [index, [name, data]] of entries.entries()) {
    const notification = `App\\Notifications\\${name}`;
    // Each step back is 0.4 days, or 9.6 hours. The first of the 17 entries is about half an hour
    // old and the last, at index 16, 6.42 days.
    const created_at = daysAgo(index * 0.4 + 0.02);
    const add = (user: Row, read_at: string | null) =>
      store.add('notifications', { notification, data, created_at, read_at }, { user: user.id });
    add(people.owner, null);
    // The reception gets the four newest. The first stays unread; the others were read about 14
    // minutes ago, which is later than they were created.
    if (index < 4) add(people.reception, index ? daysAgo(0.01) : null);
  }
  // Older than the 6.42 days reached above, so the read ones come after the unread in a list
  // sorted by date. Each was read a day after it arrived.
  for (const age of [9, 12, 15]) {
    const attributes = { notification: 'App\\Notifications\\Reviews\\CreatedNotification', created_at: daysAgo(age) };
    const data = { client_names: 'Ana Todorova', rating: 5 };
    store.add('notifications', { ...attributes, data, read_at: daysAgo(age - 1) }, { user: people.owner.id });
  }
}

/**
 * Ages are in days, newest first. `addPeople` sets the owner's reading time to three days ago,
 * which falls between the ages 2 and 8; moving an article across that line changes what is unread.
 */
const articles: [age: number, title: string, description: string, important?: boolean][] = [
  [1, 'Weekly reports by e-mail', 'Your figures, every Monday at eight.'],
  [2, 'Two more languages', 'Clients can now read your messages in Greek and Romanian.'],
  [8, 'New prices for SMS', 'Messages to Bulgaria cost less from the first of the month.', true],
  [25, 'Courses in the calendar', 'Group visits show how many places are taken.'],
  [60, 'Разписание за целия екип', 'Копирай смените от миналия месец.'],
  [120, 'Cash registers', 'Count the money once a week and leave the change.'],
];

/** The important one opens by itself for whoever has read no news at all. */
export function addNews(context: Context): void {
  // Reversed so that the oldest article is added first and the order of rows follows their dates.
  // `toReversed` gives a copy and leaves `articles` as it is.
  for (const [age, title, description, important = false] of articles.toReversed()) {
    const body = `<p>${description}</p><p>Open the <strong>help</strong> menu to learn more.</p>`;
    const article = context.store.add('news', { title, description, body, important, created_at: daysAgo(age) });
    if (important) addInteriors(article, ['0293e3', '02d084'], context);
  }
}
