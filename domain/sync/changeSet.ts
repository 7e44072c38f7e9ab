/** A row as it is stored or as it travels; which of the two, the name of the variable tells. */
export type SyncRow = { id: string } & Record<string, unknown>;

export const isLive = (row: SyncRow) => row.deleted_at === null || row.deleted_at === undefined;

export type TableChange = { created: SyncRow[]; updated: SyncRow[]; deleted: string[] };

/** Changes by table name. */
export type ChangeSet = Record<string, TableChange>;

export const emptyTableChange = (): TableChange => ({ created: [], updated: [], deleted: [] });
