import type { Property, RecordClass, StoredRow } from './record';
import type { TableDefinition } from './tableDefinition';

export type SqlValue = string | number | null | Uint8Array;

export type Models = readonly RecordClass[];

export type TableName<M extends Models = Models> = M[number]['table']['name'];

/** The record class of a table; among classes that aren't told apart, any. */
type ModelOf<M extends Models, Name extends string> = RecordClass extends M[number]
  ? RecordClass
  : Extract<M[number], { readonly table: { readonly name: Name } }>;

// ── Reading ──────────────────────────────────────────────────────────────────────────────────

/** A comparison other than "equal": made by `not`, `oneOf`, `atLeast`, `atMost` and `like`. */
export type Comparison<Value> = {
  comparison: 'not' | 'oneOf' | 'atLeast' | 'atMost' | 'like';
  operand: Value | readonly Value[];
};

type ValueOf<P> = P extends Property<infer Value> ? Value : never;

/**
 * What rows must have, by property: a value (null for "holds nothing") or a comparison. All of
 * them must hold.
 */
export type Conditions<Model extends RecordClass> = {
  [Name in keyof Model['properties']]?:
    | ValueOf<Model['properties'][Name]>
    | Comparison<ValueOf<Model['properties'][Name]>>;
} & {
  id?: string | Comparison<string>;
  changeStatus?: StoredRow['_status'] | Comparison<StoredRow['_status']>;
};

/**
 * The rows of one table that meet some conditions. Each step gives a new query; nothing is read
 * before `fetch` or `count`.
 */
export type Query<Model extends RecordClass> = {
  where(conditions: Conditions<Model>): Query<Model>;
  /** Rows that meet at least one of the given sets of conditions. */
  whereAny(alternatives: readonly Conditions<Model>[]): Query<Model>;
  /** Texts sort by their characters' codes. A second call sorts the rows that the first leaves equal. */
  sortedBy(
    property: keyof Model['properties'] & string,
    order?: 'ascending' | 'descending',
  ): Query<Model>;
  fetch: () => Promise<InstanceType<Model>[]>;
  count: () => Promise<number>;
};

/** The live rows of one table: rows deleted through the layer are not among them. */
export type Collection<Model extends RecordClass> = Query<Model> & {
  find: (id: string) => Promise<InstanceType<Model> | null>;
  /** Like `find`, but rejects with a `RecordNotFoundError` when there is no such row. */
  get: (id: string) => Promise<InstanceType<Model>>;
  /** The ids of rows deleted through the layer that the server has not confirmed yet. */
  deletedIds: () => Promise<string[]>;
};

export type KeyValues = {
  /** The JSON value under the key; null when there is none. */
  get: <Value = unknown>(key: string) => Promise<Value | null>;
  /** All values whose keys begin so, by key. */
  beginningWith: (beginning: string) => Promise<Map<string, unknown>>;
  set: (key: string, value: unknown) => Promise<void>;
  remove: (key: string) => Promise<void>;
};

export type PendingCounts = { created: number; updated: number; deleted: number };

/**
 * Where records are read from: a database, or the write block that is open on it. An operation
 * that runs inside and outside of write blocks takes one as its last argument and defaults to the
 * database.
 */
export type RecordSource<M extends Models = Models> = {
  collection: <Name extends TableName<M>>(table: Name) => Collection<ModelOf<M, Name>>;
  /**
   * The rows of a `SELECT`, for what a collection can't say: sums, joins, groups. True and false
   * are 1 and 0 here. Rows deleted through the layer are not in the tables.
   */
  sql: <Row>(select: string, parameters?: readonly SqlValue[]) => Promise<Row[]>;
  keyValues: KeyValues;
  /** The changes that the next sync would send, for every table that has any. */
  pendingChanges: () => Promise<Map<string, PendingCounts>>;
};

// ── Writing ──────────────────────────────────────────────────────────────────────────────────

type WritableNames<Properties> = {
  [Name in keyof Properties]: Properties[Name] extends { isWritable: true } ? Name : never;
}[keyof Properties];

/** Properties to write. Null in a column that is not optional is stored as its empty value. */
export type Values<Model extends RecordClass> = {
  [Name in WritableNames<Model['properties']>]?: ValueOf<Model['properties'][Name]>;
};

/** Columns to write into a stored row, by their own names. */
export type RowPatch = { id: string } & { [column: string]: StoredRow[string] };

/**
 * A table inside a write block. Hand many rows to one call rather than calling once for each: a
 * call is one statement, whatever the number of rows.
 */
export type WritableCollection<Model extends RecordClass> = Collection<Model> & {
  /** Adds a row, with a new random id unless one is given. What is not given holds its column's empty value. */
  create: (values: Values<Model> & { id?: string }) => Promise<InstanceType<Model>>;
  createAll: (rows: readonly (Values<Model> & { id?: string })[]) => Promise<InstanceType<Model>[]>;
  /**
   * Writes the given properties; the present value is no change. The teacher's own deletions are
   * made this way, by setting `deletedAt`. Rejects with a `RecordNotFoundError` when there is no
   * such row.
   */
  update: (id: string, values: Values<Model>) => Promise<void>;
  updateAll: (rows: readonly (Values<Model> & { id: string })[]) => Promise<void>;
  /** Takes the rows away and lists their ids until the server has confirmed the deletion. */
  delete: (ids: readonly string[]) => Promise<void>;
  /** Takes the rows away and leaves no trace: nothing is sent for them. */
  remove: (ids: readonly string[]) => Promise<void>;
  /** Adds rows as they come, with their change status and changed columns. An id that waits to be deleted no longer does. */
  insertRows: (rows: readonly StoredRow[]) => Promise<void>;
  /** Like `updateAll`, by column: what differs becomes a change to send. */
  updateRows: (rows: readonly RowPatch[]) => Promise<void>;
  /** Forgets deletions that wait for the server, so that they are not sent. */
  purgeDeleted: (ids: readonly string[]) => Promise<void>;
};

/**
 * The open write block, as its work sees it: reads through it see what the block has written so
 * far. Once the block has ended, writing through it is refused.
 */
export type WriteBlock<M extends Models = Models> = Omit<RecordSource<M>, 'collection'> & {
  collection: <Name extends TableName<M>>(table: Name) => WritableCollection<ModelOf<M, Name>>;
  /** Always refused: a block inside a block would wait for ever. Pass the open one on instead. */
  write: (work: (block: WriteBlock<M>) => Promise<unknown>) => Promise<never>;
  /**
   * Removes every row of every table, every pending deletion and every key-value entry. Their texts
   * stay readable in the file until something is written over them: see `erase`.
   */
  reset: () => Promise<void>;
};

export type Database<M extends Models = Models> = RecordSource<M> & {
  name: string;
  schema: { version: number; tables: readonly TableDefinition[] };
  /**
   * Runs the work as the only writer, in one transaction: it is kept whole when the work
   * succeeds, and undone whole when it fails. Blocks run one after another.
   *
   * Inside, read and write through the block that the work is given, never through the database:
   * its reads may wait for the block's end.
   */
  write: <Result>(work: (block: WriteBlock<M>) => Promise<Result>) => Promise<Result>;
  /**
   * Calls the listener after each transaction that really changed a row of one of the tables,
   * once, with the names of those that changed. Sync's writes count like the teacher's. Gives the
   * operation that ends the subscription.
   */
  subscribe: (
    tables: readonly TableName<M>[],
    listener: (changed: ReadonlySet<string>) => void,
  ) => () => void;
  synchronise: (exchange: Exchange<M>) => Promise<void>;
  /** Resets the database and leaves nothing of what it held in its files. */
  erase: () => Promise<void>;
};

// ── Synchronising ────────────────────────────────────────────────────────────────────────────

export type TableChange = { created: StoredRow[]; updated: StoredRow[]; deleted: string[] };

/** Changes by table name, rows as they are stored. */
export type ChangeSet = { [table: string]: TableChange };

/** A downloaded row, without the change marks that the layer itself keeps. */
export type IncomingRow = RowPatch;
export type IncomingChanges = {
  [table: string]: { created: IncomingRow[]; updated: IncomingRow[]; deleted: string[] };
};

/**
 * One exchange with the server. The steps run in this order; an error in one ends the exchange and
 * is passed on, with the changes that were not confirmed still pending.
 *
 * 1. `pull` brings a complete snapshot of the tables. It doesn't hold the writer: the teacher goes
 *    on saving, and the step may open write blocks of its own.
 * 2. The layer compares the snapshot with what is stored, in short turns between which the teacher
 *    goes on saving. Then it applies it in one transaction, which begins with `reconcile`: what that
 *    takes away or adds is held against the snapshot too. For each row that came, the stored one is then
 *    - absent: it is added as synced;
 *    - synced: it is overwritten where it differs;
 *    - updated: it takes the server's values except in its changed columns, and stays updated;
 *    - created (an earlier upload arrived, but not its answer): it takes the server's values except in
 *      the columns changed since it was made, stays created, and is sent again;
 *    - deleted through the layer: it stays deleted.
 *    Rows listed as deleted, and synced rows that the snapshot lacks, are removed.
 * 3. The timestamp is stored as the last pulled time, and `afterPull` is called.
 * 4. The local changes of the tables are collected in one read, and `push` sends them, at once or in
 *    parts. It is called with empty lists too.
 * 5. `push` calls `confirm` with what the server has taken, and that stays so if it fails later. The
 *    rows that are still as they were sent become synced; a row edited meanwhile is (or stays)
 *    updated in the columns that differ from what was sent. Deletions that were sent are forgotten.
 *    `acknowledge` is called in the same transaction, after all this.
 */
export type Exchange<M extends Models = Models> = {
  tables: readonly TableName<M>[];
  pull: (request: PullRequest) => Promise<Pulled>;
  reconcile?: (block: WriteBlock<M>, timestamp: number) => Promise<void>;
  afterPull?: () => Promise<void>;
  push: (changes: ChangeSet, lastPulledAt: number, confirm: Confirm) => Promise<void>;
  acknowledge?: (block: WriteBlock<M>, sent: ChangeSet) => Promise<void>;
};

export type Confirm = (sent: ChangeSet) => Promise<void>;

export type PullRequest = {
  /** The timestamp of the last applied snapshot; null before the first. */
  lastPulledAt: number | null;
  schemaVersion: number;
  /** Takes a large answer in as bytes; what it holds is gone when the exchange ends. */
  download: Download;
};

/** The snapshot: the rows themselves, or 'download' when they were unpacked there. */
export type Pulled = { timestamp: number; changes: IncomingChanges | 'download' };

/**
 * A large answer on its way into the database, without passing through JavaScript. First `load` the
 * bytes of its JSON text, then look at it with `sql`, then `unpack` its rows, check those with `sql`
 * again, and answer the pull with 'download'.
 *
 * The statements of `sql`, and those of write blocks, see these temporary tables:
 * - `incoming_document`: the answer in SQLite's binary JSON, in the column `body`. A large one comes in
 *   several parts of the same form: where the rows of a table go on, the next has the same list again;
 * - `incoming_TABLE`, once unpacked: the rows that came for the table, with `id` and its columns;
 * - `incoming_deleted`: `table_name` and `id` of every row listed as deleted.
 */
export type Download = {
  /** Rejects with an `UnreadableDocumentError` when the bytes are not JSON text. */
  load: (pieces: AsyncIterable<Uint8Array> | Iterable<Uint8Array>) => Promise<void>;
  sql: <Row>(select: string, parameters?: readonly SqlValue[]) => Promise<Row[]>;
  /**
   * Unpacks the rows of every table of the exchange and tells what came, in the schema's order. The
   * document itself is gone afterwards, to spare memory.
   */
  unpack: (plan: UnpackPlan) => Promise<UnpackedTable[]>;
};

export type UnpackPlan = {
  /** Where the document holds the changes by table, as a JSON path such as '$.changes'. */
  path: string;
  /**
   * SQL that reads a column out of its row's JSON text, by column name, where `->>` loses
   * something: it gives text and numbers as themselves, lists and objects as JSON text, and nothing
   * for null and for a missing key alike.
   */
  read?: { [column: string]: (row: string) => string };
  /** SQL that turns a text that was read into what is stored, by column name. It leaves numbers alone. */
  convert?: { [column: string]: (value: string) => string };
  /** SQL that tells an id that can't be the server's. */
  isOddId?: (id: string) => string;
};

export type UnpackedTable = {
  table: string;
  /** The document lacks one of the table's three lists. */
  isMissing: boolean;
  /** The rows that came, created and updated ones together. */
  rows: number;
  /**
   * Rows with a value that its column can't hold: of another type, or nothing where it isn't optional.
   * One that is no object, or that has the change marks of the layer itself, comes without an id.
   */
  misfits: number;
  /** Rows whose id the plan takes for none. */
  oddIds: number;
  /** Rows whose id came before or is also listed as deleted. */
  repeated: number;
};
