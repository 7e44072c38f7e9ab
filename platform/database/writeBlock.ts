import type { Connection } from './driver.types';
import { RecordNotFoundError } from './errors';
import { collectionOf, modelOf, type Reading, sourceOf } from './reading';
import type { ColumnContent, RecordClass, StoredRow } from './record';
import type { RecordSource, RowPatch, WritableCollection, WriteBlock } from './types';
import {
  deleteRows,
  insertRows,
  missingId,
  purgeDeletions,
  removeKeyValue,
  removeRows,
  setKeyValue,
  updateRows,
} from './writing';

type GivenValues = { readonly [property: string]: unknown };

/** The columns that hold the given properties. */
function toColumns(model: RecordClass, { id: _id, ...values }: GivenValues) {
  const columns: { [column: string]: ColumnContent } = {};
  for (const [name, value] of Object.entries(values)) {
    const property = model.properties[name];
    if (!property) throw new TypeError(`${model.table.name} has no property ${name}.`);
    if (!property.isWritable) throw new TypeError(`${name} can't be set on this phone.`);
    if (value !== undefined) columns[property.column] = property.write(value);
  }
  return columns;
}

function newRow(model: RecordClass, values: GivenValues, newId: () => string): StoredRow {
  const row: StoredRow = {
    id: typeof values.id === 'string' ? values.id : newId(),
    _status: 'created',
    _changed: '',
  };
  const given = toColumns(model, values);
  const empty = { string: '', number: 0, boolean: false };
  for (const { name, type, isOptional } of model.table.columns) {
    row[name] = given[name] ?? (isOptional ? null : empty[type]);
  }
  return row;
}

/**
 * Ids for rows that are added together: they begin alike, and differ in their other 90 random bits.
 * So they stand together in the table's index. With every mark of a register on another page of it,
 * saving the marks writes twice as many pages.
 */
function idsSideBySide(newId: () => string): () => string {
  const beginning = newId().slice(0, 8);
  return () => beginning + newId().slice(8);
}

/**
 * The handle of an open write block. `changed` gathers the tables in which a row really changed;
 * `close` refuses further writing and waits for what is under way.
 */
export function openWriteBlock(
  connection: Connection,
  models: Reading['models'],
  outside: RecordSource,
  newId: () => string,
) {
  const changed = new Set<string>();
  const underWay = new Set<Promise<unknown>>();
  let isOpen = true;

  function write<Result>(work: () => Promise<Result>): Promise<Result> {
    if (!isOpen) return Promise.reject(new Error('This write block has ended.'));
    const writing = work();
    underWay.add(writing);
    const settled = () => underWay.delete(writing);
    writing.then(settled, settled);
    return writing;
  }

  /** Runs a write on a table and notes the table when a row changed. */
  const writeTable = (table: string, work: () => Promise<number>) =>
    write(async () => {
      const count = await work();
      if (count > 0) changed.add(table);
      return count;
    });

  const reading: Reading = {
    models,
    // Afterwards a record of this block still finds its relations: among what was committed.
    read: (sql, parameters) =>
      isOpen ? connection.all(sql, parameters) : outside.sql(sql, parameters),
    source: () => block,
  };

  function collection(name: string): WritableCollection<RecordClass> {
    const model = modelOf(reading, name);
    const { table } = model;

    const update = async (patches: readonly RowPatch[]) => {
      const count = await writeTable(name, () => updateRows(connection, table, patches));
      if (count >= patches.length) return;
      const missing = await missingId(
        connection,
        name,
        patches.map(({ id }) => id),
      );
      if (missing !== null) throw new RecordNotFoundError(name, missing);
    };
    /** `ownIds` are those that were not made just now: a deleted row may have had one of them. */
    const insert = async (rows: readonly StoredRow[], ownIds: readonly string[]) => {
      await writeTable(name, async () => {
        if (ownIds.length > 0) await purgeDeletions(connection, name, ownIds);
        return insertRows(connection, table, rows);
      });
    };
    const createAll = async (rows: readonly GivenValues[]) => {
      const newIdAmongThese = idsSideBySide(newId);
      const stored = rows.map((values) => newRow(model, values, newIdAmongThese));
      const ownIds = rows.flatMap(({ id }) => (typeof id === 'string' ? [id] : []));
      await insert(stored, ownIds);
      return stored.map((row) => new model(row, block));
    };
    const updateAll = (rows: readonly (GivenValues & { id: string })[]) =>
      update(rows.map((row) => ({ ...toColumns(model, row), id: row.id })));

    return {
      ...collectionOf(reading, name),
      createAll,
      create: async (values) => (await createAll([values]))[0] as InstanceType<RecordClass>,
      updateAll,
      update: (id, values) => updateAll([{ ...values, id }]),
      delete: async (ids) => {
        await writeTable(name, () => deleteRows(connection, name, ids));
      },
      remove: async (ids) => {
        await writeTable(name, () => removeRows(connection, name, ids));
      },
      insertRows: (rows) =>
        insert(
          rows,
          rows.map(({ id }) => id),
        ),
      updateRows: update,
      purgeDeleted: async (ids) => {
        await write(() => purgeDeletions(connection, name, ids));
      },
    };
  }

  const block: WriteBlock = {
    ...sourceOf(reading, {
      set: async (key, value) => {
        await write(() => setKeyValue(connection, key, value));
      },
      remove: async (key) => {
        await write(() => removeKeyValue(connection, key));
      },
    }),
    collection,
    write: async () => {
      throw new Error('A write block is open already: use it instead of starting another.');
    },
    reset: async () => {
      for (const table of models.keys()) {
        await writeTable(table, () => connection.run(`DELETE FROM ${table}`));
      }
      await write(() => connection.run('DELETE FROM _deletions'));
      await write(() => connection.run('DELETE FROM _key_values'));
    },
  };

  return {
    block,
    changed,
    close: async () => {
      isOpen = false;
      await Promise.allSettled(underWay);
    },
  };
}
