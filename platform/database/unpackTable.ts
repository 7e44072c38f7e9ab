import { DOCUMENT, incoming } from './incoming';
import type { Turns } from './loadDocument';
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

/**
 * The rows of a list in a part of the document, as JSON texts. What is no object has no id either, and is
 * refused for that. With a limit on each step, SQLite keeps them apart; else it would write a row anew for
 * each of its members, and read a member anew wherever its conversion names it.
 */
const OBJECTS = `(SELECT iif(entry.type = 'object', entry.value, '{}') AS object
  FROM ${DOCUMENT}, json_each(body, ?) AS entry WHERE part = ? LIMIT -1)`;

/** Fills the incoming table with the rows of a list. */
function unpackSql({ name, columns }: TableDefinition, { read = {}, convert = {} }: UnpackPlan) {
  const values = columns.map(
    (column) => `${read[column.name]?.('object') ?? valueAsItCame(column)} AS ${column.name}`,
  );
  const converted = columns.map((column) => convert[column.name]?.(column.name) ?? column.name);
  return `INSERT INTO ${incoming(name)} SELECT id, ${converted.join(', ')}
    FROM (SELECT ${ID_AS_IT_CAME} AS id, ${values.join(', ')} FROM ${OBJECTS} LIMIT -1) LIMIT -1`;
}

/** Counts the odd ids and the unfit rows after the given one, and what has to be looked up in the document. */
function inspectSql(table: TableDefinition, plan: UnpackPlan): string {
  const misfits = ["id IS NULL OR id < ''", ...table.columns.map(isMisfit)];
  const suspects = disguises(table, plan).map(({ name, looksSo }) => looksSo(name));
  return `SELECT count(*) FILTER (WHERE ${plan.isOddId?.('id') ?? 'false'}) AS oddIds,
      count(*) FILTER (WHERE ${misfits.join(' OR ')}) AS misfits,
      count(*) FILTER (WHERE ${['false', ...suspects].join(' OR ')}) AS suspects
    FROM ${incoming(table.name)} WHERE rowid > ?`;
}

function countDisguisedSql(table: TableDefinition, plan: UnpackPlan): string {
  const isDisguised = disguises(table, plan).map(
    ({ name, kinds }) => `json_type(object, '$.${name}') IN (${kinds})`,
  );
  return `SELECT count(*) AS count FROM ${OBJECTS} WHERE ${isDisguised.join(' OR ')}`;
}

/** What the parts so far have brought for a table. */
export type Came = {
  table: TableDefinition;
  /** Those of its three lists that were there. */
  lists: Set<string>;
  rows: number;
  misfits: number;
  oddIds: number;
};

/** Unpacks a list of a table's rows, after those that have come before, and adds it to the counts. */
export async function unpackRows(
  { run, all }: Turns,
  came: Came,
  plan: UnpackPlan,
  { path, part }: { path: string; part: number },
): Promise<void> {
  const { table, rows: known } = came;
  came.rows += await run(unpackSql(table, plan), [path, part]);
  const [found] = await all<{ misfits: number; oddIds: number; suspects: number }>(
    inspectSql(table, plan),
    [known],
  );
  came.misfits += found?.misfits ?? 0;
  came.oddIds += found?.oddIds ?? 0;
  if (!found?.suspects) return;
  const [disguised] = await all<{ count: number }>(countDisguisedSql(table, plan), [path, part]);
  came.misfits += disguised?.count ?? 0;
}
