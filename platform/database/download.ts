import type { Access } from './access';
import type { Connection } from './driver.types';
import { UnreadableDocumentError } from './errors';
import { DOCUMENT, incoming, OBJECTS } from './incoming';
import type { TableDefinition } from './tableDefinition';
import { takeOutRows } from './takeOutRows';
import type { Download, UnpackedTable, UnpackPlan } from './types';
import { unpackTable } from './unpackTable';

const PIECES = incoming('pieces');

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
    for await (const piece of pieces) {
      await run(`INSERT INTO ${PIECES} (piece) VALUES (?)`, [piece]);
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

  /** How many rows of each table have an id that came before or is also listed as deleted. */
  async function countRepeated(): Promise<{ [table: string]: number }> {
    const counts = tables.map(({ name }) => {
      const isDeleted = `id IN (SELECT id FROM ${incoming('deleted')} WHERE table_name = '${name}')`;
      return `(SELECT count(id) FROM ${incoming(name)})
        - (SELECT count(DISTINCT id) FROM ${incoming(name)} WHERE NOT ${isDeleted}) AS ${name}`;
    });
    const [found = {}] = await all<{ [table: string]: number }>(`SELECT ${counts.join(', ')}`);
    return found;
  }

  async function unpack(plan: UnpackPlan): Promise<UnpackedTable[]> {
    const sent = await takeOutRows({ run, all }, tables, plan.path);
    const misfits = new Map<TableDefinition, number>();
    for (const each of sent) {
      misfits.set(each.table, await unpackTable({ run, all }, each.table, plan, each));
    }
    await run(`DROP TABLE ${OBJECTS}`);
    const repeated = await countRepeated();
    return sent.map(({ table, isMissing, rows }) => ({
      table: table.name,
      isMissing,
      rows,
      misfits: misfits.get(table) ?? 0,
      repeated: repeated[table.name] ?? 0,
    }));
  }

  return { load, sql: all, unpack };
}
