import { RecordNotFoundError } from './errors';
import {
  allOf,
  anyOf,
  type Clause,
  columnName,
  conditionsSql,
  type UntypedConditions,
} from './querySql';
import type { ColumnContent, RecordClass, StoredRecord } from './record';
import { fromSql, IS_PENDING } from './tableSql';
import type { Collection, KeyValues, PendingCounts, Query, RecordSource, SqlValue } from './types';

export type Read = <Row>(sql: string, parameters?: readonly SqlValue[]) => Promise<Row[]>;

type SqlRow = { [column: string]: ColumnContent };

/** What every source of records is made of: the record classes by table, and the way to the rows. */
export type Reading = {
  models: ReadonlyMap<string, RecordClass>;
  read: Read;
  /** Where the records find their relations. */
  source: () => RecordSource;
};

export function modelOf({ models }: Pick<Reading, 'models'>, table: string): RecordClass {
  const model = models.get(table);
  if (!model) throw new TypeError(`There is no table ${table}.`);
  return model;
}

function queryOf(
  reading: Reading,
  model: RecordClass,
  clauses: readonly Clause[],
  order: readonly string[],
): Query<RecordClass> {
  const { name } = model.table;
  const { sql: condition, parameters } = allOf(clauses);
  return {
    where: (conditions) =>
      queryOf(
        reading,
        model,
        [...clauses, conditionsSql(model, conditions as UntypedConditions)],
        order,
      ),
    whereAny: (alternatives) => {
      const any = anyOf(
        alternatives.map((conditions) => conditionsSql(model, conditions as UntypedConditions)),
      );
      return queryOf(reading, model, [...clauses, any], order);
    },
    sortedBy: (property, direction = 'ascending') => {
      const step = `${columnName(model, property)} ${direction === 'ascending' ? 'ASC' : 'DESC'}`;
      return queryOf(reading, model, clauses, [...order, step]);
    },
    fetch: async () => {
      const rows = await reading.read<SqlRow>(
        `SELECT * FROM ${name} WHERE ${condition} ORDER BY ${[...order, 'rowid'].join(', ')}`,
        parameters,
      );
      const source = reading.source();
      return rows.map((row) => new model(fromSql(model.table, row), source));
    },
    count: async () => {
      const [row] = await reading.read<{ count: number }>(
        `SELECT count(*) AS count FROM ${name} WHERE ${condition}`,
        parameters,
      );
      return row?.count ?? 0;
    },
  };
}

export function collectionOf(reading: Reading, table: string): Collection<RecordClass> {
  const model = modelOf(reading, table);
  const rows = queryOf(reading, model, [], []);
  const find = async (id: string): Promise<StoredRecord | null> =>
    (await rows.where({ id }).fetch())[0] ?? null;
  return {
    ...rows,
    find,
    get: async (id) => {
      const record = await find(id);
      if (!record) throw new RecordNotFoundError(table, id);
      return record;
    },
    deletedIds: async () => {
      const deleted = await reading.read<{ id: string }>(
        'SELECT id FROM _deletions WHERE table_name = ?',
        [table],
      );
      return deleted.map(({ id }) => id);
    },
  };
}

export async function readKeyValue<Value>(read: Read, key: string): Promise<Value | null> {
  const [entry] = await read<{ value: string }>('SELECT value FROM _key_values WHERE key = ?', [
    key,
  ]);
  return entry ? (JSON.parse(entry.value) as Value) : null;
}

async function readKeyValues(read: Read, beginning: string): Promise<Map<string, unknown>> {
  const entries = await read<{ key: string; value: string }>(
    'SELECT key, value FROM _key_values WHERE key >= ?1 AND key < ?1 || char(0x10FFFF)',
    [beginning],
  );
  return new Map(entries.map(({ key, value }) => [key, JSON.parse(value)]));
}

type CountedTable = PendingCounts & { name: string };

export async function countPending({ models, read }: Reading): Promise<Map<string, PendingCounts>> {
  const counts = [...models.keys()].map(
    (table) =>
      `SELECT '${table}' AS name, count(*) FILTER (WHERE _status = 'created') AS created,
         count(*) FILTER (WHERE _status = 'updated') AS updated,
         (SELECT count(*) FROM _deletions WHERE table_name = '${table}') AS deleted
       FROM ${table} WHERE ${IS_PENDING}`,
  );
  const tables = await read<CountedTable>(counts.join(' UNION ALL '));
  return new Map(
    tables
      .filter(({ created, updated, deleted }) => created + updated + deleted > 0)
      .map(({ name, ...count }) => [name, count]),
  );
}

/** Everything that reads, over one way to the rows. */
export function sourceOf(
  reading: Reading,
  writeValue: Pick<KeyValues, 'set' | 'remove'>,
): RecordSource {
  return {
    collection: (table) => collectionOf(reading, table),
    sql: async (select, parameters) => {
      if (!/^\s*(select|with)\b/i.test(select)) {
        throw new TypeError('Only reading statements run here. Rows change through a write block.');
      }
      return reading.read(select, parameters);
    },
    keyValues: {
      get: (key) => readKeyValue(reading.read, key),
      beginningWith: (beginning) => readKeyValues(reading.read, beginning),
      ...writeValue,
    },
    pendingChanges: () => countPending(reading),
  };
}
