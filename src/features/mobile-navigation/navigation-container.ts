/*
 * Describes the phone's menu as a tree of constant entries, which the navigation component
 * filters, draws and follows. An entry leads on through `children`, `action` or `path`, and the
 * component tries them in that order. Conditions and actions are functions that call `inject` when
 * the component runs them in its injection context, so nothing is injected while the file loads.
 * Keys must be unique regardless of case, and fit for an element id, because addresses and the
 * focus on going back rely on them; `root` is reserved for the top level. The entries must also
 * stay the same objects, since the way back finds an owner by identity.
 */
import { inject } from '@angular/core';
import { PlatformService } from '../../core/platform/platform.service';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { NotificationsService } from '../../records/messages/notification';
import { UsersService } from '../../records/users/user';
import { SignOutSheet } from '../auth/shared/sign-out-sheet.service';
import { ReportsNavigation } from '../reports/shared/reports-navigation';
import type { MenuItem } from './menu-item';
import { settingsNavigation } from './settings-navigation';
import { supportNavigation } from './support-navigation';

/**
 * Must be called within an injection context. As a function it asks for the service each time,
 * where a plain constant would call `inject` at import and throw.
 */
const waiting = () => inject(NotificationsService).notificationsCollector;
/**
 * Governs the parent entry by the total, while the two conditions below each govern one child.
 */
const isAnythingWaiting = () => waiting().getTotalPendingCount() > 0;
/**
 * Serves as both `isVisible` and `isActive`, so the entry is marked whenever it shows. With no
 * appointments and two clients pending, the open list holds the clients alone.
 */
const isAppointmentWaiting = () => waiting().pendingAppointmentsCount() > 0;
const isClientWaiting = () => waiting().pendingClientsCount() > 0;

/**
 * The paths may carry a query because the component passes them to `navigateByUrl`, which parses
 * the whole address; as a segment for `navigate` the question mark would be escaped.
 */
const pendingApprovals: readonly MenuItem[] = [
  {
    uniqueKey: 'pending-approvals-appointments',
    label: 'Appointments',
    subtitle: 'You have pending appointments for approval',
    icon: IconsEnum.services,
    type: 'pending',
    path: '/pending-approvals/appointments?appointment_status_id=1',
    isVisible: isAppointmentWaiting,
    isActive: isAppointmentWaiting,
  },
  {
    uniqueKey: 'pending-approvals-clients',
    label: 'Clients',
    subtitle: 'You have pending clients for approval',
    icon: IconsEnum.services,
    type: 'pending',
    path: '/pending-approvals/clients?status=waiting',
    isVisible: isClientWaiting,
    isActive: isClientWaiting,
  },
];

/**
 * The address `key=commissions` opens this list from the top level. `key=commissions-pay` finds an
 * entry without children, so the component first resets the address to the bare menu and then goes
 * to `/commissions/pay`; coming back does not send the user off again.
 */
const commissions: readonly MenuItem[] = [
  {
    uniqueKey: 'commissions-last',
    label: 'Last',
    subtitle: 'View last logged commissions list.',
    icon: IconsEnum.report,
    path: '/reports/commissions/list',
  },
  {
    uniqueKey: 'commissions-pay',
    label: 'Payouts',
    subtitle: 'Pay the accumulated commissions.',
    icon: IconsEnum.payments,
    path: '/commissions/pay',
  },
  {
    uniqueKey: 'commissions-paid',
    label: 'Paid commissions menu',
    subtitle: 'View paid commissions list.',
    icon: IconsEnum.report,
    path: '/reports/commissions/paid',
  },
  {
    uniqueKey: 'commissions-settings',
    label: 'Settings',
    subtitle: 'Set up automatic commission rules.',
    icon: IconsEnum.settings,
    path: '/commissions/settings',
  },
];

/** The phone's whole menu. */
export const navigationContainer: readonly MenuItem[] = [
  {
    uniqueKey: 'pending-approvals',
    label: 'Pending approvals',
    subtitle: 'There is something new in online appointments',
    icon: IconsEnum.flashlight,
    type: 'pending',
    isVisible: isAnythingWaiting,
    isActive: isAnythingWaiting,
    children: pendingApprovals,
  },
  { uniqueKey: 'dashboard', label: 'Dashboard', icon: IconsEnum.home, path: '/dashboard' },
  { uniqueKey: 'clients', label: 'Clients', icon: IconsEnum.users, path: '/clients' },
  { uniqueKey: 'employees', label: 'Employees', icon: IconsEnum.staff, path: '/employees' },
  {
    uniqueKey: 'services-and-categories',
    label: 'Services & Categories',
    icon: IconsEnum.services,
    children: [
      {
        uniqueKey: 'services-and-categories-services',
        label: 'Services',
        icon: IconsEnum.services,
        path: '/services/list',
      },
      {
        uniqueKey: 'services-and-categories-categories',
        label: 'Categories',
        icon: IconsEnum.categories,
        path: '/services/categories',
      },
    ],
  },
  { uniqueKey: 'reports', label: 'Reports', icon: IconsEnum.report, children: ReportsNavigation },
  { uniqueKey: 'settings', label: 'Settings', icon: IconsEnum.settings, children: settingsNavigation },
  {
    uniqueKey: 'client-application',
    label: 'Online bookings',
    icon: IconsEnum.application,
    path: '/client-application',
  },
  { uniqueKey: 'marketing-campaigns', label: 'Marketing', icon: IconsEnum.marketing, path: '/marketing-campaigns' },
  { uniqueKey: 'commissions', label: 'Commissions', icon: IconsEnum.commissions, children: commissions },
  { uniqueKey: 'reviews', label: 'Reviews', icon: IconsEnum.star, path: '/reviews' },
  {
    uniqueKey: 'wallet',
    label: 'Wallet',
    icon: IconsEnum.wallet,
    path: '/wallet',
    // Its store allows no payments that pass it by.
    isVisible: () => !(inject(PlatformService).isHybrid() && inject(PlatformService).isIOS()),
  },
  { uniqueKey: 'other', label: 'Other', type: 'other' },
  { uniqueKey: 'lang', label: 'Language', type: 'lang' },
  { uniqueKey: 'support', label: 'Support center', icon: IconsEnum.help, children: supportNavigation },
  {
    uniqueKey: 'notifications-settings',
    label: 'Notifications settings',
    icon: IconsEnum.notification,
    // The promise or value is returned to the component, which logs a rejection at debug level. An
    // action that dropped its promise would leave a refusal unhandled.
    action: () => inject(UsersService).openNotificationsSettingsForm(),
  },
  { uniqueKey: 'logout', label: 'Logout', icon: IconsEnum.logout, action: () => inject(SignOutSheet).open() },
];
