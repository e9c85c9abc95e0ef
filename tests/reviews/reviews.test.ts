/*
 * Follows reviews through their filters, answers and deletion, in both layouts and partly by
 * keyboard alone. A test first shapes the reviews in the store of the server and then opens the
 * page, so the page never shows an older state. Later the same rows tell what was saved. Counts
 * are worked out from the store before an action and polled on the page after it, since the list
 * reloads on its own time.
 */
import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import type { Page } from 'playwright-core';
import type { Row } from '../../server/json-api/store';
import type { StandInServer } from '../../server/server';
import { applicationForTests, emptyPage, type Layout } from '../helpers/application';
import { Ears } from '../helpers/ears';
import { expectEventually } from '../helpers/expect-eventually';
import { choose, confirm, dialog, press } from '../helpers/words';

const open = applicationForTests();
const boxes = (page: Page) => page.locator('vn-client-review-box');

/**
 * Preparation runs while the browser is still on an empty page; after the visit it would come too
 * late for the first answer. When this returns, at least one review is shown.
 */
async function openReviews(layout: Layout, prepare?: (server: StandInServer) => void) {
  const application = await open({ layout, user: 'owner', path: emptyPage });
  prepare?.(application.server);
  await application.page.goto('/reviews');
  await boxes(application.page).first().waitFor();
  return application;
}

/** As the list has them: the newest first. */
const reviewsOf = ({ store }: StandInServer): Row[] =>
  store
    .rows('reviews')
    .filter(({ links }) => links['business'] === '1')
    .sort((a, b) => String(b.attributes['created_at']).localeCompare(String(a.attributes['created_at'])));

describe('the reviews of the business', () => {
  for (const layout of ['desktop', 'phone'] as const) {
    it(`are found by their stars, answered, hidden and left without an answer again (${layout})`, async () => {
      let review!: Row;
      const { page, server, errors } = await openReviews(layout, (server) => {
        for (const { attributes } of reviewsOf(server)) {
          // Whatever rounds to two stars, such as 1.5 or 2.4, is moved to three, so the review
          // chosen next is the only one found under two stars.
          if (Math.round(Number(attributes['avg_rating'])) === 2) attributes['avg_rating'] = 3;
        }
        review = reviewsOf(server).find(({ attributes }) => !attributes['reply'])!;
        Object.assign(review.attributes, { avg_rating: 2, comment: 'Cold coffee.' });
        // From the tenth review on, those without a reply get one, while existing replies stay. At
        // most nine are left open.
        for (const { attributes } of reviewsOf(server).slice(9)) attributes['reply'] ||= 'Thank you!';
      });
      // Inside this test the name means the number of unanswered reviews and hides the function
      // that opens the application.
      const open = reviewsOf(server).filter(({ attributes }) => !attributes['reply']).length;
      // The count stands at the end of the button's name, so waiting for it also waits until the
      // page has caught up with the server.
      const waiting = (count: number) =>
        page.getByRole('button', { name: new RegExp(`^Haven\`t replied.*${count}$`) }).waitFor();
      await waiting(open);

      // On a phone the stars appear after this button is pressed.
      if (layout === 'phone') await page.getByRole('button', { name: /Based on/ }).click();
      const stars = page.getByRole('button', { name: /^2 \/ 5/ });
      await stars.click();
      await expectEventually(() => boxes(page).count(), 1);
      await press(boxes(page), 'Reply');
      // An empty reply must be refused and leave the dialog open for the text that follows.
      await press(dialog(page), 'Post reply');
      await page.getByText('Please correct all form errors').first().waitFor();
      await dialog(page).getByLabel('Your reply').fill('The next one is on us.');
      await press(dialog(page), 'Post reply');
      await boxes(page).getByText('The next one is on us.').waitFor();
      await boxes(page).getByText('a few seconds ago').waitFor();
      await waiting(open - 1);
      // Neither value was entered, so these are what a new reply gets by itself.
      assert.deepEqual(
        [review.attributes['reply_from'], review.attributes['reply_public_visible']],
        ['location', true],
      );

      await choose(boxes(page), 'Edit');
      await dialog(page).getByLabel('Invisible on public profile').check();
      await press(dialog(page), 'Save');
      await dialog(page).waitFor({ state: 'detached' });
      assert.equal(review.attributes['reply_public_visible'], false);

      await choose(boxes(page), 'Delete');
      await confirm(page);
      await boxes(page).getByRole('button', { name: 'Reply' }).waitFor();
      await waiting(open);
      // A second click on the same stars takes the filter off, and more than one review returns.
      await stars.click();
      await expectEventually(async () => (await boxes(page).count()) > 1, true);
      assert.deepEqual(errors, []);
    });
  }

  it('may be long, hold markup and have an answer that is too long by now', async () => {
    // The markup would change the title of the page if it ran, which is checked at the end. The
    // text repeats 14 characters 360 times, so the comment is over 5000 characters long.
    const comment = `<img src=x onerror="document.title='open'">\n${'Lovely place. '.repeat(360)}`;
    const { page } = await openReviews('phone', (server) => {
      Object.assign(reviewsOf(server)[0]!.attributes, {
        comment,
        reply: 'Thanks. '.repeat(80),
        reply_from: 'location',
      });
    });
    const first = boxes(page).filter({ hasText: '<img src=x' });
    await first.waitFor();
    const width = () => page.evaluate(() => document.documentElement.scrollWidth);
    // The scroll width grows beyond the window as soon as something sticks out, so long text has
    // to wrap.
    assert.equal(await width(), 390);
    await choose(first, 'Edit');
    const reply = dialog(page).getByLabel('Your reply');
    // The old reply is 8 characters times 80, and the field must show all 640 without cutting
    // them. Saving it unchanged is refused until it is shorter.
    assert.equal((await reply.inputValue()).length, 640);
    await press(dialog(page), 'Save');
    await page.getByText('Please correct all form errors').first().waitFor();
    await reply.fill('Thanks.');
    await press(dialog(page), 'Save');
    await first.locator('vn-message').getByText('Thanks.', { exact: true }).waitFor();
    assert.notEqual(await page.title(), 'open');
  });

  it('all come to a phone, each once, while new ones are written', async () => {
    const { page, server } = await openReviews('phone');
    const before = reviewsOf(server);
    const [newest] = before;
    // The new row copies the newest one and its links, so it joins the same business and moves the
    // others along while the phone loads page after page.
    server.store.add('reviews', { ...newest!.attributes, comment: 'Just now.' }, { ...newest!.links });
    const comments = () => boxes(page).count();
    // Each try scrolls to the last box to make the list load more. The count has to settle at the
    // number from before: a review shown twice would push it higher.
    await expectEventually(async () => {
      await boxes(page).last().scrollIntoViewIfNeeded();
      return comments();
    }, before.length);
  });

  it('are answered one after the other by keys, and no reply of a colleague is replaced unseen', async () => {
    const { page, server } = await openReviews('desktop');
    // The list of rows is fixed here, but their attributes stay live, so the counter below sees
    // replies written later.
    const waiting = reviewsOf(server).filter(({ attributes }) => !attributes['reply']);
    const replies = (text: string) => waiting.filter(({ attributes }) => attributes['reply'] === text).length;
    const ears = await Ears.of(page);
    await page.locator('main').focus();
    await ears.goTo(/^button Haven`t replied/);
    await ears.press('Enter');
    await page.waitForURL(/replied/);
    await page.getByRole('button', { name: 'Choose option' }).first().waitFor({ state: 'detached' });
    await boxes(page).first().waitFor();
    await ears.goTo(/^button Reply$/);
    // Expects the focus on a Reply button and works through the dialog by keys alone, up to the
    // press that posts.
    const answer = async (text: string) => {
      await ears.press('Enter');
      await ears.hear(/^dialog Post reply/);
      await ears.goTo(/^textbox Your reply/);
      await ears.type(text);
      await ears.goTo(/^button Post reply/);
      await ears.press('Enter');
    };
    await answer('See you soon.');
    await expectEventually(() => boxes(page).count(), waiting.length - 1);
    // The answered review has left the list, and the focus must already be on the next Reply
    // button for the second answer.
    await ears.hear(/^button Reply$/);
    assert.equal(replies('See you soon.'), 1);

    // Plays a colleague who answers the rest while this page still shows them as open.
    for (const { attributes } of waiting) attributes['reply'] ||= 'We are sorry.';
    await answer('Thanks.');
    await ears.hearNews(/Somebody has answered meanwhile/);
    await dialog(page).getByText('We are sorry.').waitFor();
    // The first press must replace nothing; the user sees the colleague's words before deciding.
    assert.equal(replies('Thanks.'), 0);
    // For half a second the button rests, so that a double click replaces nothing.
    await dialog(page).locator('.is-loading').waitFor({ state: 'detached' });
    // The focus is still on the button, so pressing Enter again is the deliberate choice to
    // replace. Exactly one reply changes.
    await ears.press('Enter');
    await page.getByText('No reviews were found.').waitFor();
    assert.equal(replies('Thanks.'), 1);
  });

  it('are filtered above the table, the filters say when nothing is left, and zoomed all can be read', async () => {
    const { page } = await openReviews('desktop');
    await page.getByLabel('Reviews', { exact: true }).selectOption('2 stars');
    await page.waitForURL(/rating/);
    // The select above the table and the button with the stars are two views of one filter, so
    // choosing in one must show in the other.
    await page.getByRole('button', { name: /^2 \/ 5/, pressed: true }).waitFor();
    await page.getByLabel('Reply', { exact: true }).selectOption('Not replied');
    await page.getByLabel('Reviews', { exact: true }).selectOption('5 stars');
    await page.getByRole('combobox').first().selectOption('Mall');
    await page.getByText('No reviews were found.').waitFor();
    await press(page, 'Clear filters');
    await expectEventually(() => boxes(page).count(), 15);

    // As at a page zoom of 400 %.
    await page.setViewportSize({ width: 360, height: 225 });
    // Counts the boxes whose right edge lies beyond the window, where text could be read only by
    // scrolling sideways.
    const cut = () =>
      boxes(page).evaluateAll((all) => all.filter((box) => box.getBoundingClientRect().right > innerWidth).length);
    await expectEventually(cut, 0);
  });
});
