import type { Page } from 'playwright-core';
import type { Layout } from './application';

/**
 * A screen to photograph, which is checked for everybody's use too. Each file `tests/FEATURE/*screens.ts` exports its
 * `screens`.
 */
export interface Screen {
  /** Names the pictures. */
  name: string;
  path: string;
  /** Who is signed in: an account's name before the "@". */
  user?: string;
  /** Both layouts unless given. */
  layouts?: Layout[];
  /** Where the device's clock stands, in hours and minutes of today, for what looks different every minute. */
  time?: [hours: number, minutes: number];
  /** What to press before the picture, such as the button that opens a dialog. */
  prepare?: (page: Page) => Promise<unknown>;
}
