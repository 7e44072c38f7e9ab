import { type Clock, systemClock } from '@/platform/clock';
import type { Access } from './access';
import { makeChangeFeed } from './changeFeed';
import type { Connections, OpenStorage } from './driver.types';
import { sourceOf } from './reading';
import { inTransaction, type Migration, type Schema, setUp } from './setUp';
import { makeSynchroniser } from './synchronise';
import { makeTurns } from './turns';
import type { Database, Models } from './types';
import { openWriteBlock } from './writeBlock';
import { removeKeyValue, setKeyValue } from './writing';

type DatabaseOptions<M extends Models> = {
  name: string;
  openStorage: OpenStorage;
  schema: Schema;
  migrations: readonly Migration[];
  models: M;
  newId: () => string;
  clock?: Clock;
};

/**
 * A database over the storage of its name, which is opened and set up at once. Calls made meanwhile
 * wait. When it fails, a line goes to the developer log, these calls reject and the next one tries
 * again.
 */
export function createDatabase<M extends Models>(options: DatabaseOptions<M>): Database<M> {
  const { name, schema, clock = systemClock } = options;
  const models = new Map(options.models.map((model) => [model.table.name, model]));
  const takeTurn = makeTurns(clock);
  const feed = makeChangeFeed();

  async function open(): Promise<Connections> {
    const connections = await options.openStorage(name);
    await setUp(connections.writer, schema, options.migrations);
    return connections;
  }
  let opening: Promise<Connections> | null = null;
  function opened(): Promise<Connections> {
    if (opening) return opening;
    opening = open();
    opening.catch((error) => {
      opening = null;
      console.error('The local database could not be set up.', error);
    });
    return opening;
  }
  void opened();

  const access: Access = {
    alone: (work) => takeTurn(async () => work((await opened()).writer)),
    read: async (sql, parameters) => {
      const { reader } = await opened();
      return reader
        ? reader.all(sql, parameters)
        : access.alone((connection) => connection.all(sql, parameters));
    },
    write: async (work) => {
      const { result, changed } = await access.alone(async (connection) => {
        const { block, changed, close } = openWriteBlock(connection, models, source, options.newId);
        const result = await inTransaction(connection, async () => {
          try {
            return await work(block, connection, changed);
          } finally {
            await close();
          }
        });
        return { result, changed };
      });
      feed.notify(changed);
      return result;
    },
  };

  const source = sourceOf(
    { models, read: access.read, source: () => source },
    {
      set: async (key, value) => {
        await access.alone((connection) => setKeyValue(connection, key, value));
      },
      remove: async (key) => {
        await access.alone((connection) => removeKeyValue(connection, key));
      },
    },
  );

  const database: Database = {
    ...source,
    name,
    schema,
    write: (work) => access.write((block) => work(block)),
    subscribe: feed.subscribe,
    synchronise: makeSynchroniser(access, schema),
    erase: async () => {
      await database.write((block) => block.reset());
      // The first writes the file anew without its free pages; the second does away with the log.
      await access.alone((connection) =>
        connection.runAll(['VACUUM', 'PRAGMA wal_checkpoint(TRUNCATE)']),
      );
    },
  };
  return database as unknown as Database<M>;
}
