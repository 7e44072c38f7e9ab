import type { Backend } from '../backend';
import { seedDemo } from './demoSeed';
import { Random } from './random';

export const SEEDS = ['demo', 'new', 'big'] as const;
export type Seed = (typeof SEEDS)[number];

const FIXED_SEED = 20260608;

/** Replaces all records; ids and names are the same each time, dates follow the clock. */
export function seedRecords(backend: Backend, seed: Seed): void {
  const random = new Random(FIXED_SEED);
  const seeded: Backend = { ...backend, newId: () => random.uuid() };
  backend.store.clear();
  backend.store.write(() => {
    if (seed === 'demo') seedDemo(seeded, random);
  });
}
