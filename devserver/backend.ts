import type { ServerClock } from './clock';
import type { Store } from './store/store';

/** What every answer is made from. */
export type Backend = {
  store: Store;
  clock: ServerClock;
  newId: () => string;
};
