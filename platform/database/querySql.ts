import type { ColumnContent, RecordClass } from './record';
import { IS_PENDING, toSql } from './tableSql';
import type { Comparison, SqlValue } from './types';

export type Clause = { sql: string; parameters: readonly SqlValue[] };

export type UntypedConditions = { readonly [property: string]: unknown };

const asItIs = (value: unknown) => value;

/** How a property is called in the table, and how its values are written there. */
function columnOf(model: RecordClass, property: string) {
  if (property === 'id') return { column: 'id', write: asItIs };
  if (property === 'changeStatus') return { column: '_status', write: asItIs };
  const found = model.properties[property];
  if (!found) throw new TypeError(`${model.table.name} has no property ${property}.`);
  return found;
}

export const columnName = (model: RecordClass, property: string) =>
  columnOf(model, property).column;

const isComparison = (value: unknown): value is Comparison<unknown> =>
  typeof value === 'object' && value !== null && 'comparison' in value;

function oneOfSql(column: string, values: readonly SqlValue[]): Clause {
  const isListed = `${column} IN (SELECT value FROM json_each(?))`;
  return {
    sql: values.includes(null) ? `(${isListed} OR ${column} IS NULL)` : isListed,
    parameters: [JSON.stringify(values)],
  };
}

const OPERATORS = { not: 'IS NOT', atLeast: '>=', atMost: '<=', like: 'LIKE' } as const;

function conditionSql(model: RecordClass, property: string, condition: unknown): Clause {
  // An absent value would quietly select every row.
  if (condition === undefined) throw new TypeError(`The condition on ${property} has no value.`);
  const { column, write } = columnOf(model, property);
  const stored = (value: unknown) => toSql(write(value) as ColumnContent);
  if (!isComparison(condition)) {
    return { sql: `${column} IS ?`, parameters: [stored(condition)] };
  }
  const { comparison, operand } = condition;
  return comparison === 'oneOf'
    ? oneOfSql(column, (operand as readonly unknown[]).map(stored))
    : { sql: `${column} ${OPERATORS[comparison]} ?`, parameters: [stored(operand)] };
}

function join(clauses: readonly Clause[], word: 'AND' | 'OR', whenNone: string): Clause {
  return {
    sql: clauses.length === 0 ? whenNone : `(${clauses.map(({ sql }) => sql).join(` ${word} `)})`,
    parameters: clauses.flatMap(({ parameters }) => parameters),
  };
}

export const allOf = (clauses: readonly Clause[]) => join(clauses, 'AND', 'true');

export const anyOf = (clauses: readonly Clause[]) => join(clauses, 'OR', 'false');

/** Finds the pending rows. Said in these words, it lets SQLite use their small index. */
const PENDING = `${IS_PENDING} AND _status IN ('created', 'updated')`;

/** Whether only rows can meet the condition that wait for the server. */
const meansPending = (changeStatus: unknown) =>
  isComparison(changeStatus)
    ? changeStatus.comparison === 'not' && changeStatus.operand === 'synced'
    : changeStatus === 'created' || changeStatus === 'updated';

export function conditionsSql(model: RecordClass, conditions: UntypedConditions): Clause {
  const clauses = Object.entries(conditions).map(([property, condition]) =>
    conditionSql(model, property, condition),
  );
  if (meansPending(conditions.changeStatus)) clauses.push({ sql: PENDING, parameters: [] });
  return allOf(clauses);
}
