/*
 * Runs the random lessons in several Jest processes at once, each on its own stretch of
 * consecutive seeds handed over in the environment. The workers draw their stretches from the
 * shared `next` until no seeds are left.
 */
import { spawn } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { text } from 'node:stream/consumers';
import { NODE_WITH_SQLITE } from './nodeWithSqlite.mjs';
import { installPackages } from './packages.mjs';

// Random lessons on three phones, on databases like a phone's: with a write-ahead log and a second
// connection that reads.
//   npm run walk -- 2000 7      2,000 sequences, from seed 7 on

const SEQUENCES_OF_A_SEED = 20;
const SEEDS_AT_ONCE = 5;

/**
 * A missing argument takes its default, while text becomes NaN and is refused below.
 */
const [sequences = 200, firstSeed = Date.now() % 1_000_000] = process.argv.slice(2).map(Number);
if (![sequences, firstSeed].every((given) => Number.isInteger(given) && given > 0)) {
  console.error('How many sequences, and from which seed? npm run walk -- 2000 7');
  process.exit(1);
}
/**
 * Rounded up to whole seeds: 50 sequences become 3 seeds, so 60 are run.
 */
const seeds = Math.ceil(sequences / SEQUENCES_OF_A_SEED);

async function walk(seed, count) {
  const [command, ...given] = [...NODE_WITH_SQLITE, 'node_modules/jest/bin/jest.js', 'randomWalk'];
  const child = spawn(command, given, {
    env: { ...process.env, SEED: seed, WALKS: count, SEQUENCES: SEQUENCES_OF_A_SEED },
    stdio: ['ignore', 'ignore', 'pipe'],
  });
  // Listened for before the output is read, since the exit may come during that wait.
  const exited = new Promise((resolve) => child.on('exit', resolve));
  const output = await text(child.stderr);
  const isPassed = (await exited) === 0;
  const last = seed + count - 1;
  console.log(isPassed ? `✓ seeds ${seed} to ${last}` : `✗ seeds ${seed} to ${last}\n${output}`);
  return isPassed;
}

installPackages();
console.log(`${seeds * SEQUENCES_OF_A_SEED} sequences from seed ${firstSeed}…`);

let next = firstSeed;
let failed = 0;
async function walkOn() {
  while (next < firstSeed + seeds) {
    const seed = next;
    const count = Math.min(SEEDS_AT_ONCE, firstSeed + seeds - seed);
    // Moved on before the await, so no two workers take the same seeds. With 12 seeds from 7 on,
    // the stretches are 7 to 11, 12 to 16 and 17 to 18.
    next += count;
    if (!(await walk(seed, count))) failed += 1;
  }
}
await Promise.all(Array.from({ length: Math.ceil(availableParallelism() / 2) }, walkOn));
console.log(failed === 0 ? 'All passed.' : `${failed} runs failed.`);
process.exitCode = failed > 0 ? 1 : 0;
