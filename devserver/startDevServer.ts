import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { grantToken } from './auth/tokenGrants';
import type { Backend } from './backend';
import { ServerClock } from './clock';
import { addressOf, listen } from './http/httpServer';
import type { Routes } from './http/routes';
import { type Seed, seedRecords } from './seeds/seed';
import { openFileJournal } from './store/fileJournal';
import { Store } from './store/store';
import { pull } from './sync/pull';
import { push } from './sync/push';

const ROUTES: Routes = {
  'POST /auth/v1/token': grantToken,
  'POST /functions/v1/sync-pull': pull,
  'POST /functions/v1/sync-push': push,
};

export type DevServerOptions = {
  /** 0 takes any free port. */
  port: number;
  /** Where the records are kept; null keeps them in memory. */
  dataDir: string | null;
  /** Used when there are no records yet. */
  seed: Seed;
  /** What time it is for the server; it goes on from there. */
  now?: Date | number;
  /** Forgets the records that are kept. */
  fresh?: boolean;
};

export async function startDevServer({ port, dataDir, seed, now, fresh }: DevServerOptions) {
  const store = openStore(dataDir, fresh);
  const backend: Backend = { store, clock: new ServerClock(now), newId: randomUUID };
  if (store.rows('users').next().done) seedRecords(backend, seed);
  const server = await listen(backend, ROUTES, port);
  return {
    url: addressOf(server),
    async stop() {
      server.closeAllConnections();
      server.close();
      await once(server, 'close');
    },
  };
}

function openStore(dataDir: string | null, fresh = false): Store {
  if (dataDir === null) return new Store(null);
  mkdirSync(dataDir, { recursive: true });
  const { journal, changes } = openFileJournal(join(dataDir, 'records.jsonl'));
  const store = new Store(journal);
  if (!fresh) store.load(changes);
  return store;
}
