'use strict';
const { spawnSync } = require('node:child_process');
const { readFileSync } = require('node:fs');
const path = require('node:path');

/** Brings `node_modules` to what the lock file says; says nothing when it is there already. */
function install(root, fail) {
  // Keeps later starts quick: only two files are read when nothing has changed.
  if (isCurrent(root)) return;
  console.log('Installing packages (under a minute)…');
  const npm = process.platform === 'win32' ? 'npm.cmd' : 'npm';
  const result = spawnSync(npm, ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: root,
    encoding: 'utf8',
    shell: process.platform === 'win32',
  });
  // The status is null when npm could not start or was killed, so that counts as a failure as
  // well; `result.error` then tells why.
  if (result.status === 0) return;
  const output = `${result.stdout ?? ''}${result.stderr ?? ''}${result.error ?? ''}`;
  if (/ENOTFOUND|EAI_AGAIN|ECONNREFUSED|ECONNRESET|ETIMEDOUT|ENETUNREACH/.test(output)) {
    fail('The packages cannot be fetched: connect this machine to the network and run the command again.');
  }
  fail(`${output}\nThe packages cannot be installed: mend what npm says above and run the command again.`);
}

/** Compares versions with the list that npm leaves after a complete installation. */
function isCurrent(root) {
  const wanted = packages(path.join(root, 'package-lock.json'));
  const installed = packages(path.join(root, 'node_modules', '.package-lock.json'));
  if (!wanted || !installed) return false;
  // The entry with the empty name is the project itself, which npm's list leaves out. An optional
  // package may be absent, such as one for another system, but if it is there its version must
  // match.
  return Object.entries(wanted).every(
    ([name, { version, optional }]) => !name || (installed[name] ? installed[name].version === version : optional),
  );
}

/**
 * Null stands for a file that is absent or cannot be parsed, which makes `isCurrent` answer no and
 * so leads to an installation.
 */
function packages(file) {
  try {
    return JSON.parse(readFileSync(file, 'utf8')).packages;
  } catch {
    return null;
  }
}

module.exports = { install };
