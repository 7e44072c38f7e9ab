import { DatabaseSync } from 'node:sqlite';
import { parentPort, workerData } from 'node:worker_threads';

const database = new DatabaseSync(workerData);

function run(sql, parameters) {
  if (!parameters) return database.exec(sql);
  const rows = database.prepare(sql).all(...parameters);
  return { rows, ...database.prepare('SELECT changes() AS changes').get() };
}

parentPort.on('message', ({ sql, parameters }) => {
  try {
    parentPort.postMessage({ answer: run(sql, parameters) });
  } catch (error) {
    parentPort.postMessage({ error });
  }
});
