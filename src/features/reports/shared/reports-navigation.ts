/*
 * Builds the menu of all reports as a tree of two levels: subjects on top, the reports of each
 * subject below. Each child comes from one helper, which decides by the presence of an address
 * whether the entry is a link or only announced. The arrays are filled once, when the module
 * loads, and have to stand above the exported list, which reads them at that moment. Addresses are
 * plain text, so nothing ties them to the routes: whoever renames a route has to change it here as
 * well.
 */
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import type { NavigationItem } from '../../../kit/page/navigation-item';

/** A report without an address is planned, and says so. */
function report(key: string, label: string, labelShort: string, icon: IconsEnum, path?: string): NavigationItem {
  // An item gets either a path or the tag "soon", never both. The call for "sales-last" gives the
  // key "reports-sales-last" and the path "/reports/sales/list"; the one for "sales-by-date" has
  // no address and gives "reports-sales-by-date" with the tag. An empty address counts as none. To
  // turn a planned report into a link, pass its address as the last argument; the tag then goes
  // away by itself.
  return { uniqueKey: `reports-${key}`, label, labelShort, icon, ...(path ? { path } : { tag: 'soon' }) };
}

/**
 * Six of these lead to a page; the summary and the reports by location, type, status and referral
 * are only announced. Keys and addresses do not always match: the key says "by-employees" where
 * the address says "by-staff", so neither can be derived from the other.
 */
const appointments = [
  report('appointments-summary', 'Summary', 'Summary', IconsEnum.summary),
  report('appointments-last-appointments', 'Last appointments', 'Last', IconsEnum.list, '/reports/appointments/list'),
  report(
    'appointments-by-date',
    'Appointments by date',
    'By date',
    IconsEnum.calendar,
    '/reports/appointments/by-date',
  ),
  report(
    'appointments-by-month',
    'Appointments by month',
    'By month',
    IconsEnum.calendar,
    '/reports/appointments/by-month',
  ),
  report(
    'appointments-by-employees',
    'Appointments by employees',
    'By employees',
    IconsEnum.staff,
    '/reports/appointments/by-staff',
  ),
  report(
    'appointments-by-service',
    'Appointments by service',
    'By service',
    IconsEnum.services,
    '/reports/appointments/by-service',
  ),
  report(
    'appointments-by-clients',
    'Appointments by clients',
    'By clients',
    IconsEnum.users,
    '/reports/appointments/by-clients',
  ),
  report('appointments-by-location', 'Appointments by location', 'By location', IconsEnum.location),
  report('appointments-by-type', 'Appointments by type', 'By type', IconsEnum.list),
  report('appointments-by-status', 'Appointments by status', 'By status', IconsEnum.list),
  report('appointments-by-referral', 'Appointments by referral', 'By referral', IconsEnum.referral_source),
];

/**
 * Only the list of last sales has an address so far. The other five entries carry the tag.
 */
const sales = [
  report('sales-summary', 'Summary', 'Summary', IconsEnum.summary),
  report('sales-last', 'Last sales', 'Last', IconsEnum.list, '/reports/sales/list'),
  report('sales-by-employees', 'Sales by employees', 'By employees', IconsEnum.staff),
  report('sales-by-location', 'Sales by location', 'By location', IconsEnum.location),
  report('sales-by-clients', 'Sales by clients', 'By clients', IconsEnum.user),
  report('sales-by-date', 'Sales by date', 'By date', IconsEnum.calendar),
];

/**
 * Tips belong to this subject, in the menu as in their addresses: both tip reports lie under
 * "/reports/payments". The summary and the reports by client and by payment method have no address
 * yet.
 */
const payments = [
  report('payments-summary', 'Summary', 'Summary', IconsEnum.summary),
  report('payments-last-payments', 'Last payments', 'Last', IconsEnum.list, '/reports/payments/list'),
  report('payments-by-date', 'Payments by date', 'By date', IconsEnum.calendar, '/reports/payments/by-date'),
  report('payments-by-clients', 'Payments by client', 'By client', IconsEnum.user),
  report('payments-by-payment-method', 'Payments by payment method', 'Payment method', IconsEnum.payment_methods),
  report('payments-last-tips', 'Last tips', 'Last tips', IconsEnum.salaries, '/reports/payments/tips-list'),
  report(
    'payments-tips-by-employees',
    'Tips by employees',
    'Tips by employees',
    IconsEnum.staff,
    '/reports/payments/tips-by-staff',
  ),
];

/**
 * The addresses by date and by month count new clients, as the labels say, while the last visits
 * cover clients who have come before. Only the summary is still planned.
 */
const clients = [
  report('clients-summary', 'Summary', 'Summary', IconsEnum.summary),
  report('clients-by-date', 'New clients by date', 'New by date', IconsEnum.calendar, '/reports/clients/by-date'),
  report('clients-by-month', 'New clients by month', 'New by month', IconsEnum.calendar, '/reports/clients/by-month'),
  report('clients-last-visits', 'Last visits', 'Last visits', IconsEnum.history, '/reports/clients/last-visits'),
];

/**
 * One entry is a link, the list of last notifications. Its address ends in "list" although its key
 * ends in "last", as with appointments, sales and payments.
 */
const notifications = [
  report('notifications-summary', 'Summary', 'Summary', IconsEnum.summary),
  report('notifications-last', 'Last notifications', 'Last', IconsEnum.list, '/reports/notifications/list'),
  report('notifications-by-channel', 'Notifications by channel', 'By channel', IconsEnum.referral_source),
  report('notifications-by-date', 'Notifications by date', 'By date', IconsEnum.calendar),
  report('notifications-by-type', 'Notifications by type', 'By type', IconsEnum.mail),
];

/**
 * Every entry here has an address, so none shows the tag. The second key starts with "commission"
 * in the singular and becomes "reports-commission-paid"; code that looks for keys by the prefix
 * "reports-commissions" would miss it.
 */
const commissions = [
  report('commissions-last', 'Last commissions', 'Last', IconsEnum.staff, '/reports/commissions/list'),
  report(
    'commission-paid',
    'Paid commissions',
    'Paid commission menu',
    IconsEnum.payments,
    '/reports/commissions/paid',
  ),
  report(
    'commissions-by-employees',
    'Commissions by employees',
    'By employees',
    IconsEnum.staff,
    '/reports/commissions/by-staff',
  ),
  report('commissions-by-date', 'Commissions by date', 'By date', IconsEnum.calendar, '/reports/commissions/by-date'),
];

/**
 * The first two entries leave the reports and open pages under "/pending-approvals"; only the
 * profile visits are a report with an address under "/reports". The helper still puts "reports-"
 * before all three keys, so a key does not tell where its entry leads.
 */
const onlineAppointments = [
  report(
    'online-appointments-clients',
    'Online clients list',
    'Clients',
    IconsEnum.DesktopMenuClients,
    '/pending-approvals/clients',
  ),
  report(
    'online-appointments-list',
    'Online appointments list',
    'Appointments',
    IconsEnum.calendar,
    '/pending-approvals/appointments',
  ),
  report(
    'online-profile-visits',
    'Online profile visits',
    'Online profile visits',
    IconsEnum.chart,
    '/reports/online-bookings/page-visits',
  ),
];

/** All reports by subject. */
export const ReportsNavigation: readonly NavigationItem[] = [
  {
    uniqueKey: 'reports-download',
    label: 'Download generated reports',
    labelShort: 'Generated reports',
    subtitle: 'You can download all completed reports',
    icon: IconsEnum.download,
    path: '/reports/download',
  },
  {
    uniqueKey: 'reports-appointments',
    label: 'Appointments',
    subtitle: 'With the appointment reports, you can view all appointments history for all clients on your business',
    icon: IconsEnum.calendar,
    children: appointments,
  },
  {
    uniqueKey: 'reports-sales',
    label: 'Sales',
    subtitle:
      'Sales Report is a must-have report if you are looking for a complete solution to calculate and display sales data in your working environment',
    icon: IconsEnum.sale,
    children: sales,
  },
  {
    uniqueKey: 'reports-payments',
    label: 'Payments',
    subtitle: 'Allow you to track all payments attached to the sales of your business',
    icon: IconsEnum.payments,
    children: payments,
  },
  {
    uniqueKey: 'reports-clients',
    label: 'Clients',
    subtitle: 'Client reporting is the best way to track and improve your client-business relationship',
    icon: IconsEnum.users,
    children: clients,
  },
  {
    uniqueKey: 'reports-notifications',
    label: 'Notifications',
    subtitle: 'Allow you to track all notification attached of your business',
    icon: IconsEnum.notification,
    children: notifications,
  },
  {
    uniqueKey: 'reports-commissions',
    label: 'Commissions',
    subtitle:
      'Commissions reports give you a quick snapshot of the revenue and commissions that employees earn for providing services or selling products, services, memberships, packages and etc.',
    icon: IconsEnum.users,
    children: commissions,
  },
  {
    uniqueKey: 'reports-online-appointments',
    label: 'Online appointments',
    subtitle: 'reports_online_appointments_description ',
    icon: IconsEnum.global,
    children: onlineAppointments,
  },
];
