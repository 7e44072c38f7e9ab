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
  const kind = `json_type(value, ${member})`;
  if (type === 'string') return `value ->> ${member}`;
  if (type === 'number') {
    return `iif(${kind} IN ('true', 'false'), ${kind}, value ->> ${member})`;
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

/** The layer's side of a large answer: see `Download`. */
export function makeDownload({ alone }: Access, tables: readonly TableDefinition[]): Download {
  const run = (sql: string) => alone((connection) => connection.run(sql));

  async function sql<Row>(select: string, parameters: Parameters<Download['sql']>[1] = []) {
    return alone((connection) => connection.all<Row>(select, parameters));
  }

  async function load(pieces: Parameters<Download['load']>[0]) {
    await run(`DROP TABLE IF EXISTS ${DOCUMENT}`);
    await run('CREATE TEMP TABLE incoming_pieces (position INTEGER PRIMARY KEY, piece BLOB)');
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

  /** Texts that came as lists or objects look like texts once unpacked, so only those are looked up again. */
  async function countDisguised({ name, columns }: TableDefinition, path: string) {
    const suspects: string[] = [];
    for (const column of columns) {
      const [row] = await sql<{ found: number }>(
        `SELECT EXISTS (SELECT 1 FROM ${incoming(name)} WHERE substr(${column.name}, 1, 1) IN ('{', '[')) AS found`,
      );
      if (row?.found) suspects.push(column.name);
    }
    if (suspects.length === 0) return 0;
    const isDisguised = suspects
      .map((column) => `json_type(value, '$.${column}') IN ('object', 'array')`)
      .join(' OR ');
    const counts = rowsOf(path).map(
      (rows) => `SELECT count(*) AS count FROM ${DOCUMENT}, ${rows} WHERE ${isDisguised}`,
    );
    const found = await sql<{ count: number }>(counts.join(' UNION ALL '));
    return found.reduce((sum, { count }) => sum + count, 0);
  }

  async function unpackTable(
    table: TableDefinition,
    { path: changes, read = {}, convert = {} }: UnpackPlan,
  ): Promise<UnpackedTable> {
    const { name, columns } = table;
    const path = `${changes}.${name}`;
    const came = columns.map(
      (column) => `${read[column.name]?.('value') ?? valueAsItCame(column)} AS ${column.name}`,
    );
    const selects = rowsOf(path).map(
      (rows) => `SELECT value ->> '$.id' AS id, ${came.join(', ')} FROM ${DOCUMENT}, ${rows}`,
    );
    const converted = columns.map((column) => convert[column.name]?.(column.name) ?? column.name);
    await run(
      `INSERT INTO ${incoming(name)} SELECT id, ${converted.join(', ')} FROM (${selects.join(' UNION ALL ')})`,
    );
    await run(
      `INSERT INTO ${incoming('deleted')}
       SELECT '${name}', value FROM ${DOCUMENT}, json_each(body, '${path}.deleted')`,
    );
    const isList = ['created', 'updated', 'deleted'].map(
      (list) => `json_type(body, '${path}.${list}') IS 'array'`,
    );
    const [counts] = await sql<{ rows: number; misfits: number; repeated: number; isWhole: 0 | 1 }>(
      `SELECT count(*) AS rows,
         count(*) FILTER (WHERE ${["typeof(id) <> 'text'", ...columns.map(isMisfit)].join(' OR ')}) AS misfits,
         count(*) - count(DISTINCT id) + (SELECT count(*) FROM ${incoming('deleted')} AS gone
           WHERE table_name = '${name}' AND EXISTS (SELECT 1 FROM ${incoming(name)} AS new WHERE new.id = gone.id)) AS repeated,
         (SELECT ${isList.join(' AND ')} FROM ${DOCUMENT}) AS isWhole
       FROM ${incoming(name)}`,
    );
    if (!counts) throw new Error('SQLite gave no counts.');
    const plain = columns.filter(
      (column) => column.type === 'string' && !read[column.name] && !convert[column.name],
    );
    const disguised = await countDisguised({ name, columns: plain }, path);
    return {
      table: name,
      isMissing: counts.isWhole === 0,
      rows: counts.rows,
      misfits: counts.misfits + disguised,
      repeated: counts.repeated,
    };
  }

  return {
    load,
    sql,
    unpack: async (plan) => {
      const unpacked: UnpackedTable[] = [];
      for (const table of tables) unpacked.push(await unpackTable(table, plan));
      await run(`DROP TABLE ${DOCUMENT}`);
      return unpacked;
    },
  };
}
