import type { SyncRow } from './changeSet';

/** One record of an upload. */
export type UploadItem =
  | { table: string; kind: 'created' | 'updated'; id: string; row: SyncRow }
  | { table: string; kind: 'deleted'; id: string };
