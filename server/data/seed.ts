/*
 * Fills an empty store with the whole sample data by calling the other modules in a fixed order.
 * Rows that one step returns are handed to the next: people and businesses lead to team, services
 * and clients, these to visits, and visits to sales, commissions and reviews. A step can therefore
 * move up only as far as the results and records it uses allow.
 */
import type { Context } from '../json-api/context';
import { employOwner } from '../types/users';
import { addApprovals } from './approvals';
import { addBranches } from './branches';
import { addBusinesses } from './businesses';
import { addCalendar } from './calendar';
import { addDiscounts, addResources, addTaxes, addTills } from './catalogues';
import { addClients } from './clients';
import { addCommissions } from './commissions';
import { addExpenses } from './expenses';
import { addExports } from './exports';
import { addHours } from './hours';
import { furnishStudio } from './locations';
import { addMessages } from './messages';
import { addNews, addNotifications } from './notifications';
import { addPeople } from './people';
import { addInteriors } from './pictures';
import { addReferenceData } from './reference';
import { addReviews, totalReviews } from './reviews';
import { Cashier } from './sales';
import { addServices } from './services';
import { addTeam } from './team';
import { addTickets } from './tickets';
import { addWalletTransactions } from './wallet';

/** The same people, prices and visits at every start; dates count from today. */
export function seed(context: Context): void {
  // Comes first, so that later steps can look up currencies, countries and the like by name.
  addReferenceData(context.store);
  const people = addPeople(context);
  const businesses = addBusinesses(context, people);
  const { studio } = businesses;

  const team = addTeam(context, businesses, people);
  furnishStudio(context, studio, team);
  const tax = addTaxes(context, studio);
  const services = addServices(context, studio, team, tax);
  addResources(context, studio, services);
  const clients = addClients(context, studio);
  const discount = addDiscounts(context, studio, services, clients);
  addHours(context, studio, team);

  const salon = { studio, team, services, clients };
  const visits = addCalendar(context, salon);
  addInteriors(visits.at(-1)!.appointment, ['ff6801'], context);
  const tills = addTills(context, studio, team);
  const cashier = new Cashier(context, studio, team.elena, tills, { tax, discount });
  const earnings = cashier.checkOut(visits);
  // Uses the same cashier after the sales, so expenses go on with its payment numbers.
  addExpenses(cashier, tills, context.store.linkedOne(studio, 'locations')!);
  addCommissions(context, salon, earnings, cashier);

  // `as const` keeps 'location' as that exact word; as a plain string it would not fit the type of
  // a reply.
  const reply = { reply: 'Thank you, see you soon!', from: 'location', by: team.nadia } as const;
  const apology = { reply: 'Съжаляваме, следващия път ще е по-добре.', from: 'employee', by: team.martin } as const;
  // Needs the commissions from above, as review items link to them. The four replies repeat, so of
  // 20 reviews five get thanks, five an apology and ten stay open.
  addReviews(context, visits, 20, [reply, null, apology, null]);
  // The inner call runs first, so the messages are in the store before the wallet transactions
  // that are made from its result.
  addWalletTransactions(context, studio, addMessages(context, studio, visits));
  addApprovals(context, studio);
  addExports(context, studio);
  addTickets(context, studio, people);
  addNews(context);
  addNotifications(context, people, salon, visits);

  addBranches(context, businesses);
  employOwner(businesses.fresh, context);
  // Stays last, because a review added after it would be missing from the averages.
  totalReviews(context);
}
