import { spawnSync } from 'node:child_process';
import { installPackages } from './packages.mjs';

installPackages();
const runner = ['--import', 'tsx', 'scripts/bench/runBenchmarks.ts', ...process.argv.slice(2)];
process.exitCode = spawnSync(process.execPath, runner, { stdio: 'inherit' }).status;
