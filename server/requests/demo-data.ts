/*
 * Fills a business with sample services, staff and clients, and gives the new staff shifts for the
 * coming weeks. The location is needed first, since opening hours and shifts are tied to it;
 * shifts come last because the employees must exist. Nothing checks for an earlier run, so each
 * call adds another set.
 */
import { addBranch, type Branch } from '../data/branches';
import { at } from '../data/clock';
import { addLocationHours, addTime } from '../data/hours';
import type { ApiRequest, Endpoint } from '../http';
import { ApiError } from '../json-api/api-error';
import { demandOwner } from '../json-api/rights';
import { findVisible } from '../json-api/save';
import { addDays, today, weekday } from '../json-api/time';
import { translateAll } from '../texts/translate';
import { weeklyHours } from '../types/businesses';

export const demoEndpoints: Endpoint[] = [
  { method: 'POST', path: 'v1/businesses/:id/insert-demo-data', answer: insertDemoData },
];

const demo: Branch = {
  categories: ['Hair', 'Nails'],
  services: [
    ['Haircut', 45, 30],
    ['Manicure', 60, 25],
    ['Blow-dry', 30, 20],
    ['Gel polish', 75, 35],
  ],
  staff: [
    ['Anna Example', 'Hairdresser'],
    ['Peter Sample', 'Nail artist'],
  ],
  clients: ['Sofia Test', 'Daniel Demo', 'Julia Trial', 'Victor Sample', 'Emily Example'],
};

/**
 * Used for the opening hours and for the shifts, so that staff work on days when the location is
 * open.
 */
const workdays = [1, 2, 3, 4, 5, 6];

/** Fills a new business, so that its owner can try everything out. */
function insertDemoData(request: ApiRequest) {
  const { store } = request;
  const business = findVisible('businesses', request.path['id']!, request);
  demandOwner(business, request);
  const location = store.linkedOne(business, 'locations');
  // Thrown before the first write, so a refused request leaves the business as it was.
  if (!location) throw new ApiError(422, { message: 'The business has no location yet.' });

  // Opening hours that are already set stay as they are.
  if (!weeklyHours(location, request).length) addLocationHours(request, location, workdays, '09:00', '19:00');
  // Comparing the lists before and after finds the employees just added, so that people already
  // there, such as the owner, get no sample shifts.
  const before = store.linked(business, 'employees');
  addBranch(request, business, translateAll(demo, request.language));
  const employees = store.linked(business, 'employees').filter((employee) => !before.includes(employee));
  const now = today(String(business.attributes['timezone']));
  // Today, in the business's time zone, and the 29 days after it.
  for (const day of Array.from({ length: 30 }, (_, index) => addDays(now, index))) {
    if (!workdays.includes(weekday(day))) continue;
    for (const employee of employees) {
      // From 09:00 to 18:00, within the sample opening hours that run until 19:00.
      addTime(request, employee, location, { day: weekday(day), start: at(day, '09:00'), end: at(day, '18:00') });
    }
  }
  return { data: null };
}
