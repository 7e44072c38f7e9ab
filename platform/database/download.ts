import type { Access } from './access';
import type { Connection } from './driver.types';
import { DOCUMENT, incoming, indexIncoming } from './incoming';
import { loadDocument, PIECES } from './loadDocument';
import type { TableDefinition } from './tableDefinition';
import type { Download, UnpackedTable, UnpackPlan } from './types';
import { type Came, unpackRows } from './unpackTable';

const LISTS = ['created', 'updated', 'deleted'];

type List = { name: string; list: string; path: string; length: number };

/** The lists that a part of the document has for its tables. */
const LISTS_OF_PART = `SELECT tables.key AS name, lists.key AS list, lists.fullkey AS path,
    json_array_length(body, lists.fullkey) AS length
  FROM ${DOCUMENT}, json_each(body, ?) AS tables, json_each(body, tables.fullkey) AS lists
  WHERE part = ? AND lists.type = 'array' AND lists.key IN ('${LISTS.join("', '")}')`;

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
        'CREATE TEMP TABLE incoming_document (part INTEGER PRIMARY KEY, body BLOB)',
        'CREATE TEMP TABLE incoming_pieces (position INTEGER PRIMARY KEY, piece BLOB)',
      ]),
    );
    await loadDocument({ run, all }, pieces);
  }

  async function unpackPart(came: readonly Came[], plan: UnpackPlan, part: number) {
    const lists = await all<List>(LISTS_OF_PART, [plan.path, part]);
    for (const { name, list, path, length } of lists) {
      const into = came.find(({ table }) => table.name === name);
      if (!into) continue;
      into.lists.add(list);
      if (length === 0) continue;
      if (list === 'deleted') {
        await run(
          `INSERT INTO ${incoming('deleted')} SELECT ?, entry.value
           FROM ${DOCUMENT}, json_each(body, ?) AS entry WHERE part = ?`,
          [name, path, part],
        );
      } else {
        await unpackRows({ run, all }, into, plan, { path, part });
      }
    }
    await run(`DELETE FROM ${DOCUMENT} WHERE part = ?`, [part]);
  }

  /** How many rows have an id that came before or is also listed as deleted. */
  async function countRepeated(table: string): Promise<number> {
    const isDeleted = `id IN (SELECT id FROM ${incoming('deleted')} WHERE table_name = '${table}')`;
    const [found] = await all<{ count: number }>(
      `SELECT (SELECT count(id) FROM ${incoming(table)})
        - (SELECT count(DISTINCT id) FROM ${incoming(table)} WHERE NOT ${isDeleted}) AS count`,
    );
    return found?.count ?? 0;
  }

  async function unpack(plan: UnpackPlan): Promise<UnpackedTable[]> {
    const came = tables.map(
      (table): Came => ({ table, lists: new Set(), rows: 0, misfits: 0, oddIds: 0 }),
    );
    const parts = await all<{ part: number }>(`SELECT part FROM ${DOCUMENT} ORDER BY part`);
    for (const { part } of parts) await unpackPart(came, plan, part);

    const unpacked: UnpackedTable[] = [];
    for (const { table, lists, ...counts } of came) {
      // Made once all rows are there: with each part, the phone would write most of it anew.
      if (counts.rows > 0) await run(indexIncoming(table.name));
      const repeated = counts.rows > 0 ? await countRepeated(table.name) : 0;
      const isMissing = lists.size < LISTS.length;
      unpacked.push({ table: table.name, isMissing, ...counts, repeated });
    }
    return unpacked;
  }

  return { load, sql: all, unpack };
}
