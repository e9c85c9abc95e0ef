import { execFileSync } from 'node:child_process';
import { readFileSync, writeFileSync } from 'node:fs';
import { Failure } from './failure';
import { writeFonts } from './fonts';
import { joinCode } from './join-code';
import { binary, runNode } from './processes';
import { settingsFrom, settingsScript } from './settings';

/** The folder that a web server hands out. */
export const siteFolder = 'dist/varnel/browser';

/** The site as it is put on a web server, with the settings that the environment variables give. */
export async function run(): Promise<void> {
  await build();
  const settings = settingsFrom(process.env);
  writeFileSync(`${siteFolder}/settings.js`, settingsScript(settings));
  nameSender(settings.firebase.messagingSenderId);
  console.log(`The site lies in ${siteFolder}.`);
  if (!settings.apiUrl) console.log('It does not know its server yet: set VARNEL_API_URL, or write settings.js there.');
}

/** Browsers read from the manifest who may send push messages. */
function nameSender(id: string): void {
  if (!id) return;
  const file = `${siteFolder}/manifest.webmanifest`;
  const manifest = JSON.parse(readFileSync(file, 'utf8')) as object;
  writeFileSync(file, JSON.stringify({ ...manifest, gcm_sender_id: id }, null, 2));
}

/** One build for all: what differs between sites is in `settings.js`. */
export async function build(): Promise<void> {
  await writeFonts();
  const definitions = { APP_BUILD: revision(), APP_BUILD_DATE: new Date().toISOString().replace(/\.\d+Z$/, '+0000') };
  const defines = Object.entries(definitions).flatMap(([name, value]) => ['--define', `${name}='${value}'`]);
  await runBuild([binary('@angular/cli', 'ng'), 'build', '--named-chunks', ...defines]);
  await joinCode(siteFolder);
  // The service worker knows each file by its name.
  await runBuild([binary('@angular/service-worker', 'ngsw-config'), siteFolder, 'ngsw-config.json']);
}

async function runBuild(command: string[]): Promise<void> {
  const { status, output } = await runNode(command);
  if (status !== 0 || /\[WARNING\]/.test(output)) console.log(output);
  if (status !== 0) throw new Failure('The build failed: mend what it says above.');
}

function revision(): string {
  try {
    return execFileSync('git', ['rev-parse', '--short=9', 'HEAD'], { encoding: 'utf8', stdio: 'pipe' }).trim();
  } catch {
    return '000000000';
  }
}
