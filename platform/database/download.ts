import type { Access } from './access';
import type { Connection } from './driver.types';
import { UnreadableDocumentError } from './errors';
import { incoming, OBJECTS, ROWS_TAKEN_OUT } from './incoming';
import type { TableDefinition } from './tableDefinition';
import type { Download, UnpackedTable, UnpackPlan } from './types';
import { unpackTable } from './unpackTable';

const DOCUMENT = incoming('document');
const PIECES = incoming('pieces');

/** What the document brings for a table. One that lacks one of its three lists counts as empty. */
type Sent = { table: TableDefinition; isMissing: boolean; rows: number; deleted: number };

/**
 * The entries of the lists at the given places, one list after the other. SQLite copies the document
 * once for each statement that looks into it, and in another order of the joins once for each list.
 */
const entriesOf = (places: readonly string[] | { [table: string]: string }) =>
  `${DOCUMENT} CROSS JOIN json_each('${JSON.stringify(places)}') AS list
     CROSS JOIN json_each(body, list.value) AS entry`;

/** The layer's side of a large answer: see `Download`. */
export function makeDownload({ alone }: Access, tables: readonly TableDefinition[]): Download {
  const run: Connection['run'] = (sql, parameters) =>
    alone((connection) => connection.run(sql, parameters));
  const all: Connection['all'] = (sql, parameters) =>
    alone((connection) => connection.all(sql, parameters));

  async function load(pieces: Parameters<Download['load']>[0]) {
    // An earlier download may have broken off and left its pieces.
    await alone((connection) =>
      connection.runAll([
        `DROP TABLE IF EXISTS ${DOCUMENT}`,
        `DROP TABLE IF EXISTS ${PIECES}`,
        'CREATE TEMP TABLE incoming_pieces (position INTEGER PRIMARY KEY, piece BLOB)',
      ]),
    );
    for await (const piece of pieces)
      await run(`INSERT INTO ${PIECES} (piece) VALUES (?)`, [piece]);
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

  async function readLengths(path: string): Promise<Sent[]> {
    const lengths = tables.map(({ name }) => {
      const ofLists = ['created', 'updated', 'deleted'].map((list) => {
        const place = `body, '${path}.${name}.${list}'`;
        return `iif(json_type(${place}) IS 'array', json_array_length(${place}), NULL)`;
      });
      return `json_array(${ofLists.join(', ')}) AS ${name}`;
    });
    const [found = {}] = await all<{ [table: string]: string }>(
      `SELECT ${lengths.join(', ')} FROM ${DOCUMENT}`,
    );
    return tables.map((table) => {
      const [created, updated, deleted] = JSON.parse(found[table.name] ?? '[]');
      const isMissing = created == null || updated == null || deleted == null;
      if (isMissing) return { table, isMissing, rows: 0, deleted: 0 };
      return { table, isMissing, rows: created + updated, deleted };
    });
  }

  /** Takes the rows out of the document, so that unpacking them slice by slice needn't look into it. */
  async function takeOut(places: readonly string[], rows: number): Promise<void> {
    await run('CREATE TEMP TABLE incoming_objects (object TEXT)');
    for (let start = 0; start < rows; start += ROWS_TAKEN_OUT) {
      // What is no object has no id either, and is refused for that.
      await run(
        `INSERT INTO ${OBJECTS} SELECT iif(entry.type = 'object', entry.value, '{}')
         FROM ${entriesOf(places)} LIMIT ${ROWS_TAKEN_OUT} OFFSET ${start}`,
      );
    }
  }

  async function unpack(plan: UnpackPlan): Promise<UnpackedTable[]> {
    const sent = await readLengths(plan.path);
    const placeOf = ({ table }: Sent, list: string) => `${plan.path}.${table.name}.${list}`;
    const withDeleted = sent.filter(({ deleted }) => deleted > 0);
    if (withDeleted.length > 0) {
      const places = withDeleted.map((of) => [of.table.name, placeOf(of, 'deleted')]);
      await run(
        `INSERT INTO ${incoming('deleted')} SELECT list.key, entry.value
         FROM ${entriesOf(Object.fromEntries(places))}`,
      );
    }
    const withRows = sent.filter(({ rows }) => rows > 0);
    await takeOut(
      withRows.flatMap((of) => [placeOf(of, 'created'), placeOf(of, 'updated')]),
      withRows.reduce((sum, { rows }) => sum + rows, 0),
    );
    await run(`DROP TABLE ${DOCUMENT}`);

    const unpacked: UnpackedTable[] = [];
    let after = 0;
    for (const { table, isMissing, rows } of sent) {
      const faults = await unpackTable({ run, all }, table, plan, { after, upTo: after + rows });
      unpacked.push({ table: table.name, isMissing, rows, ...faults });
      after += rows;
    }
    await run(`DROP TABLE ${OBJECTS}`);
    return unpacked;
  }

  return { load, sql: all, unpack };
}
