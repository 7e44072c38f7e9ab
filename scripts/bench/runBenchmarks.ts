import { readdirSync } from 'node:fs';
import type { Benchmark } from './benchmark';

const RUNS = 15;

async function medianMs({ run, runs = RUNS }: Benchmark): Promise<number> {
  await run();
  const times: number[] = [];
  for (let i = 0; i < runs; i++) {
    const start = performance.now();
    const measured = await run();
    times.push(typeof measured === 'number' ? measured : performance.now() - start);
  }
  return times.sort((a, b) => a - b)[Math.floor(runs / 2)] as number;
}

/**
 * Every file "….bench.ts" beside this one exports the list `benchmarks`. Gives a line for each that
 * took longer than it may.
 */
async function main(chosen: string | undefined): Promise<string[]> {
  const missed: string[] = [];
  const files = readdirSync(__dirname).filter((file) => file.endsWith('.bench.ts'));
  for (const file of files.filter((name) => !chosen || name.includes(chosen))) {
    const { benchmarks }: { benchmarks: Benchmark[] } = await import(`./${file}`);
    for (const benchmark of benchmarks) {
      const median = await medianMs(benchmark);
      const { name, limitMs = Number.POSITIVE_INFINITY } = benchmark;
      console.log(`${median.toFixed(1).padStart(9)} ms  ${name}`);
      if (median > limitMs) missed.push(`Too slow, with a limit of ${limitMs} ms: ${name}`);
    }
  }
  return missed;
}

// A measured service may leave timers or a server running, which would keep this process alive.
main(process.argv[2]).then(
  (missed) => {
    for (const line of missed) console.error(line);
    process.exit(missed.length > 0 ? 1 : 0);
  },
  (error) => {
    console.error(error);
    process.exit(1);
  },
);
