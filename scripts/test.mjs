import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { readdirSync } from 'node:fs';
import { text } from 'node:stream/consumers';
import { installPackages } from './packages.mjs';

const EXPO = 'node_modules/expo/bin/cli';
const TSC = 'node_modules/typescript/bin/tsc';
const JEST = 'node_modules/jest/bin/jest.js';
const JOURNEYS =
  'node_modules/@playwright/test/cli.js test --config journeys/playwright.config.mjs';
const JOURNEY_COUNTS = [/^ +(\d+) passed/m, /^ +(\d+) failed/m];
const JEST_COUNTS = [/^Tests:.*?(\d+) passed/m, /^Tests:.*?(\d+) failed/m];

/** The list of journeys that passed only at another try. Playwright leaves them out of its "passed". */
const RETRIED = /^ +\d+ flaky\n((?: {4}.+\n)+)/m;

/** How Node's own test runner, which walks the roads, tells its counts. */
const NODE_COUNTS = [/^# pass (\d+)/m, /^# fail (\d+)/m];

const ROADS = readdirSync('scripts/phone/roads').map((file) => `scripts/phone/roads/${file}`);

/**
 * What is tested, each by commands that Node runs one after another. `counts` finds the numbers of
 * passed and failed tests in the output; a stage without them is one test. The output itself is
 * printed when the stage fails, and always with `printsResults`.
 */
const STAGES = {
  unit: {
    commands: [
      `${JEST} --maxWorkers=50% --testPathIgnorePatterns=node_modules --testPathIgnorePatterns=randomWalk`,
    ],
    counts: JEST_COUNTS,
  },
  // Hundreds of random lessons on three phones: the longest of the unit tests by far.
  walk: { commands: [`${JEST} randomWalk`], counts: JEST_COUNTS },
  types: {
    // A fresh clone has no types of the routes yet, and without them wrong addresses pass.
    commands: [`${EXPO} customize tsconfig.json`, `${TSC} -p .`, `${TSC} -p tsconfig.web.json`],
  },
  lint: {
    commands: ['node_modules/@biomejs/biome/bin/biome ci --colors=off --error-on-warnings .'],
  },
  web: {
    commands: [
      `${EXPO} export --platform web --output-dir dist/web`,
      // Beside the app, the gallery as a build of its own, for the journeys through it.
      `${EXPO} export:embed --platform web --dev false --minify true --entry-file gallery/main.tsx --bundle-output dist/web/gallery.js --assets-dest dist/web`,
    ],
  },
  android: {
    commands: [
      `${EXPO} export --platform android --output-dir dist/android`,
      '--test --test-reporter=tap scripts/androidBundle.mjs',
    ],
    counts: NODE_COUNTS,
  },
  phone: {
    commands: [
      'scripts/phone/build.mjs',
      `--import tsx --test --test-concurrency=3 --test-reporter=tap ${ROADS.join(' ')}`,
    ],
    counts: NODE_COUNTS,
  },
  native: {
    commands: ['--test --test-reporter=tap scripts/androidProject.mjs'],
    counts: NODE_COUNTS,
  },
  journeys: {
    // They measure and wait as a teacher would, so they get the machine to themselves.
    after: ['web', 'android', 'phone', 'unit'],
    commands: [`${JOURNEYS} --project roads`],
    counts: JOURNEY_COUNTS,
  },
  speed: {
    after: ['web'],
    commands: [`${JOURNEYS} --project speed`],
    counts: JOURNEY_COUNTS,
    // Only when asked for: it measures, which takes a quiet machine and ten minutes.
    onRequest: true,
    printsResults: true,
  },
};

async function runCommand(command) {
  const child = spawn(process.execPath, command.split(' '), {
    env: { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_UNSTABLE_HEADLESS: '1', NO_COLOR: '1' },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  const [out, errors, [code]] = await Promise.all([
    text(child.stdout),
    text(child.stderr),
    once(child, 'exit'),
  ]);
  return { output: `${out}${errors}`, succeeded: code === 0 };
}

async function runStage(name) {
  const { commands, counts, printsResults } = STAGES[name];
  const start = Date.now();
  let output = '';
  let succeeded = true;
  for (const command of commands) {
    const result = await runCommand(command);
    output += result.output;
    succeeded = result.succeeded;
    if (!succeeded) break;
  }

  const [passed, failed] = counts?.map((count) => Number(count.exec(output)?.[1] ?? 0)) ?? [
    succeeded ? 1 : 0,
    0,
  ];
  const retried = RETRIED.exec(output)?.[1].match(/journeys.+?(?=[ ─]*$)/gm) ?? [];
  const result = {
    passed: passed + retried.length,
    // A runner can also fail without a failed test, for one when a file can't be read.
    failed: succeeded ? failed : Math.max(failed, 1),
    retried,
  };

  if (!succeeded || printsResults) console.log(output);
  const seconds = Math.round((Date.now() - start) / 1000);
  console.log(
    `${succeeded ? '✓' : '✗'} ${name}: ${result.passed} passed, ${result.failed} failed (${seconds} s)`,
  );
  return result;
}

const chosen = process.argv.slice(2);
const unknown = chosen.filter((name) => !STAGES[name]);
if (unknown.length > 0) {
  console.error(`No stage "${unknown[0]}". There are: ${Object.keys(STAGES).join(', ')}`);
  process.exit(1);
}

installPackages();

const wanted =
  chosen.length > 0 ? chosen : Object.keys(STAGES).filter((name) => !STAGES[name].onRequest);
const running = {};
function run(name) {
  // The browser build is needed; of the others only those that run anyway are waited for.
  const before = (STAGES[name].after ?? []).filter(
    (other) => other === 'web' || wanted.includes(other),
  );
  running[name] ??= Promise.all(before.map(run)).then(() => runStage(name));
  return running[name];
}
console.log(`Running ${wanted.join(', ')}…`);
for (const name of wanted) run(name);

const results = await Promise.all(Object.values(running));
const retried = results.flatMap((result) => result.retried);
if (retried.length > 0) {
  console.log(`Passed only at another try (test-results/ shows why):\n${retried.join('\n')}`);
}
const total = (key) => results.reduce((sum, result) => sum + result[key], 0);
console.log(`${total('passed')} passed, ${total('failed')} failed`);
process.exitCode = total('failed') > 0 ? 1 : 0;
