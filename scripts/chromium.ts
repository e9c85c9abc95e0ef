import { spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { createRequire } from 'node:module';
import { delimiter, join } from 'node:path';
import { Failure } from './failure';
import { binary } from './processes';

/** The headless shell comes first: the others also draw an address bar for each window, which costs a fifth of the time. */
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'microsoft-edge'];

/** Playwright's own browsers, and those whose place it knows on every system. */
const channels = ['chromium-headless-shell', 'chromium', 'chrome', 'msedge'] as const;
type Name = (typeof channels)[number];

/** What Playwright knows of browsers. Its public part gives no path of an installed Chrome. */
interface Registry {
  findExecutable(name: Name): { executablePath(): string | undefined };
}

/** The browser for tests and pictures: a setting, or what the machine has, or one that is installed now. */
export function findChromium(): string {
  const found = process.env['CHROMIUM_PATH'] || findInstalled() || installPackage() || installOwn();
  if (found) return found;
  throw new Failure(
    'No browser was found: install Chromium or Chrome, or set CHROMIUM_PATH to one, and run the command again.',
  );
}

/** On Macs and Windows no browser lies on the path. */
function findInstalled(): string | undefined {
  return onPath() ?? channels.map(whereItLies).find(isExecutable);
}

function onPath(): string | undefined {
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(isExecutable);
}

function whereItLies(name: Name): string | undefined {
  const { registry } = createRequire(import.meta.url)('playwright-core/lib/coreBundle') as {
    registry: { registry: Registry };
  };
  return registry.registry.findExecutable(name).executablePath();
}

/** Debian's packages bring all that the browser needs. Not every release has the shell. */
function installPackage(): string | undefined {
  if (process.getuid?.() !== 0 || spawnSync('apt-get', ['--version']).status !== 0) return undefined;
  console.log('Installing Chromium for the tests (about half a minute)…');
  spawnSync('apt-get', ['update', '-qq']);
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  ['chromium-headless-shell', 'chromium'].some(
    (name) => spawnSync('apt-get', ['install', '-y', '-qq', name], { env }).status === 0,
  );
  return onPath();
}

/** Playwright's own browser lies in the user's folder, so that nobody has to be root. */
function installOwn(): string | undefined {
  console.log('Fetching Chromium for the tests (about a minute)…');
  spawnSync(process.execPath, [binary('playwright-core'), 'install', '--only-shell', 'chromium'], { stdio: 'ignore' });
  return findInstalled();
}

function isExecutable(file: string | undefined): file is string {
  if (!file) return false;
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
