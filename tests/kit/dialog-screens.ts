/*
 * Lists the dialogs to be shown as screens, by the button that opens each and the layouts it is
 * meant for. Every entry starts from the same page and differs only in the button pressed to
 * prepare it.
 */
import type { Layout } from '../helpers/application';
import type { Screen } from '../helpers/screen';

/** What the buttons of the page with the dialogs open. */
export const screens: Screen[] = [
  ...screensOf(['desktop', 'phone'], 'Sliding', 'Desktop frame', 'Confirmation', 'Typed name', 'Two actions'),
  ...screensOf(['desktop', 'phone'], 'Desktop frame, loading', 'Sliding, long name', 'Desktop frame, long name'),
  ...screensOf(['desktop'], 'Phone frame in the middle', 'Menu at the pointer', 'Menu below'),
  ...screensOf(['phone'], 'Action sheet', 'Sheet of the page'),
];

/**
 * Has to stay a function declaration: the list above calls it before this line is reached.
 */
function screensOf(layouts: Layout[], ...buttons: string[]): Screen[] {
  // Each run of other characters becomes one hyphen, so "Desktop frame, loading" is named
  // "kit-dialogs-desktop-frame-loading". Two labels that differ only in such characters would get
  // the same name.
  return buttons.map((name) => ({
    name: `kit-dialogs-${name.toLowerCase().replace(/\W+/g, '-')}`,
    path: '/development/kit/dialogs',
    layouts,
    prepare: (page) => page.getByRole('button', { name, exact: true }).click(),
  }));
}
