import type { Access } from './access';
import { applySnapshot } from './applySnapshot';
import { compareSnapshot } from './compareSnapshot';
import { makeDownload } from './download';
import { dropIncomingTables, fillIncomingTables, makeIncomingTables } from './incoming';
import { collectChanges, confirmChanges } from './localChanges';
import { readKeyValue } from './reading';
import type { Schema } from './setUp';
import type { TableDefinition } from './tableDefinition';
import type { Exchange } from './types';
import { setKeyValue } from './writing';

/** Under this key stands the time of the last snapshot, by the server's clock. */
export const LAST_PULLED_AT = '_last_pulled_at';

/** Takes the snapshot in and gives its timestamp. */
async function pullAndApply(
  access: Access,
  schemaVersion: number,
  tables: readonly TableDefinition[],
  { pull, reconcile }: Exchange,
): Promise<number> {
  const lastPulledAt = await readKeyValue<number>(access.read, LAST_PULLED_AT);
  const isFirst = lastPulledAt === null;
  try {
    await access.alone(async (connection) => {
      await connection.renewTemporary?.(isFirst);
      await makeIncomingTables(connection, tables);
    });
    const { timestamp, changes } = await pull({
      lastPulledAt,
      schemaVersion,
      download: makeDownload(access, tables),
    });
    if (changes !== 'download') {
      await access.alone((connection) => fillIncomingTables(connection, tables, changes));
    }
    await compareSnapshot(access, tables);
    await access.write(async (block, connection, changed) => {
      await reconcile?.(block, timestamp);
      for (const table of await applySnapshot(connection, tables)) changed.add(table);
      await setKeyValue(connection, LAST_PULLED_AT, timestamp);
    });
    return timestamp;
  } finally {
    await access.alone(
      (connection) =>
        connection.renewTemporary?.(isFirst) ?? dropIncomingTables(connection, tables),
    );
  }
}

/** One exchange at a time: `Exchange` tells its steps. */
export function makeSynchroniser(access: Access, schema: Schema) {
  let isRunning = false;

  return async function synchronise(exchange: Exchange): Promise<void> {
    if (isRunning) throw new Error('This database is being synchronised already.');
    isRunning = true;
    try {
      const tables = schema.tables.filter(({ name }) => exchange.tables.includes(name));
      const timestamp = await pullAndApply(access, schema.version, tables, exchange);
      await exchange.afterPull?.();
      const changes = await collectChanges(access.read, tables);
      await exchange.push(changes, timestamp, (sent) =>
        access.write(async (block, connection) => {
          await confirmChanges(connection, tables, sent);
          await exchange.acknowledge?.(block, sent);
        }),
      );
    } finally {
      isRunning = false;
    }
  };
}
