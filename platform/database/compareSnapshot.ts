import type { Access } from './access';
import { DIFFERING, incoming, SLICE_ROWS } from './incoming';
import type { TableDefinition } from './tableDefinition';

const inSlice = (table: string, start: number) =>
  `${table}.rowid > ${start} AND ${table}.rowid <= ${start + SLICE_ROWS}`;

/** Lists the stored rows that the snapshot lacks or that differ from it. */
const compareStored = ({ name, columns }: TableDefinition, start: number) =>
  `INSERT INTO ${DIFFERING} SELECT '${name}', old.id
   FROM ${name} AS old LEFT JOIN ${incoming(name)} AS new ON new.id = old.id
   WHERE ${inSlice('old', start)} AND (new.id IS NULL
     OR ${columns.map((column) => `old.${column.name} IS NOT new.${column.name}`).join(' OR ')})`;

const findAbsent = ({ name }: TableDefinition, start: number) =>
  `INSERT INTO ${DIFFERING} SELECT '${name}', new.id FROM ${incoming(name)} AS new
   WHERE ${inSlice('new', start)} AND NOT EXISTS (SELECT 1 FROM ${name} AS old WHERE old.id = new.id)`;

/**
 * Finds the rows that may differ from the snapshot in the incoming tables, so that applying it takes
 * no longer than the differences are many. It goes slice by slice: in between, the teacher's saves
 * have their turns.
 */
export async function compareSnapshot(
  { alone }: Access,
  tables: readonly TableDefinition[],
): Promise<void> {
  for (const table of tables) {
    const [found] = await alone((connection) =>
      connection.all<{ last: number | null }>(
        `SELECT max(last) AS last FROM (SELECT max(rowid) AS last FROM ${table.name}
           UNION ALL SELECT max(rowid) FROM ${incoming(table.name)})`,
      ),
    );
    for (let start = 0; start < (found?.last ?? 0); start += SLICE_ROWS) {
      await alone((connection) =>
        connection.runAll([compareStored(table, start), findAbsent(table, start)]),
      );
    }
  }
}
