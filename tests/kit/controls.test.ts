/*
 * Works the form controls on their development page and reads the result from the output elements,
 * where each form prints its value as JSON. The first group pairs device and salon time zones and
 * checks that dates and times keep the digits that were chosen. The others operate switches, boxes
 * and radios by key or tap, and pick colours and days in dialogs. Where the day matters, an empty
 * page is opened first, so that the clock is already set when the controls start.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { applicationForTests, emptyPage } from '../helpers/application';

const open = applicationForTests();

describe('dates and times', () => {
  /** Devices and salons lie up to 21 hours apart; the clock stands at a time when their days differ. */
  const places: [device: string, business: string, now: string, businessDayOfMoment: string][] = [
    ['America/Los_Angeles', 'Europe/Sofia', '2026-03-29T00:30:00Z', '2026-03-29'],
    ['Pacific/Auckland', 'America/Los_Angeles', '2026-10-24T13:30:00Z', '2026-03-28'],
    ['Europe/Sofia', 'Pacific/Auckland', '2026-10-25T00:30:00Z', '2026-03-29'],
  ];

  for (const [device, business, now, businessDayOfMoment] of places) {
    it(`keep their digits on a device in ${device} for a salon in ${business}`, async () => {
      const { page } = await open({ timezoneId: device, path: emptyPage });
      // The clock must be set before the page loads, or the controls would start from the real
      // day. In the first row it is still 28 March in Los Angeles, at 17:30, while Sofia already
      // has 29 March, at 02:30.
      await page.clock.install({ time: now });
      await page.goto(`/development/controls?zone=${business}`);
      const form = page.locator('form', { hasText: 'Dates and times' });
      const holds = (name: string, value: string) =>
        form.locator('output', { hasText: `"${name}":"${value}"` }).waitFor();
      // Cut from the UTC text of the moment. In each of the three rows this is also the salon's
      // own date, and a new row has to keep that, or the checks of "start" below would look for
      // the wrong day.
      const today = now.slice(0, 10);
      const bar = form.locator('vn-form-date-picker').first();

      await holds('moment', businessDayOfMoment);
      // The same day as people read it: "2026-03-29" gives "29 Mar, 2026".
      await form.getByText(`${businessDayOfMoment.slice(-2)} Mar, 2026`, { exact: true }).waitFor();

      // Both nights on which clocks change, in each direction.
      for (const night of ['2026-03-28', '2026-10-24', '2026-04-04', '2026-09-26', '2026-03-07', '2026-10-31']) {
        // Each date is the day before a change of clocks, so the steps that follow pass over a day
        // of 23 or 25 hours in one of the zones.
        await bar.getByLabel('Calendar').fill(night);
        // Two steps forward and one back end one day later: from 28 March to the 29th, the 30th
        // and back to the 29th. Adding 24 hours in local time could repeat or skip a day here.
        for (const button of ['Next day', 'Next day', 'Prev day'])
          await bar.getByRole('button', { name: button }).click();
        // A date without a time is parsed as UTC, where each day has 24 hours, so this sum is
        // right whatever zone the tests run in: "2026-10-31" gives "2026-11-01".
        const next = new Date(Date.parse(night) + 24 * 3600_000).toISOString().slice(0, 10);
        await holds('day', next);
        // The month's name is also taken in UTC. In a zone behind UTC, the midnight that begins 1
        // November would otherwise read as October.
        await bar
          .getByText(`${next.slice(8)} ${new Date(next).toLocaleString('en', { month: 'short', timeZone: 'UTC' })}`)
          .waitFor();
      }

      const start = form.getByLabel('Set time').first();
      assert.equal((await start.locator('option:checked').innerText()).trim(), '03:12');
      // The Z belongs to the stored form and does not mean that the time was converted: 03:12 on
      // the screen stays 03:12 in the value, for all three pairs of zones.
      await holds('start', `${today}T03:12:00.000Z`);
      await start.selectOption('02:30');
      await holds('start', `${today}T02:30:00.000Z`);

      const paid = form.locator('vn-form-datetime-input').first();
      assert.equal(await paid.getByLabel('Paid on').inputValue(), '2026-03-29');
      // On 29 March 2026 clocks in Sofia jump from 03:00 to 04:00, so 03:30 does not exist there.
      // Reading it through a local time would move it, and the digits must stay.
      assert.equal((await paid.locator('option:checked').innerText()).trim(), '03:30');
      await holds('paid', '2026-03-29 03:30');
      // Day and time are set in two fields and held as one text without a zone. 25 October is the
      // day on which Sofia's clocks go back.
      await paid.getByLabel('Paid on').fill('2026-10-25');
      await paid.locator('select').selectOption('10:00');
      await holds('paid', '2026-10-25 10:00');
    });
  }
});

describe('choices', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`are made by ${layout === 'phone' ? 'thumb' : 'keyboard'} alone`, async () => {
      const { page } = await open({ layout, path: '/development/controls' });
      const form = page.locator('form', { hasText: 'Choices' });
      // On phones the named choice itself is tapped and the key is ignored. On the desktop the
      // choice is only focused, so that the change comes from the key and not from a click.
      const press = async (role: 'switch' | 'checkbox' | 'radio', name: string, key: string) => {
        const choice = form.getByRole(role, { name, exact: true });
        if (layout === 'phone') return choice.tap();
        await choice.focus();
        await page.keyboard.press(key);
      };
      const holds = (text: string) => form.locator('output', { hasText: text }).waitFor();

      await press('switch', 'Active', 'Space');
      await holds('"off":true');
      await press('checkbox', 'VIP', 'Space');
      await holds('"vip":true');
      // An arrow goes on from the chosen one.
      await press('radio', layout === 'phone' ? 'Cash' : 'Card', 'ArrowDown');
      await holds('"method":"cash"');
      // The keyboard starts on "Active" and the arrow moves the choice to "Inactive", while a
      // thumb goes straight to "Inactive". Both have to end with the same value, "0".
      await press('radio', layout === 'phone' ? 'Inactive' : 'Active', 'ArrowRight');
      await holds('"state":"0"');
    });
  }
});

describe('dialogs of controls', () => {
  it('choose a colour, none for a typed black, and leave it alone when dismissed', async () => {
    const { page, errors } = await open({ path: '/development/controls' });
    const form = page.locator('form', { hasText: 'Sliders' });
    const dialog = page.getByRole('dialog');
    // Opens the picker, lets the caller choose, confirms, and reads the form only after the dialog
    // has gone. The held text is raw JSON, so a colour comes with its quotes and null without
    // them.
    const picks = async (choose: () => Promise<unknown>, held: string) => {
      await form.locator('vn-form-color-picker button').first().click();
      await choose();
      await dialog.getByRole('button', { name: 'Change color' }).click();
      await dialog.waitFor({ state: 'detached' });
      await form.locator('output', { hasText: `"color":${held}` }).waitFor();
    };

    await picks(() => dialog.getByRole('button', { name: '#02d084' }).click(), '"02d084"');
    // Typed with a hash and a capital letter, held without the hash and in small letters.
    await picks(() => dialog.getByRole('textbox').fill('#0293E3'), '"0293e3"');
    // The lower edge of the area is black, which is a colour there.
    await picks(async () => {
      const area = dialog.getByRole('slider').first();
      const { height } = (await area.boundingBox())!;
      // The click lands one pixel above the lower edge, and the arrow key takes the handle the
      // rest of the way down to full black.
      await area.click({ position: { x: 40, y: height - 1 } });
      await page.keyboard.press('ArrowDown');
    }, '"000000"');
    // The same digits as just before, but typed: in the text field they stand for no colour.
    await picks(() => dialog.getByRole('textbox').fill('000000'), 'null');
    await picks(async () => {
      await dialog.getByRole('textbox').fill('eb134');
      // Five digits are refused and the dialog stays open with its message. The sixth digit makes
      // the value valid, and the confirming press inside picks then goes through.
      await dialog.getByRole('button', { name: 'Change color' }).click();
      await dialog.getByText('Invalid value for this field').waitFor();
      await dialog.getByRole('textbox').fill('eb134c');
    }, '"eb134c"');
    await picks(() => dialog.getByRole('button', { name: '#eb134c' }).click(), '"eb134c"');

    await form.locator('vn-form-color-picker button').first().click();
    // Another choice is made but left with "Close", so the form must still hold the colour of the
    // last confirmed round.
    await dialog.getByRole('button', { name: 'transparent' }).click();
    await dialog.getByRole('button', { name: 'Close' }).click();
    await dialog.waitFor({ state: 'detached' });
    await form.locator('output', { hasText: '"color":"eb134c"' }).waitFor();
    assert.deepEqual(errors, []);
  });

  it('choose a day to come from a calendar', async () => {
    const { page } = await open({ path: emptyPage });
    await page.clock.setFixedTime('2026-12-22T10:00:00Z');
    await page.goto('/development/controls');
    await page.getByRole('button', { name: 'One day' }).click();
    const dialog = page.getByRole('dialog');
    const shows = async (...texts: string[]) => {
      for (const text of texts) await dialog.getByText(text, { exact: true }).waitFor();
    };
    // Going back must show December 2026, the month of the fixed clock, and not November. The next
    // step then crosses into another year.
    await dialog.getByRole('button', { name: 'Previous month' }).click();
    await shows('December', '2026');
    await dialog.getByRole('button', { name: 'Next month' }).click();
    await shows('January', '2027');
    // Without the exact match, 19 and 29 would fit as well.
    await dialog.getByText('9', { exact: true }).click();
    await dialog.getByRole('button', { name: 'Submit' }).click();

    await page.locator('output', { hasText: '"2027-01-09"' }).waitFor();
  });
});
