/*
 * Describes the kit's development pages as data: a name, a path and, where the first view is not
 * enough, a step that enlarges the window or opens something.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';

const filters = 'filter[keywords]=a&filter[trusted]=1&filter[date_from]=2026-01-05&sort=-name';

/** The pages that show the pieces of the kit. */
export const screens: Screen[] = [
  { name: 'controls', path: '/development/controls' },
  { name: 'buttons', path: '/development/buttons' },
  { name: 'cards', path: '/development/cards' },
  {
    name: 'kit-display',
    path: '/development/kit/display',
    prepare: async (page) => {
      await stretch(page, 2400);
      // Either language may be on the screen, so the pattern takes both labels.
      await page.getByRole('button', { name: /Learn more|Научи повече/ }).click();
    },
  },
  { name: 'kit-filters', path: `/development/kit/filters?${filters}`, prepare: (page) => stretch(page, 2400) },
  { name: 'kit-chart', path: '/development/kit/chart', prepare: (page) => stretch(page, 1200) },
  {
    name: 'kit-filters-dialog',
    path: '/development/kit/filters',
    prepare: async (page) => {
      await page.getByRole('button', { name: /Filters|Филтри/ }).click();
      // Without this wait the step could end before the dialog is there.
      await page.getByRole('dialog').waitFor();
    },
  },
];

/** For pages that are longer than a window. */
export function stretch(page: Page, height: number): Promise<void> {
  // Only the height changes, so a layout that depends on the width stays the same. The size is
  // null in a context without a fixed viewport, which this does not handle.
  return page.setViewportSize({ width: page.viewportSize()!.width, height });
}
