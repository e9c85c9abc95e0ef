import { mkdirSync, rmSync } from 'node:fs';
import { closeBrowser, openApplication, signIn, type Layout } from '../tests/helpers/application';
import type { Screen } from '../tests/helpers/screen';
import { screens } from '../tests/screens';
import { build } from './build';
import { findChromium } from './chromium';
import { Failure } from './failure';

const folder = 'screens';
const languages = ['en', 'bg'] as const;
const atOnce = 4;

interface Finding {
  picture: string;
  errors: string[];
  wideTexts: string[];
}

/**
 * Leaves one picture of every screen, in both layouts and languages, and lists console errors and texts that are wider
 * than their box. Words after the command pick the screens whose names hold one of them.
 */
export async function run(words: string[]): Promise<void> {
  findChromium();
  const chosen = screens.filter(({ name }) => !words.length || words.some((word) => name.includes(word)));
  if (!chosen.length)
    throw new Failure(`No screen has a name with ${words.join(' or ')}: tests/screens.ts lists them.`);
  console.log('Building the application…');
  await build();
  if (!words.length) rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });

  const shots = chosen.flatMap((screen) =>
    (screen.layouts ?? ['desktop', 'phone']).flatMap((layout) =>
      languages.map((language) => () => photograph(screen, layout, language)),
    ),
  );
  const findings: Finding[] = [];
  const worker = async () => {
    for (let shot = shots.shift(); shot; shot = shots.shift()) findings.push(await shot());
  };
  await Promise.all(Array.from({ length: atOnce }, worker));
  await closeBrowser();

  console.log(`${findings.length} pictures lie in ${folder}/.`);
  for (const { picture, errors, wideTexts } of findings) {
    for (const error of errors) console.log(`${picture}: console error: ${error}`);
    for (const text of wideTexts) console.log(`${picture}: wider than its box: ${text}`);
  }
  if (findings.some(({ errors }) => errors.length)) throw new Failure('Some screens wrote errors to the console.');
}

async function photograph(screen: Screen, layout: Layout, language: 'en' | 'bg'): Promise<Finding> {
  const picture = `${screen.name}-${layout}-${language}.png`;
  const application = await openApplication({ layout, language, path: screen.path });
  const { page, errors } = application;
  try {
    if (screen.user) await signIn(page, screen.user);
    await page.waitForLoadState('networkidle');
    await screen.prepare?.(page);
    await page.evaluate(() => document.fonts.ready);
    await page.screenshot({ path: `${folder}/${picture}`, animations: 'disabled' });
    return { picture, errors, wideTexts: await page.evaluate(findWideTexts) };
  } catch (err) {
    return { picture, errors: [...errors, String(err)], wideTexts: [] };
  } finally {
    await application.close();
  }
}

/** Runs in the page. A text that ends in an ellipsis is cut on purpose. */
function findWideTexts(): string[] {
  const texts = new Set<string>();
  for (const element of document.body.querySelectorAll<HTMLElement>('*')) {
    const hasText = [...element.childNodes].some(
      (node) => node.nodeType === Node.TEXT_NODE && node.textContent?.trim(),
    );
    if (!hasText || !element.checkVisibility() || element.closest('[inert]')) continue;
    const { display, textOverflow } = getComputedStyle(element);
    const box = element.getBoundingClientRect();
    const isCut = display !== 'inline' && textOverflow !== 'ellipsis' && element.scrollWidth > element.clientWidth + 1;
    if (isCut || box.right > document.documentElement.clientWidth + 1) texts.add(element.innerText.trim().slice(0, 80));
  }
  return [...texts];
}
