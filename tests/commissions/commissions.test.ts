/*
 * Follows commissions from the rule for a service to the payout, with the owner working in the
 * page. Colleagues are played by writing to the store behind the page's back, and bad connections
 * by routes that hold, drop or lose requests. The order of these steps matters: each disturbance
 * is set up before the press that has to cope with it. Results are read from the page and from the
 * store, because a correct screen alone would not show a double payout or an overwritten setting.
 */
import assert from 'node:assert/strict';
import { it } from 'node:test';
import type { Page } from 'playwright-core';
import { everyPassword } from '../../server/passwords';
import type { StandInServer } from '../../server/server';
import { applicationForTests, emptyPage } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { loseAnswer } from '../helpers/lose-answer';
import { confirm, dialog, pick, press, row } from '../helpers/words';

const open = applicationForTests();

/**
 * The exact text keeps a service from matching another whose name merely contains its own.
 */
const ruleOf = (page: Page, service: string) =>
  page.locator('app-commission-row').filter({ has: page.getByText(service, { exact: true }) });

/** Sells a visit that Ivan has done, and takes the money for it. */
async function sellHaircut({ apiUrl, store }: StandInServer, price: number): Promise<void> {
  // The token is left out for signing in, which is the call that yields it; the sale is then sent
  // with it.
  const send = async (path: string, body: object, token = '') => {
    const headers = { Authorization: `Bearer ${token}` };
    return (await fetch(apiUrl + path, { method: 'POST', headers, body: JSON.stringify(body) })).json() as Promise<{
      access_token: string;
    }>;
  };
  const to = (type: string, id: string) => ({ data: { type, id } });
  const haircut = store.rows('services').find(({ attributes }) => attributes['name'] === 'Haircut')!;
  const ivan = store.rows('employees').find(({ attributes }) => attributes['first_name'] === 'Ivan')!;
  // Looks for a booked service that is both done by Ivan and priced as a haircut. Both matter: the
  // employee decides who earns, the service decides by which rule. A booking without a price is
  // passed over by the `?.`.
  const booked = store
    .rows('appointment-services')
    .find(
      (booked) =>
        store.linked(booked, 'employees').includes(ivan) &&
        store.linkedOne(booked, 'servicePrice')?.links['service'] === haircut.id,
    )!;
  const item = {
    type: 'sale-items',
    attributes: { name: 'Haircut', quantity: 1, unit_amount: price },
    relationships: { appointmentService: to('appointment-services', booked.id) },
  };
  const place = { business: to('businesses', '1'), location: to('locations', '1') };
  const payment = { type: 'payments', attributes: { amount: price * 2 }, relationships: place };
  const signIn = { grant_type: 'password', username: 'owner@varnel.test', password: everyPassword };
  const { access_token } = await send('oauth/token', signIn);
  // Items and payments are new records and travel in full within the attributes, while business
  // and location exist already and are only pointed to.
  const nested = { items: { data: [item] }, payments: { data: [payment] } };
  const data = { type: 'sales', attributes: { relationships: nested }, relationships: place };
  await send('v1/sales', { data }, access_token);
}

for (const layout of ['desktop', 'phone'] as const) {
  it(`an employee earns by the rule for a service, and is paid once (${layout})`, async () => {
    const { page, server, context } = await open({ layout, user: 'owner', path: '/commissions/settings' });
    const ivan = server.store.rows('employees').find(({ attributes }) => attributes['first_name'] === 'Ivan')!;
    // Starts from zero, so that the balance seen later comes from this one sale.
    ivan.attributes['commission_balance'] = '0.00';

    await page.getByLabel('Commission recipient').selectOption('Ivan Markov');
    await press(page, 'Services');
    await ruleOf(page, 'Haircut').getByText('10%').waitFor();
    await press(ruleOf(page, 'Haircut'), 'Edit commission');
    await dialog(page).getByLabel('Value').fill('25');
    await press(dialog(page), 'Save');
    await page.getByText('Successfully saved commission settings.').waitFor();
    await ruleOf(page, 'Haircut').getByText('25%').waitFor();
    // The usual 10% for somebody else shows that the new rule was saved for Ivan alone.
    await page.getByLabel('Commission recipient').selectOption('Todor Angelov');
    await ruleOf(page, 'Haircut').getByText('10%').waitFor();

    // 25% of 40 gives the 10.00 expected below. The usual 10% would have given 4.00.
    await sellHaircut(server, 40);
    await page.goto('/commissions/pay');
    await row(page, 'Ivan Markov').getByText('10.00 EUR').waitFor();
    const form = dialog(page);
    const amount = form.getByLabel('Amount (EUR)');
    // On phones the row opens a menu with the action; on desktop the row has a button for it. Both
    // ways end with the form ready and cash preselected.
    const openForm = async () => {
      if (layout === 'phone') {
        await row(page, 'Ivan Markov').click();
        await pick(page, 'Pay off');
      } else {
        await press(row(page, 'Ivan Markov'), 'Pay off: Ivan Markov');
      }
      await form.getByRole('radio', { name: 'Cash', checked: true }).waitFor();
    };
    await openForm();
    assert.equal(await amount.inputValue(), '10.00');

    const payouts = () => server.store.rows('commission-payments').length;
    const before = payouts();
    // Meanwhile a colleague pays a part of it, and takes it back.
    ivan.attributes['commission_balance'] = '6.00';
    // The form was opened with 10.00, but only 6.00 is left. Nothing may be paid; the form takes
    // over the new balance instead.
    await press(form, 'Create');
    await expectEventually(() => amount.inputValue(), '6.00');
    await page.getByText('Somebody has changed this balance meanwhile.').click();
    ivan.attributes['commission_balance'] = '10.00';
    // Now the form knows 6.00 while the store has 10.00 again. This time an amount was typed, so
    // the 9 must stay, and still no payout may be made.
    await amount.fill('9');
    await press(form, 'Create');
    await form.getByText('Ivan Markov: 10.00 EUR').waitFor();
    assert.deepEqual([await amount.inputValue(), payouts()], ['9', before]);
    await page.getByText('Somebody has changed this balance meanwhile.').click();

    // The next payout reaches the server, but the page never learns of it and has to let the user
    // try again.
    await loseAnswer(context, /v1\/commission-payments$/);
    await press(form, 'Create');
    await page.getByText('No internet connection!').first().waitFor();
    // What is changed until the next press still counts.
    await amount.fill('8');
    // The caption may be either one after the failed attempt, so both are accepted, but only as
    // the whole name.
    await form.getByRole('button', { name: /^(Create|Save)$/ }).click();
    await form.waitFor({ state: 'detached' });
    // 10.00 less the 8 of the last press. Had both attempts counted, there would be two payouts,
    // and the 9 alone would have left 1.00.
    await row(page, 'Ivan Markov').getByText('2.00 EUR').waitFor();
    assert.equal(payouts() - before, 1);
    // Whoever pays by keys goes on with the next one.
    await row(page, 'Ivan Markov').locator('button:focus').waitFor();
    // Nobody else has paid anything.
    assert.equal(await page.getByText('Somebody has changed this balance meanwhile.').count(), 0);

    // The list is older than what a colleague has paid.
    ivan.attributes['commission_balance'] = '0.50';
    await openForm();
    await expectEventually(() => amount.inputValue(), '0.50');
    // Opening the form brings the row behind it up to date as well.
    await row(page, 'Ivan Markov').getByText('0.50 EUR').waitFor();
  });
}

it('rules of many services change together and go back to what holds for all', async () => {
  const { page, server, context } = await open({ user: 'owner', path: '/commissions/settings' });
  const rules = () => server.store.rows('commissions').length;
  const before = rules();
  await press(page, 'Services');
  await ruleOf(page, 'Haircut').getByRole('checkbox').check();
  // One service is ticked already. Selecting all must add the others and not turn that one off,
  // which the count in the caption of the next button confirms.
  await press(page, 'Select all');
  const count = await page.locator('app-commission-row').count();
  const change = page.getByRole('button', { name: `Change for ${count} selected` });

  // Nothing typed would take the value of each.
  await change.click();
  await press(dialog(page), 'Save');
  await page.getByText('Please correct all form errors').waitFor();
  await dialog(page).getByLabel('Value').fill('7');
  await press(dialog(page), 'Save');
  await ruleOf(page, 'Balayage').getByText('7 EUR').waitFor();
  await ruleOf(page, 'Haircut').getByText('7 EUR').waitFor();

  // The server has changed the rule, but its answer gets lost and the user gives up.
  await loseAnswer(context, /v1\/commissions\/batch\/create$/);
  await press(ruleOf(page, 'Haircut'), 'Edit commission');
  await dialog(page).getByLabel('Value').fill('9');
  await press(dialog(page), 'Save');
  await page.getByText('No internet connection!').first().click();
  await press(dialog(page), 'Close');
  // The list must show what the server holds, although the form never heard that its save went
  // through.
  await ruleOf(page, 'Haircut').getByText('9 EUR').waitFor();

  // Only Balayage is ticked here. If the earlier selection had outlived the change, Haircut would
  // be reset too and lose its 9 EUR.
  await ruleOf(page, 'Balayage').getByRole('checkbox').check();
  await press(page, 'Reset to default rules');
  await confirm(page);
  await ruleOf(page, 'Balayage').getByText('10%').waitFor();
  await ruleOf(page, 'Haircut').getByText('9 EUR').waitFor();

  await press(page, 'Select all');
  await press(page, 'Reset to default rules');
  await confirm(page);
  await ruleOf(page, 'Haircut').getByText('10%').waitFor();
  // Fewer than at the start: the reset removes rules instead of writing the usual values into
  // each, including some that existed before the test.
  assert.ok(rules() < before);
});

it('a switch leaves what a colleague turned meanwhile, and what the user turns next', async () => {
  const { page, server, context } = await open({ user: 'owner', path: '/commissions/settings' });
  const business = server.store.get('businesses', '1');
  // Looks the value up anew at each call, so it can be compared before and after a save.
  const setting = (key: string) =>
    server.store.linked(business, 'settings').find(({ attributes }) => attributes['key'] === key)!.attributes['value'];
  // Meanwhile a colleague turns the other one.
  const other = server.store
    .linked(business, 'settings')
    .find(({ attributes }) => attributes['key'] === 'exclude_tax')!;
  // The page must have loaded its settings before the store changes, or it would know the
  // colleague's value from the start.
  await page.getByLabel('Calculate commission amounts before applying discounts').waitFor();
  other.attributes['value'] = true;
  await page.getByLabel('Calculate commission amounts before applying discounts').check();
  await page.getByText('The discount rule has been applied!').waitFor();
  // The page still believed the tax setting to be off. It stays on only if the save sends just the
  // switch that was turned.
  assert.deepEqual([setting('exclude_discount'), setting('exclude_tax')], [true, true]);
  await expectEventually(() => page.getByLabel('Calculate commission amounts before applying taxes').isChecked(), true);

  // The second one is turned while the first is on its way, after which the page is made anew.
  let answer!: () => void;
  // The function given to a promise runs at once, so `answer` is set before anything can call it.
  const answered = new Promise<void>((resolve) => (answer = resolve));
  // Holds the request back until `answer` is called. `times: 1` lets the later ones through, so
  // the second switch is not held up by this route.
  await context.route(/v1\/businesses\/1$/, (route) => answered.then(() => route.continue()), { times: 1 });
  const sent = page.waitForRequest((request) => request.method() === 'PATCH');
  await page.getByLabel('Calculate commission amounts before applying discounts').uncheck();
  // Makes sure that the first change is under way before the second switch is turned.
  await sent;
  await page.getByLabel('Calculate commission amounts before applying taxes').uncheck();
  answer();
  await page.getByText('The tax rule has been applied!').waitFor();
  // Both are off: the late end of the first save neither swallowed the second change nor turned it
  // back.
  assert.deepEqual([setting('exclude_discount'), setting('exclude_tax')], [false, false]);
  await expectEventually(
    () => page.getByLabel('Calculate commission amounts before applying taxes').isChecked(),
    false,
  );
});

it('no service seems to lack a rule while the rules cannot be loaded', async () => {
  // The route has to be in place before the settings ask for the rules, so the application is
  // opened only afterwards.
  const { page, context } = await open({ user: 'owner', path: emptyPage });
  await context.route(/v1\/commissions\?/, (route) => route.abort());
  await page.goto('/commissions/settings');
  await press(page, 'Services');
  await page.getByText('No internet connection!').first().waitFor();
  const again = page.locator('main').getByRole('button', { name: 'Refresh' });
  await again.waitFor();
  // No rows at all are better than rows without a rule, which would read as if nothing were earned
  // for these services.
  assert.equal(await page.locator('app-commission-row').count(), 0);
  await context.unroute(/v1\/commissions\?/);
  await again.click();
  // After the refusal is lifted, one press on the button is enough; the page is not opened again.
  await ruleOf(page, 'Haircut').getByText('10%').waitFor();
});

it('the list of services shows what its fields say, also after a look at the usual rule', async () => {
  const { page } = await open({ user: 'owner', path: '/commissions/settings' });
  await press(page, 'Services');
  await ruleOf(page, 'Manicure').waitFor();
  await page.getByLabel('Category').selectOption('Hair');
  await ruleOf(page, 'Manicure').waitFor({ state: 'detached' });
  // Both fields count together: the category leaves Blow-dry in the list, and the typed text then
  // removes it. Case does not matter, as `gloss` finds `Gloss treatment`.
  await page.getByPlaceholder('Start typing...').fill('gloss');
  await ruleOf(page, 'Blow-dry').waitFor({ state: 'detached' });
  await ruleOf(page, 'Gloss treatment').waitFor();

  await press(page, 'Default');
  await press(page, 'Services');
  // Coming back starts with empty fields and the full list. An empty field above a list that is
  // still narrowed would fail here, and so would the reverse.
  await ruleOf(page, 'Manicure').waitFor();
  assert.equal(await page.getByPlaceholder('Start typing...').inputValue(), '');
});
