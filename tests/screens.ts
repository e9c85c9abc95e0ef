import type { Page } from 'playwright-core';
import type { Layout } from './application';

export interface Screen {
  /** Names the pictures. */
  name: string;
  path: string;
  /** Both layouts unless given. */
  layouts?: Layout[];
  /** What to press before the picture, such as the button that opens a dialog. */
  prepare?: (page: Page) => Promise<void>;
}

/** Every route and the main dialogs. `npm run screens` takes their pictures. */
export const screens: Screen[] = [
  { name: 'start', path: '/' },
  { name: 'controls', path: '/development/controls' },
  {
    name: 'kit-display',
    path: '/development/kit/display',
    prepare: async (page) => {
      await page.setViewportSize({ width: page.viewportSize()!.width, height: 2400 });
      await page.getByRole('button', { name: /Learn more|Научи повече/ }).click();
    },
  },
  ...dialogs(['desktop', 'phone'], 'Sliding', 'Desktop frame', 'Confirmation', 'Typed name', 'Two actions'),
  ...dialogs(['desktop', 'phone'], 'Desktop frame, loading', 'Sliding, long name', 'Desktop frame, long name'),
  ...dialogs(['desktop'], 'Phone frame in the middle', 'Menu at the pointer', 'Menu below'),
  ...dialogs(['phone'], 'Action sheet', 'Sheet of the page'),
];

/** What the buttons of the page with the dialogs open. */
function dialogs(layouts: Layout[], ...buttons: string[]): Screen[] {
  return buttons.map((name) => ({
    name: `kit-dialogs-${name.toLowerCase().replace(/\W+/g, '-')}`,
    path: '/development/kit/dialogs',
    layouts,
    prepare: (page) => page.getByRole('button', { name, exact: true }).click(),
  }));
}
