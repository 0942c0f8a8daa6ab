// Every check of the project. With --bundles, also the Android bundle and the native project.
import { existsSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { conclude, runCheck, type Check } from './lib/checks.ts';
import { LOCAL, ROOT } from './lib/folders.ts';
import { ensureChromium } from './lib/installChromium.ts';
import { ensureWebBuild } from './lib/webBuild.ts';

const CODE_CHECKS: Check[] = [
  { name: 'Types, browser form', command: ['tsc'] },
  { name: 'Types, phone form', command: ['tsc', '--project', 'tsconfig.native.json'] },
  { name: 'Lint', command: ['eslint', '--max-warnings', '0'] },
  { name: 'Formatting', command: ['prettier', '--check', '--cache', '.'] },
  { name: 'Import rules', command: ['depcruise', 'src', 'localservice'] },
];

const JEST_COUNTS = { passed: /^Tests:.*?(\d+) passed/m, failed: /^Tests:.*?(\d+) failed/m };

const UNIT_TESTS: Check[] = [
  {
    name: 'App tests',
    command: ['jest', '--silent'],
    counts: JEST_COUNTS,
  },
  {
    name: 'Service and tool tests',
    command: ['node', '--test', '--test-reporter=spec', '{localservice,tools}/**/*.test.ts'],
    counts: { passed: /^ℹ pass (\d+)/m, failed: /^ℹ fail (\d+)/m },
  },
];

const ANDROID_FORM: Check = {
  name: 'Android journeys',
  command: ['jest', '--silent', '--config', 'jest.android.config.js'],
  counts: JEST_COUNTS,
};

const JOURNEYS: Check = {
  name: 'Browser journeys',
  command: ['playwright', 'test', '--project=journeys'],
  counts: { passed: /^ +(\d+) passed/m, failed: /^ +(\d+) failed/m },
};

const ANDROID_BUNDLE: Check = {
  name: 'Android bundle',
  command: ['expo', 'export', '--platform', 'android', '--output-dir', join(LOCAL, 'android')],
};

/** Generates the native project, and leaves none behind where there was none. */
async function checkPrebuild() {
  const project = join(ROOT, 'android');
  const wasThere = existsSync(project);
  const command: Check['command'] = ['expo', 'prebuild', '--platform', 'android', '--no-install'];
  const tally = await runCheck({ name: 'Android project', command });
  if (!wasThere) rmSync(project, { recursive: true, force: true });
  return tally;
}

await ensureChromium();

console.log('Checking the code and running the unit tests …');
const codeChecks = CODE_CHECKS.map(runCheck);
// A build takes every core, and tests that wait for something would run out of time beside it.
await ensureWebBuild();
const tallies = await Promise.all([...codeChecks, ...UNIT_TESTS.map(runCheck)]);

console.log('Running the journeys …');
tallies.push(await runCheck(ANDROID_FORM), await runCheck(JOURNEYS));

if (process.argv.includes('--bundles')) {
  console.log('Bundling for Android …');
  tallies.push(await runCheck(ANDROID_BUNDLE), await checkPrebuild());
}

conclude(tallies);
