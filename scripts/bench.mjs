import { spawnSync } from 'node:child_process';
import { NODE_WITH_SQLITE } from './nodeWithSqlite.mjs';
import { installPackages } from './packages.mjs';

installPackages();
const [subject, ...options] = process.argv.slice(2);
const [[node, ...given], script] =
  subject === 'phone'
    ? [[process.execPath], ['scripts/phone/speed/compare.ts', ...options]]
    : [NODE_WITH_SQLITE, ['scripts/bench/runBenchmarks.ts', ...process.argv.slice(2)]];
const runner = [...given, '--import', 'tsx', ...script];
process.exitCode = spawnSync(node, runner, { stdio: 'inherit' }).status;
