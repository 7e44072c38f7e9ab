import { spawnSync } from 'node:child_process';
import { NODE_WITH_SQLITE } from './nodeWithSqlite.mjs';
import { installPackages } from './packages.mjs';

const HELP = `Measures what must stay fast, with a year of records: npm run bench [-- subject]

  records    only the files in scripts/bench/ with this in their name
  phone      what a tap takes on a phone; "npm run bench -- phone --help" tells more`;

const [subject, ...options] = process.argv.slice(2);
if (subject === '--help') {
  console.log(HELP);
  process.exit();
}

installPackages();
const [[node, ...given], script] =
  subject === 'phone'
    ? [[process.execPath], ['scripts/phone/speed/compare.ts', ...options]]
    : [NODE_WITH_SQLITE, ['scripts/bench/runBenchmarks.ts', ...process.argv.slice(2)]];
const runner = [...given, '--import', 'tsx', ...script];
process.exitCode = spawnSync(node, runner, { stdio: 'inherit' }).status;
