import type { Screen } from '../helpers/screen';

export const screens: Screen[] = [
  { name: 'report-index', path: '/reports/list', user: 'owner' },
  {
    name: 'report-payments-by-date',
    path: '/reports/payments/by-date',
    user: 'owner',
    prepare: (page) => page.locator('vn-chart canvas').waitFor(),
  },
  {
    name: 'report-payments-table',
    path: '/reports/payments/by-date',
    user: 'owner',
    prepare: (page) =>
      page
        .getByRole('button', { name: 'Switch to table view' })
        .or(page.locator('vn-reports-change-view-button button'))
        .click(),
  },
  { name: 'report-by-clients', path: '/reports/appointments/by-clients', user: 'owner' },
];
