/*
 * Sells visits and single services through the page and then compares the rows in the server's
 * store with what was entered. The tests hold that store directly, so they also change rows behind
 * the page's back, as a colleague would, and they lose, hold or replace answers to see what a
 * second attempt does. Most of them start with openVisit and go on with checkOut, pay and save. A
 * payment is in the form alone until save has reached the server, so the order of these steps and
 * of the changes in the store decides what a test proves.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import type { StandInServer } from '../../server/server';
import { writeNumber } from '../../src/core/money/money';
import { applicationForTests, type Layout } from '../helpers/application';
import { Ears } from '../helpers/ears';
import { expectEventually } from '../helpers/expect-eventually';
import { holdAnswer } from '../helpers/hold-answer';
import { loseAnswer } from '../helpers/lose-answer';
import { confirm, dialog, press } from '../helpers/words';

const open = applicationForTests();

/**
 * The name has to match exactly: otherwise "Save" would find "Save Part-Paid" too, and "View"
 * would find "View profile" and the like.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const saleOf = (page: Page) => page.locator('app-sale');

/** A visit of one client that nobody has sold yet, opened from the calendar. */
async function openVisit(layout: Layout) {
  const application = await open({ layout, user: 'owner' });
  const { page, server } = application;
  const { store } = server;
  // The visit must have two services, one client without a sale, and no deletion mark. If the
  // store has no such row, visit is undefined and the test breaks off in the lines below, before
  // it opens the calendar.
  const visit = store.rows('appointments').find((appointment) => {
    const clients = store.linked(appointment, 'clients');
    const isPlain = store.linked(appointment, 'services').length === 2 && !appointment.attributes['deleted_at'];
    return isPlain && clients.length === 1 && !store.linked(clients[0]!, 'sales').length;
  })!;
  const visitor = store.linked(visit, 'clients')[0]!;
  const client = store.linkedOne(visitor, 'client')!;
  const name = [client.attributes['first_name'], client.attributes['last_name']].join(' ');
  // The first ten characters of an ISO time are its day, and the calendar has to open on that day
  // for the box of the visit to be there.
  const day = String(store.linked(visit, 'services')[0]!.attributes['start_at']).slice(0, 10);
  await page.goto(`/calendar?date=${day}`);
  const box = page.locator('vn-appointment').filter({ hasText: String(client.attributes['last_name']) });
  await box.first().click();
  // The sales come as a function, so that an assertion asks the store at that moment. A list taken
  // here would date from before the check-out.
  return { ...application, box: box.first(), name, visitor, sales: () => store.linked(visitor, 'sales') };
}

/**
 * The visit must be open already. The wait for "Total" lets the callers go on with a sale whose
 * sums have been worked out.
 */
async function checkOut(page: Page): Promise<void> {
  await button(page, 'Checkout').click();
  await saleOf(page).locator('dl').getByText('Total', { exact: true }).waitFor();
}

/**
 * With null the amount stays as the form proposes it, which is how a test pays whatever is left.
 * The buttons in the sale and in the form have the same label, so both are looked up inside their
 * own element, and the form must be gone before the next step can reach the sale.
 */
async function pay(page: Page, amount: number | null, method: string): Promise<void> {
  await saleOf(page).getByRole('button', { name: 'Make payment' }).click();
  const form = page.locator('app-payment-form');
  await form.getByRole('radio', { name: method, exact: true }).click();
  if (amount !== null) await form.getByLabel('Amount').fill(String(amount));
  await form.getByRole('button', { name: 'Make payment' }).click();
  await form.waitFor({ state: 'detached' });
}

/**
 * The choice is the button of the question that follows when money is still owed, such as "Save
 * Part-Paid"; a sale that is paid up is saved without it. Nothing here waits for the answer, so
 * the caller has to wait for a message or a change in the store before it compares.
 */
async function save(page: Page, choice?: string): Promise<void> {
  await saleOf(page).getByRole('button', { name: 'Save', exact: true }).click();
  if (choice) await button(page, choice).click();
}

/** What the server has of the payments of one sale. */
function paid(server: StandInServer, sale: ReturnType<StandInServer['store']['rows']>[number] | undefined): unknown[] {
  // Without a sale the list is empty, so a comparison fails with a readable difference instead of
  // an exception. The amounts stay the strings of the store: 20 is compared as "20.00".
  return sale ? server.store.linked(sale, 'payments').map(({ attributes }) => attributes['amount']) : [];
}

/**
 * An answer made up by a route does not pass through the server, so it needs this header itself.
 * Without it a page of another origin could not read the status and would take the fault for a
 * lost connection.
 */
const anyOrigin = { 'Access-Control-Allow-Origin': '*' };
/**
 * Fits v1/sales and v1/sales/12 at the end of an address, but neither v1/sales/calculate nor a
 * read with a query such as v1/sales/12?include=items.
 */
const savedSale = /v1\/sales(\/\d+)?$/;

/**
 * Here from is a text that the item shows, such as "€77", and the first item that contains it is
 * changed. The sale is not saved by this.
 */
async function changePrice(page: Page, from: string, price: number): Promise<void> {
  await saleOf(page).locator('vn-sale-item').filter({ hasText: from }).getByRole('button').first().click();
  const item = page.locator('app-sales-item-form');
  await item.getByLabel('Price').fill(String(price));
  await item.getByRole('button', { name: 'Submit' }).click();
  await item.waitFor({ state: 'detached' });
}

/** What the server has of the items of one sale. */
function sold(
  { store }: StandInServer,
  sale: ReturnType<StandInServer['store']['rows']>[number] | undefined,
): unknown[] {
  // Unlike the payments, prices are turned into numbers, so "70.00" from the store equals the 70
  // that a test typed.
  return sale ? store.linked(sale, 'items').map(({ attributes }) => Number(attributes['unit_amount'])) : [];
}

describe('a visit is checked out', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`from the calendar to "Paid" and back (${layout})`, async () => {
      const { page, server, errors, box, name, sales } = await openVisit(layout);
      await box.or(page.locator('app-view')).first().waitFor();
      await checkOut(page);

      const sale = saleOf(page);
      await sale.locator('vn-sale-item button').first().click();
      const item = page.locator('app-sales-item-form');
      await item.getByLabel('Price').fill('50');
      await item.getByLabel('Discount').selectOption({ index: 1 });
      await item.getByRole('button', { name: 'Submit' }).click();
      await sale
        .getByText(/^Discount \(|Discount$/)
        .first()
        .waitFor();
      await page.keyboard.press('Escape');
      await sale.getByRole('button', { name: 'Add tip' }).click();
      const tip = page.locator('app-tips-form');
      await tip.getByLabel('Amount').fill('5');
      // As a fixed sum the 5 does not depend on the price or the discount, so the store must have
      // exactly "5.00" below.
      await tip.getByLabel('Type').selectOption({ label: 'Fixed' });
      await tip.getByRole('button', { name: 'Save' }).click();
      await sale.getByText(/Tip for/).waitFor();

      // The 20 leaves a remainder, and the second payment takes what the form proposes. That is
      // why the store ends with two payments and a balance of 0.
      await pay(page, 20, 'Cash');
      await sale.getByText(/% paid/).waitFor();
      await pay(page, null, 'Card');
      await save(page);
      await page.getByText('Successful payment!').waitFor();
      await page.getByText('100%').waitFor();
      await button(page, 'CONTINUE').click();
      await sale.waitFor({ state: 'detached' });

      const [stored] = sales();
      assert.deepEqual([sales().length, Number(stored!.attributes['balance'])], [1, 0]);
      assert.equal(server.store.linked(stored!, 'tips')[0]!.attributes['amount'], '5.00');
      assert.equal(paid(server, stored).length, 2);
      await page.locator('app-view').getByRole('button', { name: 'Close' }).click();
      await box.getByLabel('Paid', { exact: true }).waitFor();

      // The address is kept because the way through the client's profile leaves the calendar, and
      // the box of the visit is on this day.
      const calendar = page.url();
      await page.goto('/clients');
      await page.getByText(name).first().click();
      const profile = page.getByRole('dialog').last();
      if (layout === 'phone') await profile.getByRole('tab', { name: 'Sales' }).click();
      await profile.locator('vn-sale-paid-status').getByText('Paid', { exact: true }).first().waitFor();
      await page.goto(calendar);
      await box.click();
      await button(page, 'View').click();
      await sale.getByRole('button', { name: 'Delete sale' }).click();
      await button(page, 'Confirm').click();
      await sale.waitFor({ state: 'detached' });
      await page.locator('app-view').getByRole('button', { name: 'Close' }).click();
      await box.getByLabel('Unpaid').waitFor();
      // Compared last, so that an error from any step on the way counts.
      assert.deepEqual(errors, []);
    });
  }

  it('once, although the answer to the first attempt got lost, and with the price that a colleague has just given', async () => {
    const { page, context, server, sales, visitor } = await openVisit('phone');
    // The view has to be loaded with the old price before the store gets the new one. Only then
    // does €77 in the sale prove that the check-out asks for the price again.
    await button(page, 'Checkout').waitFor();
    const [booked] = server.store.linked(server.store.linkedOne(visitor, 'appointment')!, 'services');
    booked!.attributes['price'] = '77.00';
    await checkOut(page);
    await saleOf(page).locator('vn-sale-item').getByText('€77').waitFor();
    await pay(page, 20, 'Cash');
    // The money lies in the till, and only this sale says so.
    for (const leave of [() => page.goBack(), () => page.keyboard.press('Escape'), () => page.goBack()]) {
      await leave();
      await page.getByText('Are you sure you want to close without saving?').waitFor();
      await button(page, 'Cancel').click();
      await page.getByRole('alertdialog').waitFor({ state: 'detached' });
    }
    // The server does get this save and keeps it, while the page hears nothing: the store has one
    // sale with "20.00" although the page reports a lost connection. Whatever follows must work on
    // that sale and not make a second one.
    await loseAnswer(context, savedSale);
    await save(page, 'Save Part-Paid');
    await page.getByText('No internet connection!').first().waitFor();
    assert.deepEqual([sales().length, paid(server, sales()[0])], [1, ['20.00']]);

    // What is corrected until the next press counts, and counts once.
    const answerPrice = await holdAnswer(page, /v1\/sales\/calculate/);
    await changePrice(page, '€77', 70);
    // The payment is opened while the new price is still on its way, and the answer comes with the
    // form already open. The 25 typed afterwards must survive it.
    await saleOf(page).locator('section').last().getByText('€20').click();
    answerPrice();
    await page.locator('app-payment-form').getByLabel('Amount').fill('25');
    await press(dialog(page), 'Save');
    await saleOf(page).locator('section').last().getByText('€25').waitFor();
    await save(page, 'Save Part-Paid');
    await page.getByText('Successful payment!').waitFor();
    // The 25 takes the place of the 20 that had arrived unheard. A list of "20.00" and "25.00", or
    // two sales, would mean that the first attempt was counted again.
    assert.deepEqual([sales().length, paid(server, sales()[0])], [1, ['25.00']]);
    assert.equal(sold(server, sales()[0]).includes(70), true);
    await button(page, 'CONTINUE').click();

    await button(page, 'View').click();
    await saleOf(page).locator('section').last().getByText('€25').click();
    // A payment that is looked at counts once.
    const owed = writeNumber(-Number(sales()[0]!.attributes['balance']), 'en', 'EUR');
    // The store keeps a debt as a negative balance: a total of 22 with 20 paid gives "-2.00", so
    // the sign is turned before the sum is written. If the opened 25 were counted twice, the form
    // would show 25 less than this.
    await page.locator('app-payment-form vn-sum-line').getByText(owed, { exact: true }).waitFor();
    await page.locator('app-payment-form').getByLabel('Amount').fill('30');
    await press(dialog(page), 'Save');
    await loseAnswer(context, savedSale);
    await save(page, 'Save Part-Paid');
    // No message is waited for here, so the store is asked until the 30 has arrived. The page has
    // not heard of it, and yet deleting that payment and saving once more must leave the server
    // with none.
    await expectEventually(() => Promise.resolve(paid(server, sales()[0])), ['30.00']);
    await saleOf(page).locator('section').last().getByText('€30').click();
    await press(dialog(page), 'Delete payment');
    await saleOf(page).getByText('No payments made').waitFor();
    await save(page, 'Save Unpaid');
    await saleOf(page).waitFor({ state: 'detached' });
    assert.deepEqual([sales().length, paid(server, sales()[0])], [1, []]);
  });

  // Laura has a discount of her own.
  it('once without a visit too, whether the first attempt has arrived or not, and beside an equal sale', async () => {
    const { page, context, server } = await open({ layout: 'desktop', user: 'owner', path: '/calendar' });
    const sale = saleOf(page);
    // Sells the same thing to the same client whenever it is called, so that the sales below can
    // be told apart by nothing but their number.
    const sellHaircut = async () => {
      await button(page, 'Create new...').click();
      await button(page, 'New Sale').click();
      await sale.getByRole('button', { name: 'Select client' }).click();
      await dialog(page).getByText('Laura Minkova').click();
      await sale.getByRole('button', { name: 'Add Items for sale' }).click();
      await page.locator('app-sales-form').getByText('Service', { exact: true }).click();
      await page.locator('app-search-appointment-service-form').getByText('Haircut', { exact: true }).click();
      await page.getByRole('radio', { name: /^Ivan Markov/ }).press('Space');
      await button(page, 'Submit').click();
    };
    await sellHaircut();
    await pay(page, null, 'Cash');
    // Counted after the payment and before the save, since nothing is stored until then. The rows
    // from this index on are the ones that the test has made.
    const before = server.store.rows('sales').length;
    await loseAnswer(context, savedSale);
    await save(page);
    await page.getByText('No internet connection!').first().waitFor();
    // Whoever closes it now must not sell it again unseen.
    await sale.getByRole('button', { name: 'Save', exact: true }).and(page.locator(':enabled')).waitFor();
    await press(sale, 'Close');
    await page.getByText('Please look at the sales before you enter it again.').waitFor();
    await button(page, 'Cancel').click();
    await page.getByRole('alertdialog').waitFor({ state: 'detached' });
    await save(page);
    await page.getByText('Successful payment!').waitFor();
    const made = server.store.rows('sales').slice(before);
    // The same haircut is offered for 26 in the test with two locations. Less Laura's discount of
    // a tenth, 2.60, that makes 23.40, which the form proposes as the amount. Two saves have left
    // one sale.
    assert.deepEqual([made.length, paid(server, made[0])], [1, ['23.40']]);

    // The sale above was the first, so the count goes on with 2. An equal sale that is meant must
    // add a row, and in the third round, where the first attempt does not arrive, the second has
    // to add it: before + 2, then before + 3.
    for (const count of [2, 3]) {
      // A page that has heard of no sale yet.
      await page.goto('/services');
      await sellHaircut();
      if (count === 3) await loseAnswer(context, savedSale, true);
      await save(page, 'Save Unpaid');
      if (count === 3) {
        await page.getByText('No internet connection!').first().waitFor();
        await save(page, 'Save Unpaid');
      }
      await sale.waitFor({ state: 'detached' });
      assert.equal(server.store.rows('sales').length, before + count);
    }

    await page.goto('/services');
    await sellHaircut();
    await loseAnswer(context, savedSale);
    await save(page, 'Save Unpaid');
    await page.getByText('No internet connection!').first().waitFor();
    // A colleague finds the sale, of which this window has not heard, and corrects it.
    const arrived = server.store.rows('sales').at(-1)!;
    // With 30 as its price the stored sale no longer equals the one in the window, so the page
    // cannot take it for its own. It has to warn and send nothing, hence before + 4 and not 5.
    server.store.linked(arrived, 'items')[0]!.attributes['unit_amount'] = '30.00';
    await save(page, 'Save Unpaid');
    await page.getByText('The last attempt may have arrived').waitFor();
    assert.equal(server.store.rows('sales').length, before + 4);
  });

  it('at another location once the user says so: with its prices, and the money taken there', async () => {
    const { page, server } = await open({ layout: 'phone', user: 'owner', path: '/calendar' });
    await button(page, 'Create new...').click();
    await button(page, 'New Sale').click();
    const sale = saleOf(page);
    await sale.getByRole('button', { name: 'Select client' }).click();
    await dialog(page).getByText('Petya Ruseva').click();
    // The price is part of the label and of the sum that is waited for, so the helper fails if the
    // prices of the wrong location are offered: 26 at Lake Street, 22 at Old Town.
    const addHaircut = async (price: string) => {
      await sale.getByRole('button', { name: 'Add Items for sale' }).click();
      await page.locator('app-sales-form').getByText('Service', { exact: true }).click();
      await page.locator('app-search-appointment-service-form').getByText('Haircut', { exact: true }).click();
      await page.getByRole('radio', { name: `Ivan Markov - ${price} EUR` }).press('Space');
      await button(page, 'Submit').click();
      await sale.locator('dl').getByText(`€${price}`).waitFor();
    };
    await addHaircut('26');
    await pay(page, 20, 'Cash');

    const location = sale.getByRole('combobox').first();
    const chosen = location.locator('option:checked');
    await location.selectOption({ label: 'Old Town' });
    await button(page, 'Cancel').click();
    // Cancel must put the old location back. The wait asks for "attached" because an option in a
    // closed list does not count as visible.
    await chosen.getByText('Lake Street').waitFor({ state: 'attached' });
    await location.selectOption({ label: 'Old Town' });
    await confirm(page);
    // Neither the items nor what they came to.
    await sale.locator('vn-sale-item, dl').first().waitFor({ state: 'detached' });
    await addHaircut('22');
    await save(page, 'Save Part-Paid');
    await page.getByText('Successful payment!').waitFor();
    const { store } = server;
    const made = store.rows('sales').at(-1)!;
    const [payment] = store.linked(made, 'payments');
    // The 20 taken before the move stays in the sale and goes to the new location with it: 22 less
    // 20 leaves a balance of "-2.00", and sale and payment both link to location 2.
    assert.deepEqual(
      [made.links['location'], payment!.links['location'], made.attributes['total_amount'], made.attributes['balance']],
      ['2', '2', '22.00', '-2.00'],
    );
  });

  it('by keys and by ear, with a tip that is refused and a till that is closed', async () => {
    const { page, box, sales } = await openVisit('desktop');
    const ears = await Ears.of(page);
    await ears.hear(/^dialog Appointment № \d/);
    await ears.goTo(/^button Checkout$/);
    await ears.press('Enter');
    await ears.hear(/^dialog Sale/);
    await saleOf(page).locator('dl').waitFor();
    await ears.goTo(/^button Remove item \S/);
    await ears.goTo(/^button Add tip/);
    await ears.press('Enter');
    await ears.hear(/^dialog New tip/);
    await ears.goTo(/^button Save/);
    // The amount is still empty, so the form stays open and the focus has to land on the field
    // that is wrong. From there typing 10 and Enter is enough, and the focus returns to the button
    // that opened the form.
    await ears.press('Enter');
    await ears.hear(/^textbox Amount \(invalid: true\)/);
    await ears.type('10');
    await ears.press('Enter');
    await ears.hear(/^button Add tip/);
    // Until the server has priced the tip, no button below takes the focus.
    await button(page, 'Make payment').and(page.locator(':enabled')).waitFor();
    const answerMethods = await holdAnswer(page, /v1\/payment-methods/);
    await ears.goTo(/^button Make payment/);
    await ears.press('Enter');
    await ears.hear(/^dialog Payment/);
    await ears.goTo(/^button Make payment/);
    await ears.press('Enter');
    // The hold on the price must stand before the payment methods are let through: the payment
    // that was pressed too early goes on from there and asks for the price at once. The new
    // balance has to be heard while that answer is still held.
    const answerPrice = await holdAnswer(page, /v1\/sales\/calculate/);
    answerMethods();
    await ears.hearNews(/Balance:\s+€0/);
    answerPrice();
    await ears.hear(/^button Make payment/);

    const refused = { errors: [{ title: 'Till', detail: 'The till is closed.' }] };
    const headers = { 'access-control-allow-origin': '*' };
    // Only the first attempt to create the sale is refused. The focus has to be back on "Save"
    // afterwards, so that a second Enter reaches the server without a search for the button.
    await page.route(/v1\/sales$/, (route) => route.fulfill({ status: 422, headers, json: refused }), { times: 1 });
    await ears.goTo(/^button Save/);
    await ears.press('Enter');
    await ears.hearNews(/The till is closed\./);
    await ears.hear(/^button Save$/);
    await ears.press('Enter');
    await ears.hear(/^dialog Payment/);
    await ears.goTo(/^button CONTINUE/i);
    await ears.press('Enter');
    await ears.hear(/^button View/);
    await ears.press('Escape');
    await ears.hear(/^button Paid/);
    await box.getByLabel('Paid', { exact: true }).waitFor();
    assert.deepEqual([sales().length, Number(sales()[0]!.attributes['balance'])], [1, 0]);
  });

  it('into the sale that a colleague has made meanwhile, with the payments of both', async () => {
    const { page, server, visitor, sales } = await openVisit('desktop');
    await checkOut(page);
    await pay(page, 20, 'Cash');
    const other = await open({ layout: 'desktop', user: 'owner' });
    await other.close();
    const { store } = server;
    const [old] = store.rows('sales').filter((sale) => store.linked(sale, 'payments').length === 1);
    // Done after the payment and before the save, so the page still believes that the visit is
    // unsold. A sale that already has one payment is used, to show later that this payment is
    // kept.
    store.link(old!, 'appointmentClient', visitor.id);
    const [before] = paid(server, old);

    await save(page, 'Save Part-Paid');
    await page.getByText('Somebody has sold this visit meanwhile.').waitFor();
    // The first press only brings in the other sale: the store has no second sale and no new
    // payment yet. The 20 waits in the form, and the next press adds it beside the payment that
    // was there.
    assert.deepEqual([sales().length, paid(server, old)], [1, [before]]);
    await saleOf(page).locator('section').last().getByText('€20').waitFor();
    await save(page);
    await page.getByText('Successful payment!').waitFor();
    assert.deepEqual([sales().length, paid(server, old)], [1, [before, '20.00']]);
  });

  it('without losing what a colleague takes and sells in the same sale, and never unseen', async () => {
    const { page, server, sales } = await openVisit('phone');
    await checkOut(page);
    await save(page, 'Save Unpaid');
    await button(page, 'View').click();
    await saleOf(page).locator('dl').getByText('Total', { exact: true }).waitFor();
    const [sale] = sales();
    const { store } = server;
    const colleague = store.rows('payments').find(({ links }) => !links['model'])!;
    colleague.attributes['amount'] = '7.00';
    // The payment belonged to nothing before. Its link names type and id together, so that it now
    // counts as money taken for this sale.
    store.link(colleague, 'model', `sales/${sale!.id}`);
    store.add('sale-items', { name: 'Shampoo', quantity: 1, unit_amount: '21.00' }, { sale: sale!.id });

    const [price] = sold(server, sale);
    // The text is looked up as a part of the item's text, so a price of 45.5 from the store still
    // finds "€45.50".
    await changePrice(page, `€${String(price)}`, 11);
    await pay(page, 20, 'Cash');
    // One fault of the server costs nobody's payment, and two in a row stop the save.
    const failLook = (times: number) =>
      page.route(/v1\/sales\/\d+\?/, (route) => route.fulfill({ status: 500, headers: anyOrigin, json: {} }), {
        times,
      });
    // The pattern wants a query after the id, so it meets the reads of the sale and not the save
    // itself. After the second fault the save must give up, and the store still has the
    // colleague's 7 alone.
    await failLook(2);
    await save(page, 'Save Part-Paid');
    await page.locator('vn-toast-list [vn-toast-component]').first().waitFor();
    assert.deepEqual(paid(server, sale), ['7.00']);
    // With one fault the read is tried again and finds what the colleague did. That is shown first
    // and nothing is sent; the press after it saves both.
    await failLook(1);
    await save(page, 'Save Part-Paid');
    await page.getByText('Somebody has changed this sale meanwhile.').waitFor();
    await saleOf(page).getByText('Shampoo').waitFor();
    assert.deepEqual(paid(server, sale), ['7.00']);
    await save(page, 'Save Part-Paid');
    await page.getByText('Successful payment!').waitFor();
    // The order of the payments does not matter, so they are sorted, and as strings: "20.00" comes
    // before "7.00" because 2 comes before 7.
    await expectEventually(() => Promise.resolve(paid(server, sale).sort()), ['20.00', '7.00']);
    assert.deepEqual([sold(server, sale).includes(11), sold(server, sale).includes(21)], [true, true]);
  });

  it('and keeps the money that was taken when its client is deleted on the way', async () => {
    const { page, name } = await openVisit('phone');
    await checkOut(page);
    await pay(page, 5, 'Cash');
    await saleOf(page)
      .getByRole('button', { name: /^Appointment №/ })
      .first()
      .click();
    // The client is reached from within the open sale, through the visit and the profile, so the
    // sale with the unsaved 5 lies beneath these dialogs while the client is deleted.
    await page.getByRole('button', { name: `View profile ${name}` }).click();
    await press(dialog(page), 'Edit client');
    await press(dialog(page), 'Delete client');
    await confirm(page);
    await page.getByText('The client is deleted').first().waitFor();
    assert.match(page.url(), /calendar/);
    // The match is exact, since a part of the text would also be found in a sum such as €50.
    await saleOf(page).getByText('€5', { exact: true }).waitFor();
  });

  it('and does not leave for the calendar with money that only its form knows of, unless the user says so', async () => {
    const { page, sales } = await openVisit('desktop');
    await checkOut(page);
    await pay(page, 20, 'Cash');
    await saleOf(page)
      .getByRole('button', { name: /^View profile/ })
      .click();
    const leave = button(page, 'View the appointment on the calendar').first();
    const question = page.getByText('Are you sure you want to close without saving?');
    await leave.click();
    await question.waitFor();
    await button(page, 'Cancel').click();
    await question.waitFor({ state: 'detached' });
    // After "Cancel" the sale must still be open. After "Confirm" it closes and the store has no
    // sale, because the 20 was never sent.
    assert.equal(await saleOf(page).count(), 1);
    await leave.click();
    await button(page, 'Confirm').click();
    await saleOf(page).waitFor({ state: 'detached' });
    assert.equal(sales().length, 0);
  });

  it('by nobody once a colleague has deleted the sale, until it is restored', async () => {
    const { page, context, server, sales, visitor } = await openVisit('phone');
    await checkOut(page);
    // Holds the reads of a visit that have a query, except the one that asks for
    // include=clients.sales and nothing else. So the view stays out of date and still offers
    // "Checkout", while the check-out itself can learn that the visit has a sale.
    const answerVisit = await holdAnswer(page, /v1\/appointments\/\d+\?(?!include=clients\.sales$)/);
    await save(page, 'Save Unpaid');
    // The view has not heard of the sale yet.
    await button(page, 'Checkout').click();
    await button(page, 'Delete sale').waitFor();
    answerVisit();
    await saleOf(page).locator('dl').getByText('Total', { exact: true }).waitFor();
    const [sale] = sales();
    sale!.attributes['deleted_at'] = new Date().toISOString();

    await pay(page, 20, 'Cash');
    const refusal = page.getByText('This sale was deleted meanwhile.');
    // The second press must be refused like the first. The message is clicked away in between, or
    // the next wait would be met by the old one. Inside this loop press is the number of the round
    // and hides the imported helper.
    for (const press of [1, 2]) {
      await save(page, 'Save Part-Paid');
      await refusal.waitFor();
      assert.deepEqual(paid(server, sale), [], `after press ${press}`);
      await refusal.click();
      await refusal.waitFor({ state: 'detached' });
    }

    const { store } = server;
    const second = store.rows('sales').find(({ id }) => id !== sale!.id)!;
    const { appointmentClient } = second.links;
    // The visit now has another sale that is not deleted, so restoring the first would leave it
    // with two. The old link is kept, because the sale has to go back to its own visit before the
    // restore can succeed.
    store.link(second, 'appointmentClient', visitor.id);
    const fault = { status: 500, headers: anyOrigin, json: {} };
    // Two faults in a row make the first attempt to restore fail with an error. They are used up
    // by then, so the next press gets an answer and finds the other sale.
    await page.route(/v1\/appointment-clients\/\d+\?/, (route) => route.fulfill(fault), { times: 2 });
    await button(page, 'Restore sale').click();
    await page.getByText('server error has occurred').waitFor();
    await button(page, 'Restore sale').click();
    await page.getByText('This visit was sold again meanwhile.').waitFor();
    store.link(second, 'appointmentClient', appointmentClient as string);

    await button(page, 'Restore sale').click();
    // Set up before the confirmation, so that the read which follows the restore is caught. The
    // server has the sale back by then, but "Save" must stay disabled until the page has read it.
    const answerSale = await holdAnswer(page, /v1\/sales\/\d+\?/);
    await confirm(page);
    await expectEventually(() => Promise.resolve(sale!.attributes['deleted_at']), null);
    await button(page, 'Save').and(page.locator(':disabled')).waitFor();
    answerSale();
    await save(page, 'Save Part-Paid');
    await page.getByText('Successful payment!').waitFor();
    assert.deepEqual(paid(server, sale), ['20.00']);
    await button(page, 'CONTINUE').click();

    // It is deleted after a save whose answer got lost: what that has brought counts once.
    await button(page, 'View').click();
    await pay(page, 5, 'Cash');
    await loseAnswer(context, savedSale);
    await save(page, 'Save Part-Paid');
    await page.getByText('No internet connection!').first().waitFor();
    assert.deepEqual(paid(server, sale), ['20.00', '5.00']);
    sale!.attributes['deleted_at'] = new Date().toISOString();
    await save(page, 'Save Part-Paid');
    await refusal.waitFor();
    await button(page, 'Restore sale').click();
    await confirm(page);
    await expectEventually(() => Promise.resolve(sale!.attributes['deleted_at']), null);
    await save(page, 'Save Part-Paid');
    await page.getByText('Successful payment!').waitFor();
    // The 5 had arrived before the deletion, though the page never heard of it. The last save must
    // recognise it after the restore; counted again, it would be a third payment.
    assert.deepEqual(paid(server, sale), ['20.00', '5.00']);
  });
});
