import type { Connection } from './driver.types';
import type { Read } from './reading';
import type { WriteBlock } from './types';

/** The way to the storage that everything in a database goes. */
export type Access = {
  /** Runs the work alone on the writing connection, outside of a transaction. */
  alone: <Result>(work: (connection: Connection) => Promise<Result>) => Promise<Result>;
  /** Runs the work in a write block and tells the change feed afterwards. */
  write: <Result>(
    work: (block: WriteBlock, connection: Connection, changed: Set<string>) => Promise<Result>,
  ) => Promise<Result>;
  read: Read;
};
