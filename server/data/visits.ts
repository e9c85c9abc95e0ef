/*
 * Turns a plan of a visit into linked store rows: an appointment, a row for each booked service, a
 * row for each employee on a service, and a row for each client. The appointment is added first
 * because the others refer to its id, and its total is set once the services have their prices. A
 * diary keeps a running number and the currency of its business, so bookings of one business
 * should go through the same diary.
 */
import type { Context } from '../json-api/context';
import type { Row } from '../json-api/store';
import { cents, money } from '../money/amounts';
import { priceAt } from '../money/prices';
import { at } from './clock';

/** Ids of the statuses. */
export const status = {
  new: '1',
  confirmed: '2',
  arrived: '3',
  inProgress: '4',
  noShow: '6',
  cancelled: '7',
  completed: '8',
  clientCancelled: '9',
};

export interface VisitPlan {
  clients: Row[];
  /** What is booked, one after the other. */
  prices: Row[];
  /**
   * Each of them is put on every service of the plan, and together they are passed on to find the
   * price.
   */
  employees: Row[];
  location: Row;
  day: string;
  /** Minutes since midnight. */
  start: number;
  status: string;
  /** The day on which the booking was made. */
  madeOn: string;
  online?: boolean;
  note?: string;
  reason?: string;
}

export interface Visit {
  appointment: Row;
  entries: Row[];
  booked: Row[];
  plan: VisitPlan;
}

/** Books appointments of one business and numbers them. */
export class Diary {
  /**
   * Raised before use, so the first appointment gets 1001. A second diary for the same business
   * would begin there again.
   */
  private lastNumber = 1000;
  private readonly currency: string;

  constructor(
    private readonly context: Context,
    private readonly business: Row,
  ) {
    this.currency = business.links['currency'] as string;
  }

  /** Thousands of bookings are made at every start, so plain objects are written out here. */
  book(plan: VisitPlan): Visit {
    const { clients, day, location, madeOn, status } = plan;
    const { store } = this.context;
    // Spreads the times of booking over the day: minute 540 is 9:00, and the remainder adds 0 to
    // 499, so the latest is 17:19. The number is read here before it is raised, so the first
    // booking falls on 9:00 exactly.
    const created_at = at(madeOn, 540 + (this.lastNumber % 500));
    const created_channel = plan.online ? 'shared_mobile_application' : 'business';
    // More than one client makes the appointment a class, with places for eight.
    const isClass = clients.length > 1;
    const appointment = store.add(
      'appointments',
      {
        date: day,
        local_id: ++this.lastNumber,
        private_note: plan.note ?? null,
        appointment_type: isClass ? 'class' : 'single',
        max_clients_count: isClass ? 8 : 1,
        created_channel,
        created_at,
      },
      { business: this.business.id, location: location.id, currency: this.currency },
    );
    const booked = this.addServices(appointment, created_at, plan);
    // Added up in cents, so that fractions of decimal prices cause no rounding errors.
    let total = 0;
    for (const { attributes } of booked) total += cents(attributes['price']);
    appointment.attributes['total_amount'] = money(total);
    const entries = clients.map((client) =>
      store.add(
        'appointment-clients',
        { created_channel, created_at, cancellation_reason: plan.reason ?? null },
        {
          client: client.id,
          status,
          appointment: appointment.id,
          referralSource: client.links['referralSource'] ?? null,
        },
      ),
    );
    return { appointment, entries, booked, plan };
  }

  private addServices(appointment: Row, created_at: string, plan: VisitPlan): Row[] {
    const { store } = this.context;
    const { currency } = this;
    const employees = plan.employees.map(({ id }) => id);
    // Moves on by each duration, so services follow without a gap. From 600, durations of 30 and
    // 45 give 600 to 630 and 630 to 675. The map callback changes it, so the order of the prices
    // matters.
    let start = plan.start;
    return plan.prices.map((servicePrice) => {
      const duration = Number(servicePrice.attributes['duration']);
      const start_at = at(plan.day, start);
      start += duration;
      const { price, price_type } = priceAt(servicePrice, employees, plan.location.id, store);
      const booked = store.add(
        'appointment-services',
        { start_at, start_at_input: start_at, end_at: at(plan.day, start), duration, price, price_type, created_at },
        {
          appointment: appointment.id,
          business: this.business.id,
          currency,
          servicePrice: servicePrice.id,
          employees,
          resources: store.linkedOne(servicePrice, 'service')?.links['resources'] ?? [],
        },
      );
      // Two services with two employees make four of these rows.
      for (const employee of employees) {
        store.add('appointment-service-employees', {}, { appointmentService: booked.id, employee, currency });
      }
      return booked;
    });
  }
}
