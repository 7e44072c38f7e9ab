import { ZodError } from 'zod';
import { failureMessage } from '@/domain/messages/failureMessage';
import type { LocalTableName } from '../schema/localSchema';
import { same } from './same';

export type Listener = () => void;

/** One result in the query cache, with the way to read it again. */
export type QueryEntry<Data = unknown> = {
  readonly id: string;
  /** The tables whose changes make the entry stale. */
  tables: readonly LocalTableName[];
  read: () => Promise<Data>;
  /** The data of the last successful read; see `hasData`. */
  data: Data | undefined;
  hasData: boolean;
  /** Why the last read failed; none after a success. */
  error: string | null;
  /** At least one read has ended. */
  settled: boolean;
  /** The versions of the tables, and the date, when the last finished read started. */
  stamp: readonly number[] | null;
  day: string | null;
  reading: boolean;
  promise: Promise<void> | null;
  listeners: Set<Listener>;
  /** Focused screens that show the entry. */
  watchers: number;
  lastUsed: number;
  /** The time between two clearings of the cache in which the entry was made. */
  cycle: number;
  /** Another number whenever there is something new to draw, and in each entry. */
  version: number;
};

let lastVersion = 0;
function nextVersion(): number {
  lastVersion += 1;
  return lastVersion;
}

/** Tells the screens that show the entry to draw it anew. */
export function announce(entry: QueryEntry) {
  entry.version = nextVersion();
  for (const listener of [...entry.listeners]) listener();
}

export const newEntry = (
  { id, tables, read }: Pick<QueryEntry, 'id' | 'tables' | 'read'>,
  lastUsed: number,
  cycle: number,
): QueryEntry => ({
  id,
  tables,
  read,
  data: undefined,
  hasData: false,
  error: null,
  settled: false,
  stamp: null,
  day: null,
  reading: false,
  promise: null,
  listeners: new Set(),
  watchers: 0,
  lastUsed,
  cycle,
  version: nextVersion(),
});

/** Takes over what a read gave, unless it is what the entry has. Tells whether anything is new. */
export function takeData(entry: QueryEntry, data: unknown): boolean {
  const isNew = !entry.hasData || entry.error !== null || !same(entry.data, data);
  if (isNew) entry.data = data;
  entry.hasData = true;
  entry.error = null;
  return isNew;
}

const UNREADABLE = 'Could not read the records saved on this device.';

/** An error's own words, also when it has none; of broken rules the first. */
function messageOf(error: unknown): string {
  if (!(error instanceof Error)) return UNREADABLE;
  return error instanceof ZodError ? failureMessage(error, UNREADABLE) : error.message;
}

/** Notes why a read failed and keeps the data. Tells whether the message is new. */
export function takeFailure(entry: QueryEntry, error: unknown): boolean {
  const message = messageOf(error);
  const isNew = entry.error !== message;
  entry.error = message;
  return isNew;
}
