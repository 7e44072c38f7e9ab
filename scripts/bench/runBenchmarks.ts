import type { Benchmark } from './benchmark';

const RUNS = 15;

async function medianOf({ run, runs = RUNS }: Benchmark): Promise<number> {
  await run();
  const figures: number[] = [];
  for (let i = 0; i < runs; i++) {
    const start = performance.now();
    const measured = await run();
    figures.push(typeof measured === 'number' ? measured : performance.now() - start);
  }
  return figures.sort((a, b) => a - b)[Math.floor(runs / 2)] as number;
}

/**
 * Every file "….bench.ts" beside this one exports the list `benchmarks`. Gives a line for each whose
 * figure is higher than it may be.
 */
async function main(file: string): Promise<string[]> {
  const missed: string[] = [];
  const { benchmarks }: { benchmarks: Benchmark[] } = await import(`./${file}`);
  for (const benchmark of benchmarks) {
    const median = await medianOf(benchmark);
    const { name, unit = 'ms', limit = Number.POSITIVE_INFINITY } = benchmark;
    console.log(`${median.toFixed(1).padStart(9)} ${unit}  ${name}`);
    if (median > limit) missed.push(`Over its limit of ${limit} ${unit}: ${name}`);
  }
  return missed;
}

// A measured service may leave timers or a server running, which would keep this process alive.
main(process.argv[2] as string).then(
  (missed) => {
    for (const line of missed) console.error(line);
    process.exit(missed.length > 0 ? 1 : 0);
  },
  (error) => {
    console.error(error);
    process.exit(1);
  },
);
