// `npm test`: runs all checks in parallel, quietly unless one fails, and ends with a summary. `npm run check`
// ("quick") leaves out the builds, the native bench and the journeys.
import { installPackages } from './install.mjs';

installPackages();

const { spawn } = await import('node:child_process');
const { mkdtempSync, readFileSync, rmSync } = await import('node:fs');
const { tmpdir } = await import('node:os');
const { join } = await import('node:path');
const { build } = await import('./build.mjs');
const { findChromium, provideChromium } = await import('./chromium.mjs');
const { root } = await import('./sources.mjs');

const results = mkdtempSync(join(tmpdir(), 'norvel-test-'));
/**
 * Counts tests, not checks: a passed check without tests, such as `lint`, adds nothing, while its
 * failure adds one.
 */
const total = { passed: 0, failed: 0 };

/**
 * Turns a rejection of `work` into a printed message and a count. So one failure doesn't end the
 * `Promise.all` below, and the other checks still finish and report.
 */
async function check(name, work) {
  const start = performance.now();
  const said = (sign, text = '') =>
    console.log(`${sign} ${name.padEnd(16)} ${((performance.now() - start) / 1000).toFixed(1)} s${text}`);
  try {
    const count = await work();
    said('✓', count === undefined ? '' : `, ${count} passed`);
  } catch (error) {
    said('✗');
    console.log(`\n${error.message}\n`);
    total.failed += error.tests ?? 1;
  }
}

/**
 * Collects the program's output and shows it only as the message of a failure. Windows needs the
 * shell, because the programs in `.bin` are command scripts there.
 */
function run(program, ...args) {
  return new Promise((done, fail) => {
    const child = spawn(join('node_modules/.bin', program), args, {
      cwd: root,
      env: { ...process.env, ...(process.stdout.isTTY ? { FORCE_COLOR: '1' } : { NO_COLOR: '1' }) },
      shell: process.platform === 'win32',
    });
    let output = '';
    for (const stream of [child.stdout, child.stderr]) stream.on('data', (text) => (output += text));
    child.on('error', fail);
    child.on('close', (code) => (code === 0 ? done() : fail(new Error(output.trim()))));
  });
}

async function tests(name, ...projects) {
  const file = join(results, `${name}.json`);
  const chosen = projects.flatMap((project) => ['--project', project]);
  let failure;
  // The failure is kept for later, because a run with failed tests also writes the report that
  // holds the counts.
  await run(
    'vitest',
    'run',
    ...chosen,
    '--reporter=dot',
    '--reporter=json',
    `--outputFile.json=${file}`,
  ).catch((error) => (failure = error));
  let report = { numPassedTests: 0, numFailedTests: 0 };
  try {
    report = JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    // Vitest itself crashed; its output is in the failure.
  }
  total.passed += report.numPassedTests;
  // Three failed tests count as three. A crash without a report, or a failing exit code with no
  // failed test, still counts as one, so the summary can't hide it.
  if (failure) throw Object.assign(failure, { tests: Math.max(report.numFailedTests, 1) });
  return report.numPassedTests;
}

/**
 * A function, because `check` starts its work as soon as it is called.
 */
const quickChecks = () => [
  check('format', () => run('oxfmt', '--check')),
  check('lint', () => run('oxlint', '--deny-warnings')),
  check('types', () => run('tsc', '--noEmit')),
  check('types, web', () => run('tsc', '--noEmit', '-p', 'tsconfig.web.json')),
  check('types, android', () => run('tsc', '--noEmit', '-p', 'tsconfig.android.json')),
  check('types, ios', () => run('tsc', '--noEmit', '-p', 'tsconfig.ios.json')),
  check('tests', () => tests('units', 'logic', 'mocks', 'web', 'android', 'ios')),
];

if (process.argv[2] === 'quick') await Promise.all(quickChecks());
else {
  await Promise.all([
    check('browser', provideChromium),
    ...quickChecks(),
    check('build', build),
    check('native bundles', () => tests('native', 'native')),
  ]);
  // Last and alone: some journeys check what shows within a second.
  if (findChromium()) await check('journeys', () => tests('journeys', 'journeys'));
  else console.log('- journeys         left out, because there is no browser');
}

// Must wait for the journeys too, since their report is written to this folder.
rmSync(results, { recursive: true, force: true });
console.log(`\n${total.passed} passed, ${total.failed} failed`);
// Set instead of calling `process.exit`, so that Node can still write out pending output.
process.exitCode = total.failed > 0 ? 1 : 0;
