import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import subsetFont from 'subset-font';

const styles = 'src/styles/icons.css';
const textFont = 'node_modules/@fontsource-variable/inter';
/** Not below the first and not above the second stands any `font-weight` of the style sheets. */
const weights = { min: 400, max: 750 };
/** Accents and distances between letters, and digits of one width. */
const features = ['ccmp', 'kern', 'locl', 'mark', 'mkmk', 'tnum'];

/** Writes what the style sheets take of the fonts. The whole ones would hold up the sign-in page. */
export async function writeFonts(): Promise<void> {
  await Promise.all([writeIconFont(), writeTextFont()]);
}

/** The icons of `icons.css`: 11 kB in place of 185. */
async function writeIconFont(): Promise<void> {
  const codes = [...readFileSync(styles, 'utf8').matchAll(/content: '\\(\w+)'/g)].map(([, code]) =>
    parseInt(code!, 16),
  );
  const whole = readFileSync('node_modules/remixicon/fonts/remixicon.woff2');
  const content = await subsetFont(whole, String.fromCodePoint(...codes), { targetFormat: 'woff2' });
  write('src/styles/icons.woff2', content);
}

/** All letters in the weights that are used: 28 kB in place of 48 for English. */
async function writeTextFont(): Promise<void> {
  const css = readFileSync(join(textFont, 'wght.css'), 'utf8');
  for (const [, file] of css.matchAll(/url\(\.\/(files\/[\w-]+\.woff2)\)/g)) {
    const content = await subsetFont(readFileSync(join(textFont, file!)), undefined, {
      targetFormat: 'woff2',
      keepAllGlyphs: true,
      keepFeatures: features,
      noHinting: true,
      variationAxes: { wght: weights },
    });
    write(join('src/styles/text-font', file!), content);
  }
  const range = `font-weight: ${weights.min} ${weights.max}`;
  write('src/styles/text-font/font.css', Buffer.from(css.replaceAll('font-weight: 100 900', range)));
}

function write(file: string, content: Buffer): void {
  if (existsSync(file) && content.equals(readFileSync(file))) return;
  mkdirSync(dirname(file), { recursive: true });
  // Builds and tests that run side by side never meet half a file.
  const unfinished = `${file}.${process.pid}`;
  writeFileSync(unfinished, content);
  renameSync(unfinished, file);
}
