import { dateKey } from '@/domain/schedule/dateKeys';
import { appLifecycle } from '@/platform/appLifecycle';
import { type Clock, systemClock } from '@/platform/clock';
import { currentDatabaseName, database } from '../database';
import { LOCAL_SCHEMA, type LocalTableName } from '../schema/localSchema';
import {
  announce,
  type Listener,
  newEntry,
  type QueryEntry,
  takeData,
  takeFailure,
} from './queryEntry';
import { makeReadQueue } from './readQueue';

const MOST_KEPT = 160;
const DATE_CHECK_MS = 60_000;

const TABLES = LOCAL_SCHEMA.tables.map(({ name }) => name);

type Tables = readonly LocalTableName[];

export const queryId = (name: string, key: string) => `${name}\u241f${key}`;

/**
 * The results of all reads that screens show, each under its name and key. A result is read again
 * when one of its tables or the date changes: soon when the focused screen shows it, in quiet
 * moments when another does, and not at all when none does.
 */
export function makeQueryCache(clock: Clock) {
  const today = () => dateKey(new Date(clock.now()));
  const entries = new Map<string, QueryEntry>();
  const versions = new Map<string, number>();
  const clearCallbacks = new Set<Listener>();
  let cycle = 0;
  let day = today();
  let feed: { database: string; stop: () => void } | null = null;

  const isCurrent = (entry: QueryEntry) => entry.cycle === cycle;
  const versionsOf = (tables: Tables) => tables.map((table) => versions.get(table) ?? 0);

  function isStale({ settled, stamp, day: readOn, tables }: QueryEntry): boolean {
    if (!settled || !stamp || readOn !== day) return true;
    return versionsOf(tables).some((version, index) => version !== stamp[index]);
  }

  const queue = makeReadQueue(clock, { run, isCurrent, isStale });

  /** Tells those that hold the entry, now or in a quiet moment, to read it again. */
  function wake(entry: QueryEntry) {
    if (entry.watchers > 0) queue.readSoon(entry);
    else if (entry.listeners.size > 0) queue.readWhenIdle(entry);
  }

  function changed(table: string) {
    versions.set(table, (versions.get(table) ?? 0) + 1);
    queue.noteActivity();
    for (const entry of entries.values()) {
      if (entry.tables.some((name) => name === table)) wake(entry);
    }
  }

  function checkDay() {
    if (today() === day) return;
    day = today();
    for (const entry of entries.values()) wake(entry);
  }

  /** Listens to the database that is open, and from the first time on to the date. */
  function start() {
    const name = currentDatabaseName();
    if (feed?.database === name) return;
    if (!feed) {
      appLifecycle.subscribe((active) => {
        if (active) checkDay();
      });
      clock.every(DATE_CHECK_MS, checkDay);
    }
    feed?.stop();
    const stop = database.subscribe(TABLES, (tables) => {
      for (const table of tables) changed(table);
    });
    feed = { database: name, stop };
  }

  async function readOnce(entry: QueryEntry): Promise<void> {
    entry.reading = true;
    const endFocusedRead = entry.watchers > 0 ? queue.startFocusedRead() : null;
    const stamp = versionsOf(entry.tables);
    const readOn = day;
    let isNews = false;
    try {
      const data = await entry.read();
      if (isCurrent(entry)) isNews = takeData(entry, data);
    } catch (error) {
      if (isCurrent(entry)) isNews = takeFailure(entry, error);
    }
    entry.reading = false;
    endFocusedRead?.();
    if (!isCurrent(entry)) return;

    const isFirst = !entry.settled;
    Object.assign(entry, { settled: true, stamp, day: readOn });
    if (isFirst || isNews) announce(entry);

    if (isStale(entry)) wake(entry);
  }

  function run(entry: QueryEntry): Promise<void> {
    if (!isCurrent(entry)) return Promise.resolve();
    if (!entry.reading) entry.promise = readOnce(entry);
    return entry.promise ?? Promise.resolve();
  }

  /** Reads the entry without waiting for its turn. */
  function runNow(entry: QueryEntry): Promise<void> {
    queue.leave(entry);
    return run(entry);
  }

  function evict() {
    if (entries.size <= MOST_KEPT) return;
    const unused = [...entries.values()]
      .filter(({ listeners, watchers, reading }) => listeners.size + watchers === 0 && !reading)
      .sort((a, b) => a.lastUsed - b.lastUsed);
    for (const entry of unused.slice(0, entries.size - MOST_KEPT)) {
      entries.delete(entry.id);
      queue.leave(entry);
    }
  }

  /** The entry of the id, made when missing. The latest caller's way to read is the one used. */
  function queryEntry<Data>(
    id: string,
    tables: Tables,
    read: () => Promise<Data>,
  ): QueryEntry<Data> {
    start();
    let entry = entries.get(id);
    if (!entry) {
      entry = newEntry({ id, tables, read }, clock.now(), cycle);
      entries.set(id, entry);
    }
    entry.read = read;
    // Who asks is about to show it: the screen before may leave first, and make room.
    entry.lastUsed = clock.now();
    if (entry.tables.join() !== tables.join()) entry.tables = tables;
    return entry as QueryEntry<Data>;
  }

  /** Reads ahead for a screen about to open. Ends with the read, whether it succeeded or failed. */
  function prefetchQuery<Data>(
    name: string,
    key: string,
    tables: Tables,
    read: () => Promise<Data>,
  ): Promise<void> {
    const entry = queryEntry(queryId(name, key), tables, read);
    if (entry.reading) return entry.promise ?? Promise.resolve();
    return isStale(entry) ? runNow(entry) : Promise.resolve();
  }

  return {
    queryEntry,
    isStale,
    prefetchQuery,

    /**
     * The data for a read that is made of several: only what has changed is read again. Rejects when
     * it can't be read.
     */
    async readCached<Data>(
      name: string,
      key: string,
      tables: Tables,
      read: () => Promise<Data>,
    ): Promise<Data> {
      const entry = queryEntry(queryId(name, key), tables, read);
      // A read that is under way may have begun before the last change.
      if (entry.reading) await entry.promise;
      // After a failure, asking again is what mends it.
      if (entry.error === null) await prefetchQuery(name, key, tables, read);
      else await run(entry);
      if (entry.error !== null) throw new Error(entry.error);
      // The cache was cleared meanwhile.
      return entry.hasData ? (entry.data as Data) : read();
    },

    /**
     * Fills the entries of a name by one read that gives the data of many, by key. Later each is read by
     * itself. When something changes meanwhile, they are left as they are.
     */
    async fillQueries<Data>(
      name: string,
      tables: Tables,
      readAll: () => Promise<ReadonlyMap<string, Data>>,
      readOne: (key: string) => Promise<Data>,
    ): Promise<void> {
      start();
      const stamp = versionsOf(tables);
      const stateNow = () => [cycle, day, ...versionsOf(tables)].join();
      const before = stateNow();
      const found = await readAll();
      if (stateNow() !== before) return;
      for (const [key, data] of found) {
        const entry = queryEntry(queryId(name, key), tables, () => readOne(key));
        if (entry.reading || !isStale(entry)) continue;
        const isNews = takeData(entry, data);
        Object.assign(entry, { settled: true, stamp, day });
        if (isNews) announce(entry);
      }
    },

    /** The data that is there already, or none. Reads nothing. */
    peekQuery<Data>(name: string, key: string): Data | undefined {
      const entry = entries.get(queryId(name, key));
      return entry?.hasData ? (entry.data as Data) : undefined;
    },

    subscribeQuery(entry: QueryEntry, listener: Listener) {
      entry.listeners.add(listener);
      entry.lastUsed = clock.now();
      return () => {
        entry.listeners.delete(listener);
        entry.lastUsed = clock.now();
        evict();
      };
    },

    /** Says that a focused screen shows the entry. Gives the operation that takes it back. */
    watchQuery(entry: QueryEntry) {
      entry.watchers += 1;
      entry.lastUsed = clock.now();
      queue.leaveIdle(entry);
      if (entry.settled) {
        if (isStale(entry)) queue.readSoon(entry);
      } else {
        // One frame later, so that the screen first draws that it is loading.
        clock.nextFrame(() => {
          if (isCurrent(entry) && !entry.reading && isStale(entry)) void run(entry);
        });
      }
      let isWatching = true;
      return () => {
        if (!isWatching) return;
        isWatching = false;
        entry.watchers -= 1;
        entry.lastUsed = clock.now();
        if (entry.watchers === 0 && !entry.reading && isStale(entry)) wake(entry);
      };
    },

    /** Reads in a quiet moment what a screen lacks that is there but not in front. */
    prepareQuery(entry: QueryEntry) {
      if (isStale(entry) && !entry.reading && entry.watchers === 0) queue.readWhenIdle(entry);
    },

    /** Reads the entry again now, even if it is fresh. */
    refreshQuery: (entry: QueryEntry) => void runNow(entry),

    /** Reads again all that a screen in front could not show. */
    retryFailedReads() {
      for (const entry of entries.values()) {
        if (entry.error !== null && entry.watchers > 0 && !entry.reading) void runNow(entry);
      }
    },

    onQueryCacheClear(callback: Listener) {
      clearCallbacks.add(callback);
      return () => {
        clearCallbacks.delete(callback);
      };
    },

    /** Forgets everything, and lets the screens that are open ask anew. */
    clearQueryCache() {
      cycle += 1;
      for (const callback of [...clearCallbacks]) callback();
      const dropped = [...entries.values()];
      entries.clear();
      queue.clear();
      for (const entry of dropped) announce(entry);
    },
  };
}

export const {
  queryEntry,
  isStale,
  prefetchQuery,
  readCached,
  fillQueries,
  peekQuery,
  subscribeQuery,
  watchQuery,
  prepareQuery,
  refreshQuery,
  retryFailedReads,
  onQueryCacheClear,
  clearQueryCache,
} = makeQueryCache(systemClock);
