import { DOCUMENT, incoming, OBJECTS, ROWS_TAKEN_OUT, SLICE_ROWS } from './incoming';
import type { TableDefinition } from './tableDefinition';
import type { Turns } from './unpackTable';

/** What the document brings for a table. One that lacks one of its three lists counts as empty. */
type Sent = {
  table: TableDefinition;
  isMissing: boolean;
  rows: number;
  deleted: number;
  /** How many of the objects stand before those of this table. */
  after: number;
};

async function readLengths(
  { all }: Turns,
  tables: readonly TableDefinition[],
  path: string,
): Promise<Sent[]> {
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
    if (isMissing) return { table, isMissing, rows: 0, deleted: 0, after: 0 };
    return { table, isMissing, rows: created + updated, deleted, after: 0 };
  });
}

/** The entries of the lists at the given places, one list after the other. */
const entriesOf = (places: readonly string[] | { [table: string]: string }) =>
  `${DOCUMENT} CROSS JOIN json_each('${JSON.stringify(places)}') AS list
     CROSS JOIN json_each(body, list.value) AS entry`;

/**
 * Takes all rows out of the document, so that unpacking them slice by slice needn't look into it: SQLite
 * copies it for each statement that does, and for each list whose entries it writes. So the large tables
 * come first, and the document is small without them.
 */
export async function takeOutRows(
  turns: Turns,
  tables: readonly TableDefinition[],
  path: string,
): Promise<Sent[]> {
  const { run } = turns;
  const sent = await readLengths(turns, tables, path);
  let taken = 0;

  async function takeOut(some: readonly Sent[], places: readonly string[]): Promise<void> {
    const first = taken;
    for (const each of some) {
      each.after = taken;
      taken += each.rows;
    }
    for (let start = 0; start < taken - first; start += ROWS_TAKEN_OUT) {
      // What is no object has no id either, and is refused for that.
      await run(
        `INSERT INTO ${OBJECTS} SELECT iif(entry.type = 'object', entry.value, '{}')
         FROM ${entriesOf(places)} LIMIT ${ROWS_TAKEN_OUT} OFFSET ${start}`,
      );
    }
  }
  const placesOf = (some: readonly Sent[]) =>
    some.flatMap(({ table: { name } }) => [`${path}.${name}.created`, `${path}.${name}.updated`]);

  await run('CREATE TEMP TABLE incoming_objects (object TEXT)');
  const large = sent.filter(({ rows }) => rows > SLICE_ROWS);
  if (large.length > 0) {
    const places = placesOf(large);
    await takeOut(large, places);
    const removed = places.map((place) => `'${place}'`).join(', ');
    await run(`UPDATE ${DOCUMENT} SET body = jsonb_remove(body, ${removed})`);
  }
  const small = sent.filter(({ rows }) => rows > 0 && rows <= SLICE_ROWS);
  await takeOut(small, placesOf(small));

  const deleted = sent
    .filter((each) => each.deleted > 0)
    .map(({ table: { name } }) => [name, `${path}.${name}.deleted`]);
  if (deleted.length > 0) {
    await run(
      `INSERT INTO ${incoming('deleted')} SELECT list.key, entry.value
       FROM ${entriesOf(Object.fromEntries(deleted))}`,
    );
  }
  await run(`DROP TABLE ${DOCUMENT}`);
  return sent;
}
