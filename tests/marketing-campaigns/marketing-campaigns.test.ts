import assert from 'node:assert/strict';
import { it } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import type { StandInServer } from '../../server/server';
import { addDays, today } from '../../src/core/time/plain-time';
import { applicationForTests } from '../helpers/application';
import { loseAnswer } from '../helpers/lose-answer';
import { confirm, dialog, press, row } from '../helpers/words';

const open = applicationForTests();
/**
 * It has 91 characters: more than the 70 that fit a single SMS in Unicode, but in Latin letters
 * still below the 160 of a plain one. That makes two parts against one.
 */
const cyrillic = 'Пролетни прически с десет процента отстъпка за всички, които запазят час до края на месеца!';

/**
 * Gives the server's own row, not a copy: tests write to its attributes and later read what a save
 * has put there. The exclamation mark hides that an unknown name gives undefined.
 */
const campaignNamed = ({ store }: StandInServer, name: string) =>
  store.rows('marketing-campaigns').find(({ attributes }) => attributes['name'] === name)!;

async function begin(page: Page, channel: string): Promise<Locator> {
  // The button goes by either of two names, 'New marketing campaign' or 'Create a new campaign',
  // and both are accepted.
  await page.getByRole('button', { name: /^(New marketing|Create a new) campaign$/ }).click();
  await row(page, channel).click();
  await dialog(page).getByLabel('Campaign name').waitFor();
  // A locator is looked up anew at each use, so the caller can go on using it after other dialogs
  // have come and gone.
  return dialog(page);
}

async function closeNotice(page: Page): Promise<void> {
  // Picked by its text, because other dialogs can still be open when it appears.
  const notice = dialog(page).filter({ hasText: 'Waiting for Review' });
  await notice.getByRole('button', { name: 'Close' }).last().click();
}

async function schedule(form: Locator, day: string, time: string): Promise<void> {
  await form.locator('input[type=date]').fill(day);
  await form.getByLabel('Start time').selectOption(time);
}

for (const layout of ['desktop', 'phone'] as const) {
  it(`a message is sent to one group, once, and its price comes by itself (${layout})`, async () => {
    const { page, context, server } = await open({ layout, user: 'owner', path: '/marketing-campaigns' });
    const campaigns = () => server.store.rows('marketing-campaigns');
    const before = campaigns().length;
    const form = await begin(page, 'SMS');
    // A single space has to count as no name, so the preview is refused.
    await form.getByLabel('Campaign name').fill(' ');
    await press(form, 'Preview');
    await page.getByText('Please enter "Name"').waitFor();
    await form.getByLabel('Campaign name').fill('Colour week');
    const message = form.getByLabel('Message');
    await message.fill('Hello, come to our colour week!');
    // Puts the caret behind 'Hello'. The variable has to go in at position 5, not at the end, and
    // without a space of its own, as the next comparison shows.
    await message.evaluate((field: HTMLTextAreaElement) => field.setSelectionRange(5, 5));
    await press(form, 'Add variable');
    await page.getByRole('menuitem', { name: 'Add client first name' }).click();
    assert.equal(await message.inputValue(), 'Hello:client_first_name, come to our colour week!');
    // Tomorrow keeps the start in the future at whatever hour the test runs.
    const tomorrow = addDays(today(), 1);
    await schedule(form, tomorrow, '10:30');

    const reach = form.locator('vn-estimation-box');
    await reach.getByText('100.00%').waitFor();
    await press(form, 'Set Audience');
    const audience = dialog(page);
    await audience.getByLabel('Audience').last().selectOption('group');
    await audience.getByRole('combobox', { name: 'group' }).nth(1).selectOption('Colour club');
    const estimation = audience.locator('vn-estimation-box').getByText('clients');
    // The old estimate stays out of the match, so reading the text waits until the one for the
    // group has come. The form and the preview then have to show the same words.
    const few = await estimation.filter({ hasNotText: '100.00%' }).textContent();
    await press(audience, 'Submit');
    await reach.getByText(few!.trim()).waitFor();

    await press(form, 'Preview');
    const preview = dialog(page);
    await preview.getByText(few!.trim()).waitFor();
    await preview.getByText('10:30').waitFor();
    // The first press ends in a connection error and the second repeats the creation. The count of
    // before + 1 further down shows that the two presses leave one campaign.
    await loseAnswer(context, /v1\/marketing-campaigns$/);
    await press(preview, 'Create campaign');
    await page.getByText('No internet connection!').first().waitFor();
    await press(preview, 'Create campaign');
    await closeNotice(page);
    await dialog(page).waitFor({ state: 'detached' });
    // The test never enters a price or reloads, so the row has to receive it by itself.
    await row(page, 'Colour week')
      .getByText(/^~\d+\.\d\d EUR$/)
      .waitFor();

    assert.equal(campaigns().length, before + 1);
    const { send_at, audience_filter } = campaigns().at(-1)!.attributes;
    // The chosen time is stored as it reads on the clock: 10:30 becomes T10:30:00.000Z, with no
    // shift for a time zone.
    assert.equal(send_at, `${tomorrow}T10:30:00.000Z`);
    // The rules are nested two deep, groups outside and conditions inside, so the field is found
    // in the first condition of the first group.
    const [group] = (audience_filter as { filters: { filters: { field: string }[] }[] }).filters;
    assert.equal(group?.filters[0]?.field, 'group_id');
  });
}

it('Cyrillic letters take more messages unless they are transliterated', async () => {
  const { page, server } = await open({ user: 'owner', path: '/marketing-campaigns' });
  const quantities: number[] = [];
  // Both campaigns carry the same Cyrillic text. The order matters, as quantities[0] has to be the
  // transliterated one.
  for (const name of ['Latin letters', 'Cyrillic letters']) {
    const form = await begin(page, 'SMS');
    await form.getByLabel('Campaign name').fill(name);
    await form.getByLabel('Message').fill(cyrillic);
    await schedule(form, addDays(today(), 3), '09:00');
    // Transliteration is on in a new form, so this click turns it off.
    if (name === 'Cyrillic letters') await form.getByRole('switch', { name: 'Transliterate' }).click();
    await press(form, 'Preview');
    await dialog(page)
      .getByText(name === 'Cyrillic letters' ? 'Transliterate : No' : 'Transliterate : Yes')
      .waitFor();
    await press(dialog(page), 'Create campaign');
    await closeNotice(page);
    // The quantity is read from the server only after the row shows its parts, when it has surely
    // been worked out.
    await row(page, name).getByText('parts)').waitFor();
    quantities.push(Number(server.store.rows('marketing-campaigns').at(-1)!.attributes['approximate_quantity']));
  }
  assert.equal(quantities[1], quantities[0]! * 2);
});

it('an hour that the clocks skip, and a time between the offered ones, stay as they were chosen', async () => {
  const { page, server } = await open({ user: 'owner', path: '/marketing-campaigns' });
  const campaign = campaignNamed(server, 'Gift cards');
  // Fits only a save that changes something, because it waits for the review notice. The unchanged
  // save at the end of this test therefore presses the buttons itself.
  const save = async () => {
    await press(dialog(page), 'Preview');
    await press(dialog(page), 'Save campaign');
    await closeNotice(page);
    await dialog(page).waitFor({ state: 'detached' });
  };
  await row(page, 'Gift cards').click();
  await dialog(page).getByLabel('Campaign name').waitFor();
  // In Sofia the clocks go from 03:00 to 04:00.
  await schedule(dialog(page), '2027-03-28', '03:30');
  await save();
  // On that morning 03:30 does not exist in Sofia. A conversion through local time would typically
  // turn it into 04:30, so the value has to travel as plain text.
  assert.equal(campaign.attributes['send_at'], '2027-03-28T03:30:00.000Z');

  // A quarter past is not among the times on offer, so it is written into the row directly. Saving
  // a new name must not round it to 10:00 or 10:30.
  campaign.attributes['send_at'] = '2027-03-28T10:15:00.000Z';
  await page.reload();
  await row(page, 'Gift cards').click();
  await dialog(page).getByLabel('Campaign name').fill('Gift cards for all');
  await save();
  assert.deepEqual(
    [campaign.attributes['send_at'], campaign.attributes['name']],
    ['2027-03-28T10:15:00.000Z', 'Gift cards for all'],
  );

  // Without a change nothing is sent, and nothing has to be reviewed again.
  await row(page, 'Gift cards for all').click();
  await dialog(page).getByLabel('Campaign name').waitFor();
  // No closeNotice here: a review notice would keep a dialog open, and the last wait would fail.
  await press(dialog(page), 'Preview');
  await press(dialog(page), 'Save campaign');
  await dialog(page).waitFor({ state: 'detached' });
});

it('nothing can be sent before its reach was seen, and a late answer for older rules is not shown', async () => {
  const { page, context, server } = await open({ user: 'owner', path: '/marketing-campaigns' });
  // No group has this number, so nobody matches, and the audience form shows the choice as
  // 'Deleted'.
  const gone = { field: 'group_id', operator: 'eq', value: '999' };
  const rules = { logic: 'or', filters: [{ logic: 'and', filters: [gone] }] };
  campaignNamed(server, 'Gift cards').attributes['audience_filter'] = rules;
  await row(page, 'Gift cards').click();
  const form = dialog(page);
  await form.getByText('No contacts match your selection.').waitFor();
  await press(form, 'Set Audience');
  await dialog(page).locator('select option:checked', { hasText: 'Deleted' }).waitFor({ state: 'attached' });
  await press(dialog(page), 'Close');
  await press(form, 'Close');

  // The same form locator now finds the dialog of this campaign, as the former one was closed.
  await row(page, 'Autumn colours').click();
  const reach = form.locator('vn-estimation-box');
  await reach.getByText('19 clients').waitFor();
  await press(form, 'Set Audience');
  const audience = dialog(page);
  await audience.getByText('19 clients').waitFor();

  const estimation = /audience-estimation/;
  // Begins as an empty function because the compiler cannot tell that the promise below assigns it
  // at once.
  let release = (): void => undefined;
  const released = new Promise<void>((resolve) => (release = resolve));
  // Holds back one estimate until release is called and gives it the striking number 7777. After
  // that one time the requests reach the server again. The page may have dropped the held request
  // by then, so a failure to answer it is ignored.
  await context.route(
    estimation,
    async (route) => {
      await released;
      await route.fulfill({ json: { data: { estimation: 7777, all: 7777 } } }).catch(() => undefined);
    },
    { times: 1 },
  );
  const gender = audience.getByRole('combobox', { name: 'gender' });
  // Listening starts before the choice, or a quick request could be missed. The second change has
  // to wait for it too: made at once, it might be the only one that is asked about.
  const asked = page.waitForRequest(estimation);
  await gender.last().selectOption('Male');
  await asked;
  await gender.first().selectOption('no equal to');
  await audience.getByText('clients').waitFor();
  // The answer to the newer rules is already on the screen, so the older one now arrives last.
  release();

  // The pressed button is gone each time: the focus goes on in the row beside it.
  const rows = audience.locator('app-audience-row');
  await press(audience, 'and');
  await rows.nth(1).locator('select:focus').waitFor();
  await press(rows.nth(1), 'Delete');
  await rows.nth(0).locator('select:focus').waitFor();
  await press(audience, 'Submit');
  await reach.getByText('clients').waitFor();
  // Checked only after several more steps, which gives the late answer time to do its harm.
  assert.equal(await page.getByText('7777').count(), 0);

  // From here on estimates fail until the route is removed. The preview must not offer saving
  // without one, and Refresh has to bring it back without leaving the dialog.
  await context.route(estimation, (route) => route.fulfill({ status: 500, json: {} }));
  await press(form, 'Preview');
  const preview = dialog(page);
  await preview.getByRole('button', { name: 'Refresh' }).waitFor();
  assert.ok(await preview.getByRole('button', { name: 'Save campaign' }).isDisabled());
  await context.unroute(estimation);
  await press(preview, 'Refresh');
  await preview.getByText('clients').waitFor();
  assert.ok(await preview.getByRole('button', { name: 'Save campaign' }).isEnabled());
});

it('a campaign that costs more than the wallet holds says so, a sent one is only shown, and one is deleted', async () => {
  const { page, server } = await open({ user: 'owner', path: '/marketing-campaigns' });
  await row(page, 'Men’s week').getByText('Published').waitFor();
  // count() does not wait, so it means something only because the row was seen on the line before.
  assert.equal(await page.getByText('Insufficient wallet balance').count(), 0);
  // The wallet is recognised by its balance, so it has to be found before that is changed.
  const wallet = server.store.rows('wallets').find(({ attributes }) => attributes['balance'] === '100.00')!;
  wallet.attributes['balance'] = '1.00';
  await page.reload();
  await row(page, 'Men’s week').getByText('Insufficient wallet balance').waitFor();
  // A campaign that has already gone out needs no more money.
  assert.equal(await row(page, 'Spring cuts').getByText('Insufficient wallet balance').count(), 0);

  await row(page, 'Spring cuts').click();
  await dialog(page).getByText(/EUR/).waitFor();
  // The single button is Close, pressed next: nothing here can be edited or saved.
  assert.equal(await dialog(page).getByRole('button').count(), 1);
  await press(dialog(page), 'Close');

  // One that has gone out since the list was loaded too.
  const { attributes } = campaignNamed(server, 'Autumn colours');
  // The list on the page still takes this campaign for an unsent one, so opening it has to ask the
  // server again.
  attributes['sent_at'] = new Date().toISOString();
  await row(page, 'Autumn colours').click();
  await dialog(page).getByText('Campaign preview').waitFor();
  await dialog(page).getByText(/EUR/).waitFor();
  // One dialog with one button: the editing form must not be left open beneath the preview.
  assert.deepEqual([await page.getByRole('dialog').count(), await dialog(page).getByRole('button').count()], [1, 1]);
  await press(dialog(page), 'Close');
  await row(page, 'Autumn colours').getByText('Sent').waitFor();

  // Looking at an approved one does not send it to review again.
  await row(page, 'Men’s week').click();
  await dialog(page).getByLabel('Campaign name').waitFor();
  await press(dialog(page), 'Preview');
  await press(dialog(page), 'Save campaign');
  await dialog(page).waitFor({ state: 'detached' });
  // The save brought no review notice either, since the dialogs were gone without closing one.
  assert.equal(campaignNamed(server, 'Men’s week').attributes['review_status'], 'published');

  await row(page, 'Everything free').click();
  await press(dialog(page), 'Delete marketing campaign');
  await confirm(page);
  await row(page, 'Everything free').waitFor({ state: 'detached' });
});
