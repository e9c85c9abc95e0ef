/*
 * Exercises the signed-in user's own account: the profile form, the e-mail address, the password,
 * and leaving altogether. Each test reaches the form through the navigation of its layout, acts in
 * the dialog and then looks into the server's store or at the page. Several repeat a request after
 * a connection failure, because the second press must end in success just like a first one.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import type { StandInServer } from '../../server/server';
import { applicationForTests, signIn, type Layout } from '../helpers/application';
import { loseAnswer } from '../helpers/lose-answer';
import { confirm, dialog, press, row } from '../helpers/words';

const open = applicationForTests();

async function openProfile(layout: Layout, user = 'owner') {
  // The phone offers the profile on its navigation page, while the desktop needs the menu at the
  // top opened first.
  const application = await open({ layout, user, path: layout === 'phone' ? '/mobile-navigation' : '/calendar' });
  const { page } = application;
  if (layout === 'phone') {
    await press(page, 'Edit profile');
  } else {
    await page.locator('vn-desktop-top-menu .profile').click();
    await page.getByRole('button', { name: 'Edit profile' }).click();
  }
  await page.getByLabel('First Name').waitFor();
  return application;
}

/**
 * Looks a user up by the current first name, so a test that renames somebody must take the row
 * beforehand or pass the new name.
 */
const user = ({ store }: StandInServer, name = 'Nadia') =>
  store.rows('users').find(({ attributes }) => attributes['first_name'] === name)!;

/** Presses the button, hears that there was no connection, and presses it again. */
async function pressTwice(page: Page, button: string): Promise<void> {
  await press(dialog(page), button);
  await page.getByText('No internet connection!').waitFor();
  // The dialog has to stay open with its input after the failure, since nothing is filled in
  // again.
  await press(dialog(page), button);
}

/**
 * The content is plain text, not a real image. The tests look only at the preview and the file
 * name.
 */
const picture = { name: 'me.png', mimeType: 'image/png', buffer: Buffer.from('a picture') };

async function askForCode(page: Page, email: string): Promise<void> {
  await row(page, 'Change my email address').click();
  await dialog(page).getByLabel('Current account password').fill('password');
  await dialog(page).getByLabel('New email address').fill(email);
  await press(dialog(page), 'Send Verification Code');
  // This text marks the second step, in which the boxes for the code exist.
  await page.getByText('Please enter the verification code').waitFor();
}

const boxes = (page: Page) => dialog(page).locator('input.box');

async function code(page: Page): Promise<string[]> {
  return boxes(page).evaluateAll((fields) => fields.map((field) => (field as HTMLInputElement).value));
}

describe('the own profile', () => {
  it('is changed with its picture, and the whole application knows it at once', async () => {
    const { page, server, errors } = await openProfile('phone');
    // An empty first name has to be stopped by the form itself, with a message.
    await dialog(page).getByLabel('First Name').fill('');
    await press(dialog(page), 'Save');
    await page.getByText('Please correct all form errors').waitFor();

    // What somebody else changes meanwhile stays.
    const profile = user(server);
    profile.attributes['last_name'] = 'Kirova-Ilieva';
    await dialog(page).getByLabel('First Name').fill('Nadezhda');
    await dialog(page).getByLabel('Week starting on').selectOption('Sunday');
    await dialog(page).locator('input[type=file]').setInputFiles(picture);
    // Saving waits until the uploaded picture is shown, so the avatar is ready to be saved with
    // the rest.
    await dialog(page).getByAltText('uploaded new avatar').waitFor();
    await press(dialog(page), 'Save');
    // The heading joins the name typed here with the last name changed elsewhere, so the form has
    // not written its old last name back.
    await page.getByRole('heading', { name: 'Nadezhda Kirova-Ilieva' }).waitFor();
    await dialog(page).waitFor({ state: 'detached' });
    const week = server.store
      .linked(profile, 'settings')
      .find(({ attributes }) => attributes['key'] === 'week_start_day');
    // Sunday is stored as the number 0, which a check for mere truthiness would mistake for a
    // missing value.
    assert.equal(week?.attributes['value'], 0);
    assert.equal(server.store.linkedOne(profile, 'avatar')?.attributes['file_name'], 'me.png');

    await press(page, 'Edit profile');
    await press(dialog(page), 'Delete avatar');
    await confirm(page);
    await press(dialog(page), 'Save');
    await dialog(page).waitFor({ state: 'detached' });
    // Read after the dialog has closed, when the removal has been confirmed and saved.
    assert.equal(server.store.linkedOne(profile, 'avatar'), undefined);
    assert.deepEqual(errors, []);
  });

  it('can be saved without the setting that the server lacks', async () => {
    const { page, server } = await openProfile('desktop', 'reception');
    await dialog(page).getByLabel('First Name').fill('Elena');
    await press(dialog(page), 'Save');
    await dialog(page).waitFor({ state: 'detached' });
    assert.ok(user(server, 'Elena'));
  });

  it('changes nobody when it could not be loaded', async () => {
    const { page, context, server } = await open({ layout: 'phone', user: 'owner', path: '/mobile-navigation' });
    const saves: string[] = [];
    page.on('request', (request) => request.method() === 'PATCH' && saves.push(request.url()));
    // The user's name has to be there first. The route set next then hits the loading of the form
    // and not the start of the application.
    await page.getByText('Nadia Kirova').waitFor();
    await context.route(`${server.apiUrl}v1/users/me?**`, (route) => route.fulfill({ status: 500, json: {} }));
    await press(page, 'Edit profile');
    // Enter is a second way to submit, so a disabled button alone would not prove that nothing is
    // sent.
    await dialog(page).getByLabel('First Name').press('Enter');
    assert.equal(await dialog(page).getByRole('button', { name: 'Save' }).isDisabled(), true);
    assert.deepEqual(saves, []);
  });
});

describe('the e-mail address', () => {
  it('changes with a code that is typed on a phone, digit by digit', async () => {
    const { page, server, context } = await openProfile('phone');
    await askForCode(page, 'nadia@varnel.test');
    await boxes(page).first().focus();
    // Phones tell of no keys, only of what has arrived in the field.
    for (const digit of '5123') await page.keyboard.insertText(digit);
    assert.deepEqual(await code(page), ['5', '1', '2', '3']);
    // A fifth digit replaces the one in the last box, so 5123 becomes 5124 and no earlier box
    // changes.
    await page.keyboard.insertText('4');
    assert.deepEqual(await code(page), ['5', '1', '2', '4']);
    await press(dialog(page), 'Verify Email');
    await page.getByText('The verification code is wrong.').waitFor();

    // Typing starts over at the first box, and each new digit replaces the old one there.
    await boxes(page).first().focus();
    for (const digit of '0123') await page.keyboard.insertText(digit);
    await loseAnswer(context, '**/auth/change-email');
    await pressTwice(page, 'Verify Email');
    await page.getByText('Email changed successfully.').waitFor();
    await row(page, 'nadia@varnel.test').waitFor();
    assert.equal(user(server).attributes['email'], 'nadia@varnel.test');
  });

  it('changes with a code that was mailed again and pasted', async () => {
    const { page, server } = await openProfile('desktop');
    await askForCode(page, 'nadia@varnel.test');
    const again = page.waitForRequest((request) => request.method() === 'POST');
    await press(dialog(page), 'RESEND CODE');
    // The dialog already shows the code boxes, so it must have kept the password and address of
    // the first step to send them again.
    assert.deepEqual((await again).postDataJSON(), { password: 'password', new_email: 'nadia@varnel.test' });
    // The countdown starts with the resend, and the button stays disabled meanwhile.
    await page.getByText('after 59s').waitFor();
    assert.equal(await dialog(page).getByRole('button', { name: 'RESEND CODE' }).isDisabled(), true);

    // The paste goes into the third box on purpose: the code must still be spread from the first
    // one, with the spaces dropped, so ' 01 23 ' gives 0, 1, 2, 3.
    await boxes(page)
      .nth(2)
      .evaluate((box) => {
        const clipboardData = new DataTransfer();
        clipboardData.setData('text', ' 01 23 ');
        // A paste event made by script inserts no text of its own, so the digits can only come
        // from the page's handler.
        box.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }));
      });
    assert.deepEqual(await code(page), ['0', '1', '2', '3']);
    await page.keyboard.press('Enter');
    await row(page, 'nadia@varnel.test').waitFor();
    assert.equal(user(server).attributes['email'], 'nadia@varnel.test');
  });
});

it('the password changes once the present one is right, and its owner stays signed in', async () => {
  const { page, context } = await openProfile('desktop');
  await row(page, 'Change my password').click();
  const fields = dialog(page).locator('input[type=password]');
  // The fields are the present password, the new one and its repetition, in this order.
  for (const [index, text] of ['wrong', 'long enough', 'long enough'].entries()) await fields.nth(index).fill(text);
  await press(dialog(page), 'Change Password');
  await page.getByText('The password is incorrect.').waitFor();

  // Only the present password is corrected, so the refusal must have left the other two fields
  // filled.
  await fields.first().fill('password');
  await loseAnswer(context, '**/auth/change-password');
  await pressTwice(page, 'Change Password');
  await page.getByText('Password changed successful.').waitFor();
  await dialog(page).getByText('Login credentials').waitFor();
  // After a reload the name can only appear if the session outlived the change of password.
  await page.reload();
  await page.getByRole('button', { name: 'Nadia Kirova' }).waitFor();
});

describe('whoever leaves', () => {
  for (const [layout, choice, done] of [
    ['phone', 'Delete account', "You've successfully deleted your account."],
    ['desktop', 'Deactivate account', "You've successfully deactivated your account."],
  ] as const) {
    it(`ends on a clean sign-in page, in all tabs (${choice})`, async () => {
      const { page, context, server } = await openProfile(layout);
      // Pages of one context share cookies and storage, so this acts as a second tab of the same
      // session, with client data on show.
      const other = await context.newPage();
      await other.goto('/clients');
      await other.getByText('Laura Minkova').first().waitFor();
      await page.bringToFront();

      await row(page, 'Deactivation and deletion').click();
      await dialog(page).locator('label').filter({ hasText: choice }).click();
      await press(dialog(page), 'Continue');
      await dialog(page).getByLabel('Password').fill('wrong');
      await press(dialog(page), 'Submit');
      // The question comes before the password is checked, so even a wrong one has to be
      // confirmed.
      await confirm(page);
      await page.getByText('The password is incorrect.').waitFor();

      await dialog(page).getByLabel('Password').fill('password');
      if (layout === 'phone') {
        // The phone run also covers a lost connection: the same password is submitted again and
        // must lead to the normal message.
        await loseAnswer(context, '**/v1/users/me');
        await press(dialog(page), 'Submit');
        await confirm(page);
        await page.getByText('No internet connection!').waitFor();
      }
      await press(dialog(page), 'Submit');
      await confirm(page);
      await page.getByText(done).waitFor();
      // Where the server has ended the session already, the address names the last page for a moment.
      await page.waitForURL('**/auth/login');
      // Counting does not wait, so the sign-in form has to be there before the leftover dialogs
      // are counted.
      await page.getByLabel('Email').waitFor();
      assert.equal(await dialog(page).count(), 0);
      // Phones greet whoever starts the application signed out.
      await other.waitForURL(/\/(auth\/login|intro)/);
      assert.equal(await other.getByText('Laura Minkova').count(), 0);

      // Deleting sets deleted_at and deactivating leaves it empty.
      assert.equal(!!user(server).attributes['deleted_at'], choice === 'Delete account');
      await signIn(page, 'reception');
      // Whoever signs in next must not be led to the page on which the phone run began.
      assert.doesNotMatch(page.url(), /mobile-navigation/);
    });
  }
});
