import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { NODE_WITH_SQLITE } from './nodeWithSqlite.mjs';
import { installPackages } from './packages.mjs';

const HELP = `Measures what must stay fast: npm run bench [-- subject]

  years      only the files in scripts/bench/ with this in their name
  phone      what a tap takes on a phone; "npm run bench -- phone --help" tells more`;

const [subject = '', ...options] = process.argv.slice(2);
if (subject === '--help') {
  console.log(HELP);
  process.exit();
}

installPackages();
const runs =
  subject === 'phone'
    ? [[[process.execPath], 'scripts/phone/speed/compare.ts', ...options]]
    : readdirSync('scripts/bench')
        .filter((file) => file.endsWith('.bench.ts') && file.includes(subject))
        .map((file) => [NODE_WITH_SQLITE, 'scripts/bench/runBenchmarks.ts', file]);

if (runs.length === 0) {
  console.error(HELP);
  process.exit(1);
}
// Each in a process of its own: what one leaves in memory would count for the next.
for (const [[node, ...given], ...script] of runs) {
  const runner = [...given, '--import', 'tsx', ...script];
  const { status } = spawnSync(node, runner, { stdio: 'inherit' });
  // One that was ended from outside has no status.
  process.exitCode ||= status ?? 1;
}
