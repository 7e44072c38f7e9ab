type PlainRecord = { [field: string]: unknown };

function isPlainRecord(value: object): value is PlainRecord {
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
}

const sameLists = (a: readonly unknown[], b: readonly unknown[]) =>
  a.length === b.length && a.every((item, index) => same(item, b[index]));

function sameRecords(a: PlainRecord, b: PlainRecord): boolean {
  const fields = Object.keys(a);
  return (
    fields.length === Object.keys(b).length &&
    fields.every((field) => Object.hasOwn(b, field) && same(a[field], b[field]))
  );
}

/**
 * Whether two results of a read hold the same values. Only lists, dates and plain records are
 * looked into: instances of any other class never count as the same.
 */
export function same(a: unknown, b: unknown): boolean {
  const isScalar = typeof a !== 'object' || typeof b !== 'object' || a === null || b === null;
  if (isScalar) return Object.is(a, b);
  if (a instanceof Date && b instanceof Date) return a.getTime() === b.getTime();
  if (Array.isArray(a) && Array.isArray(b)) return sameLists(a, b);
  if (Array.isArray(a) || Array.isArray(b)) return false;
  return isPlainRecord(a) && isPlainRecord(b) && sameRecords(a, b);
}
