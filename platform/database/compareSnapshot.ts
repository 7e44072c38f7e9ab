import type { Access } from './access';
import { DIFFERING, incoming, SLICE_ROWS } from './incoming';
import type { TableDefinition } from './tableDefinition';

/** Lists the stored rows that the snapshot lacks or that differ from it. */
const compareStored = ({ name, columns }: TableDefinition, start: number) =>
  `INSERT INTO ${DIFFERING} SELECT '${name}', old.id
   FROM ${name} AS old LEFT JOIN ${incoming(name)} AS new ON new.id = old.id
   WHERE old.rowid > ${start} AND old.rowid <= ${start + SLICE_ROWS} AND (new.id IS NULL
     OR ${columns.map((column) => `old.${column.name} IS NOT new.${column.name}`).join(' OR ')})`;

/** Lists the rows of the snapshot that aren't stored. Both sides have their ids in order, so it takes no slices. */
const findAbsent = ({ name }: TableDefinition) =>
  `INSERT INTO ${DIFFERING} SELECT '${name}', id FROM ${incoming(name)}
   WHERE id NOT IN (SELECT id FROM ${name})`;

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
      connection.all<{ last: number | null }>(`SELECT max(rowid) AS last FROM ${table.name}`),
    );
    for (let start = 0; start < (found?.last ?? 0); start += SLICE_ROWS) {
      await alone((connection) => connection.run(compareStored(table, start)));
    }
    await alone((connection) => connection.run(findAbsent(table)));
  }
}
