import type { Backend } from '../backend';
import { ServerClock } from '../clock';
import { manilaDateKey, manilaMoment } from '../manilaDates';
import { type Change, Store } from '../store/store';
import { seedDemo } from './demoSeed';
import { Random } from './random';

export const SEEDS = ['demo', 'new', 'big'] as const;
export type Seed = (typeof SEEDS)[number];

const FIXED_SEED = 20260608;

/** Made once a day, since every browser test starts from a fresh copy. */
const madeRecords = new Map<string, Change[]>();

/** Replaces all records. Ids and names are the same each time, dates follow the clock. */
export function seedRecords({ store, clock }: Backend, seed: Seed): void {
  const today = manilaDateKey(clock.now());
  const key = `${seed} ${today}`;
  const records = madeRecords.get(key) ?? makeRecords(seed, today);
  madeRecords.set(key, records);
  store.replaceAll(records);
}

function makeRecords(seed: Seed, today: string): Change[] {
  const random = new Random(FIXED_SEED);
  const backend: Backend = {
    store: new Store(null),
    clock: new ServerClock(Date.parse(manilaMoment(today, '00:00'))),
    newId: () => random.uuid(),
  };
  if (seed === 'demo') seedDemo(backend, random);
  return backend.store.everything();
}
