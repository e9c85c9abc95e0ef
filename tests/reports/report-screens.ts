/*
 * Names the screens of the reports with charts, and two that are tables from the start, all for
 * the owner. Entries made by the helper wait for the chart's data before they count as ready.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

/**
 * Waits for a row of the table inside the chart to be attached, not visible, because that table
 * may be hidden from sight.
 */
const drawn = (page: Page) => page.locator('vn-chart tbody tr').first().waitFor({ state: 'attached' });

const chart = (name: string, path: string): Screen => ({
  name,
  path: `/reports/${path}`,
  user: 'owner',
  prepare: drawn,
});

export const screens: Screen[] = [
  { name: 'report-index', path: '/reports/list', user: 'owner' },
  chart('report-payments-by-date', 'payments/by-date'),
  {
    name: 'report-table',
    path: '/reports/payments/by-date',
    user: 'owner',
    prepare: (page) => page.locator('vn-reports-change-view-button button').click(),
  },
  chart('report-appointments-by-month', 'appointments/by-month'),
  chart('report-appointments-by-staff', 'appointments/by-staff'),
  chart('report-clients-by-date', 'clients/by-date'),
  chart('report-page-visits', 'online-bookings/page-visits'),
  { name: 'report-appointments-by-service', path: '/reports/appointments/by-service', user: 'owner' },
  { name: 'report-appointments-by-clients', path: '/reports/appointments/by-clients', user: 'owner' },
];
