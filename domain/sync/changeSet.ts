/** A row as it is stored or as it travels; which of the two, the name of the variable tells. */
export type SyncRow = { id: string } & Record<string, unknown>;

export type TableChange = { created: SyncRow[]; updated: SyncRow[]; deleted: string[] };

/** Changes by table name. */
export type ChangeSet = Record<string, TableChange>;

export const emptyTableChange = (): TableChange => ({ created: [], updated: [], deleted: [] });
