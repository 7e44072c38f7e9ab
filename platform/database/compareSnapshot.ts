import type { Access } from './access';
import { DIFFERING, incoming, SLICE_ROWS } from './incoming';
import type { TableDefinition } from './tableDefinition';

/** Lists those of the stored rows in a slice that the snapshot lacks or that differ from it. */
const compareStored = ({ name, columns }: TableDefinition) =>
  `INSERT INTO ${DIFFERING} SELECT '${name}', old.id
   FROM ${name} AS old LEFT JOIN ${incoming(name)} AS new ON new.id = old.id
   WHERE old.rowid > ? AND old.rowid <= ? AND (new.id IS NULL
     OR ${columns.map((column) => `old.${column.name} IS NOT new.${column.name}`).join(' OR ')})`;

/** Lists the rows of the snapshot that aren't stored. The ids of both stand in order, so it takes little time. */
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
  const ends = tables.map(({ name }) => `(SELECT max(rowid) FROM ${name}) AS ${name}`);
  const [lastRows = {}] = await alone((connection) =>
    connection.all<{ [table: string]: number | null }>(`SELECT ${ends.join(', ')}`),
  );
  for (const table of tables) {
    for (let start = 0; start < (lastRows[table.name] ?? 0); start += SLICE_ROWS) {
      await alone((connection) =>
        connection.run(compareStored(table), [start, start + SLICE_ROWS]),
      );
    }
    await alone((connection) => connection.run(findAbsent(table)));
  }
}
