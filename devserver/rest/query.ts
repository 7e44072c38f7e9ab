import { Refusal } from '../http/answers';
import type { ApiRequest } from '../http/apiRequest';

type AnyRow = Record<string, unknown>;

const NOT_FILTERS = new Set(['select', 'order', 'limit', 'offset', 'columns']);

/** Filters, sorts, cuts and reduces rows as the query of a table request asks. */
export function runQuery(rows: readonly AnyRow[], query: URLSearchParams): AnyRow[] {
  const sorted = filterRows(rows, query).sort(comparison(query.get('order')));
  const offset = Number(query.get('offset') ?? 0);
  const limit = Number(query.get('limit') ?? Number.POSITIVE_INFINITY);
  return selectColumns(sorted.slice(offset, offset + limit), query.get('select'));
}

export function filterRows<Row extends object>(
  rows: readonly Row[],
  query: URLSearchParams,
): Row[] {
  const filters = [...query].filter(([column]) => !NOT_FILTERS.has(column));
  return rows.filter((row) =>
    filters.every(([column, test]) => {
      const value = /^eq\.(.*)$/.exec(test)?.[1];
      if (value === undefined || !(column in row)) {
        throw new Refusal(400, 'PGRST100', `This server doesn't know the filter ${column}=${test}`);
      }
      return String(row[column as keyof Row]) === value;
    }),
  );
}

export function selectColumns(rows: readonly AnyRow[], select: string | null): AnyRow[] {
  if (!select || select === '*') return [...rows];
  const columns = select.split(',');
  return rows.map((row) =>
    Object.fromEntries(
      columns.map((column) => {
        if (!(column in row)) throw new Refusal(400, '42703', `column ${column} does not exist`);
        return [column, row[column]];
      }),
    ),
  );
}

/** Compares two rows by an order like "created_at.desc,id.desc". */
function comparison(order: string | null) {
  const keys = (order?.split(',') ?? []).map((key) => {
    const [column = '', direction] = key.split('.');
    return { column, sign: direction === 'desc' ? -1 : 1 };
  });
  return (a: AnyRow, b: AnyRow): number => {
    for (const { column, sign } of keys) {
      const [left, right] = [String(a[column]), String(b[column])];
      if (left !== right) return left < right ? -sign : sign;
    }
    return 0;
  };
}

export function wantsOneRow({ headers }: ApiRequest): boolean {
  return headers.accept === 'application/vnd.pgrst.object+json';
}
