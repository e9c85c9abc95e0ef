/*
 * Fills in the sign-up form with valid sample answers, whose labelled texts and password a test
 * can replace.
 */
import type { Page } from 'playwright-core';

export const email = 'rada@example.com';

/** Everything that signing up asks for. */
export async function fillIn(page: Page, values: Record<string, string> = {}): Promise<void> {
  const texts = {
    'First Name': 'Rada',
    'Last Name': 'Ferdinandova',
    Email: email,
    'Business Name': 'Studio Rada',
    ...values,
  };
  // Any further key in `values` is looked up as a label too, so it must match a field.
  for (const [label, text] of Object.entries(texts)) await page.getByLabel(label).fill(text);
  await page.locator('input[type=password]').fill(values['Password'] ?? 'secret-8');
  await page.getByRole('textbox', { name: 'Phone' }).fill('888123456');
  await page.getByLabel('Business Type').selectOption({ index: 1 });
  await page.getByLabel('I agree with').check();
}
