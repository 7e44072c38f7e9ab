import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { turnOn } from '../phone';
import { makePhoneStorage } from '../phoneStorage';
import { fileDatabases } from './fileDatabases.mjs';
import { makeMeter } from './meter.mjs';
import { makeProfiler } from './profiler';
import { OTHER_TABS, ROADS, START } from './steps';

/** What a step took: milliseconds of JavaScript, views made, screens drawn and database calls. */
export type Taken = ReturnType<ReturnType<typeof makeMeter>['read']>;

/** `time` is 0 for the first time that the step was done since the app started, 1 for the second. */
export type Told = { name: string; time: number; taken: Taken };

/** One for each time that the roads are walked. */
const SECTIONS = ['Adelfa', 'Dahlia'];

/** The app is done with a step when it has neither drawn nor read anything for so long. */
const QUIET_MS = 500;
const LOOK_MS = 50;

/** After its start the app waits that long before it draws the last of its other tabs. */
const OTHER_TABS_MS = 3000;

/** Fills the engine's room for new objects once: the first use of that memory takes long. */
function touchMemory() {
  let last = [0];
  for (let count = 0; count < 6_000_000; count += 1) last = [count, last.length];
  return last;
}

/** Starts the app and walks the roads that have a wanted step. Tells what each of those took. */
async function measure(bundle: string, folder: string, only: string, profiles: string) {
  const profiler = profiles ? await makeProfiler(profiles) : undefined;
  const meter = makeMeter(profiler);
  const isWanted = (name = '') => name !== '' && name.toLowerCase().includes(only.toLowerCase());

  async function settle() {
    let seen = '';
    for (let quietMs = 0; quietMs < QUIET_MS; quietMs += LOOK_MS) {
      await pause(LOOK_MS);
      const { ms, ...counts } = meter.read();
      if (JSON.stringify(counts) !== seen) quietMs = 0;
      seen = JSON.stringify(counts);
    }
  }

  async function take<Result>(
    name = '',
    time: number,
    work: () => Result,
  ): Promise<Awaited<Result>> {
    // Or it would fall into one of the steps.
    globalThis.gc?.({ type: 'minor' });
    if (isWanted(name)) await profiler?.start();
    const before = meter.read();
    const result = await work();
    await settle();
    const { ms, views, draws, calls } = meter.read();
    if (isWanted(name)) {
      const taken = {
        ms: ms - before.ms,
        views: views - before.views,
        draws: draws - before.draws,
        calls: calls - before.calls,
      };
      process.send?.({ name, time, taken } satisfies Told);
      await profiler?.stop(`${name} ${time + 1}`);
    }
    return result;
  }

  const storage = makePhoneStorage(fileDatabases(folder, meter));
  storage.secrets = new Map(JSON.parse(readFileSync(join(folder, 'secrets.json'), 'utf8')));
  touchMemory();
  // Without a signal: a sync would count as the work of the step in which it falls.
  const phone = await take(START, 0, () => turnOn({ storage, observer: meter, bundle }));
  await take(OTHER_TABS, 0, () => pause(OTHER_TABS_MS));
  for (const [time, section] of SECTIONS.entries()) {
    for (const road of ROADS.filter((steps) => steps.some(({ name }) => isWanted(name)))) {
      for (const { name, act } of road) await take(name, time, () => act(phone, section));
    }
  }
}

const [bundle = '', folder = '', only = '', profiles = ''] = process.argv.slice(2);
measure(bundle, folder, only, profiles).then(
  () => process.exit(),
  (error) => {
    console.error(error);
    process.exit(1);
  },
);
