export type ColumnType = 'string' | 'number' | 'boolean';

export type Column<
  Name extends string = string,
  Type extends ColumnType = ColumnType,
  Optional extends boolean = boolean,
> = { name: Name; type: Type; isOptional: Optional; isIndexed: boolean };

export type TableDefinition<
  Name extends string = string,
  Columns extends readonly Column[] = readonly Column[],
> = { name: Name; columns: Columns };

type ValueOfType = { string: string; number: number; boolean: boolean };

type ColumnValue<C extends Column> =
  ValueOfType[C['type']] | (C['isOptional'] extends true ? null : never);

/** The columns of a stored row, without its id and its change status. */
export type ColumnsOf<Table extends TableDefinition> = {
  [C in Table['columns'][number] as C['name']]: ColumnValue<C>;
};

type Flags<Optional extends boolean> = { optional?: Optional; indexed?: boolean };

function column<const Type extends ColumnType>(type: Type) {
  return <const Name extends string, const Optional extends boolean = false>(
    name: Name,
    flags: Flags<Optional> = {},
  ): Column<Name, Type, Optional> => ({
    name,
    type,
    isOptional: (flags.optional ?? false) as Optional,
    isIndexed: flags.indexed ?? false,
  });
}

export const text = column('string');
export const number = column('number');
export const boolean = column('boolean');

export function table<const Name extends string, const Columns extends readonly Column[]>(
  name: Name,
  columns: Columns,
): TableDefinition<Name, Columns> {
  return { name, columns };
}

/** The table with the columns that a later version added at its end. */
export function withColumns<
  Name extends string,
  const Columns extends readonly Column[],
  const Added extends readonly Column[],
>(
  definition: TableDefinition<Name, Columns>,
  ...added: Added
): TableDefinition<Name, readonly [...Columns, ...Added]> {
  return { name: definition.name, columns: [...definition.columns, ...added] };
}
