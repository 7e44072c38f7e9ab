import type { Access } from './access';
import { UnreadableDocumentError } from './errors';
import { incoming, ROWS_TAKEN_OUT, SLICE_ROWS } from './incoming';
import type { Column, TableDefinition } from './tableDefinition';
import type { Download, UnpackedTable, UnpackPlan } from './types';

const DOCUMENT = incoming('document');
const PIECES = incoming('pieces');
/** The rows of one table, taken out of the document. */
const OBJECTS = incoming('objects');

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

/** The next slice of the rows that were taken out, as `value`. */
const nextRows = (start: number) =>
  `(SELECT value FROM ${OBJECTS} WHERE rowid > ${start} AND rowid <= ${start + SLICE_ROWS})`;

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

const LISTS = ['created', 'updated', 'deleted'] as const;
type ListLengths = Record<(typeof LISTS)[number], number>;

const NO_FAULTS = { misfits: 0, repeated: 0 };

type Inspected = { misfits: number; suspects: number; repeated: number };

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
   * Fills the table's incoming table with its next rows. The steps are kept apart, or SQLite would
   * read a row's text anew for each of its columns.
   */
  function unpackSql({ name, columns }: TableDefinition, plan: UnpackPlan, start: number): string {
    const { read = {}, convert = {} } = plan;
    const values = columns.map(
      (column) => `${read[column.name]?.('object') ?? valueAsItCame(column)} AS ${column.name}`,
    );
    const converted = columns.map((column) => convert[column.name]?.(column.name) ?? column.name);
    return `WITH objects AS MATERIALIZED (SELECT jsonb(value) AS object FROM ${nextRows(start)}),
        came AS MATERIALIZED (SELECT object ->> '$.id' AS id, ${values.join(', ')} FROM objects)
      INSERT INTO ${incoming(name)} SELECT id, ${converted.join(', ')} FROM came`;
  }

  function inspectSql({ name, columns }: TableDefinition, plan: UnpackPlan, start: number): string {
    const misfits = ["typeof(id) <> 'text'", ...columns.map(isMisfit)];
    const suspects = plainTexts({ name, columns }, plan).map(looksLikeJson);
    return `SELECT count(*) FILTER (WHERE ${misfits.join(' OR ')}) AS misfits,
        count(*) FILTER (WHERE ${['false', ...suspects].join(' OR ')}) AS suspects,
        count(*) FILTER (WHERE id IN (SELECT id FROM ${incoming('deleted')} WHERE table_name = '${name}')
          OR EXISTS (SELECT 1 FROM ${incoming(name)} AS earlier
            WHERE earlier.id = new.id AND earlier.rowid < new.rowid)) AS repeated
      FROM ${incoming(name)} AS new WHERE rowid > ${start}`;
  }

  /** Lists and objects where text belongs: once unpacked they pass for text, so they are looked up. */
  async function countDisguised(table: TableDefinition, plan: UnpackPlan, start: number) {
    const isDisguised = plainTexts(table, plan)
      .map((column) => `json_type(value, '$.${column}') IN ('object', 'array')`)
      .join(' OR ');
    const [found] = await sql<{ count: number }>(
      `SELECT count(*) AS count FROM ${nextRows(start)} WHERE ${isDisguised}`,
    );
    return found?.count ?? 0;
  }

  /** Takes a table's rows out of the document, so that the slices needn't look into it. */
  async function takeOut(table: string, { path }: UnpackPlan, lengths: ListLengths) {
    await run('CREATE TEMP TABLE incoming_objects (value TEXT)');
    for (const list of ['created', 'updated'] as const) {
      for (let start = 0; start < lengths[list]; start += ROWS_TAKEN_OUT) {
        await run(
          `INSERT INTO ${OBJECTS} SELECT value FROM ${DOCUMENT}, json_each(body, '${path}.${table}.${list}')
           LIMIT ${ROWS_TAKEN_OUT} OFFSET ${start}`,
        );
      }
    }
  }

  /** Unpacks a table slice by slice: between two of them the teacher's saves have their turn. */
  async function unpackTable(table: TableDefinition, plan: UnpackPlan, lengths: ListLengths) {
    const total = { ...NO_FAULTS };
    const rows = lengths.created + lengths.updated;
    if (rows === 0) return total;
    await takeOut(table.name, plan, lengths);
    for (let start = 0; start < rows; start += SLICE_ROWS) {
      await run(unpackSql(table, plan, start));
      const [found] = await sql<Inspected>(inspectSql(table, plan, start));
      const { misfits = 0, suspects = 0, repeated = 0 } = found ?? {};
      const disguised = suspects > 0 ? await countDisguised(table, plan, start) : 0;
      total.misfits += misfits + disguised;
      total.repeated += repeated;
    }
    await run(`DROP TABLE ${OBJECTS}`);
    return total;
  }

  /**
   * How long the lists of each table are; none for a table that lacks one. They are counted in one row
   * of one statement, since SQLite copies the whole document for each row that looks into it.
   */
  async function countLists(path: string): Promise<(ListLengths | null)[]> {
    const lengths = tables.flatMap(({ name }) =>
      LISTS.map((list) => {
        const place = `body, '${path}.${name}.${list}'`;
        return `iif(json_type(${place}) IS 'array', json_array_length(${place}), NULL) AS ${name}_${list}`;
      }),
    );
    const [found = {}] = await sql<{ [list: string]: number | null }>(
      `SELECT ${lengths.join(', ')} FROM ${DOCUMENT}`,
    );
    return tables.map(({ name }) => {
      const [created, updated, deleted] = LISTS.map((list) => found[`${name}_${list}`] ?? null);
      const isWhole = created != null && updated != null && deleted != null;
      return isWhole ? { created, updated, deleted } : null;
    });
  }

  async function unpack(plan: UnpackPlan): Promise<UnpackedTable[]> {
    const lengths = await countLists(plan.path);
    const unpacked: UnpackedTable[] = [];
    for (const [index, { name }] of tables.entries()) {
      if (!lengths[index]?.deleted) continue;
      await run(
        `INSERT INTO ${incoming('deleted')} SELECT '${name}', value
         FROM ${DOCUMENT}, json_each(body, '${plan.path}.${name}.deleted')`,
      );
    }
    for (const [index, table] of tables.entries()) {
      const came = lengths[index] ?? null;
      const faults = came ? await unpackTable(table, plan, came) : NO_FAULTS;
      const rows = came ? came.created + came.updated : 0;
      unpacked.push({ table: table.name, isMissing: came === null, rows, ...faults });
    }
    await run(`DROP TABLE ${DOCUMENT}`);
    return unpacked;
  }

  return { load, sql, unpack };
}
