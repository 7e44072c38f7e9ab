import type { Backend } from '../backend';
import { ServerClock } from '../clock';
import { manilaDateKey, manilaMoment } from '../manilaDates';
import { type Change, Store } from '../store/store';
import { seedYears } from './bigSeed';
import { seedDemo } from './demoSeed';
import { seedNew } from './newSeed';
import { Random } from './random';
import { SCHOOL_LOGO } from './schoolLogo';

const MAKERS = {
  demo: seedDemo,
  new: seedNew,
  big: seedYears(1),
  big4: seedYears(4),
  big8: seedYears(8),
};

export type Seed = keyof typeof MAKERS;
export const SEEDS = Object.keys(MAKERS) as Seed[];

type Seeded = Pick<Backend, 'store' | 'clock' | 'files'>;

const FIXED_SEED = 20260608;

/** Raise it when kept records of earlier versions no longer fit, or the demo has more to show. */
const RECORDS_FORMAT = 3;

export function areRecordsCurrent(store: Store): boolean {
  return store.find('formats', 'records')?.format === RECORDS_FORMAT;
}

/** Made once a day, since every browser test starts from a fresh copy. */
const madeRecords = new Map<string, Change[]>();

/** Replaces everything. Ids and names are the same each time, dates follow the clock. */
export function seedRecords({ store, clock, files }: Seeded, seed: Seed): void {
  const today = manilaDateKey(clock.now());
  const key = `${seed} ${today}`;
  const changes = madeRecords.get(key) ?? makeRecords(seed, today);
  madeRecords.set(key, changes);
  store.replaceAll(changes);
  files.clear();
  files.write(`school-logos/${SCHOOL_LOGO.path}`, Buffer.from(SCHOOL_LOGO.drawing));
}

function makeRecords(seed: Seed, today: string): Change[] {
  const random = new Random(FIXED_SEED);
  const store = new Store(null);
  // Last midnight, so that nothing happened later than now.
  const clock = new ServerClock(Date.parse(manilaMoment(today, '00:00')));
  store.put('formats', { id: 'records', format: RECORDS_FORMAT });
  MAKERS[seed]({ store, clock, newId: () => random.uuid() }, random);
  return store.everything();
}
