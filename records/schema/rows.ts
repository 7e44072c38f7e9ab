import type { ColumnsOf } from '@/platform/database/tableDefinition';
import type { SyncedTable, SyncedTableName } from './tables';

/** A stored row of a synchronised table, with its id and without its change status. */
export type Row<Name extends SyncedTableName> = { id: string } & ColumnsOf<
  Extract<SyncedTable, { name: Name }>
>;
