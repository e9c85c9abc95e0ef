/*
 * Checks what the cards and table rows of pending requests reveal and how they are laid out.
 * Contact details are searched for in the rows' text, while the layout is measured from element
 * boxes after the viewport is resized.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests } from '../helpers/application';

const open = applicationForTests();

describe('the cards of pending requests', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`name no number to whoever may not see clients' contacts (${layout})`, async () => {
      const path = '/pending-approvals/clients';
      const { page } = await open({ layout, path, user: 'stylist' });
      const rows = page.locator('tr.item, app-pending-cards vn-mobile-table-row');
      await rows.first().waitFor();
      // An @ would betray an e-mail address and +359 a phone number. The wait above matters, as an
      // empty list would pass unnoticed.
      assert.doesNotMatch((await rows.allInnerTexts()).join(), /@|\+359/);
    });
  }

  it('leave the names their words on an enlarged page, whose table scrolls', async () => {
    const { page } = await open({ path: '/pending-approvals/appointments', user: 'owner' });
    const names = page.locator('app-booking-client .name');
    await names.first().waitFor();
    await page.setViewportSize({ width: 900, height: 600 });
    const widths = await names.evaluateAll((all) => all.map((name) => name.getBoundingClientRect().width));
    // The narrowest name decides, and the measured widths are printed when it fails.
    assert.ok(Math.min(...widths) > 50, widths.join());
  });

  it('stand side by side on a tablet', async () => {
    const { page } = await open({ layout: 'phone', path: '/pending-approvals/appointments', user: 'owner' });
    const cards = page.locator('app-pending-cards vn-mobile-table-row');
    await cards.nth(1).waitFor();
    const tops = () => cards.evaluateAll((all) => all.slice(0, 2).map((card) => card.getBoundingClientRect().top));
    const [first, second] = await tops();
    // On a phone the second card lies below the first. At a width of 820 both tops are equal, so
    // they share a line.
    assert.ok(second! > first!);
    await page.setViewportSize({ width: 820, height: 1180 });
    const [left, right] = await tops();
    assert.equal(left, right);
  });
});
