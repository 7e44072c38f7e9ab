import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { readHeldChanges } from '@/backend/sync/heldChanges';
import { TIMEOUT, withTimeout } from '@/backend/withTimeout';
import { SYNC_CONTACTS_FIRST } from '@/features/students/contacts/parentContacts';
import { database } from '@/records/database';
import type { LocalTableName } from '@/records/schema/localSchema';

const syncInTime = () =>
  withTimeout(useConnectivityStore.getState().sync(), TIMEOUT.request, '').catch(() => undefined);

const MARKS = ['attendance', 'grade_items', 'grade_scores'] as const;
/** What a report is made of. */
const REPORTED = ['students', 'enrollments', 'grade_components', ...MARKS] as const;

const SYNC_RECORDS_FIRST = 'Some records are still on this device only. Sync them before sending.';
const MARKS_REFUSED = 'The server refused some records. They are set aside on the Sync screen.';

async function isUnsent(...tables: LocalTableName[]): Promise<boolean> {
  const pending = await database.pendingChanges();
  return tables.some((table) => pending.has(table));
}

/** What the server has refused is set aside, and no longer counts as unsent. */
async function isRefused(...tables: string[]): Promise<boolean> {
  return (await readHeldChanges()).some(({ table }) => tables.includes(table));
}

/**
 * The server writes what it knows to the contacts that it knows. Until it has heard of a corrected number
 * or an opt-out, a learner's record would go to a stranger, or to somebody who wants none: then nothing is
 * sent. Nor is a report, until it has heard of the last marks and scores: parents would read the old ones.
 */
export async function sendEditsFirst({ isReport = false } = {}): Promise<void> {
  const reported = isReport ? REPORTED : [];
  if ((await database.pendingChanges()).size > 0) await syncInTime();
  // That run may have been under way already when the last edit was saved.
  if (await isUnsent('parent_contacts', ...reported)) await syncInTime();
  if ((await isRefused('parent_contacts')) || (await isUnsent('parent_contacts'))) {
    throw new Error(SYNC_CONTACTS_FIRST);
  }
  if (isReport && (await isRefused(...MARKS))) throw new Error(MARKS_REFUSED);
  if (await isUnsent(...reported)) throw new Error(SYNC_RECORDS_FIRST);
}
