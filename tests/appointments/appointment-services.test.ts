/*
 * Drives the part of the appointment form in which services are booked, changed and removed, and
 * checks times, totals and what reaches the store of the test server. Most steps go through two
 * helpers, one that books a service from the search and one that submits its form and waits until
 * it is gone. The later tests change rows of the store directly or set the clock of the browser,
 * and the moment at which they do so matters: some changes must come before the page loads, others
 * while a form is already open.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import { openAppointmentForm } from './appointment-screens';
import { applicationForTests, emptyPage } from '../helpers/application';
import { expectEventually } from '../helpers/expect-eventually';
import { confirm, press } from '../helpers/words';

const open = applicationForTests();

/** Picks a service in the search, fills its form and submits it. */
async function book(page: Page, service: string, fill: () => Promise<unknown>): Promise<void> {
  // The start time stands for the whole form of the service: once it is there, the callback can
  // fill in the rest. Whatever the callback leaves alone keeps the value that the form suggested.
  await press(page, 'Select service');
  await page.getByRole('listitem').filter({ hasText: service }).first().click();
  await page.getByLabel('Start time').waitFor();
  await fill();
  await submit(page);
}

/**
 * Returns only when the form is gone, so that the next step cannot hit a field of the old one. Use
 * it only where the form is expected to be accepted; a refused one stays open and the wait would
 * run out.
 */
async function submit(page: Page): Promise<void> {
  await press(page, 'Submit');
  await page.locator('app-search-appointment-service-form').first().waitFor({ state: 'detached' });
}

/**
 * Reads lines such as "10:00 - 11:30 - 1h 30min" in the order in which they are shown. It takes
 * what is there without waiting, so wait for the new total before calling it.
 */
const times = (page: Page) =>
  page
    .getByRole('dialog')
    .getByText(/^\d\d:\d\d - \d\d:\d\d - /)
    .allInnerTexts();

describe('the services of an appointment', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`are booked one after the other, changed and removed, on a ${layout}`, async () => {
      const { page, errors } = await open({ layout, user: 'owner', path: '/businesses' });
      await openAppointmentForm(page);
      await book(page, 'Root colour', async () => {
        await page.getByLabel('Start time').selectOption('10:00');
        await page.getByText(/^Nadia Kirova - /).click();
      });
      await page.getByText('Total: €64').waitFor();
      // Follows the colour's processing time of 15 minutes.
      await book(page, 'Cut & blow-dry', async () => {
        // The start time is left as suggested: the colour ends at 11:30, 15 minutes are added, and
        // the cut goes from 11:45 to 12:30.
        await page.getByText('Nadia Kirova - 38 EUR').click();
        // A price of its own begins with what would be booked.
        await page.getByText('Default price').click();
        assert.equal(Number(await page.getByLabel('Price', { exact: true }).inputValue()), 38);
        // Switched back, so that the cut is booked at the default price: 64 + 38 = 102.
        await page.getByText('Default price').click();
      });
      await page.getByText('Total: €102').waitFor();
      await page.getByText('Time between services 15 min.').waitFor();
      assert.deepEqual(await times(page), ['10:00 - 11:30 - 1h 30min', '11:45 - 12:30 - 45min']);

      // Now the second one comes first, at a price of its own.
      await press(page, 'Cut & blow-dry');
      await page.getByLabel('Start time').selectOption('09:00');
      await page.getByText('Default price').click();
      await page.getByLabel('Price', { exact: true }).fill('30');
      await submit(page);
      // The own price of 30 replaces the 38, so 102 - 38 + 30 = 94. Starting at 09:00 also puts
      // the cut before the colour in the list.
      await page.getByText('Total: €94').waitFor();
      assert.deepEqual(await times(page), ['09:00 - 09:45 - 45min', '10:00 - 11:30 - 1h 30min']);

      // The first one is now the cut, and 94 - 30 leaves the 64 of the colour.
      await page.getByRole('button', { name: 'Remove service' }).first().click();
      await confirm(page);
      await page.getByText('Total: €64').waitFor();
      assert.deepEqual(errors, []);
    });
  }

  it('can be changed with the keyboard alone, which goes on from where it was', async () => {
    const { page } = await open({ user: 'owner', path: '/businesses' });
    await openAppointmentForm(page);
    await page.getByRole('button', { name: 'Select service' }).focus();
    await page.keyboard.press('Enter');
    // Keys go to whatever has the focus, so typing has to wait until an input has it.
    await page.locator('input:focus').waitFor();
    await page.keyboard.type('shave');
    const found = page.getByRole('listitem').filter({ hasText: 'Hot towel shave' });
    // The list has to shrink to the one match first. Otherwise the row could be drawn anew after
    // its button got the focus, and Enter would go nowhere.
    await page.waitForFunction(() => document.querySelectorAll('vn-mobile-table-row').length === 1);
    await found.getByRole('button').first().focus();
    await page.keyboard.press('Enter');
    const person = page.getByRole('checkbox', { name: /^Ivan Markov/ });
    await person.focus();
    await page.keyboard.press('Space');
    await page.getByRole('button', { name: 'Submit' }).focus();
    await page.keyboard.press('Enter');

    const service = page.getByRole('button', { name: 'Hot towel shave' });
    await service.focus();
    await page.keyboard.press('Enter');
    await person.waitFor();
    // The form was opened anew from the booked service, so the tick shows that the chosen person
    // was kept.
    assert.ok(await person.isChecked());
    await page.getByRole('button', { name: 'Submit' }).focus();
    await page.keyboard.press('Enter');
    await person.waitFor({ state: 'detached' });
    // The focus has to return to the button that opened the form, or somebody without a mouse
    // would have to start over. It may come a moment after the form has gone, hence the repeated
    // look.
    await expectEventually(() => service.evaluate((button) => button === document.activeElement), true);
  });

  it('start with the time and the person of the slot that was clicked', async () => {
    const { page } = await open({ user: 'owner' });
    await page.getByRole('gridcell').focus();
    for (const key of ['Home', 'ArrowRight', 'ArrowDown']) await page.keyboard.press(key);
    // The label of the focused slot begins with its time, of which the first five characters, as
    // in 09:30, are compared below.
    const slot = await page.evaluate(() => document.activeElement!.getAttribute('aria-label')!);
    await page.keyboard.press('Enter');
    await page.locator('app-appointment-type button.choice').first().click();
    await press(page, 'Select service');
    // What follows the colon is the person whose column the slot is in.
    const column = await page.getByText('Searching services for:').innerText();
    await page.locator('vn-mobile-table-row').first().click();
    // Nothing was filled in before this, so the time and the person checked below are those that
    // the form began with.
    await submit(page);

    assert.equal((await times(page))[0]!.slice(0, 5), slot.slice(0, 5));
    await page.getByRole('dialog').getByText(column.split(':')[1]!.trim(), { exact: true }).waitFor();
  });

  it('keep what was booked though the salon has changed since', async () => {
    const { page, server } = await open({ user: 'owner', path: emptyPage });
    const { store } = server;
    // Looks for a service with exactly one employee and one resource in a single appointment at
    // location 1, so that one person can be made inactive and the links stay easy to compare.
    const booked = store.rows('appointment-services').findLast((row) => {
      const { attributes, links } = store.linkedOne(row, 'appointment')!;
      const isSingle = attributes['appointment_type'] === 'single' && links['location'] === '1';
      return isSingle && store.linked(row, 'employees').length === 1 && store.linked(row, 'resources').length === 1;
    })!;
    // A copy, because the row itself is what the server changes when the form is saved. Without it
    // the comparison at the end would hold the links against themselves.
    const before = structuredClone(booked.links);
    const service = store.linkedOne(store.linkedOne(booked, 'servicePrice')!, 'service')!;
    // Set before the calendar is opened, so that the form loads the price as one of its own
    // instead of calculating it.
    Object.assign(booked.attributes, { price: '12.34', auto_calculate: false });
    const day = String(booked.attributes['start_at']).slice(0, 10);
    const entry = store.linkedOne(booked, 'appointment')!;
    const client = store.linkedOne(store.linked(entry, 'clients')[0]!, 'client')!;
    await page.goto(`/calendar?date=${day}`);
    await page
      .locator('vn-appointment')
      .filter({ hasText: String(client.attributes['first_name']) })
      .first()
      .click();
    await press(page, 'Additional');
    await page.getByRole('button', { name: 'Edit' }).first().click();

    // Comes after the appointment was opened for editing but before the form of the service is,
    // which therefore meets a salon that has changed in between.
    store.linked(booked, 'employees')[0]!.attributes['active'] = false;
    // Deleted ones that the service still names.
    const deleted_at = '2026-01-01T10:00:00Z';
    const colleague = store.add('employees', { first_name: 'Dora', deleted_at }, { locations: ['1'] });
    store.add('service-employees', {}, { service: service.id, employee: colleague.id });
    const chair = store.add('resources', { name: 'Old chair', deleted_at });
    store.link(service, 'resources', [chair.id]);
    await page.getByRole('button', { name: String(service.attributes['name']), exact: true }).click();
    const person = page.getByRole('checkbox', { name: /^Dora / });
    await person.waitFor();
    assert.ok(await person.isDisabled());
    // One notice is for the booked person who has just become inactive, the other for the deleted
    // colleague.
    assert.equal(await page.getByText('The employee is not visible in the calendar or is inactive.').count(), 2);
    // Unlike the deleted colleague, who is shown but cannot be ticked, a deleted resource is not
    // listed at all.
    assert.equal(await page.getByRole('checkbox', { name: 'Old chair' }).count(), 0);
    await page.getByLabel('Note', { exact: true }).fill('Sensitive eyes');
    await page.getByLabel('Price', { exact: true }).fill('-12.34');
    // Pressed without the helper, since a price below zero is refused and the form stays open.
    await press(page, 'Submit');
    await page.getByText('Invalid minimum value').waitFor();
    await page.getByLabel('Price', { exact: true }).fill('12.34');
    await submit(page);
    await page.getByText('Total: €12.34').waitFor();
    await press(page, 'Save');
    await page.locator('app-form').waitFor({ state: 'detached' });

    // The inactive person must still be booked and the deleted ones must not have slipped in; only
    // the price and the note were edited.
    assert.deepEqual(booked.links, before);
    const { price, note } = booked.attributes;
    assert.deepEqual([price, note], ['12.34', 'Sensitive eyes']);
  });

  for (const timezoneId of ['America/Los_Angeles', 'Pacific/Auckland']) {
    it(`keep the salon's clock on a device in ${timezoneId}, also on the day when its clocks change`, async () => {
      // Opens an empty page first, because the clock has to be in place before the application
      // starts and asks for the time.
      const { page, server } = await open({ user: 'owner', timezoneId, path: emptyPage });
      // 01:59 in the salon, on the day on which the device has no time between 02:00 and 03:00.
      const time = timezoneId.startsWith('America') ? '2027-03-13T23:59:00Z' : '2027-09-25T22:59:00Z';
      // The salon is two hours ahead of UTC in March and three in September: 23:59 and 22:59 UTC
      // both become 01:59 on the next day.
      await page.clock.install({ time });
      await page.goto('/businesses');
      await openAppointmentForm(page);
      await book(page, 'Kids’ cut', async () => {
        const start = page.getByLabel('Start time');
        assert.equal((await start.locator('option:checked').innerText()).trim(), '01:59');
        // This time does not exist on the device that day. A local Date would move it to 03:30, so
        // this shows whether the device's zone gets into the calculation.
        await start.selectOption('02:30');
        await page.getByText(/^Nadia Kirova - /).click();
      });
      await page.getByText('Total: €15').waitFor();
      await book(page, 'Blow-dry', () => page.getByText(/^Nadia Kirova - /).click());
      await page.getByText('Total: €39').waitFor();
      // 30 minutes from 02:30 end at 03:00, where the second service follows on for 45 minutes.
      // The total grows from 15 to 39 in the same way.
      assert.deepEqual(await times(page), ['02:30 - 03:00 - 30min', '03:00 - 03:45 - 45min']);

      const saved = server.store.rows('appointments').length;
      await press(page, 'Create');
      await page.locator('app-form').waitFor({ state: 'detached' });
      // The number of rows before saving is also the index of the row that saving adds.
      const services = server.store.linked(server.store.rows('appointments')[saved]!, 'services');
      const day = timezoneId.startsWith('America') ? '2027-03-14' : '2027-09-26';
      // The store holds the salon's clock as it is read on the wall, with a Z behind it: 02:30
      // stays 02:30 and is not converted to UTC.
      assert.deepEqual(
        services.map(({ attributes }) => attributes['start_at']),
        [`${day}T02:30:00.000Z`, `${day}T03:00:00.000Z`],
      );
    });
  }
});
