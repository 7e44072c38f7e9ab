import { execFileSync, execSync, fork } from 'node:child_process';
import { once } from 'node:events';
import { cpSync, mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { parseArgs } from 'node:util';
import type { Told } from './measure';
import { printTable, type Subject } from './printTable';

const HELP = `Measures the app's work for a tap: npm run bench -- phone [another checkout…] [options]

  --only "class list"   only the steps with this in their name
  --rounds 3            how often; the median counts
  --profile FOLDER      writes there what each step's work was`;

/** Nothing is compiled while the app runs, neither to machine code nor at its first use. */
const LIKE_A_PHONE = [
  ...['--jitless', '--no-lazy', '--no-flush-bytecode'],
  // Room for all that the app leaves behind: phones collect it on another thread.
  ...['--min-semi-space-size=128', '--max-semi-space-size=128', '--initial-old-space-size=4000'],
  ...['--no-memory-reducer', '--expose-gc'],
];

/** A Node with an SQLite of its own: the app's scripts run on older ones, too. */
const findNode = () =>
  execSync('npm exec --yes --prefer-offline --package=node@24 -- node -p process.execPath', {
    encoding: 'utf8',
  }).trim();

/** Runs a script beside this one and hears what it tells. */
async function run(
  script: string,
  { execPath, execArgv = [] }: { execPath: string; execArgv?: string[] },
  given: string[],
  hear: (told: Told) => void = () => {},
) {
  const options = { execPath, execArgv: [...execArgv, '--import', 'tsx'] };
  const child = fork(join(__dirname, script), given, options);
  child.on('message', hear);
  const [code] = await once(child, 'exit');
  if (code !== 0) throw new Error(`${script} ended with ${code}.`);
}

type Options = { only: string; rounds: number; profile: string };

async function compare(checkouts: string[], { only, rounds, profile }: Options) {
  const execPath = findNode();
  const folder = mkdtempSync(join(tmpdir(), 'elom-phone-'));
  process.on('exit', () => rmSync(folder, { recursive: true }));

  const subjects: (Subject & { bundle: string; phone: string })[] = [];
  for (const checkout of checkouts) {
    execFileSync(process.execPath, ['scripts/phone/build.mjs'], { cwd: checkout });
    const bundle = resolve(checkout, 'dist/phone/app.js');
    const phone = join(folder, `${subjects.length}`);
    mkdirSync(phone);
    await run('fillPhone.ts', { execPath }, [bundle, phone]);
    subjects.push({ checkout, bundle, phone, told: [] });
  }
  for (let round = 0; round < rounds; round += 1) {
    for (const { bundle, phone, told } of subjects) {
      const copy = join(folder, 'copy');
      cpSync(phone, copy, { recursive: true });
      const node = { execPath, execArgv: LIKE_A_PHONE };
      await run('measure.ts', node, [bundle, copy, only, profile], (step) => told.push(step));
      rmSync(copy, { recursive: true });
    }
  }
  // To watch the app so closely takes longer than its own work.
  if (profile) console.log(`What each step's work was is in ${profile}.`);
  else printTable(subjects);
}

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    only: { type: 'string', default: '' },
    rounds: { type: 'string', default: '3' },
    profile: { type: 'string', default: '' },
    help: { type: 'boolean' },
  },
});
if (values.help) console.log(HELP);
else {
  const { only, rounds, profile } = values;
  if (profile) mkdirSync(profile, { recursive: true });
  const options = { only, rounds: profile ? 1 : Number(rounds), profile };
  compare(['.', ...positionals], options).catch((error) => {
    console.error(error);
    process.exit(1);
  });
}
