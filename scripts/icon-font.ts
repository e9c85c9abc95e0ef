import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import subsetFont from 'subset-font';

const styles = 'src/styles/icons.css';
const font = 'src/styles/icons.woff2';

/** The whole icon font weighs 185 kB, and the sign-in page waits for it. This one holds the icons of `icons.css`. */
export async function writeIconFont(): Promise<void> {
  const codes = [...readFileSync(styles, 'utf8').matchAll(/content: '\\(\w+)'/g)].map(([, code]) =>
    parseInt(code!, 16),
  );
  const whole = readFileSync('node_modules/remixicon/fonts/remixicon.woff2');
  const content = await subsetFont(whole, String.fromCodePoint(...codes), { targetFormat: 'woff2' });
  if (existsSync(font) && content.equals(readFileSync(font))) return;
  // Builds and tests that run side by side never meet half a file.
  const unfinished = `${font}.${process.pid}`;
  writeFileSync(unfinished, content);
  renameSync(unfinished, font);
}
