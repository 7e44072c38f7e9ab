import { readdirSync } from 'node:fs';
import type { Benchmark } from './benchmark';

const RUNS = 15;

async function medianMs({ run, runs = RUNS }: Benchmark): Promise<number> {
  await run();
  const times: number[] = [];
  for (let i = 0; i < runs; i++) {
    const start = performance.now();
    await run();
    times.push(performance.now() - start);
  }
  return times.sort((a, b) => a - b)[Math.floor(runs / 2)] as number;
}

/** Every file "….bench.ts" beside this one exports the list `benchmarks`. */
async function main(chosen: string | undefined) {
  const files = readdirSync(__dirname).filter((file) => file.endsWith('.bench.ts'));
  for (const file of files.filter((name) => !chosen || name.includes(chosen))) {
    const { benchmarks }: { benchmarks: Benchmark[] } = await import(`./${file}`);
    for (const benchmark of benchmarks) {
      const median = await medianMs(benchmark);
      console.log(`${median.toFixed(1).padStart(9)} ms  ${benchmark.name}`);
    }
  }
}

// A measured service may leave timers or a server running, which would keep this process alive.
main(process.argv[2]).then(
  () => process.exit(),
  (error) => {
    console.error(error);
    process.exit(1);
  },
);
