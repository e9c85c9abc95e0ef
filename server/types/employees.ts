/*
 * Declares employees and working hours, along with an endpoint for an employee's password reset.
 * Which services an employee performs is kept in separate assignment records: assignServices
 * writes them and the derived list reads them back. Before a save, the refuse function checks
 * permissions and the uniqueness of the e-mail; after it, the saved function links the employee to
 * a user account whenever the e-mail has changed.
 */
import { addSettings } from '../data/settings';
import type { Context } from '../json-api/context';
import type { Endpoint } from '../http';
import { invalid } from '../json-api/api-error';
import type { RecordType } from '../json-api/record-type';
import { businessOf, businessOfSent, demand, demandGrant } from '../json-api/rights';
import { findVisible, save, type SentResource } from '../json-api/save';
import type { Row } from '../json-api/store';

export const employeeTypes: RecordType[] = [
  {
    type: 'employees',
    attributes: {
      first_name: '',
      last_name: null,
      title: '',
      active: true,
      online_booking: true,
      phone: '',
      email: null,
      order_index: 0,
      in_appointments: true,
      deleted_at: null,
      color: '',
    },
    computed: { user_id: null, reviews_avg_rating: 0, reviews_count: 0, commission_balance: null },
    one: { phoneCountry: 'countries', business: 'businesses', avatar: 'media' },
    many: {
      locations: 'locations',
      permissions: 'permissions',
      settings: 'settings',
      workingHours: 'working-hours.employee',
      assignments: 'service-employees.employee',
    },
    derived: {
      // Goes from the employee over the assignments to the services, so an assignment made from
      // the service's side appears here as well.
      services: (employee, { store }) =>
        store.linked(employee, 'assignments').flatMap((assignment) => store.linked(assignment, 'service')),
    },
    accept: { services: assignServices },
    narrows: {
      // Narrows the hours included with an employee and leaves the employee in the answer. A
      // location by itself changes nothing; it takes effect together with a period or a type.
      workingHours: ({ attributes, links }, filters) => {
        const { working_hours_between: between, working_hours_type: type, location_id: location } = filters;
        if (!between && !type) return true;
        // A missing period becomes '' to '9999', which as text encloses the dates of our time. A
        // single value sets the start alone.
        const [from = '', to = '9999'] = [between ?? []].flat();
        // Hours without a location count for every location.
        const isThere = !location || !links['location'] || links['location'] === location;
        // Overlap is enough: a shift that began before the period but ends within it is kept, one
        // that ends exactly at its start is not. The times are compared as text, which works as
        // long as both have the same format.
        const isThen = String(attributes['end']) > from && String(attributes['start']) < to;
        return isThere && isThen && (!type || attributes['working_hour_type'] === type);
      },
    },
    required: ['first_name'],
    // Serves creation and change alike. A new employee has no row yet, so the business is looked
    // up from what was sent.
    refuse: ({ email }, context, employee, sent): Record<string, string> => {
      const business = employee ? businessOf(employee, context) : businessOfSent('employees', sent, context);
      // Permissions may be sent at the top or nested in the attributes; if both are there, the
      // nested ones win because they are spread last.
      const permissions = { ...sent.relationships, ...sent.attributes?.relationships }['permissions'];
      if (business && permissions) {
        const wanted = [permissions.data ?? []].flat().map(({ id }) => String(id));
        demandGrant(wanted, employee, business, context);
      }
      if (!email || !business) return {};
      // The comparison stays within the business and skips the employee's own row, so saving an
      // unchanged e-mail is no conflict.
      const isTaken = context.store
        .linked(business, 'employees')
        .some((other) => other !== employee && isSameAddress(other.attributes['email'], email));
      return isTaken ? { email: 'The email has already been taken.' } : {};
    },
    created: (employee, { store }) => addSettings(store, employee),
    // Runs on creation too, where no earlier row exists and the e-mail therefore counts as
    // changed. An unchanged e-mail leaves user_id alone, a cleared one sets it to null.
    saved: (employee, context, before) => {
      const { email } = employee.attributes;
      if (email !== before?.attributes['email'])
        employee.attributes['user_id'] = email ? account(employee, context) : null;
    },
  },
  {
    type: 'working-hours',
    attributes: { day: null, start: '', end: '', color: '', note: '', working_hour_type: 'work' },
    formats: { start: 'clock', end: 'clock' },
    one: { location: 'locations', employee: 'employees', business: 'businesses' },
    belongsTo: ['employee', 'location'],
    required: ['start', 'end'],
    filters: {
      type: ({ attributes }, value) => attributes['working_hour_type'] === value,
      // The value "employees" asks for hours that have an employee, any other value for hours that
      // have none.
      for: ({ links }, value) => (value === 'employees') === Boolean(links['employee']),
    },
  },
];

/** Which employee performs which service is a record of its own, seen from both sides. */
function assignServices(employee: Row, sent: SentResource[], { store }: Context): void {
  // Brings the assignments in line with the list sent. With services 1 and 2 present and 2 and 9
  // sent, 1 is removed, 2 keeps its record and 9 is added. An empty list removes them all.
  const wanted = sent.map(({ id }) => String(id));
  const assignments = store.linked(employee, 'assignments');
  for (const assignment of assignments) {
    if (!wanted.includes(String(assignment.links['service']))) store.remove(assignment);
  }
  const present = assignments.map(({ links }) => links['service']);
  for (const service of wanted.filter((id) => !present.includes(id))) {
    store.add('service-employees', {}, { employee: employee.id, service });
  }
}

/**
 * A missing first address becomes empty text, so it does not match the e-mail that the callers
 * pass second, which they have checked not to be empty.
 */
function isSameAddress(one: unknown, other: unknown): boolean {
  return String(one ?? '').toLowerCase() === String(other).toLowerCase();
}

/** An employee with an e-mail can sign in: with the account of that e-mail or a new one. */
function account({ attributes }: Row, context: Context): string {
  const { first_name, last_name, email, phone } = attributes;
  // Searches all users, not those of one business. Employees of two businesses with the same
  // e-mail therefore share one account.
  const known = context.store.rows('users').find((user) => isSameAddress(user.attributes['email'], email));
  return (known ?? save('users', { attributes: { first_name, last_name, email, phone } }, context)).id;
}

export const employeeEndpoints: Endpoint[] = [
  {
    method: 'POST',
    path: 'v1/employees/:id/send-reset-password',
    // The right is demanded before the e-mail is looked at, so somebody without it does not learn
    // whether the employee has one.
    answer: (request) => {
      const employee = findVisible('employees', request.path['id']!, request);
      demand('v1.employees.send-reset-password', businessOf(employee, request), request);
      if (!employee.attributes['email']) throw invalid({ email: 'The employee has no email address.' });
      return { data: null };
    },
  },
];
