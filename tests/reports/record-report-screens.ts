/*
 * Lists the report pages that consist of rows, such as payments, sales and commissions, as screens
 * for the owner; no entry has a step of preparation, so a name, a path and a user are enough.
 */
import type { Screen } from '../helpers/screen';

const list = (name: string, path: string): Screen => ({ name, path: `/reports/${path}`, user: 'owner' });

export const screens: Screen[] = [
  list('record-report-appointments', 'appointments/list'),
  list('record-report-last-visits', 'clients/last-visits'),
  list('record-report-sales', 'sales/list'),
  list('record-report-payments', 'payments/list'),
  list('record-report-tips', 'payments/tips-list'),
  list('record-report-commissions', 'commissions/list'),
  list('record-report-paid-commissions', 'commissions/paid'),
  list('record-report-notifications', 'notifications/list'),
  list('record-report-download', 'download'),
];
