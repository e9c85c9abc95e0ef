/*
 * Runs checks and tests as steps and turns their results into one line of sums and an exit code.
 * Without files the checks run side by side, and the browser tests follow a good build. With files
 * it picks the runner by folder: `src` goes to the Angular command, the rest to Node's own test
 * runner. Each step is timed and printed by `report`, which hands its result on for the sums.
 */
import { mkdirSync, readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { run as writeSite } from './build';
import { findChromium } from './chromium';
import { Failure } from './failure';
import { writeFonts } from './fonts';
import { binary, runNode, type Outcome } from './processes';

/** Each file of clicks keeps a browser, a server and itself busy. */
const atOnce = Math.max(4, Math.floor(availableParallelism() * 0.75));

/**
 * Both counts stay 0 for steps that count no tests, so `status` alone tells whether a step failed.
 */
interface Result extends Outcome {
  passed: number;
  failed: number;
}

interface Step {
  name: string;
  run: () => Promise<Result>;
}

/** Unit tests run without a browser, unless their name asks for a real one. The reports are named in angular.json. */
const unitReports = { jsdom: '.angular/unit-tests.json', browser: '.angular/browser-unit-tests.json' };

/** Checks everything, or only the test files and folders given: `npm test src/core/environment/environment.test.ts`. */
export async function run(files: string[]): Promise<void> {
  const results = files.length ? await runFiles(files) : await runAll();
  const sum = (read: (result: Result) => number) => results.reduce((total, result) => total + read(result), 0);
  // A step that failed without a failed test, such as lint or a run that broke off, counts as one
  // failure. Lint failing beside 2 failed unit tests gives "3 failed".
  const failedChecks = results.filter(({ status, failed }) => status !== 0 && !failed).length;
  console.log(`\n${sum(({ passed }) => passed)} passed, ${sum(({ failed }) => failed) + failedChecks} failed`);
  if (results.some(({ status }) => status !== 0)) process.exit(1);
}

/** What needs no browser runs side by side; the clicks follow on the built application. */
async function runAll(): Promise<Result[]> {
  const browser = findChromium();
  const before: Step[] = [
    { name: 'Format', run: () => check([binary('prettier'), '--check', '--log-level=warn', '.']) },
    {
      name: 'Lint',
      run: () => check([binary('eslint'), '.', '--max-warnings=0', '--cache', '--cache-location=.angular/eslint']),
    },
    {
      name: 'Types of server, scripts and tests',
      run: () => check([binary('typescript', 'tsc'), '-p', 'tsconfig.node.json']),
    },
    { name: 'Unit tests', run: () => unitTests('jsdom') },
    { name: 'Server tests', run: () => nodeTests([...testFiles('server'), ...testFiles('scripts')]) },
    { name: 'Build', run: buildSite },
  ];
  if (testFiles('src').some((file) => file.endsWith('.browser.test.ts'))) {
    // Put in front, because the build has to stay last for the look at its result below.
    before.unshift({ name: 'Unit tests in the browser', run: () => unitTests('browser') });
  }
  const results = await Promise.all(before.map(report));
  // `Promise.all` keeps the order of the steps, so this is the build, whichever step ended last.
  // Other failed steps do not hold the browser tests back.
  if (results.at(-1)?.status !== 0) return results;
  const clicks = { name: 'Browser tests', run: () => nodeTests(testFiles('tests'), { CHROMIUM_PATH: browser }) };
  return [...results, await report(clicks)];
}

async function runFiles(given: string[]): Promise<Result[]> {
  // Whatever does not end in `.ts` is read as a folder and stands for all test files below it.
  const files = given.flatMap((file) => (file.endsWith('.ts') ? file : testFiles(file)));
  if (!files.length) throw new Failure(`No tests lie in ${given.join(' or ')}.`);
  const unit = files.filter((file) => /^(\.\/)?src\//.test(file));
  const others = files.filter((file) => !unit.includes(file));
  const steps: Step[] = [];
  for (const place of ['jsdom', 'browser'] as const) {
    // Compares two booleans: for jsdom the right side is false, which picks the files without the
    // browser ending.
    const files = unit.filter((file) => file.endsWith('.browser.test.ts') === (place === 'browser'));
    if (files.length) steps.push({ name: `Unit tests (${place})`, run: () => unitTests(place, files) });
  }
  if (others.some((file) => /^(\.\/)?tests\//.test(file))) {
    // Files in `tests` need the built application, so the build is awaited before any other step
    // starts. If it fails, its result is the only one.
    const built = await report({ name: 'Build', run: buildSite });
    if (built.status !== 0) return [built];
    process.env['CHROMIUM_PATH'] = findChromium();
  }
  if (others.length) steps.push({ name: 'Tests', run: () => nodeTests(others) });
  return Promise.all(steps.map(report));
}

/**
 * Steps that run side by side print in the order they end. Their output is held back and shown
 * only on failure.
 */
async function report({ name, run }: Step): Promise<Result> {
  const start = Date.now();
  const result = await run();
  const seconds = ((Date.now() - start) / 1000).toFixed(1);
  const tests = result.passed + result.failed ? `, ${result.passed} passed` : '';
  console.log(`${result.status === 0 ? '✓' : '✗'} ${name} (${seconds} s${tests})`);
  if (result.status !== 0) console.log(fromFirstFailure(result.output));
  return result;
}

/** Unit tests print what they built and all that passed before it. */
function fromFirstFailure(output: string): string {
  // The `m` flag lets `^` match at each line, so the cut falls at the start of the first line with
  // FAIL. Without one the search gives -1 and the output stays whole.
  const start = output.search(/^.* FAIL /m);
  return start < 0 ? output : output.slice(start);
}

async function check(command: string[]): Promise<Result> {
  return { ...(await runNode(command)), passed: 0, failed: 0 };
}

/**
 * The build runs in this process and throws when it fails. A `Failure` becomes status 1, so that
 * the other steps still get their results; any other error rejects the whole run.
 */
async function buildSite(): Promise<Result> {
  try {
    await writeSite();
    return { status: 0, output: '', passed: 0, failed: 0 };
  } catch (err) {
    if (err instanceof Failure) return { status: 1, output: err.sentence, passed: 0, failed: 0 };
    throw err;
  }
}

async function unitTests(place: keyof typeof unitReports, files: string[] = []): Promise<Result> {
  await writeFonts();
  const report = unitReports[place];
  // A report left from the last run would be counted again if this one broke off before writing
  // its own.
  rmSync(report, { force: true });
  const options = files.flatMap((file) => ['--include', file]);
  if (files.length) options.push('--ts-config', compileOnly(place, files));
  const env: Record<string, string> = {};
  if (place === 'browser') {
    options.push('--configuration', 'browser');
    env['CHROME_BIN'] = findChromium();
  }
  const outcome = await runNode([binary('@angular/cli', 'ng'), 'test', '--no-watch', ...options], env);
  return { ...outcome, ...readReport(report) };
}

/** Without it all of `src/` is compiled for one test. Outside the core nearly everything leads to the features' modules. */
function compileOnly(place: string, files: string[]): string {
  const config = `.angular/tsconfig.${place}.json`;
  // The config lies in `.angular`, so its paths begin one folder up: `src/core/a.test.ts` becomes
  // `../src/core/a.test.ts`.
  const include = files.map((file) => join('..', file));
  if (!files.every((file) => /^(\.\/)?src\/core\//.test(file))) include.push('../src/**/*.module.ts');
  mkdirSync('.angular', { recursive: true });
  writeFileSync(config, JSON.stringify({ extends: '../tsconfig.spec.json', include }));
  return config;
}

/**
 * A missing or broken report gives zeros. If the run failed too, `run` still counts it as one
 * failure.
 */
function readReport(file: string): { passed: number; failed: number } {
  try {
    const report = JSON.parse(readFileSync(file, 'utf8')) as { numPassedTests: number; numFailedTests: number };
    return { passed: report.numPassedTests, failed: report.numFailedTests };
  } catch {
    return { passed: 0, failed: 0 };
  }
}

async function nodeTests(files: string[], env: Record<string, string> = {}): Promise<Result> {
  const outcome = await runNode(
    // The limit holds for a whole file too. Each file of clicks has a browser of its own.
    [
      '--import',
      'tsx',
      '--test',
      '--test-timeout=2400000',
      `--test-concurrency=${atOnce}`,
      '--test-reporter=spec',
      ...files,
    ],
    env,
  );
  // Reads the reporter's closing lines: `ℹ pass 12` gives 12, and a missing line gives 0.
  const count = (word: string) => Number(new RegExp(`^ℹ ${word} (\\d+)$`, 'm').exec(outcome.output)?.[1] ?? 0);
  return { ...outcome, passed: count('pass'), failed: count('fail') };
}

/**
 * Looks through subfolders too and puts the folder in front of each name. A folder that does not
 * exist makes `readdirSync` throw.
 */
function testFiles(folder: string): string[] {
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.test.ts'))
    .map((file) => join(folder, file));
}
