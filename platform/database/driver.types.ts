import type { SqlValue } from './types';

export type Connection = {
  all: <Row>(sql: string, parameters?: readonly SqlValue[]) => Promise<Row[]>;
  /** Runs one statement that gives no rows, and tells how many rows it changed. */
  run: (sql: string, parameters?: readonly SqlValue[]) => Promise<number>;
  /** Runs statements without parameters in one call, which the browser answers much faster. */
  runAll: (statements: readonly string[]) => Promise<void>;
  /** On the phone: ends all temporary tables at once, and chooses where those of a download go. */
  renewTemporary?: (isFirst: boolean) => Promise<void>;
};

export type Connections = {
  writer: Connection;
  /** Reads beside an open transaction. Where there is none, such reads wait for its end. */
  reader: Connection | null;
};

/** Opens the storage that belongs to the name, and makes it when there is none. */
export type OpenStorage = (name: string) => Promise<Connections>;
