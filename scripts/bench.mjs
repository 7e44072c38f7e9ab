import { spawnSync } from 'node:child_process';
import { installPackages } from './packages.mjs';

installPackages();
const [subject, ...options] = process.argv.slice(2);
const script =
  subject === 'phone'
    ? ['scripts/phone/speed/compare.ts', ...options]
    : ['scripts/bench/runBenchmarks.ts', ...process.argv.slice(2)];
const runner = ['--import', 'tsx', ...script];
process.exitCode = spawnSync(process.execPath, runner, { stdio: 'inherit' }).status;
