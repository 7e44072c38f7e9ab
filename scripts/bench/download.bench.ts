/*
 * Measures how long a phone takes to store a school year of attendance from the server. The
 * snapshots are built once as JSON bytes, then each run opens a new database and takes in one or
 * two of them. A run returns its own measurement in milliseconds, so opening the database and the
 * preceding download do not count.
 */
import { randomUUID } from 'node:crypto';
import { SNAPSHOT_COLUMNS } from '@/backend/sync/snapshotColumns';
import { phoneLikeDatabases } from '@/backend/testing/phoneDatabases';
import { createDatabase } from '@/platform/database/createDatabase';
import { ALL_MODELS } from '@/records/models';
import { LOCAL_SCHEMA } from '@/records/schema/localSchema';
import { LOCAL_MIGRATIONS } from '@/records/schema/migrations';
import { ALL_TABLES, attendance } from '@/records/schema/tables';
import type { Benchmark } from './benchmark';

const LEARNERS = 540;
const DAYS = 200;
const PIECE_BYTES = 512 * 1024;

/**
 * `hex(255, 4)` gives `00ff`. A number with more digits than asked for is not cut.
 */
const hex = (number: number, length: number) => number.toString(16).padStart(length, '0');

/** Ids of different beginnings, so that those of one learner stand anywhere in an index. */
const idOf = (kind: number, number: number) =>
  `${hex(Math.imul(number + 1, 0x9e3779b1) >>> 0, 8)}-0000-4000-8000-${hex(kind, 4)}${hex(number, 8)}`;

/** A year of marks as the server sends it. With `late`, every so many of them say so. */
function yearOfMarks({ late }: { late?: number } = {}): Uint8Array {
  const time = '2026-11-03T07:30:00.123+00:00';
  // The remainder by 540 is the learner and the quotient is the day: mark 540 is the first learner
  // on 2 June. Days beyond the month roll over, so the 200 days end on 17 December. As 540 is a
  // multiple of 12, a learner stays in one class. With `late` at 100, 1,080 of the 108,000 marks
  // differ while their ids stay the same.
  const marks = Array.from({ length: LEARNERS * DAYS }, (_, number) => ({
    id: idOf(0, number),
    class_id: idOf(1, number % 12),
    student_id: idOf(2, number % LEARNERS),
    date: new Date(Date.UTC(2026, 5, 1 + Math.floor(number / LEARNERS))).toISOString().slice(0, 10),
    status: late && number % late === 0 ? 'late' : 'present',
    remarks: null,
    recorded_by: idOf(3, 0),
    created_at: time,
    updated_at: time,
    deleted_at: null,
  }));
  // Every table is present, as an empty list if need be; only attendance has rows.
  const changes = ALL_TABLES.map(({ name }) => [
    name,
    { created: [], updated: name === attendance.name ? marks : [], deleted: [] },
  ]);
  return new TextEncoder().encode(JSON.stringify({ changes: Object.fromEntries(changes) }));
}

function* inPieces(bytes: Uint8Array) {
  for (let start = 0; start < bytes.length; start += PIECE_BYTES) {
    // A view on the same memory, not a copy, so cutting costs next to nothing. The last piece may
    // be shorter.
    yield bytes.subarray(start, start + PIECE_BYTES);
  }
}

/** An empty database as a new phone has it, in a file and as safe from power cuts. */
async function openPhone() {
  const databases = phoneLikeDatabases();
  const { writer } = await databases.open('bench');
  await writer.runAll(['PRAGMA synchronous = FULL']);
  const database = createDatabase({
    name: 'bench',
    openStorage: databases.open,
    schema: LOCAL_SCHEMA,
    migrations: LOCAL_MIGRATIONS,
    models: ALL_MODELS,
    newId: randomUUID,
  });
  // A first query before the clock starts, so that what the database does to answer it is not
  // measured.
  await database.sql('SELECT 1');

  async function takeIn(snapshot: Uint8Array): Promise<number> {
    const start = performance.now();
    await database.synchronise({
      tables: ALL_TABLES.map(({ name }) => name),
      // The pieces must be loaded before they can be unpacked. The result names the download as
      // the source of the changes instead of listing them.
      pull: async ({ download }) => {
        await download.load(inPieces(snapshot));
        const unpacked = await download.unpack(SNAPSHOT_COLUMNS);
        // A row that does not fit or comes twice would make the work smaller than it claims, so
        // the run fails and says which table it was.
        const unfit = unpacked.filter(({ misfits, repeated }) => misfits + repeated > 0);
        if (unfit.length > 0) throw new Error(JSON.stringify(unfit));
        return { timestamp: 1, changes: 'download' };
      },
      // Nothing goes up: only the way down is measured.
      push: async () => {},
    });
    return performance.now() - start;
  }
  return { takeIn, discard: databases.discard };
}

const USUAL = yearOfMarks();
const CHANGED = yearOfMarks({ late: 100 });

/** Downloads the second snapshot, if there is one, onto the first. */
async function measure(first: Uint8Array, second?: Uint8Array): Promise<number> {
  // A new database for each run, since rows left by an earlier one would turn a first download
  // into a repeated one.
  const phone = await openPhone();
  const firstMs = await phone.takeIn(first);
  const lastMs = second ? await phone.takeIn(second) : firstMs;
  phone.discard();
  return lastMs;
}

export const benchmarks: Benchmark[] = [
  { name: 'first download of 108,000 marks', run: () => measure(USUAL), runs: 5 },
  { name: 'their download without a change', run: () => measure(USUAL, USUAL), runs: 5 },
  { name: 'their download with 1% changed', run: () => measure(USUAL, CHANGED), runs: 5 },
];
