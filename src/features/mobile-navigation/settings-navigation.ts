/*
 * Describes the settings branch of the phone's menu, with nested lists for the work schedule and
 * the notifications. Entries either name a path or carry an action that runs when pressed. The
 * actions inject their service at that moment, which works because the menu component runs them in
 * its injection context. The inner lists are constants declared before the exported one, which
 * refers to them while the file loads.
 */
import { inject } from '@angular/core';
import { ToastService } from '../../core/toast/toast.service';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { WorkingHoursService } from '../../records/staff/working-hour';
import type { MenuItem } from './menu-item';

/** Each opener checks the user's rights and says itself when it refuses. */
const workingHours: readonly MenuItem[] = [
  {
    uniqueKey: 'settings-working-hours-by-location',
    label: 'By Location',
    icon: IconsEnum.location,
    // `inject` has to come first and synchronously; after an `await` the injection context would
    // be gone.
    action: () => inject(WorkingHoursService).openLocationForm(),
  },
  {
    uniqueKey: 'settings-working-hours-by-employees',
    label: 'By Employees',
    icon: IconsEnum.staff,
    // Takes the same service as its neighbours but opens another form, and leaves the menu's list
    // as it is, since an action does not touch the open entry.
    action: () => inject(WorkingHoursService).openEmployeeForm(),
  },
  {
    uniqueKey: 'settings-working-hours-blocked-time',
    label: 'Blocked time',
    icon: IconsEnum.time,
    // An address can run this too: `key=settings-working-hours-blocked-time` is searched for from
    // the top level through the settings and the work schedule. The address is then replaced by
    // the bare menu before the list opens, so that coming back does not open it a second time.
    action: () => inject(WorkingHoursService).openEmployeesBreaksList(),
  },
];

/**
 * Two entries navigate and one only answers with a message. The owner of this list is
 * `settings-notifications`, and its key differs from the top level's `notifications-settings`; the
 * two are easily confused in an address.
 */
const notifications: readonly MenuItem[] = [
  {
    uniqueKey: 'settings-notifications-prices',
    label: 'Notification Prices',
    subtitle: 'Look at our notifications pricing options.',
    icon: IconsEnum.withdraw,
    path: '/notifications/prices',
  },
  {
    uniqueKey: 'settings-notifications-channels',
    label: 'Global Notification Channels',
    subtitle:
      'Stopping one of the channels will result in all notifications being stopped through it. Select the desired channels and activate them.',
    icon: IconsEnum.notification,
    path: '/notifications/global-notifications',
  },
  {
    uniqueKey: 'settings-notifications-templates',
    label: 'Notification Templates',
    subtitle: 'Available only in desktop version!',
    icon: IconsEnum.draft,
    // Stands in place of a path: the press shows the message and the menu stays where it is.
    // Without an action, path or children the entry would not count as clickable, and the press
    // would do nothing.
    action: () => inject(ToastService).error('Available only in desktop version!'),
  },
];

/**
 * The order here is the order on the screen, as the component filters and maps the entries but
 * does not sort them. No entry has a condition, so all of them show. Keys are compared whole, not
 * by their beginning: `settings-working-hours` opens the list of that name and does not match
 * `settings-working-hours-by-location`. An entry given both `children` and a `path` would open its
 * list and never follow the path.
 */
export const settingsNavigation: readonly MenuItem[] = [
  {
    uniqueKey: 'settings-business',
    label: 'Businesses',
    subtitle: 'Management of multiple business objects that you own from one place',
    icon: IconsEnum.business,
    path: '/businesses',
  },
  {
    uniqueKey: 'settings-locations',
    label: 'Locations',
    subtitle: 'Manage appointments in multiple locations with the same clients and services',
    icon: IconsEnum.location,
    path: '/locations',
  },
  {
    uniqueKey: 'settings-resources',
    label: 'Resources',
    subtitle: 'Management of multiple resources that you have. Ex. Room, consulting room, etc',
    icon: IconsEnum.resources,
    path: '/resources',
  },
  {
    uniqueKey: 'settings-working-hours',
    label: 'Work Schedule',
    subtitle: 'Management of work schedule of locations and employees',
    icon: IconsEnum.clock,
    children: workingHours,
  },
  {
    uniqueKey: 'settings-payment-methods',
    label: 'Payment methods',
    subtitle: 'Editing payment methods in the administration for different transactions, like Cash, Bank and etc.',
    icon: IconsEnum.payment_methods,
    path: '/payment-methods',
  },
  {
    uniqueKey: 'settings-expenses-types',
    label: 'Expense Types',
    subtitle: 'Allow you to create the expense types like Rent, Bills, Petty Cash.',
    icon: IconsEnum.bill,
    path: '/payment-categories',
  },
  {
    uniqueKey: 'settings-taxes',
    label: 'Taxes',
    subtitle: 'Allow you to create the tax rates that will be applied to specific products and services',
    icon: IconsEnum.taxes,
    path: '/taxes',
  },
  {
    uniqueKey: 'settings-discounts',
    label: 'Discounts',
    subtitle: 'Allow you to create discounts for your clients and give them a new discounted price',
    icon: IconsEnum.price_tag,
    path: '/discounts',
  },
  {
    uniqueKey: 'settings-referral-sources',
    label: 'Referral sources',
    subtitle: 'You can create different sources of referrals to track the flow of your customers',
    icon: IconsEnum.referral_source,
    path: '/referral-sources',
  },
  {
    uniqueKey: 'settings-cash-register',
    label: 'Cash register',
    subtitle:
      'If you have different departments, payment counters or POS machines in your business, it’s important to set up registers for each of them so you can accurately report on staff activities, sales performance, payments and more',
    icon: IconsEnum.safe,
    path: '/cash-register',
  },
  {
    uniqueKey: 'settings-notifications',
    label: 'Notification settings',
    subtitle:
      'The most sought-after premium service with a greater variety of channels and templates! Create your own notifications and use different channels to notify your team and clients. Top up your balance from your wallet and start sending personalized notifications via SMS, email, and app notifications now!',
    icon: IconsEnum.notification,
    children: notifications,
  },
];
