/*
 * Drives real forms in a browser through two kinds of trouble: a required field left empty out of
 * sight, and a record that the server does not deliver. The first test goes by focus and position
 * on the screen. The second replaces the server's answers by routes, which it has to remove before
 * a retry can succeed.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { dialog, list, press } from '../helpers/words';

const open = applicationForTests();

describe('a form with a fault', () => {
  it('shows the field, however far away it is', async () => {
    const { page } = await open({ layout: 'phone', user: 'owner', path: '/clients' });
    await page.getByRole('button', { name: 'Add new client' }).first().click();
    const dialog = page.getByRole('dialog');
    const name = dialog.getByLabel('First Name');
    await name.waitFor();
    // Scrolling to the end first takes the name away from the top of the view, so that the refused
    // form has to bring it back.
    await dialog.locator('.modal-body').evaluate((body) => body.scrollTo(0, body.scrollHeight));
    await dialog.getByRole('button', { name: 'Create' }).click();
    await expectEventually(() => name.evaluate((field) => field === document.activeElement), true);
    // The position counts from the top of the window, so focus alone is not enough: a focused
    // field that is still scrolled away fails below.
    const top = await name.evaluate((field) => field.getBoundingClientRect().top);
    assert.ok(top > 56 && top < 800, `${top} px from the top`);
  });
});

it('a form whose record does not come can ask for it again, and closes when the record is gone', async () => {
  const { page, context } = await open({ user: 'owner', path: '/discounts' });
  const isRecord = /v1\/discounts\/\d/;
  // The header lets the page read the answer if the API has another origin; without it the browser
  // would report a network error instead of the status.
  const answer = (status: number) =>
    context.route(isRecord, (route) =>
      route.fulfill({ status, headers: { 'access-control-allow-origin': '*' }, json: {} }),
    );
  await answer(500);
  await list(page).first().click();
  const again = dialog(page).getByRole('button', { name: 'Refresh' });
  await again.waitFor();
  // The route must go before the click, or the second request would get the 500 as well.
  await context.unroute(isRecord);
  await again.click();
  await expectEventually(() => dialog(page).getByLabel('Discount Name').inputValue(), 'Laura’s own');
  assert.equal(await page.locator('[vn-toast-component]').count(), 0);
  await press(dialog(page), 'Close');

  await answer(404);
  // Another row than before, so this form has to ask for a record that was not loaded above.
  await list(page).nth(1).click();
  await page.getByText(/^Resource not found/).waitFor();
  await dialog(page).waitFor({ state: 'detached' });
});
