import type { Connection, OpenStorage } from '@/platform/database/driver.types';
import type { NetworkReading } from '@/platform/network';
import { type PhoneDatabases, phoneLikeDatabases } from './phoneDatabases';

/** What is about to befall the phone: after so many more uses of its storage it dies or is full. */
export type Mishap = { kind: 'death' | 'no room'; usesLeft: number; onDeath: () => void };

/** What outlives the app on a phone, and what the phone tells it. */
export type PhoneStorage = {
  secureEntries: Map<string, string>;
  databases: PhoneDatabases;
  network: NetworkReading;
  /** How far the phone's clock is ahead of the real time. */
  clockAheadMs: number;
  mishap: Mishap | null;
};

export const newPhoneStorage = (): PhoneStorage => ({
  secureEntries: new Map(),
  databases: phoneLikeDatabases(),
  network: { connected: true, internetReachable: true, type: 'wifi' },
  clockAheadMs: 0,
  mishap: null,
});

export const NO_ROOM = 'database or disk is full';

const never = new Promise<never>(() => {});

/** The storage as a running app has it: a dead one can't use it any more. */
export function storageInUse(storage: PhoneStorage, isAppDead: () => boolean) {
  const hasStruck = (kind: Mishap['kind']) =>
    storage.mishap?.kind === kind && storage.mishap.usesLeft <= 0;

  async function use<Result>(work: () => Promise<Result>): Promise<Result> {
    if (isAppDead() || hasStruck('death')) return never;
    const { mishap } = storage;
    if (mishap) mishap.usesLeft -= 1;
    const result = await work();
    if (!hasStruck('death')) return result;
    mishap?.onDeath();
    return never;
  }

  function guarded(connection: Connection): Connection {
    let isInTransaction = false;
    const run = <Result>(sql: string, work: () => Promise<Result>) =>
      use(async () => {
        const isWriting = /^(INSERT|UPDATE|DELETE|VACUUM)/.test(sql) && !sql.includes('incoming_');
        const needsRoom = sql === 'COMMIT' || (isWriting && !isInTransaction);
        if (/^(BEGIN|COMMIT|ROLLBACK)/.test(sql)) isInTransaction = sql.startsWith('BEGIN');
        if (needsRoom && hasStruck('no room')) {
          // SQLite takes the whole transaction back when it finds no room for it.
          if (sql === 'COMMIT') await connection.runAll(['ROLLBACK']);
          throw new Error(NO_ROOM);
        }
        return work();
      });
    return {
      all: (sql, parameters) => run(sql, () => connection.all(sql, parameters)),
      run: (sql, parameters) => run(sql, () => connection.run(sql, parameters)),
      runAll: async (statements) => {
        for (const sql of statements) await run(sql, () => connection.runAll([sql]));
      },
    };
  }

  const openStorage: OpenStorage = async (name) => {
    const { writer, reader } = await use(() => storage.databases.open(name));
    return { writer: guarded(writer), reader: reader && guarded(reader) };
  };

  const { secureEntries } = storage;
  const secureStore = {
    get: (key: string) => use(async () => secureEntries.get(key) ?? null),
    set: (key: string, value: string) => use(async () => void secureEntries.set(key, value)),
    delete: (key: string) => use(async () => void secureEntries.delete(key)),
  };

  return { openStorage, secureStore };
}
