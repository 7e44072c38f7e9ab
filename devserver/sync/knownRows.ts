import type { ChangeSet, SyncRow } from '@/domain/sync/changeSet';
import { Refusal } from '../http/answers';
import type { Store } from '../store/store';
import { APPLY_ORDER, type PushableTable } from './recordSchemas';
import { factOf, UNIQUE_COLUMNS } from './uniqueness';

/**
 * An upload brings whole rows. Where one has changed since the phone's last download, that change would
 * be lost: the phone has to download again, merge both and send the result. The same holds for a new
 * row whose fact was deleted since in another one: an upload that arrives late would bring it back.
 */
export function requireKnownRows(store: Store, changes: ChangeSet, lastPulledAt: number): void {
  const isNews = (row: { updated_at: string }) => Date.parse(row.updated_at) >= lastPulledAt;
  for (const table of APPLY_ORDER) {
    const { created = [], updated = [], deleted = [] } = changes[table] ?? {};
    for (const id of [...created, ...updated].map((row) => row.id).concat(deleted)) {
      const stored = store.find(table, id);
      if (stored && isNews(stored)) throw retired(table, id);
    }
    const id = findDeletedSince(store, table, created, isNews);
    if (id) throw retired(table, id);
  }
}

/** The row in which a fact was deleted that one of the new rows holds. */
function findDeletedSince(
  store: Store,
  table: PushableTable,
  created: readonly SyncRow[],
  isNews: (row: { updated_at: string }) => boolean,
): string | undefined {
  const columns = UNIQUE_COLUMNS[table];
  if (!columns || created.length === 0) return undefined;
  const facts = new Set(created.map((row) => factOf(row, columns)));
  const found = store.where(
    table,
    (row) => row.deleted_at !== null && isNews(row) && facts.has(factOf(row, columns)),
  );
  return found[0]?.id;
}

const retired = (table: string, id: string) =>
  new Refusal(409, 'retired', `Row ${id} of ${table} has changed since the download.`);
