/*
 * Gathers the screens that the features below this folder declare into one list, importing their
 * files in sorted order so that the list does not depend on how the folder is read.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Screen } from './helpers/screen';

/**
 * The pattern asks for a slash before the name, so the `screens.ts` of this folder itself does not
 * match. Without that it would import itself while still waiting for its imports.
 */
const files = readdirSync(import.meta.dirname, { recursive: true, encoding: 'utf8' })
  .filter((file) => /[\\/][\w-]*screens\.ts$/.test(file))
  .sort();

/** What all features name in their `screens.ts`. */
export const screens: Screen[] = [];
for (const file of files) {
  const feature = (await import(pathToFileURL(join(import.meta.dirname, file)).href)) as { screens: Screen[] };
  screens.push(...feature.screens);
}
