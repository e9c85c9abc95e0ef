/*
 * Names the pages and forms for services, categories and resources as screens to be opened by the
 * owner. The services have a different address on the phone, so their entries are split by layout,
 * while the others leave the layouts out.
 */
import type { Page } from 'playwright-core';
import type { Screen } from '../helpers/screen';
import { dialog, list } from '../helpers/words';

async function openFirst(page: Page): Promise<void> {
  await list(page).first().click();
  // The dialog can be there before its fields are, so a screen counts as ready only with the first
  // input.
  await dialog(page).locator('input').first().waitFor();
}

export const screens: Screen[] = [
  { name: 'services', path: '/services', user: 'owner', layouts: ['desktop'] },
  { name: 'services', path: '/services/list', user: 'owner', layouts: ['phone'] },
  { name: 'service-categories', path: '/services/categories', user: 'owner' },
  { name: 'service-form', path: '/services', user: 'owner', layouts: ['desktop'], prepare: openFirst },
  { name: 'service-form', path: '/services/list', user: 'owner', layouts: ['phone'], prepare: openFirst },
  { name: 'resources', path: '/resources', user: 'owner' },
  { name: 'resource-form', path: '/resources', user: 'owner', prepare: openFirst },
];
