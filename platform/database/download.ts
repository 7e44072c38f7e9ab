import type { Access } from './createDatabase';
import { UnreadableDocumentError } from './errors';
import { incoming } from './incoming';
import type { Column, TableDefinition } from './tableDefinition';
import type { Download, UnpackedTable, UnpackPlan } from './types';

const DOCUMENT = incoming('document');
const PIECES = incoming('pieces');

/** The SQL of a member as it came, told apart where SQLite would take true for 1. */
function valueAsItCame({ name, type }: Column): string {
  const member = `'$.${name}'`;
  const kind = `json_type(object, ${member})`;
  if (type === 'string') return `object ->> ${member}`;
  if (type === 'number') {
    return `iif(${kind} IN ('true', 'false'), ${kind}, object ->> ${member})`;
  }
  return `CASE ${kind} WHEN 'true' THEN 1 WHEN 'false' THEN 0 WHEN 'null' THEN NULL ELSE ${kind} END`;
}

const rowsOf = (path: string) =>
  ['created', 'updated'].map((list) => `json_each(body, '${path}.${list}')`);

const SQL_KINDS = { string: ['text'], number: ['integer', 'real'], boolean: ['integer'] };

function isMisfit({ name, type, isOptional }: Column): string {
  const kinds = isOptional ? [...SQL_KINDS[type], 'null'] : SQL_KINDS[type];
  const isOtherKind = `typeof(${name}) NOT IN (${kinds.map((kind) => `'${kind}'`).join(', ')})`;
  return type === 'number' ? `${isOtherKind} OR abs(${name}) = 9e999` : isOtherKind;
}

/** The text columns that are stored as they came. */
const plainTexts = ({ columns }: TableDefinition, { read = {}, convert = {} }: UnpackPlan) =>
  columns
    .filter(({ name, type }) => type === 'string' && !read[name] && !convert[name])
    .map(({ name }) => name);

const looksLikeJson = (column: string) => `substr(${column}, 1, 1) IN ('{', '[')`;

type Inspected = {
  rows: number;
  misfits: number;
  suspects: number;
  repeated: number;
  isWhole: 0 | 1;
};

/** The layer's side of a large answer: see `Download`. */
export function makeDownload({ alone }: Access, tables: readonly TableDefinition[]): Download {
  const run = (sql: string) => alone((connection) => connection.run(sql));

  async function sql<Row>(select: string, parameters: Parameters<Download['sql']>[1] = []) {
    return alone((connection) => connection.all<Row>(select, parameters));
  }

  async function load(pieces: Parameters<Download['load']>[0]) {
    // An earlier download may have broken off and left its pieces.
    await alone((connection) =>
      connection.runAll([
        `DROP TABLE IF EXISTS ${DOCUMENT}`,
        `DROP TABLE IF EXISTS ${PIECES}`,
        'CREATE TEMP TABLE incoming_pieces (position INTEGER PRIMARY KEY, piece BLOB)',
      ]),
    );
    for await (const piece of pieces) {
      await alone((connection) =>
        connection.run(`INSERT INTO ${PIECES} (piece) VALUES (?)`, [piece]),
      );
    }
    try {
      await run(
        `CREATE TEMP TABLE incoming_document AS SELECT jsonb(group_concat(piece, '')) AS body
         FROM (SELECT piece FROM ${PIECES} ORDER BY position)`,
      );
    } catch (error) {
      throw new UnreadableDocumentError(error);
    } finally {
      await run(`DROP TABLE ${PIECES}`);
    }
  }

  /**
   * Fills the table's incoming table with the rows of both lists. The steps are kept apart, or SQLite
   * would read a row's text anew for each of its columns.
   */
  function unpackSql({ name, columns }: TableDefinition, plan: UnpackPlan): string {
    const { read = {}, convert = {} } = plan;
    const objects = rowsOf(`${plan.path}.${name}`).map(
      (rows) => `SELECT jsonb(value) AS object FROM ${DOCUMENT}, ${rows}`,
    );
    const values = columns.map(
      (column) => `${read[column.name]?.('object') ?? valueAsItCame(column)} AS ${column.name}`,
    );
    const converted = columns.map((column) => convert[column.name]?.(column.name) ?? column.name);
    return `WITH objects AS MATERIALIZED (${objects.join(' UNION ALL ')}),
        came AS MATERIALIZED (SELECT object ->> '$.id' AS id, ${values.join(', ')} FROM objects)
      INSERT INTO ${incoming(name)} SELECT id, ${converted.join(', ')} FROM came`;
  }

  function inspectSql({ name, columns }: TableDefinition, plan: UnpackPlan): string {
    const isList = ['created', 'updated', 'deleted'].map(
      (list) => `json_type(body, '${plan.path}.${name}.${list}') IS 'array'`,
    );
    const misfits = ["typeof(id) <> 'text'", ...columns.map(isMisfit)];
    const suspects = plainTexts({ name, columns }, plan).map(looksLikeJson);
    return `SELECT '${name}' AS name, count(*) AS rows,
        count(*) FILTER (WHERE ${misfits.join(' OR ')}) AS misfits,
        count(*) FILTER (WHERE ${['false', ...suspects].join(' OR ')}) AS suspects,
        count(*) - count(DISTINCT id) + (SELECT count(*) FROM ${incoming('deleted')} AS gone
          WHERE table_name = '${name}' AND EXISTS (SELECT 1 FROM ${incoming(name)} AS new WHERE new.id = gone.id)) AS repeated,
        (SELECT ${isList.join(' AND ')} FROM ${DOCUMENT}) AS isWhole
      FROM ${incoming(name)}`;
  }

  /** Lists and objects where text belongs: once unpacked they pass for text, so they are looked up. */
  async function countDisguised(table: TableDefinition, plan: UnpackPlan): Promise<number> {
    const isDisguised = plainTexts(table, plan)
      .map((column) => `json_type(value, '$.${column}') IN ('object', 'array')`)
      .join(' OR ');
    const counts = rowsOf(`${plan.path}.${table.name}`).map(
      (rows) => `SELECT count(*) AS count FROM ${DOCUMENT}, ${rows} WHERE ${isDisguised}`,
    );
    const found = await sql<{ count: number }>(counts.join(' UNION ALL '));
    return found.reduce((sum, { count }) => sum + count, 0);
  }

  async function unpack(plan: UnpackPlan): Promise<UnpackedTable[]> {
    const deletions = tables.map(
      ({ name }) =>
        `INSERT INTO ${incoming('deleted')}
         SELECT '${name}', value FROM ${DOCUMENT}, json_each(body, '${plan.path}.${name}.deleted')`,
    );
    const rows = tables.map((table) => unpackSql(table, plan));
    await alone((connection) => connection.runAll([...deletions, ...rows]));

    const found = await sql<Inspected>(
      tables.map((table) => inspectSql(table, plan)).join(' UNION ALL '),
    );
    const unpacked: UnpackedTable[] = [];
    for (const [index, table] of tables.entries()) {
      const {
        rows: count = 0,
        misfits = 0,
        suspects = 0,
        repeated = 0,
        isWhole,
      } = found[index] ?? {};
      const disguised = suspects > 0 ? await countDisguised(table, plan) : 0;
      unpacked.push({
        table: table.name,
        isMissing: !isWhole,
        rows: count,
        misfits: misfits + disguised,
        repeated,
      });
    }
    await run(`DROP TABLE ${DOCUMENT}`);
    return unpacked;
  }

  return { load, sql, unpack };
}
