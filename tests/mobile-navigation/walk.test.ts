/*
 * Presses every entry listed for the phone's menu, the side menu and the top menus, as owner and
 * as stylist, and checks that each shows its page, dialog or notice. The nested Entries say what
 * to press and what to expect; walkPhone follows them to any depth, while the desktop walks know
 * two levels. All of them rely on seen, which also rejects a page that has nothing but its name.
 * At the end the errors of the console are compared with the refusals that were expected.
 */
import assert from 'node:assert/strict';
import { after, describe, it } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { closeBrowser, openApplication, type ApplicationOptions } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';

/** What shows after a press: the heading of a page, the name of a dialog or a notice. Lists hold entries of their own. */
interface Entries {
  [entry: string]: string | Entries;
}

/**
 * Spread into both menus below. Its Commissions are an entry of the first level, apart from the
 * list of the same name in the phone's reports.
 */
const inBothMenus: Entries = {
  'Online bookings': 'Online bookings',
  Marketing: 'Marketing campaigns',
  Commissions: {
    Last: 'Last commissions',
    Payouts: 'Payouts of commissions',
    Paid: 'Paid commissions',
    Settings: 'Commission settings',
  },
  Reviews: 'Reviews',
  Wallet: 'Wallet',
};

/**
 * The order counts: walkPhone compares the keys with the titles on the screen from top to bottom.
 * An entry added to the menu has to be added here at the same place.
 */
const phoneMenu: Entries = {
  'Pending approvals': { Appointments: 'Pending appointments', Clients: 'Pending clients' },
  Dashboard: 'Dashboard',
  Clients: 'Clients',
  Employees: 'Employees',
  'Services & Categories': { Services: 'Services', Categories: 'Categories' },
  Reports: {
    'Download generated reports': 'Download generated reports',
    Appointments: {
      'Last appointments': 'Last appointments',
      'Appointments by date': 'Appointments by date',
      'Appointments by month': 'Appointments by month',
      'Appointments by employees': 'Appointments by Employees',
      'Appointments by service': 'Appointments by Service',
      'Appointments by clients': 'Appointments by Clients',
    },
    Sales: { 'Last sales': 'Last sales' },
    Payments: {
      'Last payments': 'Last payments',
      'Payments by date': 'Payments by date',
      'Last tips': 'Tips list',
      'Tips by employees': 'Tips by Employees',
    },
    Clients: {
      'New clients by date': 'New clients by date',
      'New clients by month': 'New clients by month',
      'Last visits': 'Last visits',
    },
    Notifications: { 'Last notifications': 'Last notifications' },
    Commissions: {
      'Last commissions': 'Last commissions',
      'Paid commissions': 'Paid commissions',
      'Commissions by employees': 'Commissions by Employees',
      'Commissions by date': 'Commissions by date',
    },
    'Online appointments': {
      'Online clients list': 'Pending clients',
      'Online appointments list': 'Pending appointments',
      'Online profile visits': 'Online profile visits',
    },
  },
  Settings: {
    Businesses: 'Businesses',
    Locations: 'Locations',
    Resources: 'Resources',
    'Work Schedule': { 'By Location': 'By Location', 'By Employees': 'By Employees', 'Blocked time': 'Blocked times' },
    'Payment methods': 'Payment methods',
    'Expense Types': 'Expense Types',
    Taxes: 'Taxes',
    Discounts: 'Discount Rules',
    'Referral sources': 'Referral sources',
    'Cash register': 'Cash registers',
    'Notification settings': {
      'Notification Prices': 'Notification Prices',
      'Global Notification Channels': 'Global Notification Channels',
      'Notification Templates': 'Available only in desktop version!',
    },
  },
  ...inBothMenus,
  'Support center': {
    'Support tickets': 'Tickets',
    'About application': { 'Clear cache': 'Application cache cleared.' },
  },
  'Notifications settings': 'Notification settings',
  Logout: 'Logout',
};

/** Reports about the whole business: the phone's menu offers them to everybody, and the server refuses the stylist. */
const refusedToStylist = [
  'Appointments by date',
  'Appointments by month',
  'Appointments by employees',
  'Appointments by service',
  'Payments by date',
  'Tips by employees',
  'New clients by date',
  'New clients by month',
  'Last visits',
  'Commissions by employees',
  'Commissions by date',
  'Online profile visits',
];

/**
 * Here the order is not compared, and an entry missing from this list would go unnoticed. Some
 * headings differ from the phone's, such as 'Expenses Types' for 'Expense Types'.
 */
const sideMenu: Entries = {
  Dashboard: 'Dashboard',
  Calendar: 'Calendar',
  Clients: 'Clients',
  Employees: 'Employees',
  'Services and Categories': { Services: 'Services', Categories: 'Categories' },
  'Work schedule': { 'By Location': 'By Location', 'By Employees': 'By Employees', 'Blocked time': 'Blocked time' },
  Settings: {
    Businesses: 'Businesses',
    Locations: 'Locations',
    Resources: 'Resources',
    'Payment methods': 'Payment methods',
    'Expense Types': 'Expenses Types',
    Discounts: 'Discounts',
    Taxes: 'Taxes',
    'Referral Sources': 'Referral source',
    'Cash register': 'Cash registers',
    'Notification settings': 'Notification settings',
  },
  ...inBothMenus,
  Reports: 'Reports',
};

/**
 * The keys are the names of the buttons that open the menus, except '.profile', which is a
 * selector.
 */
const topMenus: Record<string, Entries> = {
  'Help center': { 'Support tickets': 'Tickets', 'About application': 'About application' },
  'Pending Approval': { 'Pending appointments': 'Pending appointments', 'Pending clients': 'Pending clients' },
  'Create new...': {
    'New Appointment': 'Select type of appointment',
    'New Client': 'Add new Client',
    'New Sale': 'Sale',
    'New Expense': 'New expense',
    'New Blocked Time': 'New blocked time',
  },
  '.profile': {
    'Notifications settings': 'Notification settings',
    'Edit profile': 'Edit profile',
    Logout: 'Logout',
  },
};

/**
 * Only visible headings count, as a hidden one would prove nothing about the page on show.
 */
const heading = (page: Page, text: string) => page.locator('h1:visible').getByText(text, { exact: true });

const notice = (page: Page, text: string) => page.locator('vn-toast-list').getByText(text, { exact: true });

/** Notices call themselves dialogs too, but stay for seconds and hold nobody up. */
const dialogs = (page: Page) => page.locator('ngb-modal-window');

/** Waits for what a press should show, and for more of the page than its name: what is refused can be loaded again. */
async function seen(page: Page, entry: string, text: string): Promise<void> {
  // The text may turn up as a heading, a notice or the title of a dialog; whichever comes first
  // will do.
  const title = dialogs(page).getByText(text, { exact: true });
  await heading(page, text).or(notice(page, text)).or(title).first().waitFor();
  const emptyPage = () =>
    page.locator('main').evaluate((main: HTMLElement, name) => {
      const header = main.querySelector<HTMLElement>('vn-mobile-header, h1');
      // Takes the heading out of the page's text. 'Taxes' alone leaves nothing, so the entry's
      // name is returned and the wait goes on; 'Taxes' with a list below it leaves the list, and
      // the result is the expected empty text.
      const content = main.innerText.replace(header?.innerText ?? '', '').trim();
      return content || main.querySelector('vn-load-again') ? '' : name;
    }, entry);
  // If the page stays empty, the failed comparison carries the name of the entry, which tells
  // where the walk stopped.
  await expectEventually(emptyPage, '');
}

async function closeDialog(page: Page): Promise<boolean> {
  // Does not wait for a dialog, so it has to be called after seen. The answer tells walkPhone
  // whether there was one to close.
  if (!(await dialogs(page).count())) return false;
  await page.keyboard.press('Escape');
  await dialogs(page).waitFor({ state: 'detached' });
  return true;
}

/** A refused page has nothing but its name and its message, which goes at a tap: the next one brings its own. */
async function seenRefused(page: Page): Promise<void> {
  await page.locator('main vn-load-again').waitFor();
  await notice(page, 'This action is unauthorized.').click();
}

/**
 * Calls itself for each inner list and expects to find the list called name on the screen, where
 * it also ends. Entries are looked up in refused by their own name, without the lists above them.
 */
async function walkPhone(page: Page, entries: Entries, name: string, refused: readonly string[]): Promise<void> {
  // Rows without a button only show something, such as a version, and are left out of the
  // comparison.
  const rows = page.locator('app-mobile-navigation vn-mobile-table-row').filter({ has: page.getByRole('button') });
  const titles = () => rows.locator('.title').allInnerTexts();
  // Compares the whole list before the first press, so a missing, extra or moved entry fails here.
  // It is repeated because the former list may still be on the screen.
  await expectEventually(titles, Object.keys(entries));
  for (const [entry, target] of Object.entries(entries)) {
    // The exact title is needed: 'Appointments' is also part of other titles, such as 'Online
    // appointments'.
    await rows.filter({ has: page.locator('.title').getByText(entry, { exact: true }) }).click();
    if (typeof target === 'object') {
      await heading(page, entry).waitFor();
      await walkPhone(page, target, entry, refused);
      await page.getByRole('button', { name: 'Back' }).click();
    } else {
      await seen(page, entry, target);
      if (refused.includes(entry)) await seenRefused(page);
      // Going back is right only when the press has left the menu. After a dialog such as Logout,
      // or a notice such as that of 'Clear cache', the list is still there, and a step back would
      // lose it. Escape leaves the question of Logout unanswered, so the user stays signed in.
      if (!(await closeDialog(page)) && !page.url().includes('/mobile-navigation')) await page.goBack();
    }
    // The next row may be pressed only when this list is back.
    await heading(page, name).waitFor();
  }
}

/**
 * Never goes back, because the side menu stays beside the pages it opens.
 */
async function walkSideMenu(page: Page): Promise<void> {
  const menu = page.locator('app-side-menu nav');
  const press = async (entry: Locator, name: string, target: string) => {
    await entry.click();
    await seen(page, name, target);
  };
  for (const [entry, target] of Object.entries(sideMenu)) {
    if (typeof target === 'string') {
      await press(menu.getByRole('link', { name: entry, exact: true }), entry, target);
      continue;
    }
    // The list is found through its own button, so that a child is looked for only inside it:
    // 'Services' or 'By Location' could turn up elsewhere too.
    const parent = menu
      .locator('.parent')
      .filter({ has: page.getByRole('button', { name: entry, exact: true }) })
      .first();
    for (const [child, place] of Object.entries(target)) {
      const button = parent.locator('.child').filter({ hasText: child });
      // Reports fold the menu, and its lists with it.
      if (!(await button.isVisible())) await parent.locator('> button').click();
      // The joined name, such as 'Settings/Taxes', is used only to report a failure.
      await press(button, `${entry}/${child}`, place as string);
    }
  }
}

async function walkTopMenus(page: Page): Promise<void> {
  const bar = page.locator('vn-desktop-top-menu');
  for (const [menu, entries] of Object.entries(topMenus)) {
    for (const [entry, target] of Object.entries(entries)) {
      // The menu is opened anew for each entry, since the walk needs it open and the press before
      // it led elsewhere.
      await (menu === '.profile' ? bar.locator(menu) : bar.getByRole('button', { name: menu })).click();
      await bar.locator('.menu.show .entry').filter({ hasText: entry }).click();
      await seen(page, `${menu}/${entry}`, target as string);
      // An open dialog would cover the bar and catch the next press. Whether there was one does
      // not matter here.
      await closeDialog(page);
    }
  }
}

// The walks run at the same time, each in an application of its own. The browser is shared, so it
// is closed only after the last of them.
describe('every entry of the menus', { concurrency: true }, () => {
  after(closeBrowser);

  /** Gives what the console calls an error. */
  async function walk(options: ApplicationOptions, go: (page: Page) => Promise<void>): Promise<string[]> {
    const application = await openApplication(options);
    // The application is closed even when the walk fails, or it would stay open beside the other
    // walks.
    try {
      await go(application.page);
      return application.errors;
    } finally {
      await application.close();
    }
  }

  // The owner is refused nothing and the stylist twelve reports. The desktop walk below does not
  // use the list, as it expects no errors for either user.
  for (const [user, refused] of [
    ['owner', []],
    ['stylist', refusedToStylist],
  ] as const) {
    it(`leads the ${user} to its page on a phone, or says why not`, async () => {
      const errors = await walk({ user, layout: 'phone', path: '/mobile-navigation' }, (page) =>
        walkPhone(page, phoneMenu, 'Navigation', refused),
      );
      // The browser tells of each refusal, and so do those who had asked.
      const refusals = errors.filter((text) => text.includes('status of 403'));
      // One 403 for each refused report, twelve for the stylist and none for the owner. A report
      // that was let through or asked for twice changes the number.
      assert.equal(refusals.length, refused.length);
      // Matches texts that begin with '[ErrorHandlerInterceptor] Request error' or '[ListLoader]
      // err'.
      const echo = /^\[(ErrorHandlerInterceptor\] Request error|ListLoader\] err)/;
      // These echoes are excused only for a user with refusals. For the owner refused.length is 0,
      // so the same text counts as an error.
      assert.deepEqual(
        errors.filter((text) => !refusals.includes(text) && !(refused.length && echo.test(text))),
        [],
      );
    });

    it(`leads the ${user} to its page on a desktop`, async () => {
      const errors = await walk({ user, path: '/calendar' }, async (page) => {
        await walkSideMenu(page);
        await walkTopMenus(page);
      });
      assert.deepEqual(errors, []);
    });
  }
});
