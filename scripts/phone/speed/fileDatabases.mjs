import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { setImmediate } from 'node:timers/promises';

/** The phone's databases in a folder, by Node's own SQLite: the other needs a compiler. */
export function fileDatabases(folder, meter) {
  const opened = [];
  function open(path) {
    const database = new DatabaseSync(join(folder, path.replace(/\W/g, '_')));
    opened.push(database);
    /** On the phone other threads do this, and the app's goes on meanwhile. */
    async function call(sql, work) {
      await setImmediate();
      meter.calledDatabase(sql);
      return meter.aside(work);
    }
    return {
      exec: (sql) => call(sql, () => database.exec(sql)),
      run: (sql, values) =>
        call(sql, () => {
          const rows = database.prepare(sql).all(...values.map(ofNode));
          const { changes } = database.prepare('SELECT changes() AS changes').get();
          return { rows, changes };
        }),
    };
  }
  return {
    open,
    end() {},
    close() {
      for (const database of opened) database.close();
    },
  };
}

const ofNode = (value) => (ArrayBuffer.isView(value) ? Uint8Array.from(value) : value);
