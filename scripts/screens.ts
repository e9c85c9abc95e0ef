/*
 * Builds the application, opens the chosen screens in a browser and leaves a picture of each, with
 * a second, smaller one on desktop. Layouts and languages are taken one after another, while a few
 * workers share the screens of each combination. Every picture yields a finding that holds console
 * errors and texts too wide for their place. The findings are printed once the browser is closed,
 * and errors among them make the command fail.
 */
import { mkdirSync, rmSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { closeBrowser, windows, type Layout } from '../tests/helpers/application';
import type { Screen } from '../tests/helpers/screen';
import { ScreenWindows } from '../tests/helpers/screen-windows';
import { screens } from '../tests/screens';
import { build } from './build';
import { findChromium } from './chromium';
import { Failure } from './failure';

const folder = 'screens';
const languages = ['en', 'bg'] as const;
const layouts = ['desktop', 'phone'] as const;
const atOnce = 4;

interface Options {
  layout: Layout;
  language: (typeof languages)[number];
}

/**
 * Errors make the whole run fail; wide texts are only printed.
 */
interface Finding {
  picture: string;
  errors: string[];
  wideTexts: string[];
}

/**
 * Leaves pictures of every screen, in both layouts and languages, and lists console errors and texts that are wider than
 * their box. "bg", "en", "phone" and "desktop" after the command pick these alone; other words pick the screens whose names
 * hold one of them.
 */
export async function run(args: string[]): Promise<void> {
  // Stands before the build, so that a failure here costs no building time.
  findChromium();
  const [chosenLanguages, chosenLayouts] = [pick(languages, args), pick(layouts, args)];
  // What names neither a language nor a layout is a word to search for: `phone calendar` gives
  // both languages, the phone alone, and the screens with "calendar" in their name. Several words
  // widen the choice.
  const words = args.filter((arg) => ![...languages, ...layouts].some((choice) => choice === arg));
  const chosen = screens.filter(({ name }) => !words.length || words.some((word) => name.includes(word)));
  if (!chosen.length)
    throw new Failure(`No screen has a name with ${words.join(' or ')}: tests/screens.ts lists them.`);
  console.log('Building the application…');
  await build();
  // Only a full run clears the folder. A run with arguments replaces its own pictures and leaves
  // the others in place.
  if (!args.length) rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });

  const findings: Finding[] = [];
  for (const layout of chosenLayouts) {
    // A screen without a list of layouts is shown in all of them.
    const shown = chosen.filter((screen) => !screen.layouts || screen.layouts.includes(layout));
    for (const language of chosenLanguages) findings.push(...(await photographAll(shown, { layout, language })));
  }
  await closeBrowser();

  console.log(`${findings.length} pictures lie in ${folder}/.`);
  for (const { picture, errors, wideTexts } of findings) {
    for (const error of errors) console.log(`${picture}: console error: ${error}`);
    for (const text of wideTexts) console.log(`${picture}: wider than its box: ${text}`);
  }
  // Thrown last, so that everything found has been printed by then.
  if (findings.some(({ errors }) => errors.length)) throw new Failure('Some screens wrote errors to the console.');
}

/** All of them unless some are named. */
function pick<Choice extends string>(choices: readonly Choice[], args: string[]): readonly Choice[] {
  const named = choices.filter((choice) => args.includes(choice));
  return named.length ? named : choices;
}

async function photographAll(screens: Screen[], options: Options): Promise<Finding[]> {
  const windows = new ScreenWindows();
  const findings: Finding[] = [];
  // A copy, since the workers empty it and the caller passes the same array again for the next
  // language.
  const waiting = [...screens];
  const worker = async () => {
    // Taking a screen involves no waiting, so two workers cannot get the same one; each goes on
    // until the list is empty.
    for (let screen = waiting.shift(); screen; screen = waiting.shift())
      findings.push(...(await photograph(windows, screen, options)));
  };
  await Promise.all(Array.from({ length: atOnce }, worker));
  await windows.close();
  return findings;
}

async function photograph(screenWindows: ScreenWindows, screen: Screen, options: Options): Promise<Finding[]> {
  const name = `${screen.name}-${options.layout}-${options.language}`;
  try {
    return await screenWindows.show(screen, options, async ({ page, errors }) => {
      const findings = [await look(page, name, errors)];
      const { width, height } = page.viewportSize()!;
      if (options.layout === 'phone') return findings;
      // What many receptions have. Screens that are longer than a window stay so.
      const isStretched = height !== windows.desktop.viewport.height;
      // Never widens the window: 1440 becomes 1280, while 1100 stays. The height becomes 720 only
      // if it was the usual one of the desktop layout.
      await page.setViewportSize({ width: Math.min(width, 1280), height: isStretched ? height : 720 });
      // The errors went with the first picture; an empty list keeps them from being told twice.
      return [...findings, await look(page, `${name}-small`, [])];
    });
  } catch (err) {
    // A screen that cannot be shown becomes a finding with an error: the other workers carry on,
    // and the run still fails at its end. The name has no ending here, as there may be no picture.
    return [{ picture: name, errors: [String(err)], wideTexts: [] }];
  }
}

async function look(page: Page, name: string, errors: string[]): Promise<Finding> {
  const picture = `${name}.png`;
  // Text drawn before its font has loaded would have other widths, in the picture and in the
  // measurements alike.
  await page.evaluate(() => document.fonts.ready);
  await page.screenshot({ path: `${folder}/${picture}`, animations: 'disabled' });
  // The errors are copied as they stand at this moment. `findWideTexts` is sent to the page as
  // source text, so it can use nothing from this module.
  return { picture, errors: [...errors], wideTexts: await page.evaluate(findWideTexts) };
}

/** Runs in the page. A text that ends in an ellipsis is cut on purpose, and one that scrolls can be reached. */
function findWideTexts(): string[] {
  // A set, so that a text repeated in many rows is told once.
  const texts = new Set<string>();
  // Only elements that have something to scroll to count; `overflow: auto` alone does not excuse a
  // text.
  const scrolling = [...document.body.querySelectorAll('*')].filter(
    (element) => /auto|scroll/.test(getComputedStyle(element).overflowX) && element.scrollWidth > element.clientWidth,
  );
  const nodes = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  for (let node = nodes.nextNode(); node; node = nodes.nextNode()) {
    const element = node.parentElement!;
    const text = node.textContent!.trim();
    const isSeen = element.checkVisibility({ opacityProperty: true, visibilityProperty: true });
    if (!text || !isSeen || element.closest('[inert], option')) continue;
    // The range measures the text itself, which may reach beyond the box of its element.
    const range = document.createRange();
    range.selectNodeContents(node);
    const { left, right } = range.getBoundingClientRect();
    const box = element.getBoundingClientRect();
    // Slides to come stand beside the window, and what only screen readers say is a point.
    if (left >= innerWidth || box.width <= 1) continue;
    const { display, textOverflow } = getComputedStyle(element);
    // An inline box grows with its text, so only others can be overrun. One pixel is left for
    // rounding: with a box ending at 200, a text ending at 200.6 passes and one ending at 203 does
    // not.
    const isCut = display !== 'inline' && textOverflow !== 'ellipsis' && (right > box.right + 1 || left < box.left - 1);
    // A text that fits its box is still reported when it reaches beyond the right edge of the
    // page.
    if (!isCut && right <= document.documentElement.clientWidth + 1) continue;
    if (!scrolling.some((scroller) => scroller.contains(element))) texts.add(text.slice(0, 80));
  }
  return [...texts];
}
