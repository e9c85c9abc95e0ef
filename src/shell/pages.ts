/*
 * Builds the route table for the pages inside the signed-in frame. One list holds the entries
 * shared by both layouts, and each layout has a further list of its own. createPages takes the
 * layout, picks the matching list and hands it and the shared one to Shell.childRoutes, which
 * wraps each in a route with an empty path, the frame component and the guards for its children.
 * An entry names only the first segment of an address; the rest is matched by the feature module
 * behind loadChildren. The import paths are literals, because a bundler must know them to split
 * features into separate chunks.
 */
import type { Routes } from '@angular/router';
import { LayoutEnum } from '../styles/style.enums';
import { Shell } from './shell';
import { pageCode } from '../core/code/page-code';

/** Features with the same screens in both layouts. One a line. */
const commonPages: Routes = [
  {
    path: 'calendar',
    loadChildren: pageCode(() => import('../features/calendar/calendar.module').then((file) => file.CalendarModule)),
  },
  {
    path: 'client-application',
    loadChildren: pageCode(() =>
      import('../features/client-application/client-application.module').then((file) => file.ClientApplicationModule),
    ),
  },
  {
    path: 'commissions',
    loadChildren: pageCode(() =>
      import('../features/commissions/commissions.module').then((file) => file.CommissionsModule),
    ),
  },
  {
    path: 'dashboard',
    loadChildren: pageCode(() => import('../features/dashboard/dashboard.module').then((file) => file.DashboardModule)),
  },
  {
    path: 'pending-approvals',
    loadChildren: pageCode(() =>
      import('../features/pending-approvals/pending-approvals.module').then((file) => file.PendingApprovalsModule),
    ),
  },
  {
    path: 'reports',
    loadChildren: pageCode(() => import('../features/reports/reports.module').then((file) => file.ReportsModule)),
  },
  {
    path: 'store',
    loadChildren: pageCode(() => import('../features/store/store.module').then((file) => file.StoreModule)),
  },
];

/** Pages of the phone layout, then those of the desktop. One a line. */
const phonePages: Routes = [
  {
    path: 'businesses',
    loadChildren: pageCode(() =>
      import('../features/businesses/mobile/businesses.module').then((file) => file.BusinessesModule),
    ),
  },
  {
    path: 'cash-register',
    loadChildren: pageCode(() =>
      import('../features/cash-register/mobile/cash-register.module').then((file) => file.CashRegisterModule),
    ),
  },
  {
    path: 'clients',
    loadChildren: pageCode(() =>
      import('../features/clients/mobile/clients.module').then((file) => file.ClientsModule),
    ),
  },
  {
    path: 'discounts',
    loadChildren: pageCode(() =>
      import('../features/discounts/mobile/discounts.module').then((file) => file.DiscountsModule),
    ),
  },
  {
    path: 'employees',
    loadChildren: pageCode(() =>
      import('../features/employees/mobile/employees.module').then((file) => file.EmployeesModule),
    ),
  },
  {
    path: 'locations',
    loadChildren: pageCode(() =>
      import('../features/locations/mobile/locations.module').then((file) => file.LocationsModule),
    ),
  },
  {
    path: 'marketing-campaigns',
    loadChildren: pageCode(() =>
      import('../features/marketing-campaigns/mobile/marketing-campaigns.module').then(
        (file) => file.MarketingCampaignsModule,
      ),
    ),
  },
  {
    path: 'mobile-navigation',
    loadChildren: pageCode(() =>
      import('../features/mobile-navigation/mobile-navigation.module').then((file) => file.MobileNavigationModule),
    ),
  },
  {
    path: 'notifications',
    loadChildren: pageCode(() =>
      import('../features/notifications/mobile/notifications.module').then((file) => file.NotificationsModule),
    ),
  },
  {
    path: 'payment-categories',
    loadChildren: pageCode(() =>
      import('../features/payment-categories/mobile/payment-categories.module').then(
        (file) => file.PaymentCategoriesModule,
      ),
    ),
  },
  {
    path: 'payment-methods',
    loadChildren: pageCode(() =>
      import('../features/payment-methods/mobile/payment-methods.module').then((file) => file.PaymentMethodsModule),
    ),
  },
  {
    path: 'profile',
    loadChildren: pageCode(() => import('../features/profile/profile.module').then((file) => file.ProfileModule)),
  },
  {
    path: 'referral-sources',
    loadChildren: pageCode(() =>
      import('../features/referral-source/mobile/referral-source.module').then((file) => file.ReferralSourceModule),
    ),
  },
  {
    path: 'resources',
    loadChildren: pageCode(() =>
      import('../features/resources/mobile/resources.module').then((file) => file.ResourcesModule),
    ),
  },
  {
    path: 'reviews',
    loadChildren: pageCode(() =>
      import('../features/reviews/mobile/reviews.module').then((file) => file.ReviewsModule),
    ),
  },
  {
    path: 'services',
    loadChildren: pageCode(() =>
      import('../features/services/mobile/services.module').then((file) => file.ServicesModule),
    ),
  },
  {
    path: 'taxes',
    loadChildren: pageCode(() => import('../features/taxes/mobile/taxes.module').then((file) => file.TaxesModule)),
  },
  {
    path: 'tickets',
    loadChildren: pageCode(() =>
      import('../features/tickets/mobile/tickets.module').then((file) => file.TicketsModule),
    ),
  },
  {
    path: 'wallet',
    loadChildren: pageCode(() => import('../features/wallet/mobile/wallet.module').then((file) => file.WalletModule)),
  },
  {
    path: 'welcome',
    loadChildren: pageCode(() =>
      import('../features/welcome/mobile/welcome.module').then((file) => file.WelcomeModule),
    ),
  },
];

/**
 * Most paths repeat those of the phone list but load the modules of the desktop folders, so an
 * address such as /clients works in either layout and opens different screens. A feature with
 * separate screens needs an entry in both lists, since one call of createPages uses only one of
 * them. notification-templates and working-hours stand only here; mobile-navigation, notifications
 * and profile stand only in the phone list, so links to these must fit the layout. The router
 * compares whole segments and no path occurs twice in a list, so the order of entries decides
 * nothing: client-application and clients cannot be confused.
 */
const desktopPages: Routes = [
  {
    path: 'businesses',
    loadChildren: pageCode(() =>
      import('../features/businesses/desktop/businesses.module').then((file) => file.BusinessesModule),
    ),
  },
  {
    path: 'cash-register',
    loadChildren: pageCode(() =>
      import('../features/cash-register/desktop/cash-register.module').then((file) => file.CashRegisterModule),
    ),
  },
  {
    path: 'clients',
    loadChildren: pageCode(() =>
      import('../features/clients/desktop/clients.module').then((file) => file.ClientsModule),
    ),
  },
  {
    path: 'discounts',
    loadChildren: pageCode(() =>
      import('../features/discounts/desktop/discounts.module').then((file) => file.DiscountsModule),
    ),
  },
  {
    path: 'employees',
    loadChildren: pageCode(() =>
      import('../features/employees/desktop/employees.module').then((file) => file.EmployeesModule),
    ),
  },
  {
    path: 'locations',
    loadChildren: pageCode(() =>
      import('../features/locations/desktop/locations.module').then((file) => file.LocationsModule),
    ),
  },
  {
    path: 'marketing-campaigns',
    loadChildren: pageCode(() =>
      import('../features/marketing-campaigns/desktop/marketing-campaigns.module').then(
        (file) => file.MarketingCampaignsModule,
      ),
    ),
  },
  {
    path: 'notification-templates',
    loadChildren: pageCode(() =>
      import('../features/notifications/desktop/notification-templates.module').then(
        (file) => file.NotificationTemplatesModule,
      ),
    ),
  },
  {
    path: 'payment-categories',
    loadChildren: pageCode(() =>
      import('../features/payment-categories/desktop/payment-categories.module').then(
        (file) => file.PaymentCategoriesModule,
      ),
    ),
  },
  {
    path: 'payment-methods',
    loadChildren: pageCode(() =>
      import('../features/payment-methods/desktop/payment-methods.module').then((file) => file.PaymentMethodsModule),
    ),
  },
  {
    path: 'referral-sources',
    loadChildren: pageCode(() =>
      import('../features/referral-source/desktop/referral-source.module').then((file) => file.ReferralSourceModule),
    ),
  },
  {
    path: 'resources',
    loadChildren: pageCode(() =>
      import('../features/resources/desktop/resources.module').then((file) => file.ResourcesModule),
    ),
  },
  {
    path: 'reviews',
    loadChildren: pageCode(() =>
      import('../features/reviews/desktop/reviews.module').then((file) => file.ReviewsModule),
    ),
  },
  {
    path: 'services',
    loadChildren: pageCode(() =>
      import('../features/services/desktop/services.module').then((file) => file.ServicesModule),
    ),
  },
  {
    path: 'taxes',
    loadChildren: pageCode(() => import('../features/taxes/desktop/taxes.module').then((file) => file.TaxesModule)),
  },
  {
    path: 'tickets',
    loadChildren: pageCode(() =>
      import('../features/tickets/desktop/tickets.module').then((file) => file.TicketsModule),
    ),
  },
  {
    path: 'wallet',
    loadChildren: pageCode(() => import('../features/wallet/desktop/wallet.module').then((file) => file.WalletModule)),
  },
  {
    path: 'working-hours',
    loadChildren: pageCode(() =>
      import('../features/working-hours/desktop/working-hours.module').then((file) => file.WorkingHoursModule),
    ),
  },
  {
    path: 'welcome',
    loadChildren: pageCode(() =>
      import('../features/welcome/desktop/welcome.module').then((file) => file.WelcomeModule),
    ),
  },
];

/** All pages of signed-in users, inside the frame. */
export function createPages(layout: LayoutEnum): Routes {
  // The router tries these two routes in order. Their empty paths use up nothing of the address,
  // so when no child of the first fits, the second is tried: /calendar is found among the shared
  // pages, /clients falls through to the list of the layout. A path present in both would be
  // served by the shared list, so a feature that gets separate screens must leave commonPages. The
  // layout is looked at once per call: LayoutEnum.mobile gives the phone pages, any other value
  // the desktop ones, and the returned routes do not follow a later change of layout.
  return [Shell.childRoutes(commonPages), Shell.childRoutes(layout === LayoutEnum.mobile ? phonePages : desktopPages)];
}
