import type { Column, TableDefinition } from './tableDefinition';
import type { RecordSource } from './types';

export type ChangeStatus = 'created' | 'updated' | 'deleted' | 'synced';

export type ColumnContent = string | number | boolean | null;

/**
 * A row as it is stored: its columns by their own names, its standing with the server, and the
 * names of the columns changed since the last sync, joined by commas.
 */
export type StoredRow = { id: string; _status: ChangeStatus; _changed: string } & {
  [column: string]: ColumnContent;
};

/** How a property shows its column. Null passes through `read` and `write` like any other value. */
export type PropertyKind<Value, Writable extends boolean = boolean> = {
  read(stored: ColumnContent): Value;
  write(value: Value): ColumnContent;
  isWritable: Writable;
};

export type Property<Value = unknown, Writable extends boolean = boolean> = PropertyKind<
  Value,
  Writable
> & { column: string };

export type RecordClass = {
  new (raw: StoredRow, source: RecordSource): StoredRecord;
  readonly table: TableDefinition;
  readonly properties: { readonly [name: string]: Property };
};

type CamelCase<Name extends string> = Name extends `${infer Head}_${infer Tail}`
  ? `${Head}${Capitalize<CamelCase<Tail>>}`
  : Name;

type PlainValue = { string: string; number: number; boolean: boolean };
type Kinds = { readonly [column: string]: PropertyKind<unknown> };
type Names = { readonly [column: string]: string };

type PropertyOf<K extends Kinds, C extends Column> = C['name'] extends keyof K
  ? K[C['name']] extends PropertyKind<infer Value, infer Writable>
    ? Property<C['isOptional'] extends true ? Value | null : Value, Writable>
    : never
  : Property<PlainValue[C['type']] | (C['isOptional'] extends true ? null : never), true>;

type PropertiesOf<Table extends TableDefinition, K extends Kinds, N extends Names> = {
  readonly [C in Table['columns'][number] as C['name'] extends keyof N
    ? N[C['name']]
    : CamelCase<C['name']>]: PropertyOf<K, C>;
};

type ValuesOf<Properties> = {
  readonly [Name in keyof Properties]: Properties[Name] extends Property<infer Value>
    ? Value
    : never;
};

/** A related record: the id that this record holds, and the way to the record itself. */
type Relation<Model extends RecordClass> = {
  id: string;
  /** Rejects with a `RecordNotFoundError` when no row has the id. */
  fetch: () => Promise<InstanceType<Model>>;
};

/** One row as it was when it was read. A record never changes: writers change the database. */
export abstract class StoredRecord {
  constructor(
    readonly raw: StoredRow,
    private readonly source: RecordSource,
  ) {}

  get id(): string {
    return this.raw.id;
  }

  get changeStatus(): ChangeStatus {
    return this.raw._status;
  }

  protected relation<Model extends RecordClass>(model: Model, id: string): Relation<Model> {
    return {
      id,
      fetch: async () =>
        (await this.source.collection(model.table.name).get(id)) as InstanceType<Model>,
    };
  }
}

const plain: PropertyKind<ColumnContent, true> = {
  read: (stored) => stored,
  write: (value) => value,
  isWritable: true,
};

const camelCase = (name: string) =>
  name.replace(/_([a-z0-9])/g, (_match, letter: string) => letter.toUpperCase());

/**
 * The base class of a table's records, with one property for each column: named in camel case
 * unless `names` says otherwise, and holding the stored value unless `kinds` says otherwise.
 * Both go by the column's name; kinds of columns that the table lacks are ignored.
 */
export function recordOf<
  Table extends TableDefinition,
  const K extends Kinds,
  const N extends Names = Record<never, string>,
>(table: Table, kinds: K, names?: N) {
  const properties: Record<string, Property> = {};
  class TableRecord extends StoredRecord {
    static readonly table = table;
    static readonly properties = properties;
  }
  for (const { name: column } of table.columns) {
    const name = names?.[column] ?? camelCase(column);
    const kind = kinds[column] ?? (plain as PropertyKind<unknown>);
    properties[name] = { ...kind, column };
    Object.defineProperty(TableRecord.prototype, name, {
      get(this: StoredRecord) {
        return kind.read(this.raw[column] ?? null);
      },
    });
  }
  type Properties = PropertiesOf<Table, K, N>;
  return TableRecord as unknown as {
    new (raw: StoredRow, source: RecordSource): StoredRecord & ValuesOf<Properties>;
    readonly table: Table;
    readonly properties: Properties;
  };
}
