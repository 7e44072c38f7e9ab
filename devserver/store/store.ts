import type { TableName, Tables } from './serverTables';

export type Change = { table: TableName; id: string; row: { id: string } | null };

/** Where changes outlive the program. */
export type Journal = {
  append(changes: Change[]): void;
  /** Forgets all that was there before. */
  replace(changes: Change[]): void;
};

/**
 * All records, in memory. A row is never changed in place: `put` replaces it. What a write block
 * did is undone when it throws.
 */
export class Store {
  private readonly tables = new Map<TableName, Map<string, { id: string }>>();
  private undo: Change[] | null = null;

  constructor(private readonly journal: Journal | null) {}

  rows<Name extends TableName>(table: Name): IterableIterator<Tables[Name]> {
    return this.table(table).values();
  }

  where<Name extends TableName>(
    table: Name,
    matches: (row: Tables[Name]) => boolean,
  ): Tables[Name][] {
    const found: Tables[Name][] = [];
    for (const row of this.rows(table)) if (matches(row)) found.push(row);
    return found;
  }

  find<Name extends TableName>(table: Name, id: string): Tables[Name] | undefined {
    return this.table(table).get(id);
  }

  put<Name extends TableName>(table: Name, row: Tables[Name]): void {
    this.change({ table, id: row.id, row });
  }

  update<Name extends TableName>(table: Name, id: string, values: Partial<Tables[Name]>): void {
    const row = this.find(table, id);
    if (row) this.put(table, { ...row, ...values });
  }

  delete(table: TableName, id: string): void {
    if (this.table(table).has(id)) this.change({ table, id, row: null });
  }

  write<Result>(block: () => Result): Result {
    if (this.undo) return block();
    const undo: Change[] = [];
    this.undo = undo;
    try {
      const result = block();
      this.journal?.append(undo.map(({ table, id }) => this.current(table, id)));
      return result;
    } catch (error) {
      for (const change of undo.reverse()) this.apply(change);
      throw error;
    } finally {
      this.undo = null;
    }
  }

  /** Takes over what a journal holds. */
  load(changes: Iterable<Change>): void {
    for (const change of changes) this.apply(change);
  }

  replaceAll(changes: Change[]): void {
    this.tables.clear();
    this.load(changes);
    this.journal?.replace(changes);
  }

  everything(): Change[] {
    const changes: Change[] = [];
    for (const [table, rows] of this.tables) {
      for (const [id, row] of rows) changes.push({ table, id, row });
    }
    return changes;
  }

  private change(change: Change): void {
    if (this.undo) {
      this.undo.push(this.current(change.table, change.id));
      this.apply(change);
    } else if (this.journal) {
      this.write(() => this.change(change));
    } else {
      this.apply(change);
    }
  }

  private current(table: TableName, id: string): Change {
    return { table, id, row: this.table(table).get(id) ?? null };
  }

  private apply({ table, id, row }: Change): void {
    if (row) this.table(table).set(id, row as never);
    else this.table(table).delete(id);
  }

  private table<Name extends TableName>(name: Name): Map<string, Tables[Name]> {
    let table = this.tables.get(name);
    if (!table) {
      table = new Map();
      this.tables.set(name, table);
    }
    return table as Map<string, Tables[Name]>;
  }
}
