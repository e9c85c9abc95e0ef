/** The server no longer has the files of this version: there is a newer one. */
export class CodeIsGone extends Error {}

/** Names of files that lie in the browser's cache, as far as this page has seen to it. */
let present: Set<string> | undefined;

/**
 * Brings the files of an `import()` into the browser's cache: the one that it names, and what that one imports itself.
 * Browsers may remember for as long as the page lives that a module did not come. Then no later `import()` can succeed,
 * so it must not begin before its files are there.
 */
export async function fetchCode(load: () => unknown): Promise<void> {
  present ??= loadedFiles();
  const wanted = new Set<string>();
  let missing = namesIn(String(load), /import\(\s*["'`]\.\/([^"'`]+)/g);
  while ((missing = missing.filter((name) => !present!.has(name) && !wanted.has(name))).length) {
    missing.forEach((name) => wanted.add(name));
    const files = await Promise.all([...new Set(missing)].map(read));
    missing = files.flatMap((text) => namesIn(text, /(?:from|import)\s*["']\.\/([^"']+)/g));
  }
  wanted.forEach((name) => present!.add(name));
}

async function read(name: string): Promise<string> {
  // Names change with the content, so whatever the browser has is right.
  const response = await fetch(name, { cache: 'force-cache' });
  // Many sites answer an unknown address with their first page.
  const isPage = response.headers.get('content-type')?.startsWith('text/html');
  if (response.status === 404 || isPage) throw new CodeIsGone(name);
  if (!response.ok) throw new Error(`"${name}" answered ${response.status}`);
  return response.text();
}

function namesIn(text: string, pattern: RegExp): string[] {
  return [...text.matchAll(pattern)].map(([, name]) => name!);
}

/** What the page began with. A file that did not come has no size. */
function loadedFiles(): Set<string> {
  const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
  return new Set(files.filter((file) => file.decodedBodySize > 0).map(({ name }) => name.split('/').at(-1)!));
}
