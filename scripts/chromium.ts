import { spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { createRequire } from 'node:module';
import { delimiter, join } from 'node:path';
import { Failure } from './failure';
import { binary } from './processes';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'microsoft-edge'];

/** Playwright's own browser, and those whose place it knows on every system. */
const channels = ['chromium', 'chrome', 'msedge'] as const;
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

/** Debian's package brings all that the browser needs. */
function installPackage(): string | undefined {
  if (process.getuid?.() !== 0 || spawnSync('apt-get', ['--version']).status !== 0) return undefined;
  console.log('Installing Chromium for the tests (about half a minute)…');
  spawnSync('apt-get', ['update', '-qq']);
  spawnSync('apt-get', ['install', '-y', '-qq', 'chromium'], {
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  });
  return onPath();
}

/** Playwright's own browser lies in the user's folder, so that nobody has to be root. */
function installOwn(): string | undefined {
  console.log('Fetching Chromium for the tests (about a minute)…');
  spawnSync(process.execPath, [binary('playwright-core'), 'install', '--no-shell', 'chromium'], { stdio: 'ignore' });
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
