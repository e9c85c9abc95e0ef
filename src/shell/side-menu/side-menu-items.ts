/*
 * Describes the side menu as plain data: groups of entries, where an entry leads to an address,
 * runs an opener or holds children. The side menu component reads the groups, remembers which
 * parent is open and passes its WorkingHoursService to the openers. The list is a constant outside
 * dependency injection, so it cannot inject that service and imports only its type.
 */
import type { WorkingHoursService } from '../../records/staff/working-hour';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';

/**
 * The menu compares entries by identity to know which parent is open, so they must stay the same
 * objects and not be copied for each use.
 */
export interface SideMenuItem {
  /** A translation key. */
  title: string;
  icon: IconsEnum;
  /**
   * A child without an opener must have one, because openChild navigates to it unchecked.
   * Addresses are compared whole: on /services/categories the entry for /services is not marked as
   * active.
   */
  path?: string;
  /** Checks the user's rights and opens the page itself. */
  open?: (workingHours: WorkingHoursService) => Promise<unknown>;
  /**
   * Present on parents, which have no path of their own in this list.
   */
  children?: readonly SideMenuItem[];
}

/** The entries of the menu, in groups. */
export const sideMenuGroups: readonly (readonly SideMenuItem[])[] = [
  [
    { title: 'Dashboard', icon: IconsEnum.DesktopMenuDashboard, path: '/dashboard' },
    { title: 'Calendar', icon: IconsEnum.DesktopMenuCalendar, path: '/calendar' },
    { title: 'Clients', icon: IconsEnum.DesktopMenuClients, path: '/clients' },
    { title: 'Employees', icon: IconsEnum.DesktopMenuStaff, path: '/employees' },
    {
      title: 'Services and Categories',
      icon: IconsEnum.DesktopMenuServices,
      children: [
        { title: 'Services', icon: IconsEnum.DesktopMenuServices, path: '/services' },
        { title: 'Categories', icon: IconsEnum.DesktopMenuCategories, path: '/services/categories' },
      ],
    },
    {
      title: 'Work schedule',
      icon: IconsEnum.clock,
      children: [
        {
          title: 'By Location',
          icon: IconsEnum.DesktopMenuLocations,
          path: '/working-hours/location-working-hours',
          // With both a path and an opener, openChild calls the opener and does not navigate to
          // the path itself.
          open: (workingHours) => workingHours.openLocationForm(),
        },
        {
          title: 'By Employees',
          icon: IconsEnum.DesktopMenuStaff,
          path: '/working-hours',
          // This path is also the beginning of its two siblings' paths; the exact comparison in
          // routerActive keeps them apart.
          open: (workingHours) => workingHours.openEmployeeForm(),
        },
        {
          title: 'Blocked time',
          icon: IconsEnum.time,
          path: '/working-hours/blocked-time',
          // The promise goes back to openChild, which logs a rejection as a refusal.
          open: (workingHours) => workingHours.openEmployeesBreaksList(),
        },
      ],
    },
    { title: 'Reports', icon: IconsEnum.chart, path: '/reports/list' },
    {
      title: 'Settings',
      icon: IconsEnum.DesktopMenuSettings,
      children: [
        { title: 'Businesses', icon: IconsEnum.DesktopMenuBusinesses, path: '/businesses' },
        { title: 'Locations', icon: IconsEnum.DesktopMenuLocations, path: '/locations' },
        { title: 'Resources', icon: IconsEnum.DesktopMenuResources, path: '/resources' },
        { title: 'Payment methods', icon: IconsEnum.payment_methods, path: '/payment-methods' },
        { title: 'Expense Types', icon: IconsEnum.bill, path: '/payment-categories' },
        { title: 'Discounts', icon: IconsEnum.price_tag, path: '/discounts' },
        { title: 'Taxes', icon: IconsEnum.taxes, path: '/taxes' },
        { title: 'Referral sources', icon: IconsEnum.referral_source, path: '/referral-sources' },
        { title: 'Cash register', icon: IconsEnum.safe, path: '/cash-register' },
        { title: 'Notification settings', icon: IconsEnum.notification, path: '/notification-templates' },
      ],
    },
    { title: 'Online bookings', icon: IconsEnum.application, path: '/client-application' },
    { title: 'Marketing', icon: IconsEnum.marketing, path: '/marketing-campaigns' },
    {
      title: 'Commissions',
      icon: IconsEnum.commissions,
      children: [
        { title: 'Last', icon: IconsEnum.report, path: '/reports/commissions/list' },
        { title: 'Payouts', icon: IconsEnum.payments, path: '/commissions/pay' },
        { title: 'Paid commission menu', icon: IconsEnum.report, path: '/reports/commissions/paid' },
        { title: 'Settings', icon: IconsEnum.settings, path: '/commissions/settings' },
      ],
    },
    { title: 'Reviews', icon: IconsEnum.star, path: '/reviews' },
  ],
  [{ title: 'Wallet', icon: IconsEnum.wallet, path: '/wallet' }],
];
