import type { Connection } from './driver.types';
import { incoming, indexIncoming, OBJECTS, SLICE_ROWS } from './incoming';
import type { Column, ColumnType, TableDefinition } from './tableDefinition';
import type { UnpackPlan } from './types';

/** A member as it came. True and false pass for numbers, lists and objects for texts: see `DISGUISES`. */
function valueAsItCame({ name, type }: Column): string {
  const member = `'$.${name}'`;
  if (type !== 'boolean') return `object ->> ${member}`;
  const kind = `json_type(object, ${member})`;
  return `CASE ${kind} WHEN 'true' THEN 1 WHEN 'false' THEN 0 WHEN 'null' THEN NULL ELSE ${kind} END`;
}

/** Rows never travel with the layer's own marks. One that has them gets no id, and so is unfit. */
const ID_AS_IT_CAME = `iif(json_type(object, '$._status') IS NULL AND json_type(object, '$._changed') IS NULL,
  object ->> '$.id', NULL)`;

/** SQLite sorts all numbers before all texts: comparing takes less time than asking for the type. */
const IS_OTHER_TYPE: { [Type in ColumnType]: (column: string) => string } = {
  string: (column) => `${column} < ''`,
  number: (column) => `${column} <= -9e999 OR ${column} >= 9e999`,
  boolean: (column) => `${column} NOT IN (0, 1)`,
};

const isMisfit = ({ name, type, isOptional }: Column) =>
  `${isOptional ? '' : `${name} IS NULL OR `}${IS_OTHER_TYPE[type](name)}`;

type Disguise = { looksSo: (column: string) => string; kinds: string };

/** What passes for a value of the column's type once it is unpacked, and its kinds in the document. */
const DISGUISES: { [Type in ColumnType]?: Disguise } = {
  string: { looksSo: (column) => `${column} GLOB '[[{]*'`, kinds: "'object', 'array'" },
  number: { looksSo: (column) => `${column} IN (0, 1)`, kinds: "'true', 'false'" },
};

const disguises = ({ columns }: TableDefinition, { read = {} }: UnpackPlan) =>
  columns.flatMap(({ name, type }) => {
    const disguise = read[name] ? undefined : DISGUISES[type];
    return disguise ? [{ name, ...disguise }] : [];
  });

const OBJECTS_OF_SLICE = `(SELECT object FROM ${OBJECTS} WHERE rowid > ? AND rowid <= ?)`;

/**
 * Fills the incoming table with the rows of a slice. With a limit on both steps, SQLite keeps them
 * apart; else it would read a member anew wherever its conversion names it.
 */
function unpackSql({ name, columns }: TableDefinition, { read = {}, convert = {} }: UnpackPlan) {
  const values = columns.map(
    (column) => `${read[column.name]?.('object') ?? valueAsItCame(column)} AS ${column.name}`,
  );
  const converted = columns.map((column) => convert[column.name]?.(column.name) ?? column.name);
  return `INSERT INTO ${incoming(name)} SELECT id, ${converted.join(', ')}
    FROM (SELECT ${ID_AS_IT_CAME} AS id, ${values.join(', ')} FROM ${OBJECTS_OF_SLICE} LIMIT -1) LIMIT -1`;
}

/** Counts the unfit rows after the given one, and those that have to be looked up in the document. */
function inspectSql(table: TableDefinition, plan: UnpackPlan): string {
  const misfits = ["id IS NULL OR id < ''", ...table.columns.map(isMisfit)];
  const suspects = disguises(table, plan).map(({ name, looksSo }) => looksSo(name));
  return `SELECT count(*) FILTER (WHERE ${misfits.join(' OR ')}) AS misfits,
      count(*) FILTER (WHERE ${['false', ...suspects].join(' OR ')}) AS suspects
    FROM ${incoming(table.name)} WHERE rowid > ?`;
}

function countDisguisedSql(table: TableDefinition, plan: UnpackPlan): string {
  const isDisguised = disguises(table, plan).map(
    ({ name, kinds }) => `json_type(object, '$.${name}') IN (${kinds})`,
  );
  return `SELECT count(*) AS count FROM ${OBJECTS_OF_SLICE} WHERE ${isDisguised.join(' OR ')}`;
}

/** Runs one statement on the writing connection, in a turn of its own. */
export type Turns = Pick<Connection, 'run' | 'all'>;

/**
 * Unpacks a table slice by slice: between two of them the teacher's saves have their turn. Its rows
 * are so many of the objects, after those of other tables. Gives how many are unfit.
 */
export async function unpackTable(
  { run, all }: Turns,
  table: TableDefinition,
  plan: UnpackPlan,
  { after, rows }: { after: number; rows: number },
): Promise<number> {
  if (rows === 0) return 0;
  let misfits = 0;
  for (let start = 0; start < rows; start += SLICE_ROWS) {
    const slice = [after + start, after + Math.min(start + SLICE_ROWS, rows)];
    await run(unpackSql(table, plan), slice);
    const [found] = await all<{ misfits: number; suspects: number }>(inspectSql(table, plan), [
      start,
    ]);
    misfits += found?.misfits ?? 0;
    if (!found?.suspects) continue;
    const [disguised] = await all<{ count: number }>(countDisguisedSql(table, plan), slice);
    misfits += disguised?.count ?? 0;
  }
  await run(indexIncoming(table.name));
  return misfits;
}
